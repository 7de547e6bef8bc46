using System.Text;
using System.Text.Json;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>Rigs and recipes as text, after a check that each puppet can do what the game will ask of it.</summary>
public sealed class RigGroup(string name, PuppetBook book, IReadOnlyList<SourceFile> recipes, IReadOnlyList<SourceFile> rigs)
    : ContentGroup(name)
{
    public override IReadOnlyList<SourceFile> Inputs => [.. recipes, .. rigs];

    public override IEnumerable<BuiltAsset> Build()
    {
        foreach (var file in rigs)
        {
            RigFile.Read(file.Text, file.Path);
            yield return new(KeyOf(file), AssetKinds.Rig, File.ReadAllBytes(file.FullPath));
        }
        foreach (var file in recipes)
        {
            foreach (var recipe in PuppetRecipe.ReadAll(file.Text, file.Path).Values) PuppetCheck.Run(recipe, book.RigOf(recipe), file.Path);
            foreach (var recipe in JsonDocument.Parse(file.Text).RootElement.EnumerateObject())
                yield return new($"puppets/{recipe.Name}", AssetKinds.Recipe,
                    Encoding.UTF8.GetBytes($"{{{JsonSerializer.Serialize(recipe.Name)}:{recipe.Value.GetRawText()}}}"));
        }
    }

    /// <summary>The key by which the game knows a rig: "puppets/golem" for "puppets/golem/golem.json".</summary>
    static string KeyOf(SourceFile file)
    {
        string key = ArtFolder.KeyOf(file);
        string[] parts = key.Split('/');
        return parts.Length > 1 && parts[^1] == parts[^2] ? key[..key.LastIndexOf('/')] : key;
    }
}

static class PuppetCheck
{
    /// <summary>
    /// Checks that the rig has every clip that the game asks for, and that blows, skills and deaths have an end event: an actor
    /// acts again only when its clip says so, and would be frozen for good. The parts of a skill, such as "skill_1_pre", need no
    /// such event: the game can go on when their clip is over.
    /// </summary>
    public static void Run(PuppetRecipe recipe, RigFile rig, string file)
    {
        foreach (string asked in recipe.IndexedClips.Concat(recipe.Animations.Keys).Distinct())
        {
            string name = recipe.Animations.GetValueOrDefault(asked, asked);
            if (!rig.Clips.TryGetValue(name, out var clip))
                throw new ContentException(file, $"{recipe.Id}: the rig '{rig.Name}' has no clip '{name}'");
            if (clip.Loop || recipe.Of.Length > 0 || !IsWholeMove(asked)) continue;
            if (!clip.Events.Any(e => e.Name.EndsWith("end", StringComparison.OrdinalIgnoreCase)))
                throw new ContentException(file, $"{recipe.Id}: the clip '{name}' of '{rig.Name}' has no end event");
        }
    }

    /// <summary>Whether a clip is a whole move, such as "attack", "attack_2", "skill_1" or "die".</summary>
    static bool IsWholeMove(string clip) =>
        clip.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9') is "attack" or "attack_" or "skill_" or "die";
}
