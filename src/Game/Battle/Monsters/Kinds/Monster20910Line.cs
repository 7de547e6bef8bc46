using System.Numerics;
using Mosslight.Engine;

/// <summary>A line drawn between two points of the world. Its collider, if it has one, covers the whole line.</summary>
public class Monster20910Line : Component
{
    [Bound] SpriteRenderer _line = null!;
    [Bound] BoxCollider? _collider;

    public void Draw(Vector2 start, Vector2 end)
    {
        float length = Vector2.Distance(start, end);
        Object.WorldPosition = start;
        Object.Rotation = Aim.SignedAngle(Vector2.UnitX, end - start);
        _line.Size = new(length, _line.Size.Y);
        if (_collider == null) return;
        _collider.Size = new(length, _collider.Size.Y);
        _collider.Offset = new(length / 2, 0);
    }
}
