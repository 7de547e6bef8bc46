using Mosslight.Engine;

/// <summary>A price in one line, which knows whether the player can pay it.</summary>
public class UIConsumeTip : Component
{
    [Bound] CellPool<UIConsumeTipItem> _items = null!;

    /// <summary>Called when the player has gained or lost an item that the price asks for.</summary>
    public System.Action? Changed { get; set; }

    /// <param name="is_show_inventory">Shows also what the player has.</param>
    public void UpdateData(IReadOnlyList<DataConsumeItem> price, bool is_show_inventory) =>
        _items.Show(price, (item, part) =>
        {
            item.Changed = Changed;
            item.UpdateData(part, is_show_inventory);
        });

    /// <param name="is_show_inventory">Shows also what the player has.</param>
    public void UpdateData(IReadOnlyList<UserData.Item> price, bool is_show_inventory) => _items.Show(price, (item, part) =>
        item.UpdateData(new() { type = DataConsumeType.Item, id = part.ID, num = part.Value }, is_show_inventory));

    public bool IsEnough()
    {
        foreach (var item in _items.Cells)
            if (!item.IsEnough) return false;
        return true;
    }

    /// <summary>Pays the price. Of several clicks in quick succession only the first one pays.</summary>
    /// <param name="lack">The key of the text for a player who has too little.</param>
    public bool TryConsume(string lack)
    {
        if (Spending.IsRepeat) return false;
        if (!IsEnough())
        {
            PlayerTip.Show(lack);
            return false;
        }
        foreach (var item in _items.Cells) item.Consume();
        return true;
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
}
