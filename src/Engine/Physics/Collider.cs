using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Gives its object a shape that other colliders can touch and queries can find. It follows the object; its own offset and size
/// may change at any time. Colliders never push each other, whether they are triggers or not.
/// </summary>
public abstract class Collider : Component
{
    internal bool IsStale = true;

    private protected Collider(PhysicsShape shape)
    {
        Shape = shape;
        shape.Owner = this;
    }

    internal PhysicsShape Shape { get; }

    [Bound] public Vector2 Offset { get => Shape.Offset; set => Shape.Offset = value; }
    [Bound] public bool IsTrigger { get; set; }

    /// <summary>The point of the collider nearest to <paramref name="to"/>: that point itself when inside.</summary>
    public Vector2 ClosestPoint(Vector2 to)
    {
        Follow();
        return Shape.ClosestPoint(to);
    }

    /// <summary>Takes over the present place and layer of the object.</summary>
    internal void Follow()
    {
        if (!IsStale) return;
        IsStale = false;
        Shape.Layer = Object.Layer;
        Shape.PlaceBy(Object.WorldMatrix);
    }

    protected override void Shown()
    {
        Shape.Group = Object;
        Shape.HearsStay = (Object.Hooks & Hooks.ContactStay) != 0;
        Follow();
        Runtime.Physics.Show(Shape);
    }

    protected override void Hidden() => Runtime.Physics.Hide(Shape);

    protected override void Moved()
    {
        if (IsStale) return;
        IsStale = true;
        if (IsShown) Runtime.Physics.Remember(this);
    }
}

public sealed class CircleCollider() : Collider(PhysicsShape.Circle(0.5f))
{
    [Bound] public float Radius { get => Shape.Radius; set => Shape.Radius = value; }
}

public sealed class BoxCollider() : Collider(PhysicsShape.Box(Vector2.One))
{
    [Bound] public Vector2 Size { get => Shape.Size; set => Shape.Size = value; }
}

/// <summary>A collider with an outline of any shape that does not cross itself; it may be concave.</summary>
public sealed class PolygonCollider() : Collider(PhysicsShape.Polygon([new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0, 0.5f)]))
{
    [Bound] public Vector2[] Outline { get => Shape.Outline; set => Shape.Outline = value; }
}
