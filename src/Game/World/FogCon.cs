using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Fog over a piece of land. Nobody can walk into it. When it lifts, each of its clouds dissolves in its own way and leaves sparkles.
/// </summary>
public class FogCon : Component
{
    const float Inset = 0.7f, RimStep = 1.1f;
    static readonly Vector2 step = new(2.1f, 1.15f);

    readonly List<MyFogNode> _fog_nodes = [];
    NavObstacle? barrier;

    /// <summary>The corners of the land, in the world.</summary>
    [Bound] public Vector2[] Land { get; set; } = null!;
    [Bound] Template _cloud = null!;
    [Bound] int _seed = 1;

    /// <summary>Told when the land can be seen.</summary>
    public System.Action? OnAniFinish { get; set; }

    public bool Covers(Vector2 place) => Geometry.Inside(Land, place);

    public void Cover()
    {
        if (barrier != null) return;
        barrier = new NavObstacle { Outline = Array.ConvertAll(Land, Object.ToLocal) };
        Object.Add(barrier);
        var random = new Random(_seed);
        Vector2 min = Land[0], max = Land[0];
        foreach (var corner in Land) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        int row = 0;
        for (float y = max.Y; y > min.Y; y -= step.Y, row++)
            for (float x = min.X + row % 2 * step.X / 2; x < max.X; x += step.X)
            {
                var place = new Vector2(x, y);
                if (Covers(place) && !IsAtRim(place)) AddCloud(place, random);
            }
        for (int i = 0; i < Land.Length; i++) AddRim(Land[i], Land[(i + 1) % Land.Length], random);
    }

    /// <summary>The land can be entered.</summary>
    public void Open()
    {
        if (barrier != null) Object.Remove(barrier);
        barrier = null;
    }

    public void Disappear()
    {
        _fog_nodes[0].OnFinish = OnAniFinish;
        foreach (var cloud in _fog_nodes) cloud.PlayDisappear();
    }

    bool IsAtRim(Vector2 place)
    {
        Geometry.NearestOnOutline(Land, place, out float distance);
        return distance < Inset * Inset;
    }

    void AddRim(Vector2 from, Vector2 to, Random random)
    {
        int count = Math.Max(1, (int)(Vector2.Distance(from, to) / RimStep));
        for (int i = 0; i < count; i++) AddCloud(Vector2.Lerp(from, to, i / (float)count), random);
    }

    void AddCloud(Vector2 place, Random random)
    {
        var cloud = _cloud.Copy<MyFogNode>(Object);
        cloud.Object.WorldPosition = place + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 0.4f;
        float size = 0.85f + random.NextSingle() * 0.35f;
        cloud.Object.Scale = new(random.Next(2) == 0 ? -size : size, size);
        _fog_nodes.Add(cloud);
    }
}
