using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Where a line first met a shape.</summary>
public readonly record struct ShapeHit(PhysicsShape Shape, Vector2 Point, Vector2 Normal, float Distance);

/// <summary>
/// Shapes that overlap or don't: answers queries about them and tells who touches whom. Nothing pushes anything.
/// Cells are best as large as a common query; much smaller ones cost more than they save.
/// </summary>
public sealed class OverlapWorld(float cellSize = 4)
{
    readonly ShapeGrid grid = new(cellSize);
    readonly ContactList contacts = new();
    readonly List<PhysicsShape> changed = [];
    readonly PhysicsShape circle = PhysicsShape.Circle(0), box = PhysicsShape.Box(default);
    int lastId;

    public LayerMatrix Layers { get; } = new();
    public int Count => grid.Count;

    /// <summary>Called for each of two shapes that touch, with that shape first. May show, hide and move whatever it likes.</summary>
    public Action<PhysicsShape, PhysicsShape, Touch>? Contact
    {
        get => contacts.Told;
        set => contacts.Told = value;
    }

    /// <inheritdoc cref="ContactList.IsHeld"/>
    public Func<PhysicsShape, bool>? IsHeld { set => contacts.IsHeld = value; }

    public void Show(PhysicsShape shape)
    {
        if (shape.World != null) return;
        if (shape.Id == 0) shape.Id = ++lastId;
        shape.World = this;
        grid.Add(shape);
        Remember(shape);
    }

    /// <summary>Takes a shape out of the world. Whoever touched it is told before the call returns.</summary>
    public void Hide(PhysicsShape shape)
    {
        if (shape.World != this) return;
        shape.World = null;
        grid.Remove(shape);
        contacts.End(shape);
    }

    internal void Moved(PhysicsShape shape)
    {
        grid.Moved(shape);
        Remember(shape);
    }

    internal void LayerChanged(PhysicsShape shape, int before)
    {
        grid.LayerChanged(shape, before);
        Remember(shape);
    }

    internal void Remember(PhysicsShape shape)
    {
        if (shape.IsChanged) return;
        shape.IsChanged = true;
        changed.Add(shape);
    }

    /// <summary>Calls <see cref="Contact"/> for all touches that begin, go on or end, in the order in which the shapes were first shown.</summary>
    public void Step()
    {
        if (Layers.IsNew) foreach (var shape in grid.Shapes) Remember(shape);
        Layers.IsNew = false;
        contacts.Begin();
        // Most of a map never moves: only those are looked at that have changed since the last step.
        foreach (var shape in changed)
        {
            contacts.Mark(shape);
            if (shape.World == this) FindContacts(shape);
        }
        contacts.Merge();
        foreach (var shape in changed) shape.IsChanged = false;
        changed.Clear();
        contacts.Tell();
    }

    void FindContacts(PhysicsShape shape)
    {
        foreach (var other in grid.Near(shape.Min, shape.Max, Layers.Meeting(shape.Layer)))
        {
            bool isFirst = shape.Id < other.Id;
            if (other == shape || other.IsChanged && !isFirst || shape.Group != null && shape.Group == other.Group) continue;
            if (!Geometry.Overlap(shape, other)) continue;
            if (isFirst) contacts.Add(shape, other);
            else contacts.Add(other, shape);
        }
    }

    /// <summary>
    /// The shapes in the layers of the mask that touch this one, oldest first. A full buffer keeps the oldest.
    /// </summary>
    public int Overlap(PhysicsShape shape, uint mask, Span<PhysicsShape> into)
    {
        int count = 0;
        foreach (var other in grid.Near(shape.Min, shape.Max, mask))
        {
            if (other == shape) continue;
            if (count == into.Length && (count == 0 || into[^1].Id < other.Id)) continue;
            if (!Geometry.Overlap(shape, other)) continue;
            int at = count < into.Length ? count++ : count - 1;
            for (; at > 0 && into[at - 1].Id > other.Id; at--) into[at] = into[at - 1];
            into[at] = other;
        }
        return count;
    }

    public int OverlapCircle(Vector2 centre, float radius, uint mask, Span<PhysicsShape> into)
    {
        circle.Offset = centre;
        circle.Radius = radius;
        return Overlap(circle, mask, into);
    }

    public int OverlapBox(Vector2 centre, Vector2 size, float rotation, uint mask, Span<PhysicsShape> into)
    {
        box.Size = size;
        box.Place(centre, rotation);
        return Overlap(box, mask, into);
    }

    /// <summary>The first shape on the way. One that the line starts in is met at distance 0.</summary>
    public bool LineCast(Vector2 from, Vector2 to, uint mask, out ShapeHit hit)
    {
        hit = default;
        float nearest = float.MaxValue;
        foreach (var shape in grid.Near(Vector2.Min(from, to), Vector2.Max(from, to), mask))
        {
            if (!Geometry.LineCast(shape, from, to, out float share, out var normal)) continue;
            if (share > nearest || share == nearest && shape.Id > hit.Shape.Id) continue;
            nearest = share;
            hit = new ShapeHit(shape, Vector2.Lerp(from, to, share), normal, share * Vector2.Distance(from, to));
        }
        return hit.Shape != null;
    }
}
