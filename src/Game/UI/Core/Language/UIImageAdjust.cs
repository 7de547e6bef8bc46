using System.Numerics;
using Mosslight.Engine;

/// <summary>Gives an image the size of its sprite, scaled to a set width, to a set height or so that it fits into a box.</summary>
public class UIImageAdjust : Component
{
    public enum AdjustType { Width = 0, Height = 1, Max = 2 }

    [Bound] Image? _image;
    [Bound] AdjustType _type;

    /// <summary>The width or height that the picture gets, whichever <see cref="_type"/> names.</summary>
    [Bound] float _target;

    /// <summary>The size of the box that the picture must fit into. A smaller picture keeps its size.</summary>
    [Bound] Vector2 _max_size;

    public Image Image => _image ??= Get<Image>()!;
    public Vector2 ImageSize => Image.Object.Rect!.Size;

    protected override void Started()
    {
        AdjustSize();
        if (UIManager.IsInitialized) UIManager.Instance.GeneratAdjustImg(this);
    }

    protected override void Destroyed()
    {
        if (UIManager.IsInitialized) UIManager.Instance.RemoveAdjustImg(this);
    }

    public void UpdateSprite(Sprite? sprite)
    {
        Image.Sprite = sprite;
        AdjustSize();
    }

    public void AdjustSize()
    {
        if (Image.Sprite is not { Size: { X: > 0, Y: > 0 } native }) return;
        float scale = _type switch
        {
            AdjustType.Width => _target / native.X,
            AdjustType.Height => _target / native.Y,
            _ => MathF.Min(1, MathF.Min(_max_size.X / native.X, _max_size.Y / native.Y)),
        };
        Image.Object.Rect!.Size = native * scale;
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
}
