using System.Numerics;

/// <summary>Carries a hero to a place, fast at first and ever more gently.</summary>
public sealed class Leap
{
    Vector2 to;
    float time, used;

    public bool IsOn { get; private set; }

    public void Begin(Vector2 place, float seconds) => (to, time, used, IsOn) = (place, seconds, 0, true);
    public void End() => IsOn = false;

    /// <returns>Whether the hero has landed just now.</returns>
    public bool Step(RoleCon hero)
    {
        if (!IsOn) return false;
        used += hero.Runtime.Clock.Delta;
        if (used < time) hero.SetPosition(Vector2.Lerp(hero.WorldPosition, to, used / time));
        else
        {
            IsOn = false;
            hero.MoveCon.Land();        // beside a friend at the edge there may be water
        }
        return !IsOn;
    }
}
