using Mosslight.Engine;

/// <summary>A reward that is still locked, not earned yet, ready to be taken, or already taken.</summary>
public class UIRewardItemPlus : Component
{
    public enum RewardStatusType { Locked = 0, NotAchieved = 1, NotReceived = 2, Received = 3 }

    [Bound] UIRewardItem _node_reward = null!;

    /// <summary>The button over the item: it takes a reward that is ready, or tells what opens a locked one.</summary>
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
