using Mosslight.Engine;

/// <summary>A reward on the way: still locked, not earned, waiting to be taken, or taken.</summary>
public class UIRewardItemPlus : Component
{
    public enum RewardStatusType { Locked = 0, NotAchieved = 1, NotReceived = 2, Received = 3 }

    [Bound] UIRewardItem _node_reward = null!;

    /// <summary>Lies over the item as long as it can be taken, or a press says what locks it.</summary>
    [Bound] Button _btn_click = null!;
    [Bound] SceneObject _img_lock = null!;
    [Bound] SceneObject _img_received = null!;

    System.Action? _action_click;

    protected override void Created() => _btn_click.Clicked.Add(() => _action_click?.Invoke());

    public void SetData(int itemId, int itemNum, RewardStatusType status, System.Action? click)
    {
        _action_click = click;
        _node_reward.UpdateData(itemId, itemNum, isTaken: status == RewardStatusType.Received);
        _node_reward.SetFlowingLight(status == RewardStatusType.NotReceived);
        _btn_click.Object.Active = status is RewardStatusType.NotReceived or RewardStatusType.Locked;
        _img_lock.Active = status == RewardStatusType.Locked;
        _img_received.Active = status == RewardStatusType.Received;
        Object.Active = true;
    }

    public void Hide() => Object.Active = false;
}
