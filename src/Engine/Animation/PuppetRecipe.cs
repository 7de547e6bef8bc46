using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Mosslight.Engine;

/// <summary>Makes one character out of a rig: its parts, colours, size and the names of its clips.</summary>
public sealed class PuppetRecipe
{
    /// <summary>The recipe's key in its file, such as "hero_1"; the rig's name where no recipe is needed.</summary>
    [JsonIgnore] public string Id { get; private set; } = "";

    public string Name { get; init; } = "";
    public string Look { get; init; } = "";
    public required string Rig { get; init; }
    public float Scale { get; init; } = 1;

    /// <summary>Degrees, clockwise, by which the bone "weapon" is turned.</summary>
    public float Grip { get; init; }

    /// <summary>The parts that slots show in place of the rig's own, by the slot's name; null empties the slot.</summary>
    public Dictionary<string, string?> Parts { get; init; } = [];

    /// <summary>Parts that take the place of the usual ones in the character's icon, where those would leave the face too small.</summary>
    public Dictionary<string, string?> IconParts { get; init; } = [];

    /// <summary>The colour ramp that replaces each colour key, see <see cref="PuppetColours"/>.</summary>
    public Dictionary<string, string> Colours { get; init; } = [];

    /// <summary>The name of the rig's clip for each name that the game asks for, where the two differ.</summary>
    public Dictionary<string, string> Animations { get; init; } = [];

    /// <summary>The names of the clips that are played by number, in that order.</summary>
    public string[] Clips { get; init; } = [];

    /// <summary>In place of <see cref="Clips"/>: the clips with the numbers from 5 on, since 0 to 4 are attack, die, gather, idle and move.</summary>
    public string[]? Skills { get; init; }

    /// <summary>The figure's outline: left, top, right and bottom in pixels before scaling, from the feet, y down.</summary>
    public float[] Box { get; init; } = [];

    /// <summary>The figure's height with hair, hat or horns, above which name and health bar stand; pixels before scaling.</summary>
    public float Top { get; init; }

    public string Region { get; init; } = "";
    public bool Boss { get; init; }

    /// <summary>What a plain attack looks like: melee, shot or burst. Only the gallery goes by it.</summary>
    public string Attack { get; init; } = "";

    /// <summary>
    /// What a kind of monster needs beside its own figure, such as the rock that it throws: other recipes, or "sprite:" and a
    /// drawing. For people who read the file.
    /// </summary>
    public string[] Companions { get; init; } = [];

    /// <summary>For a companion: the ids of the kinds of monster that need it.</summary>
    public int[] Of { get; init; } = [];

    [JsonInclude, JsonPropertyName("muzzle")] JsonElement Muzzle { get; init; }
    [JsonInclude, JsonPropertyName("muzzles")] Dictionary<string, float[]> Muzzles { get; init; } = [];

    /// <summary>A recipe that leaves a rig as it is drawn, for effects and things of the world.</summary>
    public static PuppetRecipe Plain(string rig) => new() { Id = rig, Rig = rig };

    /// <summary>Reads a file of recipes: by id, in the order of the file.</summary>
    public static OrderedDictionary<string, PuppetRecipe> ReadAll(string json, string file)
    {
        var all = AnimationJson.Read<OrderedDictionary<string, PuppetRecipe>>(json, file);
        foreach (var (id, recipe) in all) recipe.Id = id;
        return all;
    }

    public string? PartIn(RigSlot slot) => Parts.TryGetValue(slot.Name, out string? part) ? part : slot.Part;

    /// <summary>The point from which a clip shoots, in pixels before scaling, forward and up from the feet; null if the recipe names none.</summary>
    public Vector2? MuzzleOf(string clip)
    {
        if (Muzzles.TryGetValue(clip, out float[]? own)) return new(own[0], -own[1]);
        var place = Muzzle;
        if (place.ValueKind == JsonValueKind.Object && !place.TryGetProperty(clip, out place)) return null;
        return place.ValueKind == JsonValueKind.Array ? new(place[0].GetSingle(), -place[1].GetSingle()) : null;
    }

    /// <summary>The clips that are played by index, in that order.</summary>
    public IEnumerable<string> IndexedClips => Skills is null ? Clips : ["attack", "die", "gather", "idle", "move", .. Skills];
}
