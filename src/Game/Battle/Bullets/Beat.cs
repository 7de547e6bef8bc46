/// <summary>Says when something that repeats is due: for the first time in the frame after it was made.</summary>
/// <param name="period">Seconds; 0 or less is once a frame.</param>
public struct Beat(float period)
{
    float left;

    public void Pass(float seconds) => left -= seconds;

    /// <summary>To be asked until it says no: a short period is due several times in one frame.</summary>
    public bool IsDue()
    {
        if (left > 0) return false;
        left = period > 0 ? left + period : float.Epsilon;
        return true;
    }
}
