namespace Mosslight.Bench;

/// <summary>The sources and the built content that is measured.</summary>
static class Repository
{
    public static string Content => Path.Combine(Root, "content");
    public static string BuiltContent => Path.Combine(Root, "build", "content");

    static string Root { get; } = Find();

    static string Find()
    {
        string? place = AppContext.BaseDirectory;
        while (place != null && !File.Exists(Path.Combine(place, "Mosslight.slnx"))) place = Path.GetDirectoryName(place);
        return place ?? throw new DirectoryNotFoundException("Benchmarks run inside the repository");
    }
}
