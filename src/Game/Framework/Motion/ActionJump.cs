using System.Numerics;
using Mosslight.Engine;

/// <summary>Moves its object in an arc from one place to another. Whatever else moves the object meanwhile is overruled.</summary>
public sealed class ActionJump : Component
{
    Vector2 startPos, endPos;
    float acTotalTime, acTime, speedY, accelerateY;
    bool _is_world_space;
    System.Action? action;

    public bool IsAction { get; private set; }

    /// <summary>Where the object was before its latest move.</summary>
    public Vector2 PrePosition { get; set; }

    /// <param name="jumpH">How far the arc rises above the straight way.</param>
    /// <param name="isWorld">Whether the places are those of the world, not of the parent.</param>
    /// <param name="end">Called once when the object lands.</param>
    /// <param name="begin">Called at once.</param>
    public void StartJump(Vector2 from, Vector2 to, float seconds, System.Action? end, float jumpH, bool isWorld = false, System.Action? begin = null)
    {
        (startPos, endPos, PrePosition) = (from, to, from);
        (acTotalTime, acTime) = (seconds, 0);
        _is_world_space = isWorld;
        action = end;
        IsAction = true;
        float half = seconds / 2;
        accelerateY = 2 * jumpH / (half * half);
        speedY = half * accelerateY;
        begin?.Invoke();
    }

    /// <summary>Ends the jump at once: puts the object at its goal, without calling the action for the landing.</summary>
    public void StopAction()
    {
        IsAction = false;
        SetPosition(endPos);
    }

    public void EndAction()
    {
        StopAction();
        action?.Invoke();
    }

    public void SetPosition(Vector2 place)
    {
        if (_is_world_space) (PrePosition, Object.WorldPosition) = (Object.WorldPosition, place);
        else (PrePosition, Object.Position) = (Object.Position, place);
    }

    protected override void Step()
    {
        if (!IsAction) return;
        acTime += Runtime.Clock.Delta;
        if (acTime >= acTotalTime)
        {
            EndAction();
            return;
        }
        float rise = acTime * speedY - acTime * acTime * accelerateY / 2;
        SetPosition(Vector2.Lerp(startPos, endPos, acTime / acTotalTime) + new Vector2(0, rise));
    }
}
