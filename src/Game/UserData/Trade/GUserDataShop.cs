using System.Diagnostics.CodeAnalysis;

/// <summary>
/// The goods of all shops, and the shops that are open for a limited time. For what the player buys with money the server
/// sends a receipt; everything else is bought through this class.
/// </summary>
public class GUserDataShop(GUserData root) : GUserDataBase(root)
{
    /// <summary>
    /// Identifies a shop by its type and the activity that it belongs to, because several activities may have shops of one type.
    /// Shops that are always open have activity 0.
    /// </summary>
    public readonly record struct ShopKey(DataShopType ShopType, int ActivityId);

    static readonly DataShopType[] _list_activity_shop = [DataShopType.ActivityShop, DataShopType.StarUpgrade];

    readonly Dictionary<ShopKey, List<Response.ShopItem>> _dict_shop_data = [];
    readonly Dictionary<ShopKey, int> _dict_shop_reset = [];
    readonly List<ShopKey> _list_reset = [];
    readonly OpeningTimes<ShopKey, Response.ActivityShopConfigListData> _activity_shops = new();
    readonly OpeningTimes<ShopKey, Response.ActivityHeroStarUpgradeConfigListData> _star_upgrades = new();

    public override void DataLoad()
    {
        FetchShops();
        ServerOrder.Instance.OnShopPurchaseReceive -= OnShopPurchaseReceive; // an earlier load may have broken off
        ServerOrder.Instance.OnShopPurchaseReceive += OnShopPurchaseReceive;
    }

    /// <summary>
    /// Fetches the shops of the activities, which change by the day, and all others: after a clock that was ahead, their limits
    /// would be reset too late.
    /// </summary>
    public override void NewDay() => FetchShops();

    void FetchShops()
    {
        foreach (var type in Enum.GetValues<DataShopType>())
            if (!_list_activity_shop.Contains(type)) UpdateData(type, null);
        ActivityShopConfigListGet(() => FetchGoods(_activity_shops.OpenKeys()));
        ActivityHeroStarUpgradeConfigListGet(() => FetchGoods(_star_upgrades.OpenKeys()));
    }

    void FetchGoods(ShopKey[] shops)
    {
        foreach (var shop in shops) ShopEnterDataGetOfActivity(shop.ShopType, shop.ActivityId, null);
    }

    public override void DataClear()
    {
        ServerOrder.Instance.OnShopPurchaseReceive -= OnShopPurchaseReceive;
        _dict_shop_data.Clear();
        _dict_shop_reset.Clear();
        _activity_shops.Clear();
        _star_upgrades.Clear();
    }

    public override void UpdateSecond()
    {
        foreach (var (shop, resetAt) in _dict_shop_reset)
            if (SecondsUntil(resetAt) <= 0) _list_reset.Add(shop);
        foreach (var shop in _list_reset)
        {
            _dict_shop_reset.Remove(shop);
            Root.InBackground(() => ShopEnterDataGetOfActivity(shop.ShopType, shop.ActivityId, null));
        }
        _list_reset.Clear();

        int now = ZRTool.UTCTimeSecondInt();
        _activity_shops.Tick(now);
        _star_upgrades.Tick(now);
    }

    /// <summary>Fetches the goods of a shop that is always open.</summary>
    public void UpdateData(DataShopType type, System.Action? success) => ShopEnterDataGetOfActivity(type, 0, success);

