using System.Text.RegularExpressions;

/// <summary>
/// Finds out which texts the program, its templates and its tables use. A text counts as used as soon as its name stands in quotes somewhere.
/// </summary>
public sealed partial class TextUses
{
    /// <summary>The beginnings of text names that the program completes when it runs.</summary>
    static readonly string[] families = ["scene_", "loading_hint_", "fish_title_task_", "neighbour_"];

    /// <summary>What the name of a letter's text ends in. The program names only the letter's title, which is the same without this ending.</summary>
    const string Body = "_text";

    readonly HashSet<string> words = [];

    /// <summary>Names that are certainly meant to be texts, each with a file that uses it.</summary>
    public Dictionary<string, string> Asked { get; } = [];

    public TextUses()
    {
        foreach (string file in Files(Path.Combine(Repository.Root, "src"), "*.cs")) Read(file, InCode(), TextInCode());
        foreach (string folder in (string[])["templates", "scenes"])
            foreach (string file in Files(Path.Combine(Repository.Content, folder), "*.xml")) Read(file, InQuotes(), TextInTemplate());
        foreach (string folder in (string[])["tables", "server", "settings"])
            foreach (string file in Files(Path.Combine(Repository.Content, folder), "*.json")) Read(file, IsTexts(file) ? InText() : InQuotes(), InText());
    }

    public bool Has(string key) => words.Contains(key) || Array.Exists(families, key.StartsWith) || key.EndsWith(Body) && words.Contains(key[..^Body.Length]);

    static bool IsTexts(string file) => Path.GetFileName(Path.GetDirectoryName(file)) == "Language";

    static IEnumerable<string> Files(string folder, string pattern) => Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories)
        .Where(static file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"));

    void Read(string file, Regex names, Regex texts)
    {
        string content = File.ReadAllText(file);
        foreach (Match match in names.Matches(content)) words.Add(match.Value);
        foreach (Match match in texts.Matches(content)) Asked[match.Groups[1].Value] = Path.GetFileName(file);
    }

    [GeneratedRegex(@"(?<="")\w+(?="")|(?<=LANG:)\w+")]
    private static partial Regex InCode();

    [GeneratedRegex(@"\b\w+\b")]
    private static partial Regex InQuotes();

    /// <summary>Finds the texts that are named inside other texts.</summary>
    [GeneratedRegex(@"(?<=LANG:)(\w+)")]
    private static partial Regex InText();

    [GeneratedRegex(@"(?:Language\.GetString|GetStringFormat|PlayerTip\.Show|\bTip)\(""(\w+)""")]
    private static partial Regex TextInCode();

    [GeneratedRegex(@"(?:<UILanguageTMP key|\bkey)=""((?:ui_)\w+)""")]
    private static partial Regex TextInTemplate();
}
