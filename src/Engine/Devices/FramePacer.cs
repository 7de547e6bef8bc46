namespace Mosslight.Engine;

/// <summary>
/// Turns the uneven frames of a monitor into exactly 60 steps a second. A frame that lasts about one step (or two) counts as exactly
/// that, and the difference is carried over; otherwise a 60 Hz monitor would often show a frame without a step, or one with two.
/// </summary>
public sealed class FramePacer
{
    public const double Step = 1.0 / 60;

    /// <summary>The most steps that are taken after one frame. After a longer stall, the rest of the time is lost to the game.</summary>
    public const int MostSteps = 5;

    const double Near = 0.004;

    double owed, drift;

    /// <summary>How many steps are due after a frame that took so many seconds.</summary>
    public int StepsAfter(double elapsed)
    {
        double whole = Math.Max(1, Math.Round(elapsed / Step)) * Step;
        double off = elapsed - whole;
        if (Math.Abs(off) > Near) owed += Math.Max(0, elapsed);
        else
        {
            owed += whole;
            drift += off;
            if (Math.Abs(drift) > Step)
            {
                owed += Math.Sign(drift) * Step;
                drift -= Math.Sign(drift) * Step;
            }
        }
        int steps = (int)((owed + 1e-9) / Step);
        if (steps > MostSteps)
        {
            owed = 0;
            return MostSteps;
        }
        owed -= steps * Step;
        return steps;
    }
}
