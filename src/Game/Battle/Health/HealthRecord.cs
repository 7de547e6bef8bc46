/// <summary>An actor's health: how much it has, and how much at most.</summary>
public sealed class HealthRecord
{
    public int Full { get; private set; }
    public int Current { get; private set; }

    public bool IsFull => Current >= Full;
    public bool IsEmpty => Current < 1;

    /// <summary>How much of the full health is left, 0 to 1.</summary>
    public float Share => Full > 0 ? (float)Current / Full : 0;

    public void Fill(int full) => Full = Current = full;
    public void Set(int current, int full) => (Current, Full) = (current, full);

    /// <summary>Adds health, up to the full amount. False if the health was full already.</summary>
    /// <param name="factor">What the amount is multiplied by; the result is rounded down.</param>
    public bool Add(int amount, float factor = 1)
    {
        if (IsFull) return false;
        Current = (int)Math.Min(Current + (long)(factor * amount), Full);
        return true;
    }

    /// <summary>Takes health away, and returns how much was really lost: never more than was left.</summary>
    public int Deduct(int damage)
    {
        int lost = Math.Min(damage, Current);
        Current -= lost;
        return lost;
    }
}
