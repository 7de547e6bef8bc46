namespace Mosslight.SelfPlay;

/// <summary>The time that the game and its server live in: it passes with the steps played, and can be moved to the next morning.</summary>
sealed class PlayClock(DateTimeOffset start) : TimeProvider
{
    long ticks = start.UtcTicks;

    /// <summary>The present time. The server's threads read it too.</summary>
    public DateTimeOffset Now
    {
        get => new(Volatile.Read(ref ticks), TimeSpan.Zero);
        set => Volatile.Write(ref ticks, value.UtcTicks);
    }

    public override DateTimeOffset GetUtcNow() => Now;
}
