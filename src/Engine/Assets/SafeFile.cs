namespace Mosslight.Engine;

/// <summary>Writes files so that a reader, or the next start after a crash, sees the old content or the new, never half of it.</summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string aside = path + ".new";
        using (var file = File.Create(aside))
        {
            file.Write(data);
            file.Flush(flushToDisk: true);
        }
        File.Move(aside, path, overwrite: true);
    }
}
