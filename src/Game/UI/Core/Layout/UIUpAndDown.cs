using System.Numerics;
using Mosslight.Engine;

/// <summary>Lets things float up and down.</summary>
public class UIUpAndDown : Component
{
    [Bound] SceneObject[] go = [];

    /// <summary>How many units the things move in a frame.</summary>
    [Bound] float _floatingspeed = 0.5f;

    /// <summary>Seconds for going up and down once.</summary>
    [Bound] public float FloatingTime { get; private set; } = 2;

    protected override void Shown() => Rest();
    protected override void Hidden() => Rest();

    protected override void Step()
    {
        float way = Runtime.Clock.Time % FloatingTime > FloatingTime / 2 ? _floatingspeed : -_floatingspeed;
        foreach (var o in go) o.Position += new Vector2(0, way);
    }

    void Rest()
    {
        foreach (var o in go) o.Position = default;
    }
}
