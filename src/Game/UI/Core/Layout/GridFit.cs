using System.Numerics;
using Mosslight.Engine;

/// <summary>A grid that makes its cells smaller, and puts more of them into a row, when there are too many for its room.</summary>
public sealed class GridFit : Component
{
    [Bound] GridLayout _layout = null!;

    /// <summary>The width and height that all cells together may take.</summary>
    [Bound] Vector2 _room;

    int usualColumns;

    protected override void Created() => usualColumns = _layout.Count;

    public void Fit(int cells)
    {
        var gaps = _layout.Spacing;
        int columns = usualColumns;
        float size = Size();
        while (Rows() * (size + gaps.Y) - gaps.Y > _room.Y)
        {
            columns++;
            size = Size();
        }
        (_layout.Count, _layout.Cell) = (columns, new(size));

        float Size() => (_room.X + gaps.X) / columns - gaps.X;
        int Rows() => (cells + columns - 1) / columns;
    }
}
