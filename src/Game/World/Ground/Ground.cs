using System.Collections.Concurrent;
using System.Numerics;
using Clipper2Lib;
using Mosslight.Engine;

/// <summary>
/// A piece of ground over the one below it. <c>points="0,0 4,1 6,3"</c> are the corners of a smooth closed curve, or, with a
/// width, the way along which it stretches.
/// </summary>
public sealed class GroundArea
{
    /// <summary>The name of the ground's drawing without "ground_", such as path, water or forest.</summary>
    [Bound] public string Kind { get; set; } = "path";
    [Bound] public Vector2[] Points { get; set; } = null!;
    [Bound] public float Width { get; set; }

    /// <summary>Whether its edges are straight and its corners sharp, as with floors and carpets.</summary>
    [Bound] public bool Sharp { get; set; }

    /// <summary>The kind of ground whose rim the area takes; empty for the rim of its own kind.</summary>
    [Bound] public string Edge { get; set; } = "";
}

/// <summary>
/// Paints the ground of a map when it is built: a base, then areas in their order. Neighbours of one kind grow together, so
/// that a fork in a path has no rim across it. Water and the like cannot be walked on, except where a path lies over it.
/// </summary>
public sealed class Ground : WorldGraphic, IPreparing
{
    const float TileSize = 4, Soft = 0.014f; // world units; the second is the blur of an edge

    struct Piece
    {
        public Texture? Page;
        public Vector2 A, B, C, D, UvA, UvB, UvC, UvD;
        public Colour Colour;
    }

    /// <summary>Neighbouring pieces of painted ground that are drawn or skipped together.</summary>
    struct Stretch
    {
        public int First, Count;
        public Vector2 Min, Max;
    }

    const int StretchLength = 48;

    /// <summary>
    /// The outlines and triangles of areas that were painted before, by the shapes of the areas. The map is left for every battle, and is
    /// the same afterwards, so they are worked out only once.
    /// </summary>
    static readonly ConcurrentDictionary<string, (Paths64 Outlines, List<(Vector2 A, Vector2 B, Vector2 C)> Triangles)> known = [];

    readonly List<(string Kind, Outlines Outlines)> shapes = [];
    readonly List<Piece> pieces = [];
    readonly List<Stretch> stretches = [];
    readonly List<NavObstacle> shores = [];
    Paths64 closed = [];
    Texture ramp = null!;

    /// <summary>The ground that lies everywhere; empty for areas over another ground.</summary>
    [Bound] public string Base { get; set; } = "grass";

    /// <summary>How far the ground reaches, in world units: lower left corner, width and height.</summary>
    [Bound] public Rect Bounds { get; set; } = new(-40, -40, 80, 80);
    [Bound] public List<GroundArea> Areas { get; set; } = [];

    /// <summary>Drawings of patches with soft edges that are strewn over the base, so that the repeat of its tile does not show.</summary>
    [Bound] public Sprite[] Patches { get; set; } = [];

    public void Prepare()
    {
        if (SortingLayer == 0) SortingLayer = -100;
        Build();
    }

    /// <summary>Paints anew after the areas have changed.</summary>
    public void Build()
    {
        pieces.Clear();
        stretches.Clear();
        shapes.Clear();
        closed.Clear();
        var assets = Runtime.Service<Assets>();
        ramp ??= SoftEdge.Of(Runtime);
        var style = GroundStyle.Read(assets.Load<string>("world/edges"));
        if (Base.Length > 0) Cover(assets, Base, Bounds);
        if (Patches.Length > 0) Strew();
        // Most of the work is in the outlines. None depends on another, so they are worked out side by side.
        foreach (var (kind, outlines, triangles) in Neighbours().AsParallel().AsOrdered().Select(Shape)) Paint(assets, style, kind, outlines, triangles);
        pieces.TrimExcess();
        Close();
        for (int i = 0; i < pieces.Count; i += StretchLength) stretches.Add(StretchOf(i, Math.Min(StretchLength, pieces.Count - i)));
    }

    /// <summary>Groups the areas that follow one another and are of the same kind, to paint each group as one.</summary>
    List<List<GroundArea>> Neighbours()
    {
        var all = new List<List<GroundArea>>();
        foreach (var area in Areas)
            if (all.Count > 0 && all[^1][0].Kind == area.Kind && all[^1][0].Edge == area.Edge) all[^1].Add(area);
            else all.Add([area]);
        return all;
    }

