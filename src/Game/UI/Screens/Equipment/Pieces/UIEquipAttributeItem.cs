using Mosslight.Engine;

/// <summary>A random attribute of a piece, in the colours of its quality.</summary>
public class UIEquipAttributeItem : Component
{
    [Bound] QualityInfo[] QualityInfos = [];
    [Bound] Image _image_bg = null!;
    [Bound] Text _text_attri = null!;
    [Bound] Text _text_value = null!;

    public sealed class QualityInfo
    {
        [Bound] public DataQuality Quality;
        [Bound] public Colour BgColor;
        [Bound] public Colour TextColor;
    }

    public void UpdateData(UserData.EquipRandomAttribute _info)
    {
        var (config, attribute) = (GConfigData.Instance.DAttribute, _info.Attribute);
        _text_attri.Content = config.AttributeName(attribute.attr);
        _text_value.Content = config.AttributeString(attribute.attr, attribute.val);
        foreach (var info in QualityInfos)
            if (info.Quality == _info.Quality)
            {
                _image_bg.Colour = info.BgColor;
                _text_attri.Colour = _text_value.Colour = info.TextColor;
            }
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
}
