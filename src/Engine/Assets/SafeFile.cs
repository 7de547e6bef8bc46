namespace Mosslight.Engine;

/// <summary>Writes files so that a reader, or the next start after a crash, sees the old content or the new, never half of it.</summary>
public static class SafeFile
{
    /// <param name="isSecret">Whether the file is closed to other users of this computer, also while it is written.</param>
    public static void Write(string path, ReadOnlySpan<byte> data, bool isSecret = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string aside = path + ".new";
        using (var file = Create(aside, isSecret))
        {
            file.Write(data);
            file.Flush(flushToDisk: true);
        }
        Move(aside, path);
    }

    /// <summary>
    /// Makes a new file in place of whatever lies there: in a saved game from somebody else that may be a link, and another of the player's files
    /// would be written.
    /// </summary>
    /// <param name="isSecret">Whether it is closed to other users of this computer. Not every network folder lets that be changed later.</param>
    public static FileStream Create(string path, bool isSecret)
    {
        File.Delete(path);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (isSecret && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return File.Open(path, options);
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
