using System.Numerics;
using Mosslight.Engine;

/// <summary>A monster's run in a straight line, during which its trigger hurts whom it touches.</summary>
public sealed class Charge(MonsterCon monster, MonsterTrigger trigger)
{
    Vector2 pace;
    float left;

    public bool IsOn { get; private set; }

    /// <param name="way">One unit long.</param>
    public void Begin(Vector2 way, float speed, float seconds)
    {
        (IsOn, pace, left) = (true, way * speed, seconds);
        trigger.EnableShow(true);
    }

    /// <returns>False when it has just come to its end.</returns>
    public bool Run(float seconds)
    {
        left -= seconds;
        if (left < 0) End();
        else monster.MoveCon.Push(monster.WorldPosition + pace * seconds);
        return IsOn;
    }

    public void End()
    {
        IsOn = false;
        trigger.EnableShow(false);
    }
}
