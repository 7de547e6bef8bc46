/// <summary>What the bag shows on a page: items, sorted by their kind, before pieces of gear.</summary>
public static class PackList
{
    /// <param name="ID">The item's ID in the tables or, for gear, the ID of the one piece that the player owns.</param>
    public readonly record struct Entry(int ID, bool IsGear);

    public static List<Entry> Of(DItemLabel page, GUserData player)
    {
        var entries = new List<Entry>();
        if (page != DItemLabel.Equip) AddItems(entries, page, player);
        if (page is DItemLabel.All or DItemLabel.Equip)
            entries.AddRange(player.DEquip.EquipForPosition(DataEquipPosition.Whole).Order().Select(static id => new Entry(id, IsGear: true)));
        return entries;
    }

    static void AddItems(List<Entry> entries, DItemLabel page, GUserData player)
    {
        var table = GConfigData.Instance.DItem;
        var rows = player.DItem.UserItems.Values.Where(static item => item.Value > 0).Select(item => table.Info(item.ID));
        foreach (var row in rows.OrderBy(static row => row.Type).ThenBy(static row => row.ID))
        {
            bool isHere = page == DItemLabel.All || row.Label == page;
            if (isHere && row.Show && row.Type != DItemType.Equipped) entries.Add(new(row.ID, IsGear: false));
        }
    }
}
