namespace Mosslight.Engine;

/// <summary>Plays the clips of all skeletons that are shown, in the order they appeared.</summary>
public sealed class Skeletons(Clock clock) : IFrameService
{
    readonly StepList shown = new(c => ((Skeleton)c).Slot, (c, slot) => ((Skeleton)c).Slot = slot);

    /// <summary>Finds the service for skeletons in a runtime, or adds it.</summary>
    public static Skeletons Of(Runtime runtime) => runtime.FindService<Skeletons>() ?? runtime.Use(new Skeletons(runtime.Clock));

    public FrameStage Stage => FrameStage.Skeletons;

    public void Step()
    {
        shown.Compact();
        for (int i = 0, n = shown.Length; i < n; i++) if (shown[i] is Skeleton { Held: false } skeleton) skeleton.Advance(clock.Delta);
    }

    internal void Add(Skeleton skeleton) => shown.Add(skeleton);
    internal void Remove(Skeleton skeleton) => shown.Remove(skeleton);
}
