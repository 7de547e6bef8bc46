using Mosslight.Engine;

/// <summary>The fish shop, in which the player pays with pearls.</summary>
public class UIFishShop : UIBase
{
    [Bound] CellPool<UIFishRewardItem> _ui_reward_node = null!;

    static GUserDataShop Shop => GUserData.Instance.DShop;

    public override void Open(object? value)
    {
        base.Open(value);
        Init();
        Refresh();
        Listen(GEventKey.E_BUY_FISH_ITEM_SHOP_REFRESH, Refresh);
    }

    public override void TimeHasPassed() => Refresh();
    protected override void DoClose() => StopListening(GEventKey.E_BUY_FISH_ITEM_SHOP_REFRESH, Refresh);

    void Init() => _ui_reward_node.Show(Shop.GetShopData(DataShopType.FishShop), static (cell, good) => cell.UpdateData(good));

    void Refresh() => Shop.UpdateData(DataShopType.FishShop, () =>
    {
        if (this.Alive()) Init();
    });
}
