using Mosslight.Engine;

/// <summary>A gem that fits the slot. Without one in the bag it is grey, and can still be pressed.</summary>
public class GemInlayItem : Component
{
    [Bound] UIRewardItem _reward_item = null!;
    [Bound] Text _text_name = null!;
    [Bound] UIAttrAddition _attr_addition = null!;
    [Bound] Button _btn = null!;
    [Bound] Text _text_btn = null!;

    DataGemItem _gem_config = null!;
    Action<int>? _action_click;

    public void SetData(DataGemItem gem, bool isChange, Action<int> click)
    {
        (_gem_config, _action_click) = (gem, click);
        var (config, owned) = (GConfigData.Instance, GUserData.Instance.DItem.ItemValue(gem.ID));
        _reward_item.UpdateData(gem.ID, owned);
        _text_name.Content = config.DLanguage.GetString(config.DItem.Info(gem.ID).Name);
        _attr_addition.SetData(gem.Attr);
        _btn.LooksOff = owned <= 0;
        _text_btn.Content = config.DLanguage.GetString(isChange ? "gem_change_btn" : "gem_inlay_btn");
    }

    void OnClick() => _action_click?.Invoke(_gem_config.ID);
}
