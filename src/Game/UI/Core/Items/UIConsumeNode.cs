/// <summary>A row of items to pay with.</summary>
public class UIConsumeNode : UIItemRow<UIConsumeItem>
{
    readonly HashSet<int> _list_not_show_own_num = [];

    /// <summary>Whether the player has enough of every item in the row.</summary>
    public bool IsEnough()
    {
        foreach (var price in Items)
            if (!price.IsEnough) return false;
        return true;
    }

    /// <summary>Sets the items of which only the price is shown, and not how many the player has. To be called before the prices are shown.</summary>
    public void SetItemNotShowOwnNum(IEnumerable<int> ids)
    {
        _list_not_show_own_num.Clear();
        _list_not_show_own_num.UnionWith(ids);
    }

    public void ShowRewardTip(IReadOnlyList<DataReward> costs) => Show(costs, (cell, cost) => Fill(cell, cost.type, cost.num));
    public void ShowRewardTip(IReadOnlyList<UserData.Item> costs) => Show(costs, (cell, cost) => Fill(cell, cost.ID, cost.Value));

    /// <summary>Shows the items that have to be paid with, without amounts.</summary>
    public void ShowTip(IReadOnlyList<int> ids) => Show(ids, static (cell, id) => cell.UpdateData(id, 0));

    void Fill(UIConsumeItem cell, int id, int num) => cell.ShowPrice(id, num, !_list_not_show_own_num.Contains(id));
}
