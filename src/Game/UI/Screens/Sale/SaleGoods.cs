using ActivityIdEnum = GUserDataActivity.ActivityIdEnum;

/// <summary>What the hero's feast offers beside its draws: a gift and a bundle for every star, and packs.</summary>
public static class SaleGoods
{
    public const int StarShop = (int)ActivityIdEnum.HeroSellGrow, PackShop = (int)ActivityIdEnum.HeroSellShop;

    static GUserData Player => GUserData.Instance;

    /// <summary>The gifts and bundles for the hero's stars; null when the feast is over, and for a hero whom only newer tables know.</summary>
    public static Response.ActivityHeroStarUpgradeConfigListData? Stars =>
        Player.DShop.IsStarUpgradeOpen(DataShopType.StarUpgrade, StarShop, out var config)
        && GConfigData.Instance.DHero.TryGetInfo(config.target, out _) ? config : null;

    public static Response.ActivityShopConfigListData? Packs =>
        Player.DShop.IsActivityShopOpen(DataShopType.ActivityShop, PackShop, out var config) ? config : null;

    public static List<Response.ShopItem> StarGoods => Player.DShop.GetActivityShopData(DataShopType.StarUpgrade, StarShop);
    public static List<Response.ShopItem> PackGoods => Player.DShop.GetActivityShopData(DataShopType.ActivityShop, PackShop);

    /// <summary>The hero of the feast; 0 when there is none.</summary>
    public static int Hero => Stars?.target ?? 0;

    /// <summary>The hero's stars; null while he is not the player's own.</summary>
    public static int? HeroStars => Player.DHero.UserHeroInfo(Hero, out var owned) ? owned.StarLevel : null;

    public static bool IsStarGiftWaiting() => Stars is { lvMap: { } steps } && HeroStars is { } reached
        && steps.Any(step => step.Key <= reached && StarGoods.Exists(item => item.ID == step.Value.free && item.purchaseTimes == 0));

    public static bool IsFreePackWaiting() => Packs != null && PackGoods.Exists(static item =>
        item.canPurchase && GConfigData.Instance.DShop.TryGetInfo(item.ID, out var row) && row.ConsumeParse.Type == ConsumeType.CostFree);

    /// <summary>
    /// How far a value has come from the first to the last of some steps, 0 to 1. All steps count the same, however far apart they are.
    /// </summary>
    /// <param name="steps">In rising order.</param>
    public static float Progress(IReadOnlyList<int> steps, int reached)
    {
        if (steps.Count == 0 || reached < steps[0]) return 0;
        int last = steps.Count - 1;
        if (reached >= steps[last]) return 1;
        int i = 0;
        while (steps[i + 1] <= reached) i++;
        return (i + (float)(reached - steps[i]) / (steps[i + 1] - steps[i])) / last;
    }
}
