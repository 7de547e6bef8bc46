/// <summary>All tables of the game, such as heroes, items and texts, and the loader that fetches them from the server.</summary>
public partial class GConfigData : ZRSingleton<GConfigData>
{
    /// <summary>The player's data, which some of the tables' formulas need; null until it is set up at the start.</summary>
    public IConfigPlayer? Player { get; set; }

    /// <summary>The loaded pictures and templates.</summary>
    public IConfigAssets? Assets { get; set; }

    /// <summary>The random numbers for fights, drops and draws.</summary>
    public Random Random { get => field ?? ZRTool.Chance; set; }

    public GConfigData()
    {
        DItem = new(this);
        DDrop = new(this);
        DMonster = new(this);
        DHero = new(this);
        DParameter = new(this);
        DHeroEffect = new(this);
        DTask = new(this);
        DAttribute = new(this);
        DEquip = new(this);
        DGoddessWish = new(this);
        DFish = new(this);
        DLanguage = new(this);
        DFishBook = new(this);
        DOrder = new(this);
        DHallows = new(this);
    }

    public GDataItem DItem { get; private set; }
    public GDataDrop DDrop { get; private set; }
    public GDataMonster DMonster { get; private set; }
    public GDataMapResource DMapResource { get; private set; } = new();
    public GDataPlayerLevel DPlayerLevel { get; private set; } = new();
    public GDataBuilding DBuilding { get; private set; } = new();
    public GDataHero DHero { get; private set; }
    public GDataHeroStar DHeroStar { get; private set; } = new();
    public GDataPub DPub { get; private set; } = new();
    public GDataParameter DParameter { get; private set; }
    public GDataBullet DBullet { get; private set; } = new();
    public GDataEffect DEffect { get; private set; } = new();
    public GDataSkill DSkill { get; private set; } = new();
    public GDataHeroEffect DHeroEffect { get; private set; }
    public GDataBuff DBuff { get; private set; } = new();
    public GDataTower DTower { get; private set; } = new();
    public GDataDailyChallenge DDailyChallenge { get; private set; } = new();
    public GDataTask DTask { get; private set; }
    public GDataMap DMap { get; private set; } = new();
    public GDataTreasure DTreasure { get; private set; } = new();
    public GDataAttribute DAttribute { get; private set; }
    public GDataEquip DEquip { get; private set; }
    public GDataGoddessWish DGoddessWish { get; private set; }
    public GDataGoddessDefense DGoddessDefense { get; private set; } = new();
    public GDataDungeon DDungeon { get; private set; } = new();
    public GDataAbyss DAbyss { get; private set; } = new();
    public GDataAbyssShop DAbyssShop { get; private set; } = new();
    public GDataPath DataPath { get; private set; } = new();
    public GDataUnlock DUnlock { get; private set; } = new();
    public GDataRankReward DRankReward { get; private set; } = new();
    public GDataSevenLogin DSevenLogin { get; private set; } = new();
    public GDataShop DShop { get; private set; } = new();
    public GDataPrivilegeCard DPrivilege { get; private set; } = new();
    public GDataPrivilegeFunction DPrivilegeFunction { get; private set; } = new();
    public GDataFish DFish { get; private set; }
    public GDataFishPond DFishPond { get; private set; } = new();
    public GDataFishingSpeed DFishing { get; private set; } = new();
    public GDataStory DStory { get; private set; } = new();
    public GDataStartLevel DStartLevel { get; private set; } = new();
    public GDataMainStory DMainStory { get; private set; } = new();
    public GDataFishBait DFishBait { get; private set; } = new();
    public GDataFishTitle DFishTitle { get; private set; } = new();
    public GDataLanguage DLanguage { get; }
    public GDataAlchemy DAlchemy { get; private set; } = new();
    public GDataAlchemyUpgrade DAlchemyUpgrade { get; private set; } = new();
    public GDataFishBook DFishBook { get; private set; }
    public GDataFishOrder DFishOrder { get; private set; } = new();
    public GDataPotion DPotion { get; private set; } = new();
    public GDataGem DGem { get; private set; } = new();
    public GDataGemSkill DGemSkill { get; private set; } = new();
    public GDataGemSlot DGemSlot { get; private set; } = new();
    public GDataFirstPay DFirstPay { get; private set; } = new();
    public GDataGiftPackPush DGiftPackPush { get; private set; } = new();
    public GDataPayFund DPayFund { get; private set; } = new();
    public GDataOrder DOrder { get; private set; }
    public GDataHallows DHallows { get; private set; }
    public GDataHallowsTask DHallowsTask { get; private set; } = new();
    public GDataHallowsDevelop DHallowsDevelop { get; private set; } = new();
    public GDataHallowsDivination DHallowsDivination { get; private set; } = new();
    public GDataHallowsEffect DHallowsEffect { get; private set; } = new();
    public GDataAdventureTask DAdventureTask { get; private set; } = new();
    public GDataAccumulateRecharge DAccumulateRecharge { get; private set; } = new();
    public GDataDungeonScore DDungeonScore { get; private set; } = new();
    public GDataEquipUpgrade DEquipUpgrade { get; private set; } = new();
    public GDataGoddessUpgrade DGoddessUpgrade { get; private set; } = new();
    public GDataGuild DGuild { get; private set; } = new();
    public GDataGuildTrialBossReward DGuildTrialBossReward { get; private set; } = new();
}
