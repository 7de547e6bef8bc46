using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Fog over a piece of land. Nobody can walk into it. When it lifts, each of its clouds dissolves in its own way and leaves sparkles.
/// <para>The clouds keep away from open ground beside and below them, so that they don't cover a hero who stands there. Over another fog
/// they come nearer, and vanish when that fog lifts.</para>
/// </summary>
public class FogCon : Component
{
    const float Inset = 0.7f, RimStep = 1.1f, Near = 0.3f;

    /// <summary>How far the clouds keep away from open ground beside them, in world units.</summary>
    static readonly Vector2 elbowroom = new(1.8f, 0);
    static readonly Vector2 step = new(1.9f, 1);

    /// <summary>How far the lowest clouds hang above open ground, in world units.</summary>
    public static Vector2 Headroom { get; } = new(0, 2.4f);

    /// <summary>From the middle of a cloud to the nearest places around it where it doesn't hide the face of a hero who stands there.</summary>
    static readonly Vector2[] feetAround = [-Headroom, new(-1.2f, -2), new(1.2f, -2), new(-1.8f, -1.1f), new(1.8f, -1.1f)];

    readonly List<MyFogNode> _fog_nodes = [];

    /// <summary>
    /// Clouds of other fogs, at the edge where they meet this land. They would hide heroes who stand
    /// there, so they vanish together with this fog.
    /// </summary>
    readonly List<MyFogNode> overhanging = [];
    readonly List<FogCon> neighbours = [];
    NavObstacle? barrier;

    /// <summary>The corners of the land, in the world.</summary>
    [Bound] public Vector2[] Land { get; set; } = null!;
    [Bound] Template _cloud = null!;
    [Bound] int _seed = 1;

    /// <summary>Called when the clouds have dissolved, so that the land can be seen.</summary>
    public System.Action? OnAniFinish { get; set; }

    public bool Covers(Vector2 place) => Geometry.Inside(Land, place);

    public void Cover()
    {
        if (barrier != null) return;
        barrier = new NavObstacle { Outline = Array.ConvertAll(Land, Object.ToLocal) };
        Object.Add(barrier);
        neighbours.AddRange(SceneContents.Of(Object.Scene).Fogs.Where(fog => fog != this && fog.Alive() && fog.Object.Active));
        var random = new Random(_seed);
        Vector2 min = Land[0], max = Land[0];
        foreach (var corner in Land) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        int row = 0;
        for (float y = max.Y; y > min.Y; y -= step.Y, row++)
            for (float x = min.X + row % 2 * step.X / 2; x < max.X; x += step.X)
            {
                var place = new Vector2(x, y);
                if (Covers(place) && !IsAtRim(place)) AddClear(place, random);
            }
        for (int i = 0; i < Land.Length; i++) AddRim(Land[i], Land[(i + 1) % Land.Length], random);
    }

    /// <summary>Lets everybody walk into the land.</summary>
    public void Open()
    {
        if (barrier != null) Object.Remove(barrier);
        barrier = null;
    }

    public void Disappear()
    {
        _fog_nodes.RemoveAll(cloud => !cloud.Object.Active);
        _fog_nodes[0].OnFinish = OnAniFinish;
        foreach (var cloud in _fog_nodes.Concat(overhanging)) cloud.PlayDisappear();
    }

    /// <summary>Hides the clouds of other fogs that hang over this land, as soon as this fog is gone.</summary>
    protected override void Hidden()
    {
        foreach (var cloud in overhanging)
            if (cloud.Alive()) cloud.Object.Active = false;
        overhanging.Clear();
    }

    bool IsAtRim(Vector2 place)
    {
        Geometry.NearestOnOutline(Land, place, out float distance);
        return distance < Inset * Inset;
    }

    void AddRim(Vector2 from, Vector2 to, Random random)
    {
        float length = Vector2.Distance(from, to);
        var inwards = new Vector2(from.Y - to.Y, to.X - from.X) / length;
        if (!Covers((from + to) / 2 + inwards * Near)) inwards = -inwards;
        var room = Math.Abs(inwards.X) > Math.Abs(inwards.Y) ? elbowroom * Math.Sign(inwards.X) : inwards.Y > 0 ? Headroom : default;
        int count = Math.Max(1, (int)(length / RimStep));
        for (int i = 0; i < count; i++)
        {
            var place = Vector2.Lerp(from, to, i / (float)count);
            AddClear(place + room + inwards * Near, random);
            if (room != default) AddClear(place + inwards * Near, random);
        }
    }

    /// <summary>Adds a cloud, unless it would hang over open ground. If it hangs over other fogs, it vanishes when the first of them lifts.</summary>
    void AddClear(Vector2 place, Random random)
    {
        var below = new HashSet<FogCon>();
        foreach (var feet in feetAround)
        {
            var at = place + feet;
            if (Covers(at)) continue;
            if (neighbours.Find(fog => fog.Covers(at)) is not { } neighbour) return;
            below.Add(neighbour);
        }
        var cloud = AddCloud(place, random);
        foreach (var fog in below) fog.overhanging.Add(cloud);
    }

    MyFogNode AddCloud(Vector2 place, Random random)
    {
        var cloud = _cloud.Copy<MyFogNode>(Object);
        cloud.Object.WorldPosition = place + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 0.4f;
        float size = 0.85f + random.NextSingle() * 0.35f;
        cloud.Object.Scale = new(random.Next(2) == 0 ? -size : size, size);
        _fog_nodes.Add(cloud);
        return cloud;
    }
}
