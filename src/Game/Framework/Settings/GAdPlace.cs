/// <summary>The places in the game that offer an advert, as the statistics know them.</summary>
public static class GAdPlace
{
    public const string AD_PLACE_DUNGEON_FINISH_REWARD = "地下城奖励";
    public const string AD_PLACE_DUNGEON_AUTO_FIGHT = "地下城自动战斗";
    public const string AD_PLACE_ABYSS = "深渊裂隙奖励";
    public const string AD_PLACE_ENERGY_FREE_REWARD = "体力商店免费道具";
    public const string AD_PLACE_ARCHER_TOWER_FINISH = "箭塔挂机奖励";
    public const string AD_PLACE_TREASURE = "宝箱奖励";
    public const string AD_PLACE_OFFLINE = "离线挂机奖励";
    public const string AD_PLACE_PUB_UPDATE = "酒馆刷新";
    public const string AD_PLACE_RESURRECTION = "复活";
    public const string AD_PLACE_SHOP_RES = "商城资源购买项";
    public const string AD_PLACE_EASY_SHOP = "杂货店购买项";
    public const string AD_PLACE_PUB_DRAW_CARD = "酒馆高级抽卡";
}
