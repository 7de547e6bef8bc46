using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A cliff at the lower edge of high ground, built of pieces two units wide, two ends, and rims up the sides. The
/// object stands at the left end of the cliff's foot.
/// </summary>
public sealed class Cliff : Component
{
    const float Corner = 0.6f, Piece = 2, Face = 1.36f, RimStep = 1, EndHeight = 1.2f, RightShift = 0.48f;

    [Bound] public string Kind { get; set; } = "meadow";

    /// <summary>How many pieces the cliff is wide, without its two ends.</summary>
    [Bound] public int Pieces { get; set; } = 3;

    /// <summary>How many world units the rims at the sides reach up above the cliff, without their ends.</summary>
    [Bound] public int Depth { get; set; }

    /// <summary>The tint of the cliff, which matches the light of the region.</summary>
    [Bound] public Colour Colour { get; set; } = Colour.White;

    protected override void Created()
    {
        string name = "world/cliff_" + Kind;
        float right = Corner + Pieces * Piece;
        Sprites.Stand(Object, name + "_left", Vector2.Zero, colour: Colour);
        for (int i = 0; i < Pieces; i++) Sprites.Stand(Object, name, new(Corner + i * Piece, 0), colour: Colour);
        Sprites.Stand(Object, name + "_right", new(right, 0), colour: Colour);
        float top = Face;
        for (int i = 0; i < Depth; i++)
        {
            top += RimStep;
            Side("_rim", top);
        }
        Side("_end", top + EndHeight);

        void Side(string part, float y)
        {
            Sprites.Stand(Object, name + part + "_left", new(0, y), colour: Colour);
            Sprites.Stand(Object, name + part + "_right", new(right + RightShift, y), colour: Colour);
        }
    }
}

/// <summary>
/// Four walls around a battle room. Where the window is wider than the room, rooms like it are seen on both sides, the darker the farther
/// away. The object stands at the left end of the back wall's foot.
/// </summary>
public sealed class RoomWalls : Component
{
    /// <summary>
    /// The length of a wall piece; and how far the four posts stand from the sides of the room, from
    /// its back wall, and from its front wall, whose ends they hide.
    /// </summary>
    const float Piece = 4, PostInset = 0.28f, BackPost = 0.06f, FrontPost = 1.3f;

    /// <summary>How far the dark rooms on each side reach, in world units: as far as the widest window shows while the team travels.</summary>
    const float Aside = 31;

    /// <summary>
    /// The layer of shadows, warnings and burning ground, and an order above all of them: none of them reaches through a wall into a dark room.
    /// </summary>
    const int FloorLayer = -1, AboveFloor = 10;

    /// <summary>The share of a room's light that is left in the next.</summary>
    const float LightLeft = 0.36f;

    [Bound] public string Kind { get; set; } = "cave";
    [Bound] public float Width { get; set; } = 10;
    [Bound] public float Depth { get; set; } = 13;

    /// <summary>The colour of the dark around the room.</summary>
    [Bound] public Colour Outside { get; set; }

    protected override void Created()
    {
        for (int i = (int)MathF.Ceiling(Aside / Width); i > 0; i--) // the nearer ones stand in front
        {
            var dark = Outside.WithAlpha(1 - MathF.Pow(LightLeft, i));
            BuildDark(-i * Width, dark);
            BuildDark(i * Width, dark);
        }
        Build(0, default);
    }

    void BuildDark(float left, Colour dark)
    {
        var floor = new SceneObject("floor", Object) { Position = new(left, 0) };
        floor.Add(new Ground { Base = Kind, Bounds = new(0, -Depth, Width, Depth), SortingLayer = FloorLayer, SortingOrder = AboveFloor - 2, Fill = dark });
        Build(left, dark);
    }

    void Build(float left, Colour dark)
    {
        for (float x = 0; x < Width; x += Piece)
        {
            float share = MathF.Min(1, (Width - x) / Piece);
            if (Kind == "arena") Stand("_crowd", x, 1.86f, order: -1, across: share);
            Stand("", x, 0, across: share);
            Stand("_front", x, -Depth, order: 2, across: share);
        }
        for (float y = 0; y < Depth; y += Piece)
        {
            float share = MathF.Min(1, (Depth - y) / Piece);
            Stand("_side", 0, -y, order: 1, down: share);
            Stand("_side", Width, -y, order: 1, mirrored: true, down: share);
        }
        foreach (float x in new[] { PostInset, Width - PostInset })
        {
            Stand("_post", x, -BackPost, order: 3, isCorner: true);
            Stand("_post", x, -Depth - FrontPost, order: 3, isCorner: true);
        }

        // The room's own corners stand in front of the dark rooms.
        void Stand(string part, float x, float y, int order = 0, bool mirrored = false, float across = 1, float down = 1, bool isCorner = false)
        {
            bool isAbove = isCorner || dark.A > 0;
            Sprites.Stand(Object, $"world/wall_{Kind}{part}", new(left + x, y), isAbove ? AboveFloor + order : order, mirrored, across, down,
                fill: dark, layer: isAbove ? FloorLayer : Sprites.WallLayer);
        }
    }
}

static class Sprites
{
    public const int WallLayer = -50;

    /// <summary>Adds a drawing to an object, or only its left or its upper part: "across" and "down" say how much of it.</summary>
    public static void Stand(SceneObject parent, string name, Vector2 at, int order = 0, bool mirrored = false, float across = 1, float down = 1,
        Colour? colour = null, Colour fill = default, int layer = WallLayer)
    {
        var o = new SceneObject(name[(name.LastIndexOf('/') + 1)..], parent) { Position = at };
        var sprite = parent.Runtime.Service<Assets>().Load<Sprite>(name);
        o.Add(new SpriteRenderer
        {
            Sprite = across < 1 || down < 1 ? PartOf(sprite, new(across, down)) : sprite, SortingLayer = layer, SortingOrder = order, FlipX = mirrored,
            Colour = colour ?? Colour.White, Fill = fill,
        });
    }

    static Sprite PartOf(Sprite whole, Vector2 share) => new()
    {
        Name = whole.Name, Page = whole.Page, Pivot = whole.Pivot, Size = whole.Size * share,
        UvMin = whole.UvMin, UvMax = whole.UvMin + (whole.UvMax - whole.UvMin) * share,
    };
}
