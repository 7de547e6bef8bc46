/// <summary>Language keys for texts about heroes.</summary>
public static class HeroWords
{
    public static string Quality(DataQuality quality) => quality switch
    {
        DataQuality.Orange => "ui_legendary",
        DataQuality.Purple => "ui_epic",
        DataQuality.Blue => "ui_rare",
        _ => "ui_common",
    };

    /// <summary>The key of the text that tells how a missing hero can be won; empty where the tables know no way.</summary>
    public static string WayTo(int hero)
    {
        var (config, buildings) = (GConfigData.Instance, GUserData.Instance.DBuilding);
        bool isAsleep = config.DBuilding.DicData.Values.Any(row =>
            row.BulidingID == DataBuildingType.Camp && row.Param.Contains(hero) && !buildings.IsHasBuilding(row.ID));
        return isAsleep ? "hero_way_camp" : config.DPub.Datas.ContainsKey(hero) ? "hero_way_tavern" : "";
    }
}
