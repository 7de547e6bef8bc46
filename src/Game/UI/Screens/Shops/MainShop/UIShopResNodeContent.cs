using Mosslight.Engine;

/// <summary>One shelf of the shop: its heading and its goods.</summary>
public class UIShopResNodeContent : Component
{
    [Bound] Text _text_title = null!;
    [Bound] CellPool<UIShopResRewardItem> _shopItem = null!;

    public TitleType TitleType { get; private set; }

    public void SetData(ShopShelves.Shelf shelf)
    {
        TitleType = shelf.Title;
        string key = ShopShelves.TitleKey(shelf.Title);
        _text_title.Content = key == "" ? "" : GConfigData.Instance.DLanguage.GetString(key);
        _shopItem.Show(shelf.Goods, static (cell, good) => cell.SetData(good));
    }
}
