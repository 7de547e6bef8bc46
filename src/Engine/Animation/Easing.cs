namespace Mosslight.Engine;

/// <summary>How a value travels from one key to the next.</summary>
public enum Easing : byte { Linear, In, Out, InOut, Step, Overshoot }

public static class Easings
{
    public static bool TryParse(string name, out Easing easing) => Enum.TryParse(name, true, out easing) && !char.IsDigit(name[0]);

    /// <summary>The share of the change that is done after the share <paramref name="t"/> of the time.</summary>
    public static float Apply(this Easing easing, float t) => easing switch
    {
        Easing.In => t * t,
        Easing.Out => 1 - (1 - t) * (1 - t),
        Easing.InOut => t * t * (3 - 2 * t),
        Easing.Step => 0,
        Easing.Overshoot => 1 + (t - 1) * (t - 1) * (2.7f * (t - 1) + 1.7f),
        _ => t,
    };
}
