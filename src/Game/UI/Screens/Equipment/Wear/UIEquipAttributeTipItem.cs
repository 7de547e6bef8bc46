using Mosslight.Engine;

/// <summary>What all worn pieces together add to one attribute.</summary>
public class UIEquipAttributeTipItem : Component
{
    [Bound] Image _icon = null!;
    [Bound] Text _text_attri = null!;
    [Bound] Text _text_value = null!;

    public void UpdateData(DataAttributeType _type, int _v)
    {
        var attributes = GConfigData.Instance.DAttribute;
        _icon.Sprite = GSpriteAtlas.Instance.Icon(attributes.Info(_type).Icon);
        _text_attri.Content = attributes.AttributeName(_type);
        _text_value.Content = "+" + attributes.AttributeString(_type, _v);
    }
}
