namespace Mosslight.Engine;

/// <summary>Time, frame number, random numbers and the computer's clock: all that a test must be able to set.</summary>
public sealed class Clock
{
    /// <summary>The simulation's fixed step: sixty a second, whatever the monitor does.</summary>
    public const float Step = 1 / 60f;

    float scale = 1;

    public long Frame { get; private set; }

    /// <summary>Seconds of play that this step covers: <see cref="Step"/> times <see cref="Scale"/>.</summary>
    public float Delta { get; private set; }
    public float RealDelta => Step;

    /// <summary>Seconds of play since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds since the start that no time scale touches.</summary>
    public double RealTime { get; private set; }

    /// <summary>How fast the game runs: 1 is normal, 0 stands still, 100 is the most.</summary>
    public float Scale { get => scale; set => scale = Math.Clamp(value, 0, 100); }

    public Random Random { get; set; } = new();

    /// <summary>The computer's clock in UTC. Tests that play on another day replace it.</summary>
    public Func<DateTime> UtcNow { get; set; } = () => DateTime.UtcNow;
    public Func<DateTime> LocalNow { get; set; } = () => DateTime.Now;

    internal void Advance()
    {
        Frame++;
        Delta = Step * scale;
        Time += Delta;
        RealTime += Step;
    }
}
