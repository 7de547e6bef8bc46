/// <summary>A timer for what repeats at intervals, such as the hits of a storm. It is due for the first time at once.</summary>
/// <param name="period">Seconds from one time to the next; 0 or less is once a frame.</param>
public struct RepeatTimer(float period)
{
    float left;

    public void Pass(float seconds) => left -= seconds;

    /// <summary>Takes the next time if it has come. Call this until it returns false: with a short period several come in one frame.</summary>
    public bool TryNext()
    {
        if (left > 0) return false;
        left = period > 0 ? left + period : float.Epsilon;
        return true;
    }
}
