using Mosslight.Engine;

/// <summary>The languages of the game, one row each. A tap changes everything at once.</summary>
public sealed class UILanguageSet : UIBase
{
    [Bound] UILanguageSetItem _item_template = null!;
    [Bound] SceneObject _item_parent = null!;
    [Bound] float _item_origin_y;
    [Bound] float _item_distance;

    readonly List<UILanguageSetItem> _items = [];

    protected override void Started()
    {
        _item_template.EnableShow(false);
        var languages = GConfigLanguage.Instance.ConfigLanguages;
        float top = _item_origin_y + _item_distance * (languages.Count - 1) * 0.5f;
        for (int i = 0; i < languages.Count; i++)
        {
            var item = _item_template.Object.Copy(_item_parent).Get<UILanguageSetItem>()!;
            item.ActionClick = ClickItem;
            item.SetLanguage(languages[i]);
            item.SetPosition(0, top - _item_distance * i);
            item.EnableShow(true);
            _items.Add(item);
        }
        UpdateSelect();
    }

    void ClickItem(UILanguageSetItem item)
    {
        GUserData.Instance.SetAppLanguage(item.Language);
        UpdateSelect();
    }

    void UpdateSelect()
    {
        foreach (var item in _items) item.UpdateSelect(item.Language == GUserData.Instance.AppLanguage);
    }
}
