using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A character ready to play, shared by all its skeletons. Made once from its rig, its recipe and the atlas.</summary>
public sealed class SkeletonData
{
    /// <summary>The factor by which puppets are scaled in the world. Effects and things are as large as they are drawn.</summary>
    const float PuppetSize = 0.8f;

    /// <param name="Rest">The bone's place in its parent, in pixels with y up, while no clip moves it.</param>
    internal readonly record struct Bone(string Name, int Parent, Vector2 Rest, float Turn);

    /// <param name="Pictures">The slot's own picture first, then those that clips put in its place.</param>
    internal readonly record struct Slot(string Name, int Bone, Sprite?[] Pictures);

    readonly Dictionary<string, SkeletonClip> byName = [];

    internal Bone[] Bones { get; }
    internal Slot[] Slots { get; }

    public string Name { get; }

    /// <summary>The factor that turns pixels of the drawings into pixels of the interface.</summary>
    public float Scale { get; }

    /// <summary>The factor that turns pixels of the drawings into world units.</summary>
    public float WorldScale { get; }

    /// <summary>All clips: first those that the game plays by index, in that order, then the others.</summary>
    public IReadOnlyList<SkeletonClip> Clips { get; }

    public PuppetRecipe Recipe { get; }
    public RigFile Rig { get; }

    /// <summary>Drawings the atlas did not have.</summary>
    public IReadOnlyCollection<PartName> MissingParts { get; }

    public SkeletonData(RigFile rig, PuppetRecipe recipe, IPuppetParts parts)
    {
        Name = recipe.Id;
        Rig = rig;
        Recipe = recipe;
        Scale = recipe.Scale;
        WorldScale = recipe.Scale * (rig.Folder is "fx" or "world" ? 1 : PuppetSize) / Sprite.PixelsPerUnit;

        var compiler = new SkeletonCompiler(rig, recipe, parts);
        Bones = compiler.Bones;
        Slots = compiler.Slots;
        Clips = compiler.Clips;
        MissingParts = compiler.Missing;
        foreach (var clip in Clips) byName.Add(clip.Name, clip);
    }

    public SkeletonClip? FindClip(string name) => byName.GetValueOrDefault(name);

    /// <summary>The bone's number, or -1.</summary>
    public int FindBone(string name)
    {
        for (int i = 0; i < Bones.Length; i++)
            if (Bones[i].Name == name) return i;
        return -1;
    }

    public int FindSlot(string name)
    {
        for (int i = 0; i < Slots.Length; i++)
            if (Slots[i].Name == name) return i;
        return -1;
    }

    public override string ToString() => Name;
}
