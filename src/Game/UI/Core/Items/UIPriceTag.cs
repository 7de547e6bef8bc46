using Mosslight.Engine;

/// <summary>What a button costs: an item's picture and how many, in a warning colour when the player has fewer.</summary>
public class UIPriceTag : Component
{
    [Bound] Image _icon = null!;
    [Bound] Text _number = null!;
    [Bound] Colour _color_short;

    public void Show(int item, int number)
    {
        _icon.Sprite = GConfigData.Instance.DItem.IconSprite(item);
        _number.Content = number.Grouped();
        _number.Colour = GUserData.Instance.DItem.IsItemEnough(item, number) ? Colour.White : _color_short;
    }
}
