/// <summary>The light that runs over the cards left on the tavern's board, slower and slower, until it stops at the drawn one.</summary>
public sealed class GlowRun(int cards, int target)
{
    const float Slowdown = 0.05f, LongestWait = 0.5f;

    int next;

    /// <summary>Seconds until the light moves to the next card.</summary>
    public float Wait { get; private set; }

    /// <summary>Whether the next card is the drawn one, and it is time to stop.</summary>
    public bool IsDone => cards < 2 || (Wait > LongestWait && next == target);

    /// <returns>The card that is lit now.</returns>
    public int Move()
    {
        int lit = next;
        next = (next + 1) % cards;
        Wait += Slowdown;
        return lit;
    }
}
