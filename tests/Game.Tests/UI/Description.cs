using System.Globalization;
using Mosslight.Engine;

/// <summary>Tells in words what the interface shows: a row for each part that fits into one, with its texts and the names of its pictures.</summary>
static class Description
{
    const int Width = 130;

    /// <summary>What comes and goes by itself, so that it depends on the moment what is there.</summary>
    static readonly string[] passing = ["Overlays/NameTip", "Tips/Low", "Top/Toast", "Top/FoundInFront", "Top/Flights", "Stage/NextGoods", "Content/Away", "Stage/Time", "Controls/Time"];

    public static List<string> Of(Runtime runtime)
    {
        var rows = new List<string>();
        foreach (var root in runtime.Scenes.Loaded.Append(runtime.Scenes.Lasting).SelectMany(static scene => scene.Roots)) Add(root, rows);
        return rows;
    }

    /// <summary>Takes the steps of a file, and compares what comes of each with the rows below it.</summary>
    /// <param name="take">Takes a step, and returns what the player has been told meanwhile.</param>
    /// <param name="look">Describes what there is to see.</param>
    public static void Play(string file, Func<string, List<string>> take, Func<List<string>> look)
    {
        var told = new List<string>();
        var before = look();
        foreach (string step in Written.Steps(file))
        {
            told.Add(step);
            told.AddRange(take(step));
            var now = look();
            told.AddRange(Changes(before, now).Select(static row => "    " + row));
            before = now;
        }
        Written.Check(file, told);
    }

    /// <summary>The rows that are new, and the names of those that have gone.</summary>
    static IEnumerable<string> Changes(List<string> before, List<string> now)
    {
        var names = now.Select(Name).ToHashSet();
        return now.Except(before).Concat(before.Select(Name).Distinct().Where(name => !names.Contains(name)).Select(static name => "gone: " + name));
    }

    static string Name(string row) => row[..row.IndexOf(':', StringComparison.Ordinal)];

    static void Add(SceneObject shown, List<string> rows)
    {
        string row = Row(shown, Words(shown));
        bool fits = row.Length <= Width || shown.ChildCount == 0;
        if (!fits) row = Row(shown, Own(shown));
        if (row.Length > 0) rows.Add(row);
        if (fits) return;
        foreach (var child in Children(shown)) Add(child, rows);
    }

    static string Row(SceneObject shown, IEnumerable<string> words) => string.Join(' ', words) is { Length: > 0 } all ? $"{shown.Name}: {all}" : "";

    static IEnumerable<string> Words(SceneObject shown) => IsSeen(shown) ? Own(shown).Concat(Children(shown).SelectMany(Words)) : [];

    static IEnumerable<SceneObject> Children(SceneObject shown) => Enumerable.Range(0, shown.ChildCount).Select(shown.Child);

    /// <summary>Whether an object belongs to what is told: signs in the world change with the team's way through it.</summary>
    static bool IsSeen(SceneObject shown) => shown.Active && !passing.Contains($"{shown.Parent?.Name}/{shown.Name}")
        && shown.Get<Group>() is not { Opacity: 0 } && shown.Get<Canvas>() is not { Kind: CanvasKind.World };

    static IEnumerable<string> Own(SceneObject shown) =>
        shown.AllComponents.OfType<Graphic>().Where(static part => part is { IsActive: true, Colour.A: > 0 }).Select(Tell).Where(static word => word.Length > 0);

    public static string Tell(Graphic part) => part switch
    {
        Text { Content: var words } when words.Trim().Length > 0 => $"\"{words.Replace("\n", "\\n", StringComparison.Ordinal)}\"" + Hue(part.Colour),
        Image { Sprite: null } when part.Colour == Colour.White => "a white box", // a picture that was not set
        Image { Sprite: { } picture } image => Path.GetFileName(picture.Name)
            + (image.Mode is ImageMode.Filled or ImageMode.Bar ? image.Share.ToString(" 0%", CultureInfo.InvariantCulture) : "")
            + (image.Grey > 0 ? " in grey" : ""),
        SkeletonGraphic when part.Get<Skeleton>() is { Puppet: { } figure } shown => $"{Path.GetFileName(figure.Name)} ({shown.Current})",
        _ => "",
    };

    /// <summary>The colour of a text that means something by it: how rare a thing is, or that a price is too high.</summary>
    static string Hue(Colour colour)
    {
        int most = Math.Max(colour.R, Math.Max(colour.G, colour.B)), least = Math.Min(colour.R, Math.Min(colour.G, colour.B)), middle = (most + least) / 2;
        if (most - least <= 100) return "";
        if (colour.R == most) return colour.G > middle ? " in gold" : " in red";
        if (colour.G == most) return " in green";
        return colour.R > middle ? " in purple" : " in blue";
    }
}
