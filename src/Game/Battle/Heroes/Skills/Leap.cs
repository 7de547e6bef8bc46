using System.Numerics;

/// <summary>Carries a hero to a place, fast at first and ever more gently.</summary>
public sealed class Leap
{
    Vector2 to;
    float time, used;

    public bool IsOn { get; private set; }

    public void Begin(Vector2 place, float seconds) => (to, time, used, IsOn) = (place, seconds, 0, true);

    /// <summary>Ends the leap, also one that is broken off. Beside a friend at the shore there may be water: then the hero comes back to the ground.</summary>
    public void End(RoleCon hero)
    {
        if (IsOn) hero.MoveCon.Land();
        IsOn = false;
    }

    /// <returns>Whether the hero has landed just now.</returns>
    public bool Step(RoleCon hero)
    {
        if (!IsOn) return false;
        used += hero.Runtime.Clock.Delta;
        if (used < time) hero.SetPosition(Vector2.Lerp(hero.WorldPosition, to, used / time));
        else End(hero);
        return !IsOn;
    }
}
