/*
 * Works in world space on the centre, reach and corners that a shape already holds, and keeps no
 * state. The public methods pick a case by whether a shape is a circle and hand it to a private
 * test. Polygon tests build on two helpers: a point-in-outline check and a crossing of two edges.
 * Outlines are closed, so loops begin with the edge from the last corner to the first.
 */
using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Tells whether and where circles and simple polygons, concave ones too, meet each other, points and lines.</summary>
public static class Geometry
{
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static bool Overlap(PhysicsShape a, PhysicsShape b)
    {
        if (a.IsCircle && b.IsCircle)
        {
            // Comparing squares saves the root; circles that just touch count as overlapping.
            float reach = a.Reach + b.Reach;
            return Vector2.DistanceSquared(a.Centre, b.Centre) <= reach * reach;
        }
        if (a.IsCircle) return CirclePolygon(a.Centre, a.Reach, b.Corners);
        if (b.IsCircle) return CirclePolygon(b.Centre, b.Reach, a.Corners);
        return Polygons(a.Corners, b.Corners);
    }

    public static bool Inside(Vector2[] outline, Vector2 point)
    {
        bool inside = false;
        for (int i = 0, last = outline.Length - 1; i < outline.Length; last = i++)
        {
            Vector2 a = outline[i], b = outline[last];
            // Counts edges crossed on the way towards greater X; an odd number means inside.
            // Taking just one end as above skips level edges, which would divide by zero, and
            // counts a shared corner once. In a box from -0.5 to 0.5, a point on the left edge is
            // inside, one on the right is not.
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    public static Vector2 NearestOnOutline(Vector2[] outline, Vector2 point, out float distanceSquared)
    {
        distanceSquared = float.MaxValue;
        var nearest = outline[0];
        for (int i = 0, last = outline.Length - 1; i < outline.Length; last = i++)
        {
            var candidate = NearestOnLine(outline[last], outline[i], point);
            float distance = Vector2.DistanceSquared(candidate, point);
            if (distance >= distanceSquared) continue;
            distanceSquared = distance;
            nearest = candidate;
        }
        return nearest;
    }

    public static Vector2 NearestOnLine(Vector2 a, Vector2 b, Vector2 point)
    {
        var along = b - a;
        float length = along.LengthSquared();
        // The clamp keeps the point between the ends: from (0,0) to (4,0), point (6,3) gives 24/16
        // = 1.5, so the end b.
        return length == 0 ? a : a + along * Math.Clamp(Vector2.Dot(point - a, along) / length, 0, 1);
    }

    /// <summary>Where the line from a to b enters the shape, as a share of the line; 0 when it starts inside.</summary>
    public static bool LineCast(PhysicsShape shape, Vector2 a, Vector2 b, out float share, out Vector2 normal)
    {
        var line = b - a;
        share = 0;
        // This normal, facing back along the line, stays when the line starts inside; share and
        // normal mean nothing when the result is false.
        normal = line == default ? default : -Vector2.Normalize(line);
        if (shape.IsCircle) return LineCircle(a - shape.Centre, line, shape.Reach, ref share, ref normal);
        return Inside(shape.Corners, a) || LineOutline(shape.Corners, a, b, ref share, ref normal);
    }

    static bool LineCircle(Vector2 start, Vector2 line, float radius, ref float share, ref Vector2 normal)
    {
        float outside = start.LengthSquared() - radius * radius;
        if (outside <= 0) return true;
        float length = line.LengthSquared(), towards = Vector2.Dot(start, line), root = towards * towards - length * outside;
        // A line of no length has towards 0 and leaves here, before the division by length.
        if (towards >= 0 || root < 0) return false;
        // The smaller root is the entry: start (-3,0), line (4,0) and radius 1 give (12 - 4) / 16
        // = 0.5.
        share = (-towards - MathF.Sqrt(root)) / length;
        normal = Vector2.Normalize(start + line * share);
        return share <= 1;
    }

    static bool LineOutline(Vector2[] outline, Vector2 a, Vector2 b, ref float share, ref Vector2 normal)
    {
        share = float.MaxValue;
        for (int i = 0, last = outline.Length - 1; i < outline.Length; last = i++)
        {
            if (!LinesCross(a, b, outline[last], outline[i], out float at) || at >= share) continue;
            var edge = outline[i] - outline[last];
            share = at;
            normal = Vector2.Normalize(new(edge.Y, -edge.X));
            // Turned against the line, so the outline may run either way round.
            if (Vector2.Dot(normal, b - a) > 0) normal = -normal;
        }
        return share <= 1;
    }

    static bool CirclePolygon(Vector2 centre, float radius, Vector2[] outline)
    {
        // A circle deep inside may be far from every edge.
        if (Inside(outline, centre)) return true;
        NearestOnOutline(outline, centre, out float distanceSquared);
        return distanceSquared <= radius * radius;
    }

    static bool Polygons(Vector2[] a, Vector2[] b)
    {
        // Without crossing edges, one polygon holds the other whole or they are apart, so one
        // corner of each decides.
        if (Inside(b, a[0]) || Inside(a, b[0])) return true;
        for (int i = 0, lastA = a.Length - 1; i < a.Length; lastA = i++)
            for (int j = 0, lastB = b.Length - 1; j < b.Length; lastB = j++)
                if (LinesCross(a[lastA], a[i], b[lastB], b[j], out _)) return true;
        return false;
    }

    /// <summary>Whether a–b meets c–d, and at which share of a–b.</summary>
    static bool LinesCross(Vector2 a, Vector2 b, Vector2 c, Vector2 d, out float share)
    {
        Vector2 first = b - a, second = d - c, between = c - a;
        float turn = Cross(first, second);
        share = 0;
        // Parallel lines do not meet here, even when one lies on the other.
        if (turn == 0) return false;
        share = Cross(between, second) / turn;
        float other = Cross(between, first) / turn;
        return share is >= 0 and <= 1 && other is >= 0 and <= 1;
    }
}
