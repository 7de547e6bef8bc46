using Mosslight.Engine;

/// <summary>Shows what the heroes have just brought home, with what was in their chests. It flies to the bag when the player has seen it.</summary>
public class OfflineReward : Component
{
    [Bound] UIRewardGrid _ui_reward = null!;
    [Bound] Text _time_text = null!;

    List<UserData.Item> _items_fly = [];

    /// <summary>Called when the player closes the rewards, to close the window around them too.</summary>
    public System.Action? ActionClose;

    public void Init(List<UserData.Item> gains, int seconds)
    {
        _items_fly = gains;
        _time_text.Content = ZRTool.TimeTextFullHour(seconds);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_GET_CLEAR);
        Object.Appear();
        _ui_reward.ShowReward(_items_fly);
    }

    public void Enable(bool isShow) => Object.SetShown(isShow);

    void OnClickClose()
    {
        foreach (var item in _items_fly) TipFly(item);
        Enable(false);
        ActionClose?.Invoke();
    }

    void TipFly(UserData.Item item)
    {
        var items = GUserData.Instance.DItem;
        items.ItemFlyMul(item.ID, items.ItemValue(item.ID) - item.Value, item.Value, ZRTool.ScreenMiddle);
    }
}
