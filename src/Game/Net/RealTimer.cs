using Mosslight.Engine;

/// <summary>Calls a method again and again in real time, also while the game is halted.</summary>
sealed class RealTimer(Clock clock, System.Action ring)
{
    double due = double.PositiveInfinity;
    float period;

    public bool IsRunning => due < double.PositiveInfinity;

    /// <summary>Begins anew, with a whole period until the first call.</summary>
    public void Start(float seconds)
    {
        period = seconds;
        due = clock.RealTime + seconds;
    }

    public void Stop() => due = double.PositiveInfinity;

    public void Step()
    {
        if (clock.RealTime < due) return;
        due += period;
        ring();
    }
}
