/// <summary>Writes how often an offer can still be bought, such as "Today: 2/5" when two of five are left.</summary>
public static class ShopLimit
{
    public static string Text(DataShopItem row, Response.ShopItem item)
    {
        if (row.Limit == BuyLimitType.None) return "";
        string key = row.Limit switch
        {
            BuyLimitType.Day => "shop_limit_day",
            BuyLimitType.Week => "shop_limit_week",
            BuyLimitType.Month => "shop_limit_month",
            BuyLimitType.Life => "shop_limit_forever",
            BuyLimitType.Season => "shop_limit_season",
            _ => "",
        };
        string time = key == "" ? "" : GConfigData.Instance.DLanguage.GetString(key);
        return GConfigData.Instance.DLanguage.GetStringFormat("ui_labelled", time, $"{row.BuyLimit - item.purchaseTimes}/{row.BuyLimit}");
    }
}
