using Mosslight.Engine;

/// <summary>A language that can be chosen, with its name in that language.</summary>
public sealed class UILanguageSetItem : Component
{
    [Bound] string _text_show_key = "setting_language_title";
    [Bound] Text _text_show = null!;
    [Bound] Image _image_bg = null!;
    [Bound] Colour _color_normal;
    [Bound] Colour _color_select;
    [Bound] Button _button = null!;
    [Bound] SceneObject _mark = null!;

    public Action<UILanguageSetItem>? ActionClick { get; set; }
    public int Language { get; private set; }

    public void SetLanguage(int language)
    {
        Language = language;
        _text_show.Content = GConfigData.Instance.DLanguage.GetString(_text_show_key, language);
    }

    public void SetPosition(float x, float y) => Object.Rect!.Offset = new(x, y);
    public void EnableShow(bool isShow) => Object.Active = isShow;

    public void UpdateSelect(bool isSelected)
    {
        _image_bg.Colour = isSelected ? _color_select : _color_normal;
        _button.Usable = !isSelected;
        _mark.Active = isSelected;
    }

    void OnClick() => ActionClick?.Invoke(this);
}
