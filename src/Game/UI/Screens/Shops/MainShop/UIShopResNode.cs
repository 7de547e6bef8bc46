using Mosslight.Engine;

/// <summary>Diamonds, coins, materials and tickets, shelf by shelf.</summary>
public class UIShopResNode : BasePage
{
    [Bound] ScrollView _scroll_rect = null!;
    [Bound] CellPool<UIShopResNodeContent> _shop_res_node = null!;

    protected override void Created() => Listen(GEventKey.E_SHOP_DATA_CHANGE, RefreshView);

    public override void Show()
    {
        base.Show();
        RefreshView();
        _scroll_rect.VerticalPosition = 1;
    }

    /// <param name="param">The <see cref="TitleType"/> of the shelf to begin with.</param>
    public override void Show(object param)
    {
        Show();
        if (param is TitleType title and not TitleType.None) Run(ScrollTo(title));
    }

    void RefreshView() => _shop_res_node.Show(ShopShelves.Sort(
        GUserData.Instance.DShop.GetItems(DataShopType.Shop, LabelType.Resources), GConfigData.Instance.DShop.Info, FeatureAccess.IsUnlock),
        static (shelf, goods) => shelf.SetData(goods));

    /// <summary>Scrolls to a shelf, one frame later: the shelves have their places only after the next layout.</summary>
    IEnumerator<Wait> ScrollTo(TitleType title)
    {
        yield return Wait.Frame;
        float above = 0;
        foreach (var shelf in _shop_res_node.Cells)
        {
            if (shelf.TitleType == title) break;
            above += shelf.Object.Rect!.Height;
        }
        float hidden = _scroll_rect.Content.Rect!.Height - _scroll_rect.Object.Rect!.Height;
        if (hidden > 0) _scroll_rect.VerticalPosition = 1 - Math.Min(1, above / hidden);
    }
}
