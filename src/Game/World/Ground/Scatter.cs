using System.Numerics;
using Mosslight.Engine;

/// <summary>Strews small drawings such as tufts and flowers over a region, the same ones each time for the same seed.</summary>
public sealed class Scatter : Component, IPreparing
{
    [Bound] public Sprite[] Sprites { get; set; } = null!;
    [Bound] public Rect Region { get; set; }

    /// <summary>How many drawings lie on a square of ten by ten world units.</summary>
    [Bound] public float Density { get; set; } = 10;
    [Bound] public int Seed { get; set; } = 1;

    /// <summary>The tint of the drawings, which matches the light of the region.</summary>
    [Bound] public Colour Colour { get; set; } = Colour.White;
    [Bound] public float MinScale { get; set; } = 1;
    [Bound] public float MaxScale { get; set; } = 1;

    /// <summary>Whether each drawing is turned by a random angle, as flat patches may be.</summary>
    [Bound] public bool Turned { get; set; }
    [Bound] public int SortingLayer { get; set; } = -90;

    /// <summary>The ground on whose base the drawings are strewn, not on its paths and water; null to strew them everywhere.</summary>
    [Bound] public Ground? Ground { get; set; }

    /// <summary>Points around which no drawings are strewn, up to the distance <see cref="AvoidRadius"/>.</summary>
    [Bound] public Vector2[] Avoid { get; set; } = [];
    [Bound] public float AvoidRadius { get; set; } = 1.5f;

    public void Prepare()
    {
        var random = new Random(Seed);
        int count = (int)(Region.Width * Region.Height / 100 * Density);
        for (int i = 0; i < count; i++)
        {
            var at = Region.Min + new Vector2(random.NextSingle(), random.NextSingle()) * Region.Size;
            var sprite = Sprites[random.Next(Sprites.Length)];
            float scale = MinScale + (MaxScale - MinScale) * random.NextSingle(), turn = random.NextSingle() * 360;
            if (Array.Exists(Avoid, a => Vector2.Distance(a, at) < AvoidRadius)) continue;
            if (Ground != null && Ground.KindAt(at) != Ground.Base) continue;
            var o = new SceneObject("scattered", Object) { Position = at, Scale = new(scale), Rotation = Turned ? turn : 0 };
            o.Add(new SpriteRenderer { Sprite = sprite, SortingLayer = SortingLayer, Colour = Colour });
        }
    }
}
