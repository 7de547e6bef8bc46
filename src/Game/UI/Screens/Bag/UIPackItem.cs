/// <summary>A cell of the bag: an item with its amount, or a piece of gear and how far it is strengthened.</summary>
public class UIPackItem : UIRewardItem
{
    public Action<UIPackItem>? Pressed;

    /// <summary>The item's ID in the tables or, for gear, the ID of the one piece that the player owns.</summary>
    public int EntryID { get; private set; }
    public bool IsGear { get; private set; }

    public void UpdateDataAsItem(int id)
    {
        (EntryID, IsGear) = (id, false);
        UpdateData(id, GUserData.Instance.DItem.ItemValue(id), isTaken: true);
    }

    public void UpdateDataAsEquip(int instance)
    {
        (EntryID, IsGear) = (instance, true);
        var piece = GUserData.Instance.DEquip.EquipInfo(instance);
        UpdateData(piece.ID, 0);
        if (piece.StrengthenLv > 0) SetText($"LV.{piece.StrengthenLv}");
    }

    protected override void OnClick() => Pressed?.Invoke(this);
}
