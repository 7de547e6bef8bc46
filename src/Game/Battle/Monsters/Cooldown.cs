/// <summary>The rest of a skill that has been used: some seconds, or some blows.</summary>
public sealed class Cooldown
{
    readonly float seconds;
    float left;

    public Cooldown(float seconds) => left = this.seconds = seconds;

    /// <summary>The time has run out. It has not while exactly nothing is left, so a skill without any is never ready.</summary>
    public bool IsReady => left < 0;

    /// <summary>Those that have landed since the skill was used.</summary>
    public int Blows { get; set; }

    public void Use() => (left, Blows) = (seconds, 0);

    /// <summary>In a new life the time begins anew; the blows still count.</summary>
    public void Revive() => left = seconds;

    public void Run(float passed)
    {
        if (left > 0) left -= passed;
    }
}
