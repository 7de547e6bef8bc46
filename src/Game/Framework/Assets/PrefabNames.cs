using Mosslight.Engine;

/// <summary>
/// Finds templates by name. A template is known by its file's name; settings give further names. Such a name may end with a
/// star: what stands in place of the star is then handed to the template as its parameter "what", so that "ui_hero_1" is
/// the template PuppetUI with "hero_1". Even without a setting, "Shot_arrow" is the template Shot with "arrow".
/// </summary>
sealed class PrefabNames
{
    readonly Dictionary<string, string> byName = [];
    readonly List<(string Start, string Path)> patterns = [];
    readonly Dictionary<string, string> made = [];

    public void Add(string name, string path)
    {
        if (name.EndsWith('*')) patterns.Add((name[..^1], path));
        else byName[name] = path;
    }

    /// <summary>The name by which the engine knows the template; null if there is none.</summary>
    public string? Find(string name, Templates templates)
    {
        if (byName.TryGetValue(name, out string? path)) return path;
        if (templates.Exists(name)) return name;
        foreach (var (start, pattern) in patterns)
            if (name.Length > start.Length && name.StartsWith(start, StringComparison.Ordinal)) return Make(name, pattern, start.Length);
        int end = name.IndexOf('_');
        return end > 0 && templates.Exists(name[..end]) ? Make(name, name[..end], end + 1) : null;
    }

    string Make(string name, string template, int start)
    {
        made[name] = $"<use template=\"{template}\" name=\"{name}\" what=\"{name[start..]}\" />";
        return name;
    }

    /// <summary>Makes the engine find templates that have no file, because <see cref="Find"/> has made them out of another one.</summary>
    public void Serve(Templates templates)
    {
        var files = templates.Source;
        templates.Source = name => made.TryGetValue(name, out string? text) ? (name, text) : files(name);
    }
}
