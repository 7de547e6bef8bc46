using System.Xml.Linq;

namespace Mosslight.ContentBuilder;

/// <summary>
/// Writes a file with the licences of all libraries that a program holds, as their packages state them. Some packages only name a
/// common licence, or leave out that of a library inside them: these texts lie beside this file.
/// </summary>
static class LicenceFile
{
    /// <param name="contents">Files out of packages, or their folders.</param>
    public static void Write(string path, IEnumerable<string> contents)
    {
        var packages = contents.Select(FolderOf).Distinct().Order().Select(static folder => new Package(folder));
        using var file = new StreamWriter(path) { NewLine = "\n" };
        file.WriteLine("The game holds libraries of other makers. Below each, or several together, stand its terms.");
        foreach (var alike in packages.GroupBy(static package => package.Terms))
        {
            file.WriteLine($"\n{new string('=', 78)}\n");
            foreach (var package in alike) file.WriteLine(package.Title);
            file.WriteLine($"\n{alike.Key}");
        }
    }

    static string FolderOf(string path)
    {
        for (string? folder = path; folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*.nuspec").Any()) return folder;
        throw new ContentException(path, "belongs to no package");
    }

    sealed class Package
    {
        static readonly EnumerationOptions nearby = new() { RecurseSubdirectories = true, MaxRecursionDepth = 1 };

        readonly XElement facts;

        public Package(string folder)
        {
            facts = XDocument.Load(Directory.EnumerateFiles(folder, "*.nuspec").First()).Root!.Elements().First(static part => part.Name.LocalName == "metadata");
            Title = string.Join("\n    ", ((string?[])[$"{Fact("id")} {Fact("version")}", Fact("authors"), Fact("copyright"), Fact("projectUrl")]).OfType<string>());
            string[] files = [.. Directory.EnumerateFiles(folder, "*", nearby).Where(static file => IsAbout(file, "license") || IsAbout(file, "notices")).Order()];
            Terms = string.Join("\n\n", files.Select(Read));
            // Notices alone are about what lies inside a library, not about itself.
            if (!files.Any(static file => IsAbout(file, "license")))
                Terms = $"{Text(Fact("license")) ?? throw new ContentException(Title, $"the text of the licence '{Fact("license")}' is missing")}\n\n{Terms}".Trim();
            if (Text(Fact("id")) is { } inside) Terms += $"\n\n{inside}";
        }

        public string Title { get; }
        public string Terms { get; }

        string? Fact(string name) => facts.Elements().FirstOrDefault(part => part.Name.LocalName == name)?.Value;

        static bool IsAbout(string file, string subject) => Path.GetFileNameWithoutExtension(file).Contains(subject, StringComparison.OrdinalIgnoreCase);

        static string Read(string file) => File.ReadAllText(file).ReplaceLineEndings("\n").Trim();

        static string? Text(string? name)
        {
            using var text = typeof(LicenceFile).Assembly.GetManifestResourceStream($"{name}.txt");
            return text == null ? null : new StreamReader(text).ReadToEnd().Trim();
        }
    }
}
