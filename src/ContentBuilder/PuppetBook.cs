using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>Finds what a recipe needs in the folder of the puppets: its rig, its drawings and the colours.</summary>
public sealed class PuppetBook
{
    const string Folder = "art/puppets/";

    readonly SourceFiles files;
    readonly Dictionary<string, RigFile> rigs = [];

    public PuppetBook(SourceFiles files)
    {
        this.files = files;
        Inputs = [.. files.All.Where(f => f.Path.StartsWith(Folder, StringComparison.Ordinal))];
        Colours = PuppetColours.Read(files.Get(Folder + "colours.json").Text, "colours.json");
    }

    public IReadOnlyList<SourceFile> Inputs { get; }
    public PuppetColours Colours { get; }

    public RigFile RigOf(PuppetRecipe recipe)
    {
        lock (rigs)
        {
            if (rigs.TryGetValue(recipe.Rig, out var rig)) return rig;
            string path = $"{Folder}{recipe.Rig}/{recipe.Rig}.json";
            return rigs[recipe.Rig] = RigFile.Read(files.Get(path).Text, path);
        }
    }

    /// <summary>The names of all drawings that a puppet may show: in its slots, by its clips, and every mood of its face.</summary>
    public IEnumerable<PartName> PartsOf(PuppetRecipe recipe)
    {
        var rig = RigOf(recipe);
        var parts = rig.PartsFor(recipe);
        string faces = $"{Folder}{rig.Folder}/face_";
        foreach (var file in Inputs)
            if (file.Path.StartsWith(faces, StringComparison.Ordinal)) parts.Add(new(rig.Folder, file.Key[(faces.Length - 5)..]));
        return parts;
    }

    public SourceFile DrawingOf(PartName part, PuppetRecipe recipe) =>
        files.Find($"{Folder}{part.Folder}/{part.Part}.svg") ??
        throw new ContentException(Folder + recipe.Id, $"has no drawing '{part.Folder}/{part.Part}'");
}
