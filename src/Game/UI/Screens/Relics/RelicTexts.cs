/// <summary>Texts and prices for the screens about relics.</summary>
public static class RelicTexts
{
    static GConfigData Config => GConfigData.Instance;

    public static string Attribute(DataHallowSortItem relic) => Config.DLanguage.GetStringFormat(
        relic.dataHallowsItem.AttributeDesc, Percent(relic.Attribute_Refine(relic.hallowsData.refiningLevel)));

    public static string AttributeName(DataHallowSortItem relic) =>
        Config.DLanguage.GetString(Config.DAttribute.Info(relic.RefinedAttribute).Name);

    /// <summary>The bonus that a relic gives at a refine level.</summary>
    public static string Refined(DataHallowSortItem relic, int level) => $"+{Percent(relic.Attribute_Refine(level))}%";

    public static string Effect(DataHallowSortItem relic, int star)
    {
        decimal value = (decimal)relic.Effect_Star(star).Param;
        // The effects of these relics are seconds or monsters, not shares.
        bool isShare = (DataHallowsType)relic.dataHallowsItem.ID is not
            (DataHallowsType.EvilEyes or DataHallowsType.MagicDragonHorn or DataHallowsType.PiggyBank);
        return Config.DLanguage.GetStringFormat(relic.dataHallowsItem.EffectDesc, isShare ? Percent(value) : value);
    }

    static decimal Percent(decimal value) => value * 100 / Config.DParameter.Data.Percentage;

    /// <summary>What the relic's next star or refine level costs; false if there is none.</summary>
    public static bool Price(DataHallowSortItem relic, bool isStar, out int price)
    {
        var row = relic.dataHallowsItem;
        int type = isStar ? row.UpgradeType : row.RefineType;
        int level = isStar ? relic.hallowsData.starLevel : relic.hallowsData.refiningLevel;
        bool isThere = Config.DHallowsDevelop.TryGetInfo(type, level + 1, out var next);
        price = next?.Consume ?? 0;
        return isThere;
    }
}
