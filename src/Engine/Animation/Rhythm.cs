namespace Mosslight.Engine;

/// <summary>Spreads the moments at which figures and things begin to repeat a clip, so that neighbours do not move in step.</summary>
sealed class Rhythm
{
    /// <summary>The golden section: its multiples, without their whole parts, never lie close together.</summary>
    const float Apart = 0.618034f;

    float start;

    /// <summary>The share of its clip at which the next one starts, far from where those before it started.</summary>
    public static float Next(Runtime runtime)
    {
        var rhythm = runtime.FindService<Rhythm>() ?? runtime.Use(new Rhythm());
        return rhythm.start = (rhythm.start + Apart) % 1;
    }
}
