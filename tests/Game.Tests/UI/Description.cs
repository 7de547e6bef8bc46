using System.Globalization;
using Mosslight.Engine;

/// <summary>Tells in words what the interface shows: a row for each part that fits into one, with its texts and the names of its pictures.</summary>
static class Description
{
    const int Width = 130;

    public static List<string> Of(Runtime runtime)
    {
        var rows = new List<string>();
        foreach (var root in runtime.Scenes.Loaded.Append(runtime.Scenes.Lasting).SelectMany(static scene => scene.Roots)) Add(root, rows);
        return rows;
    }

    /// <summary>The rows that are new, and the names of those that have gone.</summary>
    public static IEnumerable<string> Changes(List<string> before, List<string> now)
    {
        var names = now.Select(Name).ToHashSet();
        return now.Except(before).Concat(before.Select(Name).Distinct().Where(name => !names.Contains(name)).Select(static name => "gone: " + name));
    }

    static string Name(string row) => row[..row.IndexOf(':', StringComparison.Ordinal)];

    static void Add(SceneObject shown, List<string> rows)
    {
        if (!shown.Active) return;
        var parts = new List<Graphic>();
        shown.GetAll(parts);
        string row = Tell(shown, parts);
        if (row.Length > Width && shown.ChildCount > 0)
        {
            row = Tell(shown, parts.FindAll(part => part.Object == shown));
            if (row.Length > 0) rows.Add(row);
            for (int i = 0; i < shown.ChildCount; i++) Add(shown.Child(i), rows);
        }
        else if (row.Length > 0) rows.Add(row);
    }

    static string Tell(SceneObject shown, List<Graphic> parts)
    {
        string[] words = [.. parts.Select(Tell).Where(static word => word.Length > 0)];
        return words.Length == 0 ? "" : $"{shown.Name}: {string.Join(' ', words)}";
    }

    static string Tell(Graphic part) => part switch
    {
        { Colour.A: 0 } => "",
        Text { Content: var words } when words.Trim().Length > 0 => $"\"{words.Replace("\n", "\\n", StringComparison.Ordinal)}\"" + (IsRed(part.Colour) ? " in red" : ""),
        Image { Sprite: { } picture } image => Path.GetFileName(picture.Name)
            + (image.Mode is ImageMode.Filled or ImageMode.Bar ? image.Share.ToString(" 0%", CultureInfo.InvariantCulture) : ""),
        _ => "",
    };

    /// <summary>Whether a text warns of something, such as a price that is too high.</summary>
    static bool IsRed(Colour colour) => colour.R > Math.Max(colour.G, colour.B) + 100;
}
