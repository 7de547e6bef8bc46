using Mosslight.Engine;

/// <summary>A speech bubble as wide as its text.</summary>
public class UIBubble : Component
{
    const float Margin = 20;

    [Bound] SceneObject _rect_bg = null!;
    [Bound] UILayoutText _text = null!;

    public void UpdateText(string text)
    {
        _text.UpdateText(text);
        _rect_bg.Rect!.Width = _text.Width + Margin;
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
}
