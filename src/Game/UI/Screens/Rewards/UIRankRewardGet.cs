using Mosslight.Engine;

/// <summary>Shows what the player has just received, from wherever it came.</summary>
public class UIRankRewardGet : UIBase
{
    /// <param name="ActionFinish">Called when the player has seen the items.</param>
    public readonly record struct OpenInfo(List<UserData.Item> list, System.Action? ActionFinish = null);

    OpenInfo _open_info;

    [Bound] UIRewardGrid _reward_node = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        Post(GEventKey.E_UI_TIP_GET_CLEAR);
        _open_info = value is OpenInfo info ? info : new([]);
        _reward_node.ShowReward(Gifts.Sum(_open_info.list), isTaken: true);
    }

    protected override void DoClose() => _open_info.ActionFinish?.Invoke();
}
