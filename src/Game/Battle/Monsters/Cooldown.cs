/// <summary>The time until a skill may be used again. It is ready when the time has run out, not while exactly nothing is left.</summary>
public struct Cooldown
{
    float left;

    public readonly bool IsReady => left < 0;

    public void Restart(float seconds) => left = seconds;

    /// <summary>A skill without a cooldown never becomes ready.</summary>
    public void Run(float seconds)
    {
        if (left > 0) left -= seconds;
    }
}
