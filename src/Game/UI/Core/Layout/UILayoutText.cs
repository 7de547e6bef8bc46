using Mosslight.Engine;

/// <summary>A text that gives its object the size that it takes in one line.</summary>
public sealed class UILayoutText : Component
{
    [Bound] Text _text = null!;

    public RectPlace Rect => _text.Object.Rect!;
    public float Width => Rect.Width;

    public void UpdateText(string text)
    {
        _text.Content = text;
        UpdateSize();
    }

    public void UpdateSize() => Rect.Size = _text.PreferredSize;
    public void UpdateColor(Colour colour) => _text.Colour = colour;
}
