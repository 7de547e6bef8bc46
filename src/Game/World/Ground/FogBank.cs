using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Clouds over everything in a region but its open land; their scalloped rims point inwards. Heroes can walk on the open land, unless
/// <see cref="Walkable"/> is false because other parts of the scene decide that.
/// </summary>
public sealed class FogBank : WorldGraphic, IPreparing
{
    struct Cloud
    {
        public Sprite Sprite;
        public Vector2 At;
        public float Scale;
        public bool Mirrored;
        public float Phase;
    }

    const float PuffStep = 1.3f, RimStep = 1.15f, Sway = 0.08f;

    /// <summary>
    /// How far the clouds reach from the open land, which is as far as the camera sees, and how far one cloud reaches from its middle.
    /// </summary>
    const float Deepest = 31, Reach = 3;

    /// <summary>
    /// How far from the open land a plain floor begins, and how far from it the last of the lower clouds lie that hide its edge. The upper clouds
    /// leave hardly a gap over the floor, and it is painted in a fraction of the time.
    /// </summary>
    const float FloorStart = 0.6f, LowerEnd = 1.2f;

    /// <summary>The tone in which the clouds themselves are painted.</summary>
    static readonly Colour floorTone = Colour.Parse("#ECEAFC");

    /// <summary>How far the clouds hang over the open land. Nobody may walk there, as he would be hidden.</summary>
    const double Shade = 2;

    /// <summary>How far the part of the open land that can be walked on is moved down: at its upper edge, clouds would cover heads.</summary>
    static readonly Vector2 Lowering = new(0, 1);
    static readonly Vector2 CloudStep = new(2.2f, 1.15f);

    readonly List<Cloud> clouds = [];
    List<(Vector2 A, Vector2 B, Vector2 C)> floor = [];
    Rect view;

    [Bound] public Rect Region { get; set; }

    /// <summary>The corners of the open land, which a smooth curve joins.</summary>
    [Bound] public Vector2[] Open { get; set; } = null!;
    [Bound] public Sprite Puff { get; set; } = null!;
    [Bound] public Sprite Rim { get; set; } = null!;
    [Bound] public int Seed { get; set; } = 1;
    [Bound] public bool Walkable { get; set; } = true;

    public void Prepare()
    {
        if (SortingLayer == 0) SortingLayer = 100;
        var random = new Random(Seed);
        var shore = GroundShape.Union([new GroundArea { Points = Open }]);
        var open = GroundShape.FromGrid(shore[0]);
        if (Walkable)
            Object.Add(new NavArea { Outline = Array.ConvertAll(GroundShape.Rough(GroundShape.Grown(shore, -Shade))[0], static corner => corner - Lowering) });
        var land = new Outlines([open]);
        PointCells atRim = new(open, 0.5f), beforeRim = new(open, 0.7f), atEdge = new(open, LowerEnd);
        var seen = new PointCells([.. open.Where(static (_, i) => i % 8 == 0)], Deepest); // so far away a rough shore will do
        for (float y = Region.Y + Region.Height; y > Region.Y; y -= PuffStep)
            for (float x = Region.X; x < Region.X + Region.Width; x += PuffStep)
            {
                var at = new Vector2(x, y) + new Vector2(random.NextSingle(), random.NextSingle()) * 0.5f;
                if (IsCovered(at, atEdge, beforeRim)) Add(random, Puff, at, 1 + random.NextSingle() * 0.4f);
            }
        var all = new GroundArea { Points = [Region.Min, new(Region.Max.X, Region.Y), Region.Max, new(Region.X, Region.Max.Y)], Sharp = true };
        floor = GroundShape.Triangles(GroundShape.Take(GroundShape.Union([all]), GroundShape.Coarse(GroundShape.Grown(shore, FloorStart))));
        var tops = new List<Vector2>();
        for (float y = Region.Y + Region.Height; y > Region.Y; y -= CloudStep.Y)
            for (float x = Region.X; x < Region.X + Region.Width; x += CloudStep.X)
            {
                var at = new Vector2(x + random.NextSingle(), y + random.NextSingle() * 0.4f);
                if (IsCovered(at, seen, atRim)) tops.Add(at);
            }
        // Clouds belong outside the open land: not too near to it, and not farther away than they are needed.
        bool IsCovered(Vector2 at, PointCells near, PointCells rim) => near.IsNear(at) && !land.Hold(at) && !rim.IsNear(at);

        float way = 0; // from a corner of the shore to the next cloud behind it
        for (int i = 0; i < open.Length; i++)
        {
            Vector2 from = open[i], to = open[(i + 1) % open.Length];
            float length = Vector2.Distance(from, to);
            for (; way < length; way += RimStep) tops.Add(Vector2.Lerp(from, to, way / length));
            way -= length;
        }
        foreach (var at in tops.OrderByDescending(p => p.Y)) Add(random, Rim, at, 0.75f + random.NextSingle() * 0.55f);
    }

    void Add(Random random, Sprite sprite, Vector2 at, float scale) => clouds.Add(new()
    {
        Sprite = sprite, At = at, Scale = scale, Mirrored = random.Next(2) == 0, Phase = random.NextSingle() * MathF.Tau,
    });

    /// <summary>Stores the area that the camera sees, because only the clouds in it are drawn. Always true.</summary>
    public override bool Touches(Rect seen)
    {
        view = seen;
        return true;
    }

    public override void Draw(DrawList list)
    {
        float time = (float)Runtime.Clock.Time * 0.5f;
        var place = Object.WorldMatrix;
        foreach (var (a, b, c) in floor) list.Quad(null, a, b, c, c, default, default, default, default, place, floorTone * Colour, Look);
        foreach (ref var cloud in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(clouds))
        {
            var at = cloud.At + Object.WorldPosition;
            if (at.X < view.X - Reach || at.X > view.X + view.Width + Reach
                || at.Y < view.Y - Reach || at.Y > view.Y + view.Height + Reach) continue;
            float x = cloud.At.X + MathF.Sin(time + cloud.Phase) * Sway;
            float size = cloud.Scale / Sprite.PixelsPerUnit;
            list.Quad(cloud.Sprite, new Matrix3x2(cloud.Mirrored ? -size : size, 0, 0, size, x, cloud.At.Y) * place, Colour, Look);
        }
    }
}
