using System.Diagnostics.CodeAnalysis;

/// <summary>The goods of all shops, and the shops that open for a while.</summary>
public class GUserDataShop(GUserData root) : GUserDataBase(root)
{
    readonly HashSet<(DataShopType, LabelType)> _free_purchases = [];

    public Dictionary<(DataShopType Type, int Activity), Response.ActivityShopConfigListData> ActivityShops { get; } = [];
    public Dictionary<(DataShopType Type, int Activity), Response.ActivityHeroStarUpgradeConfigListData> StarUpgrades { get; } = [];

    public override void DataClear()
    {
        _free_purchases.Clear();
        ActivityShops.Clear();
        StarUpgrades.Clear();
    }

    /// <summary>Whether something can be had for nothing right now.</summary>
    public bool IsShopCanFreePurchase(DataShopType type, LabelType label) => _free_purchases.Contains((type, label));

    public bool IsActivityShopOpen(
        DataShopType type, int activity, [NotNullWhen(true)] out Response.ActivityShopConfigListData? config) =>
        ActivityShops.TryGetValue((type, activity), out config) && GUserDataActivity.IsRunning(config.openAt, config.closeAt);

    public bool IsStarUpgradeOpen(
        DataShopType type, int activity, [NotNullWhen(true)] out Response.ActivityHeroStarUpgradeConfigListData? config) =>
        StarUpgrades.TryGetValue((type, activity), out config) && GUserDataActivity.IsRunning(config.openAt, config.closeAt);
}
