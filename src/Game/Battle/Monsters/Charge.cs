using System.Numerics;

/// <summary>A monster's run in a straight line, during which its trigger hurts whom it touches.</summary>
public sealed class Charge(MonsterCon monster, MonsterTrigger trigger)
{
    Vector2 pace;
    float left;
    bool isOn;

    /// <param name="way">The direction, one unit long.</param>
    public void Begin(Vector2 way, float speed, float seconds)
    {
        (isOn, pace, left) = (true, way * speed, seconds);
        trigger.EnableShow(true);
    }

    /// <summary>Moves the monster on.</summary>
    /// <returns>Whether the run has just come to its end.</returns>
    public bool Advance(float seconds)
    {
        if (!isOn) return false;
        left -= seconds;
        if (left < 0) End();
        else monster.MoveCon.Push(monster.WorldPosition + pace * seconds);
        return !isOn;
    }

    public void End()
    {
        isOn = false;
        trigger.EnableShow(false);
    }
}
