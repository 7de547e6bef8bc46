using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Shows a part of the world inside the interface, as it is at this moment: a living map.</summary>
public sealed class WorldView : Graphic
{
    /// <summary>The place of the world in the middle of the rectangle.</summary>
    public Vector2 Centre { get; set; }

    /// <summary>Interface units for one unit of the world.</summary>
    [Bound] public float Zoom { get; set; } = 30;

    /// <summary>Which object layers are shown, one bit each.</summary>
    [Bound] public int Layers { get; set; } = -1;

    /// <summary>Whether labels, numbers and what people say are shown, too. On a small map nobody can read them.</summary>
    [Bound] public bool HasSigns { get; set; } = true;

    protected override void Draw(DrawList list, in Matrix3x2 place, float opacity)
    {
        var area = Object.Rect!.Local;
        var before = list.View;
        var half = new Vector2(area.Width, area.Height) / 2 / Zoom;
        list.View = Matrix3x2.CreateTranslation(-Centre) * Matrix3x2.CreateScale(Zoom) * Matrix3x2.CreateTranslation(area.Centre) * place * before;
        WorldRenderer.Of(Runtime).Draw(list, Rect.Between(Centre - half, Centre + half), Layers, HasSigns);
        list.View = before;
    }
}
