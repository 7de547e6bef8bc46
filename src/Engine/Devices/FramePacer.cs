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

    /// <summary>Pictures that usually take less time than this come from a monitor faster than the steps.</summary>
    const double Fast = Step * 0.9;

    double owed, drift, usual = Step;

    /// <summary>
    /// How much of the way from one step to the next the picture shows. On a fast monitor many pictures come between two steps; on
    /// all others each shows a whole one.
    /// </summary>
    public float Share { get; private set; } = 1;

    /// <summary>How many steps are due after a frame that took so many seconds.</summary>
    public int StepsAfter(double elapsed)
    {
        usual += (Math.Min(elapsed, 2 * Step) - usual) * 0.02;
        bool isFast = usual < Fast;
        double whole = Math.Max(1, Math.Round(elapsed / Step)) * Step;
        double off = elapsed - whole;
        if (isFast || Math.Abs(off) > Near) owed += Math.Max(0, elapsed);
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
        if (steps > MostSteps) (steps, owed) = (MostSteps, 0);
        else owed -= steps * Step;
        Share = isFast ? (float)(owed / Step) : 1;
        return steps;
    }
}
