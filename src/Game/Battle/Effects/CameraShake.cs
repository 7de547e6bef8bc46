using System.Numerics;
using Mosslight.Engine;

/// <summary>Shakes the camera for a few frames.</summary>
public class CameraShake : Component
{
    const int Jumps = 7;
    const float Least = 0.2f, Most = 0.7f;

    Vector2 axis, moved;
    int _counts;

    public static void Begin(Runtime runtime)
    {
        if (runtime.Service<Cameras>().Main is not { } camera) return;
        var shake = camera.Get<CameraShake>() ?? camera.Object.Add<CameraShake>();
        shake.axis = runtime.Clock.Random.Next(2) == 0 ? Vector2.UnitX : Vector2.UnitY;
        (shake._counts, shake.Enabled) = (0, true);
    }

    /// <summary>Moves the camera back to where it was before the last jolt, so that the shaking leaves it in its place.</summary>
    protected override void Step()
    {
        Object.WorldPosition -= moved;
        moved = Vector2.Zero;
        if (_counts >= Jumps) Enabled = false;
    }

    protected override void LateStep()
    {
        float side = _counts++ % 2 == 0 ? 1 : -1;
        moved = axis * (side * float.Lerp(Least, Most, Runtime.Clock.Random.NextSingle()));
        Object.WorldPosition += moved;
    }
}
