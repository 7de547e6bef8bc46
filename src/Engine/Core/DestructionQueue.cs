namespace Mosslight.Engine;

/// <summary>Objects that wait for the end of the frame, or of their delay, to be destroyed.</summary>
sealed class DestructionQueue(Clock clock)
{
    readonly List<(SceneObject Object, double Due)> waiting = [];

    public void Add(SceneObject o, float delay)
    {
        if (!o.IsDestroyed) waiting.Add((o, delay <= 0 ? 0 : clock.Time + delay));
    }

    public void Run()
    {
        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
            if (waiting[i].Due <= clock.Time) waiting[i].Object.DestroyNow(); // its hooks may add more
            else waiting[kept++] = waiting[i];
        waiting.RemoveRange(kept, waiting.Count - kept);
    }
}
