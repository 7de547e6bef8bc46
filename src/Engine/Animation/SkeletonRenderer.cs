using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Shows the skeleton of its object in the world. While the renderer is off, the skeleton plays on unseen.</summary>
public sealed class SkeletonRenderer : WorldGraphic
{
    /// <summary>
    /// How far from its object a figure may still be in view, in pixels of the drawings. Generous, since blows and leaps reach far
    /// beyond the resting figure.
    /// </summary>
    const float Reach = 800;

    Skeleton? skeleton;
    Skeleton? Skeleton => skeleton.Alive() ? skeleton : skeleton = Get<Skeleton>();

    public override bool Touches(Rect seen)
    {
        if (Skeleton?.Puppet is not { } puppet || Colour.A == 0) return false;
        var matrix = Object.WorldMatrix;
        float size = MathF.Max(new Vector2(matrix.M11, matrix.M12).Length(), new Vector2(matrix.M21, matrix.M22).Length());
        float reach = Reach * puppet.WorldScale * size;
        return matrix.M31 + reach >= seen.X && matrix.M32 + reach >= seen.Y
            && matrix.M31 - reach <= seen.X + seen.Width && matrix.M32 - reach <= seen.Y + seen.Height;
    }

    public override void Draw(DrawList list) => Skeleton?.Draw(list, Colour, Look);
}

/// <summary>Shows the skeleton of its object inside the interface, standing on the object's pivot.</summary>
public sealed class SkeletonGraphic : Graphic
{
    /// <summary>The factor by which the shadow's picture is enlarged, since a puppet's feet stand wider than that picture.</summary>
    const float ShadowSize = 1.2f;

    Skeleton? skeleton;

    /// <summary>The picture of a shadow under the skeleton's feet.</summary>
    [Bound] public Sprite? Shadow { get; set; }

    protected override void Draw(DrawList list, in Matrix3x2 place, float opacity)
    {
        if (!skeleton.Alive()) skeleton = Get<Skeleton>();
        if (Shadow != null) list.Quad(Shadow, Matrix3x2.CreateScale(ShadowSize) * place, Tint(opacity));
        skeleton?.Draw(list, Tint(opacity), Look);
    }
}
