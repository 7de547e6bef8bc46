/// <summary>The wait after a skill until it can be used again: some seconds, or some blows.</summary>
public sealed class Cooldown
{
    readonly float seconds;
    float left;

    public Cooldown(float seconds) => left = this.seconds = seconds;

    /// <summary>Whether the seconds are over. A skill with a cooldown of 0 seconds is never ready.</summary>
    public bool IsReady => left < 0;

    /// <summary>How often the monster has struck since it used the skill.</summary>
    public int Blows { get; set; }

    public void Use() => (left, Blows) = (seconds, 0);

    /// <summary>Starts the seconds anew for a monster that has come back to life, but keeps the number of blows.</summary>
    public void Revive() => left = seconds;

    public void Run(float passed)
    {
        if (left > 0) left -= passed;
    }
}
