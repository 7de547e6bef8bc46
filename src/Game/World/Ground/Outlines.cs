using System.Numerics;

/// <summary>
/// A set of closed outlines, sorted into rows to find out quickly whether a place lies inside them. A hole is an outline inside an outline.
/// </summary>
sealed class Outlines
{
    const float RowHeight = 0.5f;

    readonly List<(Vector2 A, Vector2 B)>[] rows;
    readonly float bottom;

    public Outlines(Vector2[][] lines)
    {
        float top = bottom = lines.Length > 0 ? lines[0][0].Y : 0;
        foreach (var line in lines)
            foreach (var p in line) (bottom, top) = (MathF.Min(bottom, p.Y), MathF.Max(top, p.Y));
        rows = new List<(Vector2, Vector2)>[Row(top) + 1];
        for (int i = 0; i < rows.Length; i++) rows[i] = [];
        foreach (var line in lines)
            for (int i = 0, last = line.Length - 1; i < line.Length; last = i++)
                for (int row = Row(MathF.Min(line[i].Y, line[last].Y)); row <= Row(MathF.Max(line[i].Y, line[last].Y)); row++)
                    rows[row].Add((line[i], line[last]));
    }

    int Row(float y) => (int)((y - bottom) / RowHeight);

    public bool Hold(Vector2 place)
    {
        if (place.Y < bottom || Row(place.Y) is var row && row >= rows.Length) return false;
        bool inside = false;
        foreach (var (a, b) in rows[row])
            if (a.Y > place.Y != b.Y > place.Y && place.X < (b.X - a.X) * (place.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        return inside;
    }
}

/// <summary>A set of points, sorted into cells to find out quickly whether one of them is near a place.</summary>
sealed class PointCells
{
    readonly List<Vector2>?[] cells;
    readonly int columns, rows;
    readonly Vector2 corner;
    readonly float reach;

    /// <param name="reach">The distance up to which a point counts as near.</param>
    public PointCells(Vector2[] points, float reach)
    {
        this.reach = reach;
        Vector2 min = points[0], max = points[0];
        foreach (var p in points) (min, max) = (Vector2.Min(min, p), Vector2.Max(max, p));
        corner = min - new Vector2(reach); // an empty cell all around, so that those beside it have neighbours too
        var size = (max - corner) / reach;
        (columns, rows) = ((int)size.X + 2, (int)size.Y + 2);
        cells = new List<Vector2>?[columns * rows];
        foreach (var p in points)
        {
            var cell = (p - corner) / reach;
            (cells[(int)cell.Y * columns + (int)cell.X] ??= []).Add(p);
        }
    }

    public bool IsNear(Vector2 place)
    {
        var cell = (place - corner) / reach;
        if (!(cell.X >= 0 && cell.Y >= 0 && cell.X < columns && cell.Y < rows)) return false;
        int x = (int)cell.X, y = (int)cell.Y;
        for (int row = Math.Max(0, y - 1); row <= Math.Min(rows - 1, y + 1); row++)
            for (int column = Math.Max(0, x - 1); column <= Math.Min(columns - 1, x + 1); column++)
                if (cells[row * columns + column] is { } near)
                    foreach (var p in near)
                        if (Vector2.DistanceSquared(p, place) < reach * reach) return true;
        return false;
    }
}
