using Mosslight.Engine;

/// <summary>A name over somebody's head, on a background as wide as the name.</summary>
public class NamePlate : GameBehaviour
{
    const float Padding = 36, FadesASecond = 5;

    [Bound] Text _text = null!;
    [Bound] SceneObject _ground = null!;
    [Bound] Group _group = null!;

    /// <summary>Whether the plate has room to be shown. If not, it fades away.</summary>
    public bool HasRoom { get; set; } = true;

    public void Show(string name)
    {
        _text.Content = name;
        _ground.Rect!.Width = Math.Min(_ground.Rect.Width, _text.PreferredSize.X + Padding);
    }

    /// <summary>Whether this plate and another overlap.</summary>
    public bool Meets(NamePlate other)
    {
        var (size, otherSize) = (_ground.Rect!.Size, other._ground.Rect!.Size);
        var apart = (_ground.WorldPosition - other._ground.WorldPosition) / Object.WorldScale.X * 2;
        return MathF.Abs(apart.X) < size.X + otherSize.X && MathF.Abs(apart.Y) < size.Y + otherSize.Y;
    }

    protected override void Step()
    {
        float wanted = HasRoom ? 1 : 0, step = FadesASecond * Runtime.Clock.Delta;
        _group.Opacity = Math.Clamp(wanted, _group.Opacity - step, _group.Opacity + step);
    }

    /// <summary>Keeps the name of somebody at the edge of the view inside it. When he leaves the view, his name leaves with him.</summary>
    protected override void LateStep()
    {
        if (Runtime.Service<Cameras>().Main is not { } camera) return;
        var view = camera.View.Bounds;
        float scale = Object.WorldScale.X, half = _ground.Rect!.Width / 2 * scale, x = Object.WorldPosition.X;
        float aside = MathF.Max(0, view.Min.X + half - x) - MathF.Max(0, x + half - view.Max.X);
        _ground.Rect.Offset = _ground.Rect.Offset with { X = Math.Clamp(aside, -half, half) / scale };
    }
}
