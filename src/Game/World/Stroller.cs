using System.Numerics;
using Mosslight.Engine;

/// <summary>A figure that walks to and fro between two places and stands a while at each, or only stands.</summary>
public sealed class Stroller : Component
{
    const string Walk = "move", Stand = "idle";

    /// <summary>The slowest speed of the walking clip, as a multiple of its drawn speed.</summary>
    const float SlowestStep = 0.4f;

    Skeleton body = null!;
    Vector2 home, goal;
    float wait;

    /// <summary>From the figure's first place to the other one, in world units; zero for a figure that only stands.</summary>
    [Bound] Vector2 way = Vector2.Zero;

    /// <summary>The walking speed in world units a second.</summary>
    [Bound] float speed = 0.7f;

    /// <summary>The shortest and the longest time that the figure stands at a place, in seconds.</summary>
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
            body.KeepStep(speed, SlowestStep, fastest: 1); // whoever is faster glides on skates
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
        body.Speed = 1;
    }

    float Rest() => stay.X + Runtime.Clock.Random.NextSingle() * (stay.Y - stay.X);
}
