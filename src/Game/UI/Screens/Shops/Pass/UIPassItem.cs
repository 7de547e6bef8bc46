using Mosslight.Engine;

/// <summary>A level of the pass with its two gifts. Each claim button takes the gifts of all levels that the player has reached.</summary>
public class UIPassItem : Component
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_reached = null!, _sprite_current = null!, _sprite_ahead = null!;
    [Bound] Image _badge = null!;
    [Bound] Text _text_level = null!;
    [Bound] UIRewardItem _ordinary = null!, _advanced = null!;
    [Bound] SceneObject _btn_ordinary_rewards = null!, _btn_advanced_rewards = null!;
    [Bound] SceneObject _ordinary_received = null!, _advanced_received = null!, _advanced_unlock = null!;

    System.Action _action_refresh = null!;

    static GUserDataPass Season => GUserData.Instance.DPass;

    public void Init(Response.WarOrderConfig level, System.Action refresh)
    {
        _action_refresh = refresh;
        _text_level.Content = $"{level.Level}";
        ShowGifts(level, _ordinary, _advanced);
        Refresh(level.Level);
    }

    void Refresh(int level)
    {
        var record = GUserData.Instance.Data.PassInformation;
        bool isAhead = record.level < level, isBought = record.purchase == 1;
        bool isOrdinaryReceived = Season.GetIsOrdinaryReceived(level), isAdvancedReceived = Season.GetIsadvancedReceived(level);
        _bg.Sprite = isAhead ? _sprite_ahead : record.level == level && level < Season.TopLevel ? _sprite_current : _sprite_reached;
        _badge.Grey = isAhead ? 1 : 0;
        _ordinary.SetGray(isAhead);
        _advanced.SetGray(isAhead);
        _btn_ordinary_rewards.Active = !isAhead && !isOrdinaryReceived;
        _btn_advanced_rewards.Active = !isAhead && !isAdvancedReceived && isBought;
        _advanced_unlock.Active = isAhead || !isBought;
        _ordinary_received.Active = isOrdinaryReceived;
        _advanced_received.Active = isAdvancedReceived;
    }

    void BtnGetReward() => Season.GetPassReward(gifts =>
    {
        UIManager.Current?.OpenUI(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo(gifts), UIManager.UIOpenMode.Add);
        Season.UpdateData(_action_refresh);
    });

    /// <summary>Shows the gifts of a level: a free one and a paid one. If there are more, only the first of each is shown.</summary>
    public static void ShowGifts(Response.WarOrderConfig level, UIRewardItem ordinary, UIRewardItem advanced)
    {
        Show(ordinary, level.FreeRewards, Season.GetIsOrdinaryReceived(level.Level));
        Show(advanced, level.PaidRewards, Season.GetIsadvancedReceived(level.Level));
    }

    static void Show(UIRewardItem cell, List<Response.Item>? gifts, bool isTaken)
    {
        cell.Object.Active = gifts is { Count: > 0 };
        if (gifts is [var gift, ..]) cell.UpdateData(gift.ID, gift.Value, isTaken);
    }
}
