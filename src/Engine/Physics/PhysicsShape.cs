using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A circle or a simple polygon (a box is one), placed in the world. Any change counts at once.</summary>
public sealed class PhysicsShape
{
    Vector2 offset, size;
    float radius;
    Vector2[] outline = [];
    Matrix3x2 place = Matrix3x2.Identity;

    PhysicsShape() { }

    public static PhysicsShape Circle(float radius, Vector2 offset = default) =>
        new PhysicsShape { radius = radius, offset = offset }.Refreshed();

    public static PhysicsShape Box(Vector2 size, Vector2 offset = default) =>
        new PhysicsShape { Corners = new Vector2[4], outline = new Vector2[4], offset = offset, Size = size };

    public static PhysicsShape Polygon(Vector2[] outline, Vector2 offset = default) =>
        new PhysicsShape { offset = offset, Outline = outline };

    /// <summary>The shape's number, given when it is first shown, so that older shapes have lower ones. Results are listed in its order.</summary>
    public int Id { get; internal set; }

    public int Layer
    {
        get;
        set
        {
            int before = field;
            if (before == value) return;
            field = value;
            World?.LayerChanged(this, before);
        }
    }

    /// <summary>What the shape stands for, such as its collider.</summary>
    public object? Owner { get; set; }

    /// <summary>Shapes of one group get no contacts with each other, though queries find them.</summary>
    public object? Group
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            World?.Remember(this);
        }
    }

    public bool IsCircle => Corners.Length == 0;

    /// <summary>Where the middle of a circle, or the origin of a polygon's outline, lies in the world.</summary>
    public Vector2 Centre { get; private set; }

    public Vector2 Offset
    {
        get => offset;
        set { offset = value; Refresh(); }
    }

    /// <summary>The radius of a circle, before scaling.</summary>
    public float Radius
    {
        get => radius;
        set { radius = value; Refresh(); }
    }

    /// <summary>The width and height of a box, before scaling.</summary>
    public Vector2 Size
    {
        get => size;
        set
        {
            size = value;
            var half = value / 2;
            outline[0] = -half;
            outline[1] = new(half.X, -half.Y);
            outline[2] = half;
            outline[3] = new(-half.X, half.Y);
            Refresh();
        }
    }

    /// <summary>The corners of a polygon, before scaling. The array is not copied.</summary>
    public Vector2[] Outline
    {
        get => outline;
        set
        {
            if (value.Length < 3) throw new ArgumentException("A polygon needs at least three corners");
            outline = value;
            if (Corners.Length != value.Length) Corners = new Vector2[value.Length];
            Refresh();
        }
    }

    /// <summary>Whether the shape is told in each step that a touch goes on.</summary>
    public bool HearsStay
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            World?.Remember(this);
        }
    } = true;

    internal OverlapWorld? World { get; set; }
    internal Vector2[] Corners { get; private set; } = [];
    internal float Reach { get; private set; }
    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    // Bookkeeping of the grid and the world the shape stands in.
    internal CellRange Cells;
    internal int Slot = -1, Mark;

    /// <summary>Whether the shape has changed, so that what it touches has to be found anew.</summary>
    internal bool IsChanged;

    public void Place(Vector2 position, float rotation = 0) =>
        PlaceBy(Matrix3x2.CreateRotation(rotation * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(position));

    public void PlaceBy(in Matrix3x2 matrix)
    {
        if (place == matrix) return;
        place = matrix;
        Refresh();
    }

    /// <summary>The point of the shape nearest to <paramref name="to"/>: that point itself when inside.</summary>
    public Vector2 ClosestPoint(Vector2 to)
    {
        if (!IsCircle) return Geometry.Inside(Corners, to) ? to : Geometry.NearestOnOutline(Corners, to, out _);
        var away = to - Centre;
        float distance = away.Length();
        return distance <= Reach ? to : Centre + away * (Reach / distance);
    }

    public bool Touches(PhysicsShape other) => BoundsMeet(other.Min, other.Max) && Geometry.Overlap(this, other);

    internal bool BoundsMeet(Vector2 min, Vector2 max) =>
        Min.X <= max.X && min.X <= Max.X && Min.Y <= max.Y && min.Y <= Max.Y;

    PhysicsShape Refreshed()
    {
        Refresh();
        return this;
    }

    void Refresh()
    {
        Centre = Vector2.Transform(offset, place);
        if (IsCircle)
        {
            // An unevenly scaled circle stays one and takes the larger scale.
            float across = place.M11 * place.M11 + place.M12 * place.M12, up = place.M21 * place.M21 + place.M22 * place.M22;
            Reach = MathF.Abs(radius) * MathF.Sqrt(MathF.Max(across, up));
            (Min, Max) = (Centre - new Vector2(Reach), Centre + new Vector2(Reach));
        }
        else
        {
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            for (int i = 0; i < outline.Length; i++)
            {
                var corner = Corners[i] = Centre + Vector2.TransformNormal(outline[i], place);
                min = Vector2.Min(min, corner);
                max = Vector2.Max(max, corner);
            }
            (Min, Max) = (min, max);
        }
        World?.Moved(this);
    }
}
