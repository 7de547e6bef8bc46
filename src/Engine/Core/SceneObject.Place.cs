using System.Numerics;

namespace Mosslight.Engine;

public sealed partial class SceneObject
{
    /// <summary>Nothing goes so far in one step; what does has been put elsewhere.</summary>
    const float Jump = 1;

    Vector2 position, scale = Vector2.One;
    float rotation, worldRotation;
    Matrix3x2 world;
    bool settled; // whether the place is up to date; if so, that of all parents is, too
    List<LayoutPart>? layouts;
    List<Component>? followers;
    Vector2 shownAt, lastWay;
    long shownIn; // the last step after which the object was drawn

    /// <summary>How the object lies in its parent's rectangle; nothing for objects of the world.</summary>
    public RectPlace? Rect { get; private set; }

    /// <summary>Makes this the root of an interface: it and everything below have rectangles.</summary>
    public RectPlace AddRect()
    {
        if (Rect == null)
        {
            Rect = new RectPlace(this) { Offset = position };
            foreach (var child in children) child.AddRect();
        }
        return Rect;
    }

    /// <summary>The place of the object's origin, counted from the parent's origin in the parent's units.</summary>
    public Vector2 Position
    {
        get { if (Rect != null) RefreshPlace(); return position; }
        set
        {
            if (Rect != null) Rect.MoveTo(value);
            else if (position != value)
            {
                position = value;
                PlaceChanged(false);
            }
        }
    }

    /// <summary>The object's rotation in degrees, counter-clockwise.</summary>
    public float Rotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            PlaceChanged(false);
        }
    }

    public Vector2 Scale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            PlaceChanged(false);
        }
    }

    public Matrix3x2 WorldMatrix { get { RefreshPlace(); return world; } }

    public Vector2 WorldPosition
    {
        get { RefreshPlace(); return world.Translation; }
        set => Position = Parent == null ? value : Parent.ToLocal(value);
    }

    public float WorldRotation
    {
        get { RefreshPlace(); return worldRotation; }
        set => Rotation = Parent == null ? value : value - Parent.WorldRotation;
    }

    public Vector2 WorldScale
    {
        get => Parent == null ? scale : Parent.WorldScale * scale;
        set
        {
            var outer = Parent?.WorldScale ?? Vector2.One;
            Scale = new(outer.X == 0 ? value.X : value.X / outer.X, outer.Y == 0 ? value.Y : value.Y / outer.Y);
        }
    }

    /// <summary>
    /// How far the object's place lies ahead of where it is to be drawn while it has gone only a share of its last step. Of several
    /// steps since the last picture, each counts alike. What was not drawn lately, or has jumped, is drawn in its place.
    /// </summary>
    internal Vector2 Ahead(float share)
    {
        long step = Runtime.Clock.Frame, steps = step - shownIn;
        if (steps > 0)
        {
            var at = WorldPosition;
            lastWay = steps <= FramePacer.MostSteps && Vector2.DistanceSquared(shownAt, at) < Jump * Jump ? (at - shownAt) / steps : default;
            (shownAt, shownIn) = (at, step);
        }
        return lastWay * (1 - share);
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, WorldMatrix);

    public Vector2 ToLocal(Vector2 worldPoint) =>
        Matrix3x2.Invert(WorldMatrix, out var back) ? Vector2.Transform(worldPoint, back) : Vector2.Zero;

    /// <summary>Marks the place of the object and of all below it as out of date; if its size may have changed, layouts run again.</summary>
    internal void PlaceChanged(bool size)
    {
        if (size && Rect != null)
        {
            InvalidateLayouts();
            Parent?.InvalidateLayouts();
        }
        Unsettle();
    }

    void ChildrenChanged()
    {
        if (layouts == null) return;
        InvalidateLayouts();
        Unsettle();
    }

    void InvalidateLayouts()
    {
        if (layouts == null) return;
        foreach (var part in layouts) part.Invalidate();
    }

    void Unsettle()
    {
        if (!settled) return;
        settled = false;
        if (followers != null)
            foreach (var c in followers) c.RunMoved();
        foreach (var child in children) child.Unsettle();
    }

    internal void RefreshPlace()
    {
        if (settled) return;
        if (Parent != null)
        {
            Parent.RefreshPlace();
            Parent.Arrange();
        }
        var size = Rect?.CachedSize;
        Settle();
        if (layouts == null) return;
        if (Rect?.CachedSize != size) InvalidateLayouts(); // it has stretched with its parent
        Arrange(); // a part may fit the object's own size to what it holds
        if (settled) return;
        Parent?.RefreshPlace();
        Settle();
    }

    void Arrange()
    {
        if (layouts == null) return;
        for (int i = 0; i < layouts.Count; i++) layouts[i].EnsureArranged();
    }

    void Settle()
    {
        if (Rect != null) position = Rect.Settle();
        var (sin, cos) = rotation == 0 ? (0f, 1f) : MathF.SinCos(rotation * (MathF.PI / 180));
        var local = new Matrix3x2(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, position.X, position.Y);
        world = Parent == null ? local : local * Parent.world;
        worldRotation = Parent == null ? rotation : rotation + Parent.worldRotation;
        settled = true;
    }
}
