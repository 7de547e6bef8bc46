/// <summary>The time until a skill may be used again. It is ready when the time has run out, not while exactly nothing is left.</summary>
public sealed class Cooldown
{
    readonly float length;
    float left;

    /// <param name="seconds">With 0 the skill never becomes ready.</param>
    public Cooldown(float seconds) => left = length = seconds;

    public bool IsReady => left < 0;

    public void Restart() => left = length;

    public void Run(float seconds)
    {
        if (left > 0) left -= seconds;
    }
}
