/// <summary>What the screens say of a relic at a level. Its numbers stand in the tables as ten-thousandths.</summary>
public static class RelicTexts
{
    static GConfigData Config => GConfigData.Instance;

    public static string Attribute(DataHallowSortItem relic) => Config.DLanguage.GetStringFormat(
        relic.dataHallowsItem.AttributeDesc, relic.Attribute_Refine(relic.hallowsData.refiningLevel));

    public static string Effect(DataHallowSortItem relic, int star) => Config.DLanguage.GetStringFormat(
        relic.dataHallowsItem.EffectDesc, (decimal)relic.Effect_Star(star).Param * 100 / Config.DParameter.Data.Percentage);

    /// <summary>What the next level costs; false at the highest.</summary>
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
