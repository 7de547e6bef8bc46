using System.Numerics;
using Mosslight.Engine;

/// <summary>Somebody who goes to and fro between two places and stands a while at each, or has nowhere to go.</summary>
public sealed class Stroller : Component
{
    const string Walk = "move", Stand = "idle";

    Skeleton body = null!;
    Vector2 home, goal;
    float wait;

    /// <summary>The other place, from here.</summary>
    [Bound] Vector2 way = Vector2.Zero;

    /// <summary>Units a second.</summary>
    [Bound] float speed = 0.7f;

    /// <summary>The shortest and the longest stay, in seconds.</summary>
    [Bound] Vector2 stay = new(3, 9);

    protected override void Created()
    {
        body = Object.GetInChildren<Skeleton>()!;
        home = goal = Object.Position;
        wait = Rest();
    }

    protected override void Step()
    {
        if (way == Vector2.Zero) return;
        float elapsed = Runtime.Clock.Delta;
        if (wait > 0)
        {
            if ((wait -= elapsed) > 0) return;
            goal = goal == home ? home + way : home;
            body.ScaleX = goal.X < Object.Position.X ? -1 : 1;
            body.Play(Walk, loop: true);
        }
        var left = goal - Object.Position;
        float distance = left.Length(), step = speed * elapsed;
        if (distance > step)
        {
            Object.Position += left * (step / distance);
            return;
        }
        Object.Position = goal;
        wait = Rest();
        body.Play(Stand, loop: true);
    }

    float Rest() => stay.X + Runtime.Clock.Random.NextSingle() * (stay.Y - stay.X);
}
