using System.Numerics;

/// <summary>Directions and turns on the map. Angles are degrees, counter-clockwise.</summary>
public static class Aim
{
    /// <summary>The direction from one point to another, one unit long; zero if both are the same.</summary>
    public static Vector2 Direction(Vector2 from, Vector2 to) => Unit(to - from);

    public static Vector2 Unit(Vector2 way)
    {
        float length = way.Length();
        return length > 0.00001f ? way / length : Vector2.Zero;
    }

    /// <summary>The angle from one direction to another, -180 to 180; 0 when one of them has no length.</summary>
    public static float SignedAngle(Vector2 from, Vector2 to)
    {
        float lengths = from.Length() * to.Length();
        if (lengths < 1e-15f) return 0;
        float angle = MathF.Acos(Math.Clamp(Vector2.Dot(from, to) / lengths, -1, 1)) * (180 / MathF.PI);
        return from.X * to.Y - from.Y * to.X < 0 ? -angle : angle;
    }

    /// <summary>How many degrees a picture that is drawn pointing up must be turned to point in this direction.</summary>
    public static float FromUp(Vector2 direction) => SignedAngle(Vector2.UnitY, direction);

    /// <summary>A direction turned by some degrees.</summary>
    public static Vector2 Turn(Vector2 direction, float degrees) =>
        Vector2.TransformNormal(direction, Matrix3x2.CreateRotation(degrees * (MathF.PI / 180)));

    /// <summary>A random point inside a circle of radius 1.</summary>
    public static Vector2 InCircle(Random random)
    {
        while (true)
        {
            var point = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);
            if (point.LengthSquared() <= 1) return point;
        }
    }
}
