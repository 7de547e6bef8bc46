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

    /// <summary>Slot to part; null empties the slot.</summary>
    public Dictionary<string, string?> Parts { get; init; } = [];

    /// <summary>Parts that the head wears as an icon, where its own would leave the face too small.</summary>
    public Dictionary<string, string?> IconParts { get; init; } = [];

    /// <summary>Colour key to ramp, see <see cref="PuppetColours"/>.</summary>
    public Dictionary<string, string> Colours { get; init; } = [];

    /// <summary>The name the game asks for to the rig's clip.</summary>
    public Dictionary<string, string> Animations { get; init; } = [];

    /// <summary>The names of the clips that are played by number, in that order.</summary>
    public string[] Clips { get; init; } = [];

    /// <summary>Instead of <see cref="Clips"/>: clips whose numbers follow those of the common five.</summary>
    public string[]? Skills { get; init; }

    /// <summary>Left, top, right and bottom in pixels before scaling, from the feet, y down.</summary>
    public float[] Box { get; init; } = [];

    /// <summary>Height of hair, hat or horns, for name and health bar; pixels before scaling.</summary>
    public float Top { get; init; }

    public string Region { get; init; } = "";
    public bool Boss { get; init; }

    /// <summary>What a plain attack looks like: melee, shot or burst.</summary>
    public string Attack { get; init; } = "";

    /// <summary>What the kind brings along: other recipes, or "sprite:" and a drawing.</summary>
    public string[] Companions { get; init; } = [];

    /// <summary>The kinds that a companion belongs to.</summary>
    public int[] Of { get; init; } = [];

    [JsonInclude, JsonPropertyName("muzzle")] JsonElement Muzzle { get; init; }
    [JsonInclude, JsonPropertyName("muzzles")] Dictionary<string, float[]> Muzzles { get; init; } = [];

    /// <summary>A rig as it is drawn, for effects and things of the world.</summary>
    public static PuppetRecipe Plain(string rig) => new() { Id = rig, Rig = rig };

    /// <summary>A file of recipes by id, in the order of the file.</summary>
    public static OrderedDictionary<string, PuppetRecipe> ReadAll(string json, string file)
    {
        var all = AnimationJson.Read<OrderedDictionary<string, PuppetRecipe>>(json, file);
        foreach (var (id, recipe) in all) recipe.Id = id;
        return all;
    }

    public string? PartIn(RigSlot slot) => Parts.TryGetValue(slot.Name, out string? part) ? part : slot.Part;

    /// <summary>Where the shot of a clip leaves at its effect event: pixels before scaling, forward and up from the feet.</summary>
    public Vector2? MuzzleOf(string clip)
    {
        if (Muzzles.TryGetValue(clip, out var own)) return new(own[0], -own[1]);
        var place = Muzzle;
        if (place.ValueKind == JsonValueKind.Object && !place.TryGetProperty(clip, out place)) return null;
        return place.ValueKind == JsonValueKind.Array ? new(place[0].GetSingle(), -place[1].GetSingle()) : null;
    }

    /// <summary>The clips that are played by index, in that order.</summary>
    public IEnumerable<string> IndexedClips => Skills is null ? Clips : ["attack", "die", "gather", "idle", "move", .. Skills];
}
