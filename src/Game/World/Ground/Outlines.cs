using System.Numerics;

/// <summary>Closed outlines, cut into rows: asking for one place looks at a few edges only. A hole is an outline inside an outline.</summary>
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

/// <summary>Points in cells, to ask whether one of them is near.</summary>
sealed class PointCells
{
    readonly Dictionary<(int X, int Y), List<Vector2>> cells = [];
    readonly float reach;

    /// <param name="reach">How near is near.</param>
    public PointCells(Vector2[] points, float reach)
    {
        this.reach = reach;
        foreach (var p in points)
        {
            if (!cells.TryGetValue(Cell(p), out var cell)) cells[Cell(p)] = cell = [];
            cell.Add(p);
        }
    }

    (int X, int Y) Cell(Vector2 p) => ((int)MathF.Floor(p.X / reach), (int)MathF.Floor(p.Y / reach));

    public bool IsNear(Vector2 place)
    {
        var (x, y) = Cell(place);
        for (int i = x - 1; i <= x + 1; i++)
            for (int k = y - 1; k <= y + 1; k++)
                if (cells.TryGetValue((i, k), out var cell))
                    foreach (var p in cell)
                        if (Vector2.DistanceSquared(p, place) < reach * reach) return true;
        return false;
    }
}
