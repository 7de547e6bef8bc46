using System.Numerics;
using Mosslight.Engine;

/// <summary>A grid whose cells become smaller, and more of them a row, as soon as there are too many for its room.</summary>
public sealed class GridFit : Component
{
    [Bound] GridLayout _layout = null!;

    /// <summary>The size of the room for the cells. It is as wide as their usual columns.</summary>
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
