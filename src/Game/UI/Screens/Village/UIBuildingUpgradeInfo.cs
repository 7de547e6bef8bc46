using Mosslight.Engine;

/// <summary>One thing that a building yields or can store: how much now, and how much with the next level.</summary>
public class UIBuildingUpgradeInfo : Component
{
    [Bound] Image _image_icon = null!;
    [Bound] Text _text_info = null!, _text_value = null!, _text_next = null!;

    /// <summary>The arrow and the next value.</summary>
    [Bound] SceneObject _node_arrow = null!;

    public void UpdateData(string icon, string text, int value, int next)
    {
        _image_icon.Sprite = GSpriteAtlas.Instance.Icon(icon);
        _text_info.Content = text;
        _text_value.Content = value.Grouped();
        _node_arrow.Active = next != value;
        _text_next.Content = next.Grouped();
    }
}
