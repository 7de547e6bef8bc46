using Mosslight.Engine;

/// <summary>A gem in its slot, to change or to upgrade.</summary>
public class UIGoddessWishGemInfoView : Component
{
    [Bound] UIRewardItem _reward_item = null!;
    [Bound] Text _text_name = null!;
    [Bound] Text _text_quality = null!;
    [Bound] UIAttrAddition _attr_addition = null!;

    System.Action? _action_go_change, _action_go_upgrade;

    public void Open(DataGemItem gem, System.Action change, System.Action upgrade)
    {
        (_action_go_change, _action_go_upgrade) = (change, upgrade);
        var (config, language) = (GConfigData.Instance, GConfigData.Instance.DLanguage);
        Object.Appear();
        _reward_item.UpdateData(gem.ID, 0);
        _text_name.Content = language.GetString(config.DItem.Info(gem.ID).Name);
        _text_quality.Content = language.GetString("quality") + ": " + language.GetString(QualityKey(gem.Quality));
        _attr_addition.SetData(gem.Attr);
    }

    public void Close() => Object.Vanish();

    void OnClickChange() => GoOn(_action_go_change);
    void OnClickUpgrade() => GoOn(_action_go_upgrade);

    void GoOn(System.Action? next)
    {
        Object.Active = false;
        next?.Invoke();
    }

    static string QualityKey(DataQuality quality) => quality switch
    {
        DataQuality.Blue => "quality_blue",
        DataQuality.Purple => "quality_purple",
        DataQuality.Orange => "quality_orange",
        _ => "quality_white",
    };
}
