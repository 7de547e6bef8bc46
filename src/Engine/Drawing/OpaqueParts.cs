using System.Numerics;
using System.Runtime.InteropServices;

namespace Mosslight.Engine;

/// <summary>Knows where a picture lets nothing shine through, in squares of 16 pixels.</summary>
public sealed class OpaqueParts
{
    const int Side = 16;

    readonly int columns, rows;
    readonly bool[] squares;
    readonly Vector2 size;

    /// <param name="rgba">Four bytes a pixel; none if the pixels are unknown.</param>
    public OpaqueParts(int width, int height, ReadOnlySpan<byte> rgba)
    {
        (columns, rows, size) = ((width + Side - 1) / Side, (height + Side - 1) / Side, new(width, height));
        squares = new bool[columns * rows];
        if (rgba.IsEmpty) return;
        Array.Fill(squares, true);
        var pixels = MemoryMarshal.Cast<byte, uint>(rgba);
        for (int y = 0; y < height; y++)
            for (int column = 0; column < columns; column++)
            {
                ref bool square = ref squares[y / Side * columns + column];
                if (!square) continue;
                uint all = uint.MaxValue;
                foreach (uint pixel in pixels.Slice(y * width + column * Side, Math.Min(Side, width - column * Side))) all &= pixel;
                square = all >> 24 == 255;
            }
    }

    /// <summary>
    /// Whether nothing shines through a part, given by two opposite corners from 0 to 1. One that reaches beyond repeats the whole picture.
    /// </summary>
    public bool Hold(Vector2 from, Vector2 to)
    {
        Vector2 min = Vector2.Min(from, to), max = Vector2.Max(from, to);
        if (min.X < 0 || min.Y < 0 || max.X > 1 || max.Y > 1) (min, max) = (Vector2.Zero, Vector2.One);
        (min, max) = (min * size / Side, max * size / Side);
        for (int row = (int)min.Y; row < Math.Min(max.Y, rows); row++)
            for (int column = (int)min.X; column < Math.Min(max.X, columns); column++)
                if (!squares[row * columns + column]) return false;
        return true;
    }
}
