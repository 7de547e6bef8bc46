using Mosslight.Engine;

/// <summary>A bait: how many the player has, and how much likelier it makes a catch.</summary>
public class UIBaitItem : Component
{
    [Bound] UIRewardItem _item = null!;
    [Bound] Text _bait_name = null!, _probability = null!;
    [Bound] Button _node_btn = null!;
    [Bound] SceneObject _node_btn_used = null!;
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_use = null!, _sprite_rest = null!;

    /// <summary>The item ID of the one bait that never runs out.</summary>
    [Bound] int ID;

    FishBaitItem _baitItem = null!;
    Action<int>? _action_use;

    public int BaitID => _baitItem.Bait;
    bool IsThere => _baitItem.BaitItem == ID || GUserData.Instance.DItem.ItemValue(_baitItem.BaitItem) > 0;

    public void Init(FishBaitItem bait, Action<int> use)
    {
        (_baitItem, _action_use) = (bait, use);
        var config = GConfigData.Instance;
        _bait_name.Content = config.DLanguage.GetString(bait.LanguageBaitName);
        _probability.Content = config.DLanguage.GetStringFormat("fish_bait_probability", $"+{FishTexts.Percent(bait.BaitPro)}%");
        _item.UpdateData(bait.BaitItem, 1);
        _item.SetText(bait.BaitItem == ID
            ? config.DLanguage.GetString("fish_bait_count") : $"{GUserData.Instance.DItem.ItemValue(bait.BaitItem)}");
        _item.SetGray(!IsThere);
        _node_btn.LooksOff = !IsThere;
    }

    public void BtnCloseUse(bool isInUse)
    {
        _node_btn.Object.Active = !isInUse;
        _node_btn_used.Active = isInUse;
        _bg.Sprite = isInUse ? _sprite_use : _sprite_rest;
    }

    void OnClickUse()
    {
        if (IsThere) _action_use?.Invoke(BaitID);
        else PlayerTip.Show("fish_bait_tip");
    }
}
