/// <summary>The folders of the repository, from wherever below it a test or a benchmark runs.</summary>
public static class Repository
{
    public static string Root { get; } = Find();

    /// <summary>The folder with the sources of the content.</summary>
    public static string Content { get; } = Path.Combine(Root, "content");

    /// <summary>The folder with the built content, as the game loads it.</summary>
    public static string BuiltContent { get; } = Path.Combine(Root, "build", "content");

    static string Find()
    {
        string? place = AppContext.BaseDirectory;
        while (place != null && !File.Exists(Path.Combine(place, "Mosslight.slnx"))) place = Path.GetDirectoryName(place);
        return place ?? throw new DirectoryNotFoundException("Tests and benchmarks run inside the repository");
    }
}
