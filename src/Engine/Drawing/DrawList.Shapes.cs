using System.Numerics;

namespace Mosslight.Engine;

/// <summary>How a partly filled picture grows.</summary>
public enum FillFrom
{
    Left, Right, Bottom, Top,
    /// <summary>Round the middle, from the top.</summary>
    Clockwise, Counterclockwise,
}

/// <summary>Draws what takes more than one quad: frames, tiles, partly filled pictures, lines and meshes. Areas are in local units, y up.</summary>
public sealed partial class DrawList
{
    /// <summary>Draws a plain rectangle.</summary>
    public void Box(Rect area, in Matrix3x2 place, Colour tint, in Look look = default) =>
        Quad(null, area.Min, area.Max, default, default, place, tint, look);

    /// <summary>Draws the whole sprite over an area, whatever its proportions.</summary>
    public void Stretched(Sprite sprite, Rect area, in Matrix3x2 place, Colour tint, in Look look = default) =>
        Quad(sprite.Page, area.Min, area.Max, sprite.UvMin, sprite.UvMax, place, tint, look);

    /// <summary>
    /// Draws the sprite as a nine-slice frame: corners keep their size, edges and, if wanted, the middle stretch. In an area too
    /// small for the borders, they shrink together.
    /// </summary>
    public void Sliced(Sprite sprite, Rect area, in Matrix3x2 place, Colour tint, in Look look = default, bool middle = true)
    {
        var border = sprite.Border;
        if (border.IsEmpty) { Stretched(sprite, area, place, tint, look); return; }
        float shrink = MathF.Min(1, MathF.Min(
            area.Width / MathF.Max(border.Left + border.Right, 0.001f), area.Height / MathF.Max(border.Top + border.Bottom, 0.001f)));
        var uv = (sprite.UvMax - sprite.UvMin) / sprite.Size;
        Span<float> x = [area.X, area.X + border.Left * shrink, area.X + area.Width - border.Right * shrink, area.X + area.Width];
        Span<float> y = [area.Y + area.Height, area.Y + area.Height - border.Top * shrink, area.Y + border.Bottom * shrink, area.Y];
        Span<float> u = [sprite.UvMin.X, sprite.UvMin.X + border.Left * uv.X, sprite.UvMax.X - border.Right * uv.X, sprite.UvMax.X];
        Span<float> v = [sprite.UvMin.Y, sprite.UvMin.Y + border.Top * uv.Y, sprite.UvMax.Y - border.Bottom * uv.Y, sprite.UvMax.Y];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (row == 1 && column == 1 && !middle) continue;
                if (x[column + 1] - x[column] < 0.001f || y[row] - y[row + 1] < 0.001f) continue;
                Quad(sprite.Page, new(x[column], y[row + 1]), new(x[column + 1], y[row]),
                    new(u[column], v[row]), new(u[column + 1], v[row + 1]), place, tint, look);
            }
        }
    }

    /// <summary>Draws the sprite again and again at its own size, from the area's lower left corner; the last ones are cut.</summary>
    public void Tiled(Sprite sprite, Rect area, in Matrix3x2 place, Colour tint, in Look look = default)
    {
        var size = sprite.Size;
        if (size.X <= 0 || size.Y <= 0) return;
        var uvSize = sprite.UvMax - sprite.UvMin;
        if (sprite.Page.Repeats)
        {
            var times = area.Size / size * uvSize;
            Quad(sprite.Page, area.Min, area.Max, new(sprite.UvMin.X, sprite.UvMax.Y - times.Y),
                new(sprite.UvMin.X + times.X, sprite.UvMax.Y), place, tint, look);
            return;
        }
        for (float y = 0; y < area.Height - 0.001f; y += size.Y)
        {
            float high = MathF.Min(size.Y, area.Height - y);
            for (float x = 0; x < area.Width - 0.001f; x += size.X)
            {
                float wide = MathF.Min(size.X, area.Width - x);
                var min = area.Min + new Vector2(x, y);
                Quad(sprite.Page, min, min + new Vector2(wide, high),
                    new(sprite.UvMin.X, sprite.UvMax.Y - uvSize.Y * high / size.Y),
                    new(sprite.UvMin.X + uvSize.X * wide / size.X, sprite.UvMax.Y), place, tint, look);
            }
        }
    }

    /// <summary>Draws a share (0 to 1) of the stretched sprite: for bars, cooldowns, rings.</summary>
    public void Filled(Sprite sprite, Rect area, FillFrom from, float share, in Matrix3x2 place, Colour tint, in Look look = default)
    {
        share = Math.Clamp(share, 0, 1);
        if (share <= 0) return;
        if (share >= 1) { Stretched(sprite, area, place, tint, look); return; }
        if (from is FillFrom.Clockwise or FillFrom.Counterclockwise)
        {
            Turned(sprite, area, from == FillFrom.Clockwise ? 1 : -1, share, place, tint, look);
            return;
        }
        // As shares of the area, from its lower left corner.
        Vector2 low = Vector2.Zero, high = Vector2.One;
        switch (from)
        {
            case FillFrom.Left: high.X = share; break;
            case FillFrom.Right: low.X = 1 - share; break;
            case FillFrom.Bottom: high.Y = share; break;
            default: low.Y = 1 - share; break;
        }
        var uv = sprite.UvMax - sprite.UvMin;
        Quad(sprite.Page, area.Min + low * area.Size, area.Min + high * area.Size,
            sprite.UvMin + new Vector2(low.X, 1 - high.Y) * uv, sprite.UvMin + new Vector2(high.X, 1 - low.Y) * uv, place, tint, look);
    }

    /// <summary>Draws only the sector of a sprite that a share of a full turn covers: from the top clockwise, with side -1 the other way.</summary>
    void Turned(Sprite sprite, Rect area, int side, float share, in Matrix3x2 place, Colour tint, in Look look)
    {
        // Stations on the edge of the unit square clockwise from the top: middle, four corners, middle; with their turn.
        ReadOnlySpan<float> turns = [0, 0.125f, 0.375f, 0.625f, 0.875f, 1];
        ReadOnlySpan<Vector2> stations = [new(0, 1), new(1, 1), new(1, -1), new(-1, -1), new(-1, 1), new(0, 1)];
        var uv = sprite.UvMax - sprite.UvMin;
        for (int i = 0; i < 5 && turns[i] < share; i++)
        {
            var end = stations[i + 1];
            if (turns[i + 1] > share)
            {
                var ray = new Vector2(MathF.Sin(share * MathF.Tau), MathF.Cos(share * MathF.Tau));
                end = ray / MathF.Max(MathF.Abs(ray.X), MathF.Abs(ray.Y));
            }
            var flip = new Vector2(side, 1);
            Vector2 a = (stations[i] * flip + Vector2.One) / 2, b = (end * flip + Vector2.One) / 2, centre = new(0.5f);
            Quad(sprite.Page, area.Min + centre * area.Size, area.Min + a * area.Size, area.Min + b * area.Size, area.Min + b * area.Size,
                At(centre), At(a), At(b), At(b), place, tint, look);
        }
        Vector2 At(Vector2 p) => sprite.UvMin + new Vector2(p.X, 1 - p.Y) * uv;
    }

    /// <summary>Draws a line through points, its width running from one value to another. A sprite is stretched along each piece.</summary>
    public void Line(ReadOnlySpan<Vector2> points, float width, float endWidth, in Matrix3x2 place, Colour tint,
        Sprite? sprite = null, in Look look = default, bool closed = false)
    {
        int pieces = closed ? points.Length : points.Length - 1;
        if (pieces < 1) return;
        Vector2 uvMin = sprite?.UvMin ?? default, uvMax = sprite?.UvMax ?? default;
        var side = Joint(points, 0, closed) * width / 2;
        for (int i = 0; i < pieces; i++)
        {
            int next = (i + 1) % points.Length;
            float to = width + (endWidth - width) * (i + 1) / pieces;
            var nextSide = Joint(points, next, closed) * to / 2;
            Quad(sprite?.Page, points[i] - side, points[next] - nextSide, points[next] + nextSide, points[i] + side,
                new(uvMin.X, uvMax.Y), uvMax, new(uvMax.X, uvMin.Y), uvMin, place, tint, look);
            side = nextSide;
        }
    }

    /// <summary>The direction across the line at one of its points; in a bend it is up to twice as long, so that the line keeps its width.</summary>
    static Vector2 Joint(ReadOnlySpan<Vector2> points, int i, bool closed)
    {
        int n = points.Length;
        var before = i > 0 || closed ? Along(points[(i + n - 1) % n], points[i]) : default;
        var after = i < n - 1 || closed ? Along(points[i], points[(i + 1) % n]) : default;
        if (before == default) before = after;
        if (after == default) after = before;
        var middle = before + after;
        if (middle.LengthSquared() < 1e-6f) middle = before;
        middle = Vector2.Normalize(middle == default ? Vector2.UnitX : middle);
        float stretch = 1 / MathF.Max(Vector2.Dot(middle, after), 0.5f);
        return new Vector2(-middle.Y, middle.X) * stretch;
    }

    static Vector2 Along(Vector2 from, Vector2 to)
    {
        var way = to - from;
        float length = way.Length();
        return length < 1e-6f ? default : way / length;
    }
}
