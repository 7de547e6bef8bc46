using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Draws a line through points of the world, or of its object.</summary>
public sealed class LineRenderer : WorldGraphic
{
    Vector2[] points = new Vector2[8];

    [Bound] public float Width { get; set; } = 0.1f;

    /// <summary>The width at the last point; below 0 the line keeps its width.</summary>
    [Bound] public float EndWidth { get; set; } = -1;

    [Bound] public bool Closed { get; set; }

    /// <summary>Whether the points move, turn and grow with the object.</summary>
    [Bound] public bool Local { get; set; }

    /// <summary>The sprite that is stretched along each piece of the line; without one the line is plain.</summary>
    [Bound] public Sprite? Sprite { get; set; }

    public ReadOnlySpan<Vector2> Points => points.AsSpan(0, Count);
    public int Count { get; private set; }

    public void SetPoints(ReadOnlySpan<Vector2> line)
    {
        if (line.Length > points.Length) Array.Resize(ref points, Math.Max(line.Length, points.Length * 2));
        line.CopyTo(points);
        Count = line.Length;
    }

    public void SetPoint(int index, Vector2 point) => points.AsSpan(0, Count)[index] = point;

    public void Clear() => Count = 0;

    public override void Draw(DrawList list) => list.Line(
        Points, Width, EndWidth < 0 ? Width : EndWidth, Local ? Object.WorldMatrix : Matrix3x2.Identity, Colour, Sprite, Look, Closed);
}
