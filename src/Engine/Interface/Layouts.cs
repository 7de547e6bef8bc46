using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Marks a child that layouts leave alone, or that takes a share of the room left over.</summary>
public sealed class LayoutItem : Component
{
    [Bound] public bool Ignored { get; set; }

    /// <summary>Above 0, the child stretches along the row by its share of what the others leave.</summary>
    [Bound] public float Weight { get; set; }
}

/// <summary>What all layouts share: margins, gaps, where the children stand in spare room, and whether the object fits them.</summary>
public abstract class LayoutGroup : LayoutPart
{
    readonly List<RectPlace> items = [];
    Border margins;
    Vector2 spacing;
    Vector2 align = new(0.5f);
    bool fitWidth, fitHeight;
    Vector2 minSize;

    [Bound] public Border Margins { get => margins; set => Change(ref margins, value); }

    /// <summary>Where the children stand when there is room to spare: 0, 0 lower left; 1, 1 upper right.</summary>
    [Bound] public Vector2 Align { get => align; set => Change(ref align, value); }

    /// <summary>Whether the object becomes as wide as its children need, and <see cref="FitHeight"/>: as high.</summary>
    [Bound] public bool FitWidth { get => fitWidth; set => Change(ref fitWidth, value); }
    [Bound] public bool FitHeight { get => fitHeight; set => Change(ref fitHeight, value); }

    /// <summary>The least size that the object keeps when it fits its children.</summary>
    [Bound] public Vector2 MinSize { get => minSize; set => Change(ref minSize, value); }

    public Vector2 Gaps { get => spacing; set => Change(ref spacing, value); }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Object != null!) Invalidate();
    }

    private protected List<RectPlace> Items()
    {
        items.Clear();
        for (int i = 0; i < Object.ChildCount; i++)
            if (Object.Child(i) is { Active: true, Rect: { } rect } child && child.Get<LayoutItem>() is not { Ignored: true }) items.Add(rect);
        return items;
    }

    /// <summary>Puts a child's upper left corner at a place counted from that of the parent, rightwards and downwards.</summary>
    private protected static void Put(RectPlace item, float left, float top, Vector2 size)
    {
        var corner = new Vector2(0, 1);
        item.SetAnchors(corner, corner);
        item.Offset = new(left + size.X * item.Pivot.X, -top - size.Y * (1 - item.Pivot.Y));
    }

    private protected void Fit(float width, float height)
    {
        var rect = Object.Rect!;
        if (fitWidth) rect.Width = MathF.Max(width, minSize.X);
        if (fitHeight) rect.Height = MathF.Max(height, minSize.Y);
    }
}

/// <summary>Places the children in one line.</summary>
public abstract class LineLayout(bool vertical) : LayoutGroup
{
    [Bound] public float Spacing { get => vertical ? Gaps.Y : Gaps.X; set => Gaps = new(value); }

    /// <summary>Whether the children are made as high as the row, or as wide as the column, in which they stand.</summary>
    [Bound] public bool Stretch { get; set; }

    protected override void Arrange()
    {
        var items = Items();
        float before = vertical ? Margins.Top : Margins.Left, after = vertical ? Margins.Bottom : Margins.Right;
        float sideBefore = vertical ? Margins.Left : Margins.Top, sideAfter = vertical ? Margins.Right : Margins.Bottom;
        float total = Math.Max(0, items.Count - 1) * Spacing, breadth = 0, weights = 0;
        foreach (var item in items)
        {
            var (length, side) = Split(item.Size);
            float weight = WeightOf(item);
            if (weight == 0) total += length;
            weights += weight;
            breadth = MathF.Max(breadth, side);
        }
        if (vertical) Fit(breadth + sideBefore + sideAfter, total + before + after);
        else Fit(total + before + after, breadth + sideBefore + sideAfter);
        var (room, across) = Split(Object.Rect!.Size);
        float spare = room - before - after - total, inner = across - sideBefore - sideAfter;
        float at = before + (weights > 0 ? 0 : spare * (vertical ? 1 - Align.Y : Align.X));
        foreach (var item in items)
        {
            if (WeightOf(item) is > 0 and var weight) Resize(item, MathF.Max(0, spare) * weight / weights, null);
            if (Stretch) Resize(item, null, inner);
            var (length, side) = Split(item.Size);
            float aside = sideBefore + (inner - side) * (vertical ? Align.X : 1 - Align.Y);
            if (vertical) Put(item, aside, at, item.Size);
            else Put(item, at, aside, item.Size);
            at += length + Spacing;
        }
    }

    static float WeightOf(RectPlace item) => item.Owner.Get<LayoutItem>()?.Weight ?? 0;
    (float Length, float Side) Split(Vector2 size) => vertical ? (size.Y, size.X) : (size.X, size.Y);

    void Resize(RectPlace item, float? length, float? side)
    {
        var size = item.Size;
        item.SetAnchors(new(0, 1), new(0, 1));
        item.Size = vertical ? new(side ?? size.X, length ?? size.Y) : new(length ?? size.X, side ?? size.Y);
    }
}

public sealed class HorizontalLayout() : LineLayout(vertical: false);
public sealed class VerticalLayout() : LineLayout(vertical: true);

public enum GridLimit { None, Columns, Rows }

/// <summary>Places the children in cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cell = new(100);
    GridLimit limit;
    int count = 1;
    bool centreLast;

    [Bound] public Vector2 Cell { get => cell; set => Change(ref cell, value); }
    [Bound] public Vector2 Spacing { get => Gaps; set => Gaps = value; }

    /// <summary>Whether <see cref="Count"/> fixes the columns, the rows, or neither: then the width decides.</summary>
    [Bound] public GridLimit Limit { get => limit; set => Change(ref limit, value); }
    [Bound] public int Count { get => count; set => Change(ref count, value); }

    /// <summary>Whether a last row that is not full stands in the middle.</summary>
    [Bound] public bool CentreLast { get => centreLast; set => Change(ref centreLast, value); }

    protected override void Arrange()
    {
        var items = Items();
        int n = items.Count, k = Math.Max(1, Count);
        float width = Object.Rect!.Width - Margins.Left - Margins.Right;
        int columns = Limit switch
        {
            GridLimit.Columns => k,
            GridLimit.Rows => (n + k - 1) / k,
            _ => Math.Max(1, (int)((width + Spacing.X + 0.01f) / MathF.Max(1, Cell.X + Spacing.X))),
        };
        columns = Math.Max(1, columns);
        int rows = (n + columns - 1) / columns;
        var need = new Vector2(Lengths(columns, Cell.X, Spacing.X), Lengths(rows, Cell.Y, Spacing.Y));
        Fit(need.X + Margins.Left + Margins.Right, need.Y + Margins.Top + Margins.Bottom);
        var spare = Object.Rect.Size - need - new Vector2(Margins.Left + Margins.Right, Margins.Top + Margins.Bottom);
        float aside = centreLast ? (need.X - Lengths(n - (rows - 1) * columns, Cell.X, Spacing.X)) / 2 : 0;
        for (int i = 0; i < n; i++)
        {
            items[i].SetAnchors(new(0, 1), new(0, 1));
            items[i].Size = Cell;
            float row = i / columns == rows - 1 ? aside : 0;
            Put(items[i], Margins.Left + spare.X * Align.X + row + i % columns * (Cell.X + Spacing.X),
                Margins.Top + spare.Y * (1 - Align.Y) + i / columns * (Cell.Y + Spacing.Y), Cell);
        }
    }

    static float Lengths(int count, float size, float gap) => count <= 0 ? 0 : count * size + (count - 1) * gap;
}
