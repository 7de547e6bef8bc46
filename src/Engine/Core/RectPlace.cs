using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// How an interface object lies in its parent's rectangle. Anchors are shares of the parent (0, 0 is its lower left);
/// where they differ, the object stretches with the parent, and <see cref="SizeDelta"/> is added.
/// All values are right when asked, whether layouts have run or not.
/// </summary>
public sealed class RectPlace
{
    readonly SceneObject owner;
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), offset, sizeDelta;
    internal Vector2 CachedSize;

    internal RectPlace(SceneObject owner) => this.owner = owner;

    public SceneObject Owner => owner;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>How far the pivot lies from the anchor point, rightwards and upwards.</summary>
    public Vector2 Offset
    {
        get { owner.RefreshPlace(); return offset; }
        set => Set(ref offset, value);
    }

    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The true size; setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get { owner.RefreshPlace(); return CachedSize; }
        set => SizeDelta = value - Stretch();
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>The object's rectangle, counted from its own pivot.</summary>
    public Rect Local
    {
        get { var size = Size; return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y); }
    }

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        (anchorMin, anchorMax) = (min, max);
        owner.PlaceChanged(true);
    }

    /// <summary>Makes the object cover its parent, less the margins.</summary>
    public void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        sizeDelta = new(-left - right, -top - bottom);
        offset = new(left * (1 - pivot.X) - right * pivot.X, bottom * (1 - pivot.Y) - top * pivot.Y);
        owner.PlaceChanged(true);
    }

    internal void CopyFrom(RectPlace other) =>
        (anchorMin, anchorMax, pivot, offset, sizeDelta) =
        (other.anchorMin, other.anchorMax, other.pivot, other.offset, other.sizeDelta);

    Vector2 Stretch() => owner.Parent?.Rect is { } parent ? parent.Size * (anchorMax - anchorMin) : Vector2.Zero;

    /// <summary>Works out the object's size, and returns the place of its origin in the parent, whose own size must be up to date.</summary>
    internal Vector2 Settle()
    {
        if (owner.Parent?.Rect is not { } parent)
        {
            CachedSize = sizeDelta;
            return offset;
        }
        CachedSize = sizeDelta + parent.CachedSize * (anchorMax - anchorMin);
        var anchor = anchorMin + (anchorMax - anchorMin) * pivot;
        return (anchor - parent.pivot) * parent.CachedSize + offset;
    }

    /// <summary>Sets the offset that puts the origin at this place of the parent.</summary>
    internal void MoveTo(Vector2 position)
    {
        owner.RefreshPlace();
        Offset = offset + position - owner.Position;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        bool sizeMatters = !System.Runtime.CompilerServices.Unsafe.AreSame(ref field, ref offset);
        field = value;
        owner.PlaceChanged(sizeMatters);
    }
}
