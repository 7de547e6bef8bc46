using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// The step down at the lower edge of high ground: whole pieces of two units, both ends, and rims up the sides. The object
/// stands at the left end of its foot.
/// </summary>
public sealed class Cliff : Component
{
    const float Corner = 0.6f, Piece = 2, Face = 1.36f, RimStep = 1, EndHeight = 1.2f, RightShift = 0.48f;

    [Bound] public string Kind { get; set; } = "meadow";

    /// <summary>How many pieces wide, corners apart.</summary>
    [Bound] public int Pieces { get; set; } = 3;

    /// <summary>How many units the sides go further up.</summary>
    [Bound] public int Depth { get; set; }

    protected override void Created()
    {
        string name = "world/cliff_" + Kind;
        float right = Corner + Pieces * Piece;
        Sprites.Stand(Object, name + "_left", Vector2.Zero);
        for (int i = 0; i < Pieces; i++) Sprites.Stand(Object, name, new(Corner + i * Piece, 0));
        Sprites.Stand(Object, name + "_right", new(right, 0));
        float top = Face;
        for (int i = 0; i < Depth; i++)
        {
            top += RimStep;
            Side("_rim", top);
        }
        Side("_end", top + EndHeight);

        void Side(string part, float y)
        {
            Sprites.Stand(Object, name + part + "_left", new(0, y));
            Sprites.Stand(Object, name + part + "_right", new(right + RightShift, y));
        }
    }
}

/// <summary>Four walls around a battle room. The object stands at the left end of the back wall's foot.</summary>
public sealed class RoomWalls : Component
{
    const float Piece = 4;

    [Bound] public string Kind { get; set; } = "cave";
    [Bound] public float Width { get; set; } = 10;
    [Bound] public float Depth { get; set; } = 13;

    protected override void Created()
    {
        string name = "world/wall_" + Kind;
        for (float x = 0; x < Width; x += Piece)
        {
            Sprites.Stand(Object, name, new(x, 0), order: 0);
            Sprites.Stand(Object, name + "_front", new(x, -Depth), order: 2);
        }
        for (float y = 0; y < Depth; y += Piece)
        {
            float top = -MathF.Min(y, Depth - Piece);      // the last piece ends at the front wall
            Sprites.Stand(Object, name + "_side", new(0, top), order: 1);
            Sprites.Stand(Object, name + "_side", new(Width, top), order: 1, mirrored: true);
        }
        foreach (var corner in new Vector2[] { new(0, 0), new(Width, 0), new(0, -Depth), new(Width, -Depth) })
            Sprites.Stand(Object, name + "_post", corner, order: 3);
    }
}

static class Sprites
{
    /// <summary>Puts a drawing up below an object.</summary>
    public static SpriteRenderer Stand(SceneObject parent, string name, Vector2 at, int order = 0, bool mirrored = false)
    {
        var o = new SceneObject(name[(name.LastIndexOf('/') + 1)..], parent) { Position = at };
        return (SpriteRenderer)o.Add(new SpriteRenderer
        {
            Sprite = parent.Runtime.Service<Assets>().Load<Sprite>(name), SortingLayer = -50, SortingOrder = order, FlipX = mirrored,
        });
    }
}
