namespace Mosslight.Engine;

/// <summary>
/// A file of clips for interface and world objects, by name: windows that pop open, icons that fly, labels that rise and fade.
/// <code>
/// { "open": { "length": 0.25,
///     "objects": {
///       ".": { "scale": [[0, 0.7, "out"], [0.16, 1.05, "inout"], [0.25, 1]], "alpha": [[0, 0], [0.1, 1]] },
///       "panel/title": { "y": [[0, 60, "out"], [0.25, 0]] } },
///     "events": [[0.25, "OnOpened"]] } }
/// </code>
/// </summary>
public sealed class ClipSet
{
    readonly Dictionary<string, ObjectClip> byName;

    ClipSet(ObjectClip[] clips)
    {
        Clips = clips;
        byName = clips.ToDictionary(clip => clip.Name);
    }

    public IReadOnlyList<ObjectClip> Clips { get; }

    public ObjectClip? Find(string name) => byName.GetValueOrDefault(name);

    public static ClipSet Read(string json, string file)
    {
        var clips = AnimationJson.Read<OrderedDictionary<string, ObjectClipFile>>(json, file);
        foreach (var (name, clip) in clips) clip.Check($"{file}: clip '{name}'");
        return new([.. clips.Select(clip => new ObjectClip(clip.Key, clip.Value))]);
    }
}

/// <summary>An animation clip that moves and fades objects, played by a <see cref="ClipPlayer"/>.</summary>
public sealed class ObjectClip : TimedClip
{
    internal ObjectClip(string name, ObjectClipFile file) : base(name, file.Length, file.Events) => File = file;

    internal ObjectClipFile File { get; }
    public bool Loops => File.Loop;
}

/// <summary>A clip as its author writes it. Events name the method that is called, and the text it is given.</summary>
sealed record ObjectClipFile
{
    public required float Length { get; init; }
    public bool Loop { get; init; }

    /// <summary>How each object moves, by its path below the object that carries the <see cref="ClipPlayer"/>, which is itself ".".</summary>
    public required Dictionary<string, ObjectTrack> Objects { get; init; }
    public ClipMoment[] Events { get; init; } = [];

    public void Check(string where)
    {
        RigCheck.Moments(Events, Length, where);
        foreach (var track in Objects.Values)
        {
            foreach (var keys in (ClipKey<float>[][])
                     [track.X, track.Y, track.Rotate, track.Scale, track.ScaleX, track.ScaleY, track.Alpha, .. track.Values.Values])
                Keys.MustRise(keys, where);
            Keys.MustRise(track.Colour, where);
            Keys.MustRise(track.Active, where);
        }
    }
}

/// <summary>
/// How a clip moves one object. Place and rotation are added to those that the object has without clips, scales multiply; y
/// points up and angles turn counter-clockwise. Alpha, colour and the others are set as they are written.
/// </summary>
sealed record ObjectTrack
{
    public ClipKey<float>[] X { get; init; } = [];
    public ClipKey<float>[] Y { get; init; } = [];
    public ClipKey<float>[] Rotate { get; init; } = [];

    /// <summary>Scales width and height alike, on top of <see cref="ScaleX"/> and <see cref="ScaleY"/>.</summary>
    public ClipKey<float>[] Scale { get; init; } = [];
    public ClipKey<float>[] ScaleX { get; init; } = [];
    public ClipKey<float>[] ScaleY { get; init; } = [];
    public ClipKey<float>[] Alpha { get; init; } = [];
    public ClipKey<Colour>[] Colour { get; init; } = [];
    public ClipKey<bool>[] Active { get; init; } = [];

    /// <summary>Keys for any other number that a component has, under the name "Component.Property".</summary>
    public Dictionary<string, ClipKey<float>[]> Values { get; init; } = [];
}
