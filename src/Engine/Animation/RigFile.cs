using System.Text.Json.Serialization;

namespace Mosslight.Engine;

/// <summary>
/// A puppet as its author writes it: bones, the drawings on them and the clips that move them.
/// Pixels and degrees as in the drawings, so y points down and angles turn clockwise.
/// </summary>
public sealed class RigFile
{
    public required string Name { get; init; }

    /// <summary>Where the rig's own drawings lie: "humanoid" and the like for puppets, else "fx" or "world".</summary>
    public required string Folder { get; init; }
    public float Height { get; init; }

    /// <summary>
    /// How far an effect that covers an area reaches from its origin, in pixels of the drawings, so that it can be shown as large
    /// as the area.
    /// </summary>
    public float Radius { get; init; }
    public required RigBone[] Bones { get; init; }

    /// <summary>The slots in the order in which they are drawn, back to front.</summary>
    public required RigSlot[] Slots { get; init; }

    /// <summary>The clips by their names, in the order of the file.</summary>
    [JsonPropertyName("animations")]
    public required OrderedDictionary<string, RigClip> Clips { get; init; }

    public static RigFile Read(string json, string file)
    {
        var rig = AnimationJson.Read<RigFile>(json, file);
        RigCheck.Run(rig, file);
        return rig;
    }

    /// <summary>The full name of a part. A part with a slash names its folder; any other lies in the rig's own.</summary>
    public PartName Part(string part)
    {
        int slash = part.IndexOf('/');
        return slash < 0 ? new(Folder, part) : new(part[..slash], part[(slash + 1)..]);
    }

    /// <summary>The drawings that this rig's slots and clips show when it plays with a recipe.</summary>
    public HashSet<PartName> PartsFor(PuppetRecipe recipe)
    {
        var parts = new HashSet<PartName>();
        foreach (var slot in Slots)
            if (recipe.PartIn(slot) is { } part) parts.Add(Part(part));
        foreach (var clip in Clips.Values)
            foreach (var track in clip.Slots.Values)
                foreach (var key in track.Part)
                    if (key.Value is { } part and not RigSlot.OwnPart) parts.Add(Part(part));
        return parts;
    }
}

/// <summary>The name of a puppet's drawing, such as "head" in the folder "humanoid".</summary>
public readonly record struct PartName(string Folder, string Part);

public sealed record RigBone
{
    public required string Name { get; init; }
    public string? Parent { get; init; }
    public float X { get; init; }
    public float Y { get; init; }
    public float Rotation { get; init; }

    /// <summary>The bone's length, for people who read the file; it moves nothing.</summary>
    public float Length { get; init; }
}

public sealed record RigSlot
{
    /// <summary>In a clip, in place of a part's name: the part that the recipe has put into the slot.</summary>
    public const string OwnPart = "*";

    /// <summary>In a clip, in place of a slot's name: all slots.</summary>
    public const string All = "*";

    public required string Name { get; init; }
    public required string Bone { get; init; }
    public string? Part { get; init; }

    /// <summary>
    /// The origin of the slot's usual part, in pixels from its upper left corner, for people who read the file: the game takes it
    /// from the atlas.
    /// </summary>
    public float[]? Pivot { get; init; }

    /// <summary>The colour keys, such as "hair", that a recipe may change in this slot's drawings; for people who read the file.</summary>
    public string[] Recolour { get; init; } = [];
}

public sealed record RigClip
{
    public required float Length { get; init; }
    public bool Loop { get; init; }

    /// <summary>For a clip that walks: how far its feet carry the figure in one round, in pixels of the drawings.</summary>
    public float Stride { get; init; }
    public Dictionary<string, RigBoneTrack> Bones { get; init; } = [];
    public Dictionary<string, RigSlotTrack> Slots { get; init; } = [];
    public ClipMoment[] Events { get; init; } = [];
}

/// <summary>How a clip moves one bone: rotation and place are added to those of the bone at rest, scales multiply.</summary>
public sealed record RigBoneTrack
{
    public ClipKey<float>[] Rotate { get; init; } = [];
    public ClipKey<float>[] X { get; init; } = [];
    public ClipKey<float>[] Y { get; init; } = [];
    public ClipKey<float>[] ScaleX { get; init; } = [];
    public ClipKey<float>[] ScaleY { get; init; } = [];
}

public sealed record RigSlotTrack
{
    /// <summary>The part that the slot shows: a name, <see cref="RigSlot.OwnPart"/>, or null for nothing.</summary>
    public ClipKey<string?>[] Part { get; init; } = [];
    public ClipKey<float>[] Alpha { get; init; } = [];
    public ClipKey<Colour>[] Colour { get; init; } = [];
}
