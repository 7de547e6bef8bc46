using Mosslight.Engine;

/// <summary>The cells of the bag, and what a press on one does.</summary>
public class UIPackArea : GameBehaviour
{
    [Bound] CellPool<UIPackItem> _cells = null!;
    [Bound] UIPackEquipInfo _equip_info = null!;
    [Bound] ScrollView _scroll = null!;

    /// <summary>Shown for an empty page.</summary>
    [Bound] SceneObject _node_kong = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    public DItemLabel CurrentType { get; private set; }

    protected override void Created() => _equip_info.ActionDecompose = Decomposed;

    public void SetPackType(DItemLabel type)
    {
        if (type == CurrentType) return;
        CurrentType = type;
        _scroll.VerticalPosition = 1;
        UpdatePack();
    }

    public void UpdatePack()
    {
        _equip_info.Hide();
        _cells.Show(PackList.Of(CurrentType, Player), (cell, entry) =>
        {
            if (entry.IsGear) cell.UpdateDataAsEquip(entry.ID);
            else cell.UpdateDataAsItem(entry.ID);
            cell.Pressed = PackItemClick;
        });
        _node_kong.Active = _cells.Count == 0;
    }

    /// <summary>Gives the player the materials of gear that was taken apart.</summary>
    public void Decomposed(List<UserData.Item> yield)
    {
        Player.DoReward(yield);
        if (this.Alive()) UpdatePack();
    }

    void PackItemClick(UIPackItem cell)
    {
        if (cell.IsGear) _equip_info.Show(cell.EntryID);
        else if (Config.DItem.Type(cell.EntryID) == DItemType.Potion) OfferPotion(cell.EntryID);
        else Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(cell.EntryID, cell.Object));
    }

    void OfferPotion(int id)
    {
        var item = Config.DItem.Info(id);
        var potion = Config.DPotion.Info(id);
        var buff = Config.DBuff.Info(potion.BuffID);
        string Said(string key) => Config.DLanguage.GetString(key);
        bool isReplacing = Player.DPotion.CurrentPotionBuff.TryGetValue(potion.Group, out var working);
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Title = Said(item.Name),
            Content = !isReplacing ? Said(item.Desc) : Config.DLanguage.GetStringFormat(
                "potion_use_warning", Said(item.Desc), Said(item.Name), Said(working!.BuffConfig.Name)),
            TextConfirm = Said("normal_use"),
            ActionConfirm = UIConfirm.IfYes(() => Drink(id, new(potion, buff, potion.Time))),
        });
    }

    void Drink(int id, PotionBuffEntity potion)
    {
        if (Player.DPotion.IsFullCount)
        {
            PlayerTip.Show("potion_use_limit");
            return;
        }
        RoleManager.Instance.UsePotion(potion, () =>
        {
            Player.DItem.SetItemValueDelta(id, -1, false, true);
            if (this.Alive()) UpdatePack();
        });
    }
}