    static (GroundArea Kind, Paths64 Outlines, List<(Vector2 A, Vector2 B, Vector2 C)> Triangles) Shape(List<GroundArea> areas)
    {
        string likeness = string.Join(';', areas.Select(area => $"{area.Width} {area.Sharp} {string.Join(' ', area.Points)}"));
        var (outlines, triangles) = known.GetOrAdd(likeness, _ =>
        {
            var union = GroundShape.Union(areas);
            return (union, GroundShape.Triangles(union));
        });
        return (areas[0], outlines, triangles);
    }

    /// <summary>The kind of ground that lies on top at a place.</summary>
    public string KindAt(Vector2 place)
    {
        for (int i = shapes.Count - 1; i >= 0; i--)
            if (shapes[i].Outlines.Hold(place)) return shapes[i].Kind;
        return Base;
    }

    /// <summary>Keeps everybody off the ground that cannot be walked on.</summary>
    void Close()
    {
        foreach (var shore in shores) Object.Remove(shore);
        shores.Clear();
        foreach (var outline in GroundShape.Rough(closed))
        {
            var shore = new NavObstacle { Outline = outline };
            Object.Add(shore);
            shores.Add(shore);
        }
    }

    void Paint(Assets assets, GroundStyle style, GroundArea kind, Paths64 outlines, List<(Vector2 A, Vector2 B, Vector2 C)> triangles)
    {
        closed = style.CanWalkOn(kind.Kind) ? GroundShape.Take(closed, outlines) : GroundShape.Add(closed, outlines);
        var (under, inside) = style.EdgesOf(kind.Edge.Length > 0 ? kind.Edge : kind.Kind, Base);
        var lines = outlines.Select(GroundShape.FromGrid).ToArray();
        shapes.Add((kind.Kind, new(lines)));
        foreach (var stroke in under)
            foreach (var line in lines) Rim(line, -stroke.Width / 200, 0, stroke.Colour); // the area covers the other half
        var page = TileOf(assets, kind.Kind);
        foreach (var (a, b, c) in triangles)
            pieces.Add(new() { Page = page, A = a, B = b, C = c, D = c, UvA = Uv(a), UvB = Uv(b), UvC = Uv(c), UvD = Uv(c), Colour = Colour.White });
        if (under.Length > 0) // hides the jagged edge of the fill
            foreach (var line in lines) Band(line, -Soft, Soft, under[^1].Colour);
        foreach (var stroke in inside)
            foreach (var line in lines) Band(line, 0, stroke.Width / 200, stroke.Colour);
    }

    static Texture TileOf(Assets assets, string kind) => assets.Load<Texture>("world/ground_" + kind);
    static Vector2 Uv(Vector2 at) => new(at.X / TileSize, -at.Y / TileSize);

    void Cover(Assets assets, string kind, Rect area)
    {
        Vector2 a = area.Min, c = area.Max, b = new(c.X, a.Y), d = new(a.X, c.Y);
        pieces.Add(new()
        {
            Page = TileOf(assets, kind), A = a, B = b, C = c, D = d, UvA = Uv(a), UvB = Uv(b), UvC = Uv(c), UvD = Uv(d), Colour = Colour.White,
        });
    }

    /// <summary>
    /// Strews the patches over the base: one for every fifteen square units, except where it
    /// would not fit, and always the same ones for the same ground.
    /// </summary>
    void Strew()
    {
        var random = new Random(17);
        for (int i = (int)(Bounds.Width * Bounds.Height / 15); i > 0; i--)
        {
            var sprite = Patches[random.Next(Patches.Length)];
            var at = Bounds.Min + new Vector2(random.NextSingle(), random.NextSingle()) * Bounds.Size;
            var place = Matrix3x2.CreateScale((1 + random.NextSingle() / 2) / Sprite.PixelsPerUnit)
                * Matrix3x2.CreateRotation(random.NextSingle() * MathF.Tau) * Matrix3x2.CreateTranslation(at);
            Vector2 half = sprite.Size / 2, uv = sprite.UvMin, end = sprite.UvMax;
            var spot = new Piece
            {
                Page = sprite.Page, Colour = Colour.White,
                A = Vector2.Transform(-half, place), B = Vector2.Transform(new(half.X, -half.Y), place),
                C = Vector2.Transform(half, place), D = Vector2.Transform(new(-half.X, half.Y), place),
                UvA = new(uv.X, end.Y), UvB = end, UvC = new(end.X, uv.Y), UvD = uv,
            };
            // One that reached beyond the ground would end in a straight edge there.
            if (Bounds.Contains(spot.A) && Bounds.Contains(spot.B) && Bounds.Contains(spot.C) && Bounds.Contains(spot.D)) pieces.Add(spot);
        }
    }

