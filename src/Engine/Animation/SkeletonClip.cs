namespace Mosslight.Engine;

/// <summary>A clip of a skeleton. Several clips, each with its own name, may share one motion.</summary>
public sealed class SkeletonClip : TimedClip
{
    internal SkeletonClip(string name, SkeletonMotion motion) : base(name, motion.Length, motion.Events) => Motion = motion;

    internal SkeletonMotion Motion { get; }

    /// <summary>Whether the clip was made to repeat. Whoever plays it decides whether it does.</summary>
    public bool Loops => Motion.Loops;
}
