using Mosslight.Engine;

/// <summary>Shows the old title beside the new one. It stays when the window of the titles closes.</summary>
public class UIFishTitleTip : Component
{
    [Bound] Image _old_img = null!, _new_img = null!;
    [Bound] Text _old_name = null!, _new_name = null!, _old_probability = null!, _new_probability = null!;

    public void Init(int title)
    {
        Show(title, _old_img, _old_name, _old_probability);
        Show(title + 1, _new_img, _new_name, _new_probability);
        Object.Appear();
        ZRAudio.Instance.PlayEffect(GAudioKey.E_HERO_LEVEL_UP);
    }

    static void Show(int title, Image icon, Text name, Text chance)
    {
        var row = GConfigData.Instance.DFishTitle.Info(title);
        icon.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
        name.Content = GConfigData.Instance.DLanguage.GetString(row.LangeuageName);
        chance.Content = FishTexts.Say("fish_title_tip_probability", FishTexts.Percent(row.Promote));
    }

    void OnClickClose() => Object.Vanish();
}
