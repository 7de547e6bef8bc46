/// <summary>An actor's health: never below nothing, never above full.</summary>
public sealed class HealthRecord
{
    public int Full { get; private set; }
    public int Current { get; private set; }

    public bool IsFull => Current >= Full;
    public bool IsEmpty => Current < 1;

    /// <summary>0 to 1.</summary>
    public float Share => Full > 0 ? (float)Current / Full : 0;

    public void Fill(int full) => Full = Current = full;
    public void Set(int current, int full) => (Current, Full) = (current, full);

    /// <summary>Heals; nothing happens, and the answer is false, at full health.</summary>
    /// <param name="factor">How much more healing does; what comes of it is cut off.</param>
    public bool Add(int amount, float factor = 1)
    {
        if (IsFull) return false;
        Current = (int)Math.Min(Current + (long)(factor * amount), Full);
        return true;
    }

    /// <summary>Takes health away and says how much of it there was.</summary>
    public int Deduct(int damage)
    {
        int lost = Math.Min(damage, Current);
        Current -= lost;
        return lost;
    }
}
