namespace Mosslight.Engine;

/// <summary>
/// Writes files so that a reader, or the next start after a crash, sees the old content or the new, never half of it. Whatever lies where the new
/// one is made is deleted first: in a saved game from somebody else it may be a link, and another of the player's files would be written.
/// </summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string aside = path + ".new";
        File.Delete(aside);
        using (var file = File.Create(aside))
        {
            file.Write(data);
            file.Flush(flushToDisk: true);
        }
        Move(aside, path);
    }

    /// <summary>
    /// Moves a file, over another one if need be. On Windows, virus scanners and the like hold new files for a moment, in which they can't be
    /// moved, so that is tried for half a second.
    /// </summary>
    public static void Move(string from, string to)
    {
        for (int left = OperatingSystem.IsWindows() ? 25 : 0; ; left--)
            try
            {
                File.Move(from, to, overwrite: true);
                return;
            }
            catch (Exception e) when (left > 0 && (e is IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(20);
            }
    }
}
