namespace Mosslight.Engine;

/// <summary>Makes a rig with its recipe ready to play, once per character: the author's names become numbers, and y points up.</summary>
sealed class SkeletonCompiler
{
    readonly RigFile rig;
    readonly PuppetRecipe recipe;
    readonly IPuppetParts parts;
    readonly List<string?>[] slotParts;

    public SkeletonData.Bone[] Bones { get; }
    public SkeletonData.Slot[] Slots { get; }
    public SkeletonClip[] Clips { get; }
    public HashSet<PartName> Missing { get; } = [];

    public SkeletonCompiler(RigFile rig, PuppetRecipe recipe, IPuppetParts parts)
    {
        this.rig = rig;
        this.recipe = recipe;
        this.parts = parts;

        Bones = new SkeletonData.Bone[rig.Bones.Length];
        for (int i = 0; i < Bones.Length; i++)
        {
            var bone = rig.Bones[i];
            float grip = bone.Name == "weapon" ? recipe.Grip : 0;
            Bones[i] = new(bone.Name, BoneNumber(bone.Parent), new(bone.X, -bone.Y), -(bone.Rotation + grip));
        }

        // The clips say which other parts a slot may show, so they come before the slots.
        slotParts = [.. rig.Slots.Select(slot => new List<string?> { recipe.PartIn(slot) })];
        var motions = rig.Clips.ToDictionary(clip => clip.Key, clip => Compile(clip.Value));
        Clips = [.. ClipNames().Select(name => Named(name, motions))];
        Slots = [.. rig.Slots.Select((slot, i) =>
            new SkeletonData.Slot(slot.Name, BoneNumber(slot.Bone), [.. slotParts[i].Select(Picture)]))];
    }

    IEnumerable<string> ClipNames() => recipe.IndexedClips.Concat(recipe.Animations.Keys).Concat(rig.Clips.Keys).Distinct();

    SkeletonClip Named(string name, Dictionary<string, SkeletonMotion> motions)
    {
        string source = recipe.Animations.GetValueOrDefault(name, name);
        return motions.TryGetValue(source, out var motion)
            ? new(name, motion)
            : throw new FormatException($"{recipe.Id}: the rig '{rig.Name}' has no clip '{source}'");
    }

    SkeletonMotion Compile(RigClip clip)
    {
        var bones = new List<SkeletonMotion.BoneCurve>();
        foreach (var (bone, track) in clip.Bones)
        {
            int target = BoneNumber(bone);
            Add(SkeletonMotion.Channel.Turn, track.Rotate, -1);
            Add(SkeletonMotion.Channel.X, track.X, 1);
            Add(SkeletonMotion.Channel.Y, track.Y, -1);
            Add(SkeletonMotion.Channel.ScaleX, track.ScaleX, 1);
            Add(SkeletonMotion.Channel.ScaleY, track.ScaleY, 1);

            void Add(SkeletonMotion.Channel channel, ClipKey<float>[] keys, int sign)
            {
                if (keys.Length > 0) bones.Add(new(target, channel, [.. keys.Select(key => key with { Value = key.Value * sign })]));
            }
        }

        var alphas = new List<SkeletonMotion.AlphaCurve>();
        var colours = new List<SkeletonMotion.ColourCurve>();
        var pictures = new List<SkeletonMotion.PictureCurve>();
        foreach (var (slot, track) in clip.Slots.OrderBy(track => track.Key != RigSlot.All))
        {
            int target = slot == RigSlot.All ? SkeletonMotion.AllSlots : Array.FindIndex(rig.Slots, s => s.Name == slot);
            if (track.Alpha.Length > 0) alphas.Add(new(target, track.Alpha));
            if (track.Colour.Length > 0) colours.Add(new(target, track.Colour));
            if (track.Part.Length > 0)
                pictures.Add(new(target, [.. track.Part.Select(key => new ClipKey<int>(key.Time, PictureNumber(target, key.Value)))]));
        }

        return new()
        {
            Length = clip.Length, Loops = clip.Loop, Stride = clip.Stride, Bones = [.. bones],
            Alphas = [.. alphas], Colours = [.. colours], Pictures = [.. pictures],
            Events = [.. clip.Events.Select(e => e with { Time = MathF.Min(e.Time, clip.Length) })],
        };
    }

    int PictureNumber(int slot, string? part)
    {
        if (part is null) return -1;
        if (part == RigSlot.OwnPart) return 0;
        var known = slotParts[slot];
        int number = known.IndexOf(part, 1);
        if (number >= 0) return number;
        known.Add(part);
        return known.Count - 1;
    }

    Sprite? Picture(string? part)
    {
        if (part is null) return null;
        var name = rig.Part(part);
        var sprite = parts.Find(name.Folder, name.Part, recipe);
        if (sprite is null) Missing.Add(name);
        return sprite;
    }

    int BoneNumber(string? name) => name is null ? -1 : Array.FindIndex(rig.Bones, bone => bone.Name == name);
}
