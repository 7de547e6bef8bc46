namespace Mosslight.Engine;

/// <summary>A moment of a clip that play listens to, such as "AttackEffect" with the name of the effect as its text.</summary>
/// <param name="Clip">The clip that tells it.</param>
public readonly record struct SkeletonEvent(SkeletonClip Clip, string Name, string Text);

/// <summary>What a skeleton can play, under the name that the game knows. Several names may share one motion.</summary>
public sealed class SkeletonClip
{
    internal SkeletonClip(string name, SkeletonMotion motion)
    {
        Name = name;
        Motion = motion;
    }

    internal SkeletonMotion Motion { get; }

    public string Name { get; }
    public float Length => Motion.Length;

    /// <summary>Whether it was drawn to repeat. What counts is how it is played.</summary>
    public bool Loops => Motion.Loops;

    public ReadOnlySpan<RigEvent> Events => Motion.Events;

    public override string ToString() => Name;
}
