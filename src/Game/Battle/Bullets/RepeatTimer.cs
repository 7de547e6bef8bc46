/// <summary>A timer for what repeats at intervals, such as the hits of a storm. It is due for the first time at once.</summary>
/// <param name="period">Seconds from one time to the next; 0 or less is once a frame.</param>
public struct RepeatTimer(float period)
{
    float left;

    public void Pass(float seconds) => left -= seconds;

    /// <summary>Whether the next time has come. Ask until the answer is no: with a short period it comes several times in one frame.</summary>
    public bool IsDue()
    {
        if (left > 0) return false;
        left = period > 0 ? left + period : float.Epsilon;
        return true;
    }
}
