namespace Mosslight.Engine;

/// <summary>What a skeleton can play. Several names may share one motion.</summary>
public sealed class SkeletonClip : TimedClip
{
    internal SkeletonClip(string name, SkeletonMotion motion) : base(name, motion.Length, motion.Events) => Motion = motion;

    internal SkeletonMotion Motion { get; }

    /// <summary>Whether it was drawn to repeat. What counts is how it is played.</summary>
    public bool Loops => Motion.Loops;
}