    public void ShopEnterDataGetOfActivity(DataShopType type, int activity, System.Action? success) =>
        Ask<Response.ShopEnterDataGet>(
        (ok, error) => ServerShop.Instance.ShopEnterDataGet(type, activity, ok, error), reply =>
        {
            TakeGoods(new(type, activity), reply);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Stores a shop's goods, and the time at which the first of their purchase limits is reset: then the goods are fetched again.</summary>
    public void TakeGoods(ShopKey shop, Response.ShopEnterDataGet reply)
    {
        _dict_shop_data[shop] = reply.shopItems ?? [];
        switch (shop.ShopType)
        {
            case DataShopType.Abyssal: Post(GEventKey.E_EASY_SHOP_ABYSS_DATA_CHANGE); break;
            case DataShopType.GroceryStore or DataShopType.GuildShop: Post(GEventKey.E_EASY_SHOP_GROCERY_DATA_CHANGE); break;
            default: Post(GEventKey.E_SHOP_DATA_CHANGE, shop.ShopType); break;
        }

        int first = int.MaxValue;
        foreach (var reset in reply.limitResetAt ?? [])
            if (reset.resetAt >= 1) first = Math.Min(first, reset.resetAt);
        if (first < int.MaxValue) _dict_shop_reset[shop] = first;
        else _dict_shop_reset.Remove(shop);
    }

    /// <summary>
    /// The seconds until a UTC second, by the server's clock. Before that clock is known this is a very large number, so that nothing happens yet.
    /// </summary>
    long SecondsUntil(int second) => Root.ServerTimestamp == 0 ? int.MaxValue : second - Root.ServerMilliTimestamp / 1000;

    /// <summary>Fetches which activities have a shop, and when each shop is open.</summary>
    public void ActivityShopConfigListGet(System.Action? success) => Ask<Response.ActivityShopConfigListGet>(
        ServerShop.Instance.ActivityShopConfigListGet, reply =>
        {
            TakeActivityShops(reply.list ?? []);
            success?.Invoke();
        }, isOverlayFirst: true);

    public void TakeActivityShops(List<Response.ActivityShopConfigListData> shops)
    {
        int now = ZRTool.UTCTimeSecondInt();
        foreach (var shop in shops)
            _activity_shops.Add(new(DataShopType.ActivityShop, shop.id), shop, shop.openAt, shop.closeAt, now);
    }

    /// <summary>Fetches which activities have a shop with gifts for raising a hero's stars, and when each shop is open.</summary>
    public void ActivityHeroStarUpgradeConfigListGet(System.Action? success) => Ask<Response.ActivityHeroStarUpgradeConfigListGet>(
        ServerShop.Instance.ActivityHeroStarUpgradeConfigListGet, reply =>
        {
            int now = ZRTool.UTCTimeSecondInt();
            foreach (var shop in reply.list ?? [])
                _star_upgrades.Add(new(DataShopType.StarUpgrade, shop.id), shop, shop.openAt, shop.closeAt, now);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>
    /// Buys an article for items, for watching an advert or for nothing. The caller grants what the reply brings and fetches the goods anew.
    /// </summary>
    public void BuyFreePurchase(int id, int num, DataShopType type, Action<Response.ShopFreePurchase>? success) =>
        BuyFreePurchaseOfActivity(id, num, type, 0, success);

    public void BuyFreePurchaseOfActivity(
        int id, int num, DataShopType type, int activity, Action<Response.ShopFreePurchase>? success) =>
        Spend<Response.ShopFreePurchase>(
            (ok, error) => ServerShop.Instance.ShopFreePurchase(id, num, type, activity, ok, error),
            reply => success?.Invoke(reply), isOverlayFirst: true, isBesideQueue: true);

    public List<Response.ShopItem> GetShopData(DataShopType type) => GetActivityShopData(type, 0);

    /// <summary>The goods that a shop shows under one of its tabs.</summary>
    public List<Response.ShopItem> GetItems(DataShopType type, LabelType label) =>
        GetShopData(type).FindAll(item => Row(item)?.Label == label);

    public List<Response.ShopItem> GetActivityShopData(DataShopType type, int activity) =>
        _dict_shop_data.GetValueOrDefault(new(type, activity)) ?? [];

    /// <summary>Seconds until the first purchase limit of the shop's goods is reset; 0 if none will be.</summary>
    public int GetShopCountdown(DataShopType type) => GetActivityShopCountdown(type, 0);
    public int GetActivityShopCountdown(DataShopType type, int activity) =>
        _dict_shop_reset.TryGetValue(new(type, activity), out int resetAt) ? (int)Math.Max(0, SecondsUntil(resetAt)) : 0;

    public bool IsActivityShopOpen(
        DataShopType type, int activity, [NotNullWhen(true)] out Response.ActivityShopConfigListData? config) =>
        _activity_shops.IsOpen(new(type, activity), out config);

    public bool IsStarUpgradeOpen(
        DataShopType type, int activity, [NotNullWhen(true)] out Response.ActivityHeroStarUpgradeConfigListData? config) =>
        _star_upgrades.IsOpen(new(type, activity), out config);

    /// <summary>
    /// Whether the shop has an article under this tab that is not sold out and costs nothing or an advert. Goods of closed features don't count,
    /// as the shop does not show them.
    /// </summary>
    public bool IsShopCanFreePurchase(DataShopType type, LabelType label)
    {
        foreach (var item in GetShopData(type))
            if (item.canPurchase && Row(item) is { } row && row.Label == label && (row.UnlockID == 0 || Root.DUnlock.IsUnlock(row.UnlockID))
                && row.ConsumeParse is { Type: ConsumeType.CostFree } or { Type: ConsumeType.CostItem, Need: 0 }) return true;
        return false;
    }

    static DataShopItem? Row(Response.ShopItem item) => GConfigData.Instance.DShop.TryGetInfo(item.ID, out var row) ? row : null;

    /// <summary>Grants an article that was bought with money, and fetches the shop's goods anew.</summary>
    public void OnShopPurchaseReceive(object? sender, Response.ShopPurchaseReceive receipt)
    {
        Root.DoReward(receipt.reward ?? []);
        var type = (DataShopType)receipt.type;
        ShopEnterDataGetOfActivity(type, _list_activity_shop.Contains(type) ? receipt.activityID : 0, null);
        PVManager.Instance.Report.Purchase(0);
    }
}
