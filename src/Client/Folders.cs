namespace Mosslight.Client;

/// <summary>Where the program finds its content and keeps what belongs to the player.</summary>
public static class Folders
{
    /// <summary>The folder with the built assets: beside the program, or in the build folder above it while developing.</summary>
    public static string? BuiltContent { get; } = Above("content", "catalogue") ?? Above(Path.Combine("build", "content"), "catalogue");

    /// <summary>The sources of the content, there only while developing.</summary>
    public static string? ContentSources { get; } = Above("content", "templates");

    /// <summary>The folder that the local server reads: it holds the tables, and beside them the folder "server".</summary>
    public static string? ServerContent { get; } = Above("content", "tables");

    /// <summary>
    /// The folder for settings, caches and the local server's data, never beside the program. Whoever writes there makes the
    /// folder, and says so if it can't be done.
    /// </summary>
    public static string Player { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Mosslight");

    static string? Above(string folder, string holds)
    {
        for (string? at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
        {
            string found = Path.Combine(at, folder);
            if (Path.Exists(Path.Combine(found, holds))) return found;
        }
        return null;
    }
}
