using Mosslight.Engine;

/// <summary>A task that asks for purchases, and its gift: locked, not earned yet, ready to be taken, or taken.</summary>
public class AccumulateRechargeItem : ActivityTaskItem
{
    [Bound] SceneObject _go_btn = null!, _get_btn = null!, _node_lock = null!, _node_received = null!;

    protected override void ShowState(Response.ActivityTask task, Response.ActivityTaskCondition condition)
    {
        _node_received.Active = task.awarded;
        _get_btn.Active = !task.awarded && task.completed;
        _go_btn.Active = !task.awarded && !task.completed && task.unlocked;
        _node_lock.Active = !task.awarded && !task.completed && !task.unlocked;
    }

    void GetReward() => Claim();
    void GotoShop() => UIManager.Instance.OpenUI(UIManager.UIName.Shop, null, UIManager.UIOpenMode.Add);
}
