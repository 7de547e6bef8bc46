using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Moves and turns its object steadily. Code that places the object meanwhile is obeyed; the motion goes on from there.</summary>
public sealed class Body : Component
{
    /// <summary>The velocity in world units a second.</summary>
    [Bound] public Vector2 Velocity { get; set; }

    /// <summary>How fast the object turns, in degrees a second, counter-clockwise.</summary>
    [Bound] public float Spin { get; set; }

    protected override void PhysicsStep()
    {
        float time = Runtime.Clock.Delta;
        if (Velocity != default) Object.WorldPosition += Velocity * time;
        if (Spin != 0) Object.WorldRotation += Spin * time;
    }
}
