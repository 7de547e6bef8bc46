/// <summary>A row of items to gain.</summary>
public class UIRewardNode : UIItemRow<UIRewardItem>
{
    /// <summary>Puts the rewards into the player's bag, and hides those that a full bag has refused.</summary>
    /// <param name="isOwed">Whether a full bag takes them too.</param>
    public void UpdateReward(IReadOnlyList<DataReward> rewards, bool isOwed)
    {
        ShowRewardTip(rewards);
        var bag = GUserData.Instance.DItem;
        for (int i = 0; i < rewards.Count; i++)
            Items[i].Object.Active = bag.AddItem(rewards[i].type, rewards[i].num, is_max_limit: true, is_event: true, is_tip_get: true, isOwed);
    }

    /// <param name="isTaken">The player has them already.</param>
    public void ShowRewardTip(IReadOnlyList<DataReward> rewards, bool isTaken = false) =>
        Show(rewards, (cell, reward) => cell.UpdateData(reward.type, reward.num, isTaken));

    /// <inheritdoc cref="ShowRewardTip(IReadOnlyList{DataReward}, bool)"/>
    public void ShowRewardTip(IReadOnlyList<UserData.Item> rewards, bool isTaken = false) =>
        Show(rewards, (cell, reward) => cell.UpdateData(reward.ID, reward.Value, isTaken));

    /// <summary>Shows what may be gained, without amounts.</summary>
    public void ShowTip(IReadOnlyList<int> ids) => Show(ids, static (cell, id) => cell.UpdateData(id, 0));
}
