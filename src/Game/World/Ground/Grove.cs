using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Plants at random places of a region, the same ones each time for the same seed. They keep apart from each other, off
/// paths and water, and away from the spots to avoid.
/// </summary>
public sealed class Grove : Component, IPreparing
{
    [Bound] public Sprite[] Plants { get; set; } = null!;

    /// <summary>The corners of the region.</summary>
    [Bound] public Vector2[] Region { get; set; } = null!;

    /// <summary>World units from one plant to the next, roughly.</summary>
    [Bound] public float Spacing { get; set; } = 1.6f;
    [Bound] public int Seed { get; set; } = 1;

    /// <summary>The tint of the plants, which matches the light of the region.</summary>
    [Bound] public Colour Colour { get; set; } = Colour.White;
    [Bound] public Ground? Ground { get; set; }

    /// <summary>The kind of ground on which the plants may grow, besides the base of the map.</summary>
    [Bound] public string On { get; set; } = "forest";
    [Bound] public Vector2[] Avoid { get; set; } = [];
    [Bound] public float AvoidRadius { get; set; } = 2.5f;

    /// <summary>The height of the plants in world units. They must not hide a path, water or a spot to avoid that lies behind them.</summary>
    [Bound] public float Tall { get; set; }

    public void Prepare()
    {
        foreach (var (at, sprite) in Places())
        {
            var plant = new SceneObject("plant", Object) { Position = at };
            plant.Add(new SpriteRenderer { Sprite = sprite, Colour = Colour });
            Footing.Place(plant, sprite.Name);
        }
    }

    List<(Vector2 At, Sprite Sprite)> Places()
    {
        var random = new Random(Seed);
        var places = new List<(Vector2, Sprite)>();
        Vector2 min = Region[0], max = Region[0];
        foreach (var corner in Region) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        // A shifted grid: even enough for a wood, and quick for large ones.
        int row = 0;
        for (float y = max.Y; y > min.Y; y -= Spacing * 0.8f, row++)
            for (float x = min.X + row % 2 * Spacing / 2; x < max.X; x += Spacing)
            {
                var at = new Vector2(x, y) + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * Spacing * 0.55f;
                var sprite = Plants[random.Next(Plants.Length)];
                if (Geometry.Inside(Region, at) && Fits(at)) places.Add((at, sprite));
            }
        return places;
    }

    bool Fits(Vector2 at)
    {
        foreach (var spot in Avoid)
            if (Vector2.Distance(spot, at with { Y = Math.Clamp(spot.Y, at.Y, at.Y + Tall) }) < AvoidRadius) return false;
        if (Ground == null) return true;
        string here = Ground.KindAt(at);
        for (float up = 1; up <= Tall; up++)
            if (Ground.KindAt(at + new Vector2(0, up)) is var behind && behind != On && behind != Ground.Base) return false;
        return (here == On || here == Ground.Base)
            && Ground.KindAt(at + new Vector2(0.6f, 0)) == here && Ground.KindAt(at - new Vector2(0.6f, 0)) == here;
    }
}
