using Mosslight.Engine;

/// <summary>A line with the name of an attribute and what is added to it.</summary>
public class UIAttrLine : Component
{
    [Bound] Text _key = null!;
    [Bound] Text _value = null!;
    [Bound] Image? _icon;

    public void SetData(DataAttributeType attribute, int value)
    {
        var config = GConfigData.Instance;
        var row = config.DAttribute.Info(attribute);
        _key.Content = config.DLanguage.GetString(row.Name);
        _value.Content = (value < 0 ? "" : "+") + config.DAttribute.AttributeString(attribute, value);
        _value.Colour = value < 0 ? GConfig.Instance.ColorAttrAdditionNegative : GConfig.Instance.ColorAttrAdditionPositive;
        if (_icon != null) _icon.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
    }
}
