/// <summary>
/// The tables that the server serves, in the order in which the client loads them.
/// <para>
/// Each has a readable source, <c>content/tables/NAME.json</c>, named exactly like the table: an array of rows (Parameter is
/// one object). A long table may be a folder <c>NAME</c> of such files, read in the order of their names. Members have the
/// names of the row type's fields; those that are 0, false or empty may be left out, unknown ones are errors. A column that
/// holds JSON as text may be written as the object itself. Comments and trailing commas are welcome.
/// </para>
/// </summary>
public static class TableCatalogue
{
    public static IReadOnlyList<TableEntry> Entries { get; } =
    [
        new TableEntry<DataMonsterItem>("Monster"),
        new TableEntry<DataDropItem>("Drop"),
        new TableEntry<DataItemItem>("Item"),
        new TableEntry<DataMapResourceItem>("MapResouce"),
        new TableEntry<DataPlayerLevelItem>("PlayerLv"),
        new TableEntry<DataBuildingItem>("Building"),
        new TableEntry<DataHeroItem>("Hero"),
        new TableEntry<DataHeroUpgradeItem>("HeroUpgrade"),
        new TableEntry<DataHeroStarItem>("HeroStar"),
        new TableEntry<DataPubItem>("Pub"),
        new ParameterEntry("Parameter"),
        new TableEntry<DataSkillItem>("SkillParam"),
        new TableEntry<DataHeroEffectItem>("HeroEffect"),
        new TableEntry<DataBuffItem>("Buff"),
        new TableEntry<DataTowerItem>("Tower"),
        new TableEntry<DataDailyChallengeItem>("DailyChallenge"),
        new TableEntry<DataTaskMainItem>("TaskMain"),
        new TableEntry<DataTaskDailyItem>("TaskDaily"),
        new TableEntry<DataTaskScoreItem>("TaskScore"),
        new TableEntry<DataTaskSevenTargetItem>("SevenDayTarget"),
        new TableEntry<DataTaskSevenTargetScoreItem>("SevenDayTargetScore"),
        new TableEntry<DataMapItem>("Map"),
        new TableEntry<DataTreasureItem>("Treasure"),
        new TableEntry<DataAttributeItem>("Attribute"),
        new TableEntry<DataEquipItem>("Equip"),
        new TableEntry<DataEquipAttributeItem>("EquipAttribute"),
        new TableEntry<DataGoddessWishItem>("GoddessWish"),
        new TableEntry<DataDungeonItem>("Dungeon"),
        new TableEntry<DataGoddessDefenseItem>("GoddessDefense"),
        new TableEntry<DataAbyssItem>("Abyss"),
        new TableEntry<DataAbyssShopItem>("AbyssShop"),
        new TableEntry<DataPathItem>("Path"),
        new TableEntry<DataUnlockItem>("Unlock"),
        new TableEntry<DataRankRewardItem>("RankReward"),
        new TableEntry<DataSevenLoginItem>("SevenLogin"),
        new TableEntry<DataStoryItem>("Story"),
        new TableEntry<DataStartLeveltem>("StartLevel"),
        new TableEntry<DataMainStoryItem>("MainStory"),
        new TableEntry<DataShopItem>("Shop"),
        new TableEntry<DataPrivilegeItem>("PrivilegeCard"),
        new TableEntry<DataPrivilegeFunctionItem>("PrivilegeFunction"),
        new TableEntry<DataFishItem>("Fish"),
        new TableEntry<DataFishPondItem>("FishPond"),
        new TableEntry<DataFishingSpeed>("FishSpeed"),
        new TableEntry<FishBaitItem>("FishBait"),
        new TableEntry<DataFishTitleItem>("FishTitle"),
        new TableEntry<DataLanguageItem>("Language"),
        new TableEntry<DataAlchemyItem>("Alchemy"),
        new TableEntry<DataAlchemyUpgradeItem>("AlchemyUpgrade"),
        new TableEntry<FishBookItem>("FishBook"),
        new TableEntry<DataFishOrderItem>("FishOrder"),
        new TableEntry<DataPotionItem>("Potion"),
        new TableEntry<DataGemItem>("Gem"),
        new TableEntry<DataGemSkillItem>("GemSkill"),
        new TableEntry<DataGemSlotItem>("GemSlot"),
        new TableEntry<DataFirstPayItem>("FirstPay"),
        new TableEntry<DataGiftPackPushItem>("GiftPackPush"),
        new TableEntry<DataPayFund>("PayFund"),
        new TableEntry<DataOrderItem>("Order"),
        new TableEntry<DataHallowsItem>("Hallows"),
        new TableEntry<DataHallowsTaskItem>("HallowsTask"),
        new TableEntry<DataHallowsDevelopItem>("HallowsDevelop"),
        new TableEntry<DataHallowsDivinationItem>("HallowsDivination"),
        new TableEntry<DataHallowsEffectItem>("HallowsEffect"),
        new TableEntry<DataAdventureItem>("AdventureTask"),
        new TableEntry<DataDungeonScoreItem>("DungeonScore"),
        new TableEntry<DataEquipUpgradeItem>("EquipUpgrade"),
        new TableEntry<DataGoddessUpgradeItem>("GoddessUpgrade"),
        new TableEntry<DataGuildItem>("GuildLevel"),
        new TableEntry<DataGuildIBossRewardItem>("GuildBossReward"),
    ];

    public static TableEntry Find(string name) =>
        Entries.FirstOrDefault(e => e.Name == name) ?? throw new KeyNotFoundException($"There is no table {name}");

    /// <summary>The rows of a table's sources, for the local server, tools and tests.</summary>
    public static List<TRow> Read<TRow>(string directory) => Entries.OfType<TableEntry<TRow>>().Single().Read(directory);
}
