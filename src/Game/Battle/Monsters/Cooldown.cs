/// <summary>The wait after a skill until it can be used again: some seconds, or some blows.</summary>
public sealed class Cooldown
{
    readonly float seconds;
    float left;

    public Cooldown(float seconds) => left = this.seconds = seconds;

    /// <summary>Whether the time has run out. A skill whose time is 0 is never ready.</summary>
    public bool IsReady => left < 0;

    /// <summary>The blows that have landed since the skill was used.</summary>
    public int Blows { get; set; }

    public void Use() => (left, Blows) = (seconds, 0);

    /// <summary>Starts the time anew for a monster that has come back to life. Its blows still count.</summary>
    public void Revive() => left = seconds;

    public void Run(float passed)
    {
        if (left > 0) left -= passed;
    }
}
