using Mosslight.Engine;

/// <summary>Turns its object: once, on and on, or to and fro.</summary>
public sealed class ActionRotation : Component
{
    public enum RotationType
    {
        ONCE = 0,
        LOOP = 1,
        PINGPONG = 2,
    }

    [Bound] public RotationType rotationType;
    [Bound] public float originRotation;

    /// <summary>By how many degrees the object turns in <see cref="actionTime"/> seconds.</summary>
    [Bound] public float rotationAngle;
    [Bound] public float actionTime = 1;

    /// <summary>Whether the object turns with the speed of play. If not, it turns on while play is slowed or stands still.</summary>
    [Bound] public bool timeScale = true;

    float curTime;
    bool finishAction;

    /// <summary>Begins the turn anew from its start.</summary>
    public void Play() => (curTime, finishAction) = (0, false);

    float DeltaTime() => timeScale ? Runtime.Clock.Delta : Runtime.Clock.RealDelta;

    protected override void Step()
    {
        if (finishAction) return;
        curTime += DeltaTime();
        float turns = curTime / actionTime;
        finishAction = rotationType == RotationType.ONCE && turns >= 1;
        Object.Rotation = originRotation + rotationAngle * rotationType switch
        {
            RotationType.ONCE => MathF.Min(1, turns),
            RotationType.PINGPONG => 1 - MathF.Abs(turns % 2 - 1),
            _ => turns,
        };
    }
}
