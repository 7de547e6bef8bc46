using System.IO.Enumeration;
using System.Text;
using System.Text.Json;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>Sorts the files of content/art into groups of assets that are built together, as "atlases.json" there says.</summary>
public sealed class ArtFolder
{
    const string Root = "art/";

    /// <param name="Drawings">Folders of drawings, or single drawings. A drawing belongs to the first set that names it.</param>
    /// <param name="Scale">Page pixels for each pixel of the drawing: as large as it is ever shown.</param>
    sealed record PageSet(string Name, string[] Drawings, float Scale);

    /// <param name="Portraits">Whether the game shows these puppets half-length and as icons, too.</param>
    sealed record PuppetSet(string Name, string Recipes, float Scale, bool Portraits = false);

    /// <param name="Repeating">Drawings that repeat and so get a texture of their own, such as "world/ground_*".</param>
    /// <param name="Atlases">Named sets of sprites that the game loads as a whole.</param>
    /// <param name="Texts">Further files that the game reads.</param>
    /// <param name="FragmentFrame">The drawing laid over a hero's head in the icon of that hero's fragments.</param>
    /// <param name="Notes">Files for people only.</param>
    sealed record Plan(
        PageSet[] Pages, PuppetSet[] Puppets, string[] Repeating, Dictionary<string, string[]> Atlases, string[] Texts,
        string FragmentFrame, string[] Notes);

    readonly SourceFiles files;
    readonly PuppetBook book;
    readonly HashSet<SourceFile> used = [];

    public ArtFolder(SourceFiles files)
    {
        this.files = files;
        book = new(files);
        Groups = [.. MakeGroups()];
    }

    public IReadOnlyList<ContentGroup> Groups { get; }

    public IEnumerable<SourceFile> Unused =>
        files.All.Where(f => f.Path.StartsWith(Root, StringComparison.Ordinal) && !used.Contains(f));

    /// <summary>The key by which the game knows a file: its path without "art/" and ending.</summary>
    public static string KeyOf(SourceFile file) => file.Key[Root.Length..];

    IEnumerable<ContentGroup> MakeGroups()
    {
        var plan = JsonFile.Read<Plan>(Take("atlases.json"));
        var borders = new NineSlices(Take("nine-slice.json"));
        used.UnionWith(book.Inputs);

        var repeating = Drawings(key => plan.Repeating.Any(p => Matches(p, key)));
        yield return new RepeatingGroup("grounds", repeating);

        var keys = new List<string>(repeating.Select(KeyOf));
        var paged = repeating.ToHashSet();
        foreach (var set in plan.Pages)
        {
            var drawings = Drawings(key => set.Drawings.Any(d => key == d || key.StartsWith(d + '/', StringComparison.Ordinal)));
            drawings.RemoveAll(drawing => !paged.Add(drawing));
            keys.AddRange(drawings.Select(KeyOf));
            yield return new SpriteGroup(set.Name, drawings, set.Scale, borders);
        }

        foreach (var set in plan.Puppets)
        {
            var file = Take(set.Recipes);
            var recipes = PuppetRecipe.ReadAll(file.Text, file.Path).Values.ToList();
            yield return new PuppetGroup(set.Name, set.Scale, book, recipes);
            if (!set.Portraits) continue;
            yield return new PortraitGroup(set.Name + "-portraits", book, recipes);
            var heroes = recipes.Where(r => r.Id.StartsWith("hero_", StringComparison.Ordinal)).ToList();
            yield return new HeadGroup(set.Name + "-heads", book, heroes, Take(plan.FragmentFrame));
            keys.AddRange(heroes.SelectMany(HeadGroup.KeysOf));
        }
        yield return new RigGroup("rigs", book, [.. plan.Puppets.Select(p => Take(p.Recipes))], Rigs());
        yield return new FileGroup("art-texts", [.. plan.Texts.Select(Take)], KeyOf, _ => AssetKinds.Text);
        foreach (string note in plan.Notes) Take(note);
        yield return new AtlasGroup("atlases", plan.Atlases.ToDictionary(
            a => a.Key, a => keys.Where(key => a.Value.Any(p => Matches(p, key))).ToArray()));
    }

    /// <summary>Finds all rigs. Those of effects and things lie beside their drawings.</summary>
    List<SourceFile> Rigs()
    {
        var rigs = files.All.Where(f => f.Ending == ".json" && f.Path.StartsWith(Root, StringComparison.Ordinal) &&
            JsonDocument.Parse(f.Text).RootElement.TryGetProperty("bones", out _)).ToList();
        used.UnionWith(rigs);
        return rigs;
    }

    List<SourceFile> Drawings(Func<string, bool> takes)
    {
        var found = files.All.Where(f => f.Ending == ".svg" && f.Path.StartsWith(Root, StringComparison.Ordinal) && takes(KeyOf(f))).ToList();
        used.UnionWith(found);
        return found;
    }

    SourceFile Take(string path)
    {
        var file = files.Get(Root + path);
        used.Add(file);
        return file;
    }

    static bool Matches(string pattern, string key) => FileSystemName.MatchesSimpleExpression(pattern, key, ignoreCase: false);
}

/// <summary>Named sets of sprites; each sprite is known in its atlas by its file name alone.</summary>
sealed class AtlasGroup(string name, Dictionary<string, string[]> atlases) : ContentGroup(name)
{
    public override IReadOnlyList<SourceFile> Inputs => [];
    public override bool HasAssets => atlases.Count > 0;
    public override string Settings => string.Join('\n', atlases.Select(a => $"{a.Key}: {string.Join(' ', a.Value)}"));

    public override IEnumerable<BuiltAsset> Build()
    {
        var all = new Dictionary<string, string>();
        foreach (var (atlas, keys) in atlases)
        {
            string[] names = Array.ConvertAll(keys, key => key[(key.LastIndexOf('/') + 1)..]);
            for (int i = 0; i < keys.Length; i++)
                if (!all.TryAdd(names[i], keys[i]))
                    throw new ContentException("art/" + keys[i], $"has the same name as {all[names[i]]}, and atlases know sprites by name");
            yield return new(atlas, AssetKinds.Atlas, Encoding.UTF8.GetBytes(string.Join('\n', names)), keys);
        }
    }
}