    /// <summary>Paints a closed band with soft edges along an outline, between two distances from it; positive distances lie inside.</summary>
    void Band(Vector2[] line, float from, float to, Colour colour)
    {
        float middle = (from + to) / 2;
        Rim(line, from, middle, colour);
        Rim(line, to, middle, colour);
    }

    /// <summary>Paints one side of a band: its soft edge, and its colour up to the middle.</summary>
    void Rim(Vector2[] line, float edge, float middle, Colour colour)
    {
        int n = line.Length;
        var sides = new Vector2[n];
        for (int i = 0; i < n; i++)
        {
            Vector2 before = Vector2.Normalize(line[i] - line[(i + n - 1) % n]), after = Vector2.Normalize(line[(i + 1) % n] - line[i]);
            var normal = new Vector2(-before.Y - after.Y, before.X + after.X);
            normal = normal.LengthSquared() < 1e-4f ? new(-after.Y, after.X) : Vector2.Normalize(normal);
            sides[i] = normal / MathF.Max(0.5f, normal.X * -after.Y + normal.Y * after.X);
        }
        float start = edge < middle ? edge - Soft : edge + Soft;
        // The picture of the soft edge goes on in full colour beyond its second pixel.
        Vector2 clear = new(0.25f, 0.5f), full = new(0.25f + MathF.Abs(middle - start) / Soft / 2, 0.5f);
        for (int i = 0; i < n; i++)
        {
            int k = (i + 1) % n;
            Vector2 p = line[i], q = line[k], s = sides[i], t = sides[k];
            pieces.Add(new()
            {
                Page = ramp, Colour = colour, A = p + s * start, B = q + t * start, C = q + t * middle, D = p + s * middle,
                UvA = clear, UvB = clear, UvC = full, UvD = full,
            });
        }
    }

    Stretch StretchOf(int first, int count)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = first; i < first + count; i++)
        {
            var p = pieces[i];
            min = Vector2.Min(min, Vector2.Min(Vector2.Min(p.A, p.B), Vector2.Min(p.C, p.D)));
            max = Vector2.Max(max, Vector2.Max(Vector2.Max(p.A, p.B), Vector2.Max(p.C, p.D)));
        }
        return new() { First = first, Count = count, Min = min, Max = max };
    }

    public override void Draw(DrawList list)
    {
        var place = Object.WorldMatrix;
        var all = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(pieces);
        var seen = Seen(list, place);
        if (Base.Length > 0) list.PushClip(Bounds, place); // rims end with the ground
        foreach (var stretch in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(stretches))
        {
            if (stretch.Max.X < seen.X || stretch.Max.Y < seen.Y
                || stretch.Min.X > seen.X + seen.Width || stretch.Min.Y > seen.Y + seen.Height) continue;
            foreach (ref var p in all.Slice(stretch.First, stretch.Count))
                list.Quad(p.Page, p.A, p.B, p.C, p.D, p.UvA, p.UvB, p.UvC, p.UvD, place, p.Colour * Colour, Look);
        }
        if (Base.Length > 0) list.Pop();
    }

    static Rect Seen(DrawList list, in Matrix3x2 place)
    {
        if (!Matrix3x2.Invert(place * list.View, out var back)) return default;
        Vector2 a = Vector2.Transform(Vector2.Zero, back), b = Vector2.Transform(list.Size, back);
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    /// <summary>
    /// The picture of a soft edge: two pixels, the first clear and the second white. All grounds share it, whichever scene they lie in.
    /// </summary>
    sealed class SoftEdge : IDisposable
    {
        readonly IGraphics graphics;
        readonly Texture texture = new(2, 1);

        SoftEdge(IGraphics graphics)
        {
            this.graphics = graphics;
            graphics.Upload(texture, [0, 0, 0, 0, 255, 255, 255, 255]);
        }

        public static Texture Of(Runtime runtime) =>
            (runtime.FindService<SoftEdge>() ?? runtime.Use(new SoftEdge(runtime.Service<IGraphics>()))).texture;

        public void Dispose() => graphics.Free(texture);
    }
}
