/// <summary>The answers for which the player has to wait. One that never comes is given up after a while.</summary>
public sealed class AwaitedAnswers
{
    public const float Longest = 10;

    /// <summary>When each of them is given up, the oldest first.</summary>
    readonly Queue<double> ends = [];

    public void Tell(bool isWaiting, double now)
    {
        if (isWaiting) ends.Enqueue(now + Longest);
        else ends.TryDequeue(out _);
    }

    public bool Any(double now)
    {
        while (ends.TryPeek(out double end) && end <= now) ends.Dequeue();
        return ends.Count > 0;
    }
}
