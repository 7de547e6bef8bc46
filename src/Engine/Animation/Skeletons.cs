namespace Mosslight.Engine;

/// <summary>Steps all skeletons that are shown, in the order they appeared.</summary>
public sealed class Skeletons(Clock clock) : IFrameService
{
    readonly StepList shown = new(c => ((Skeleton)c).Slot, (c, slot) => ((Skeleton)c).Slot = slot);

    public FrameStage Stage => FrameStage.Skeletons;

    public void Step()
    {
        shown.Compact();
        for (int i = 0, n = shown.Length; i < n; i++) ((Skeleton?)shown[i])?.Advance(clock.Delta);
    }

    internal void Add(Skeleton skeleton) => shown.Add(skeleton);
    internal void Remove(Skeleton skeleton) => shown.Remove(skeleton);
}
