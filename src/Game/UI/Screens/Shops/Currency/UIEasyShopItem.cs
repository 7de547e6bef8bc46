using System.Globalization;
using Mosslight.Engine;

/// <summary>An offer of a small shop. Some offers of the abyss' shop are locked until the player has reached a certain level of the abyss.</summary>
public class UIEasyShopItem : Component
{
    const int FullPrice = 10000;

    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_open = null!;
    [Bound] Sprite _sprite_sold = null!;
    [Bound] SceneObject _node_discount = null!;
    [Bound] Text _text_discount = null!;
    [Bound] Text _text_purchase_limit = null!;
    [Bound] UIRewardItem _ui_reward_item = null!;

    /// <summary>The item's name. It is needed because fragments of different heroes look the same.</summary>
    [Bound] Text _text_name = null!;
    [Bound] UIShopButtons _buttons = null!;
    [Bound] SceneObject _node_purchase_lock = null!;
    [Bound] Text _text_purchase_lock = null!;

    static GConfigData Config => GConfigData.Instance;

    /// <param name="ask">Asks the player before items are spent.</param>
    public void SetData(Response.ShopItem good, Action<DataShopItem> ask)
    {
        var row = Config.DShop.Info(good.ID);
        _bg.Sprite = good.canPurchase ? _sprite_open : _sprite_sold;
        _node_discount.Active = row.Discount != FullPrice;
        _text_discount.Content = DiscountText(row.Discount, GUserData.Instance.AppLanguage);
        _text_purchase_limit.Content = ShopLimit.Text(row, good);
        _ui_reward_item.UpdateData(row.Reward[0].ID, row.Reward[0].Value);
        _text_name.Content = Config.DLanguage.GetString(Config.DItem.Info(_ui_reward_item.ID).Name);
        _ui_reward_item.SetGray(!good.canPurchase);

        string floor = LockText(row);
        _node_purchase_lock.Active = floor != "";
        _text_purchase_lock.Content = floor;
        _buttons.Object.Active = floor == "";
        _buttons.Show(good, () => ask(row));
    }

    static string LockText(DataShopItem row) =>
        row.ShopType != DataShopType.Abyssal ? ""
        : !Config.DAbyssShop.TryGetInfo(row.ID, out var offer) ? "配置未找到"
        : GUserData.Instance.Data.Abyss.MaxLevel < offer.Unlock ? $"{offer.Unlock}F" : "";

    /// <summary>Writes a discount. Chinese names what is left of the price, in tenths; other languages the percentage taken off.</summary>
    /// <param name="price">What is left of the price, in ten-thousandths.</param>
    public static string DiscountText(int price, int language) =>
        language is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional
            ? (price * 0.001f).ToString("0.#", CultureInfo.InvariantCulture) + "折"
            : (100 - price * 0.01f).ToString("0.#", CultureInfo.InvariantCulture) + "%OFF";
}
