/// <summary>Checks the texts that tell players where an item is found: each source that they name must have the item in the tables.</summary>
public sealed class SourceRules(TableSources tables) : TableRules(tables)
{
    const int Experience = 2111, VigilMonsters = 8;

    /// <summary>Sources that are named in texts but can't be checked with the tables.</summary>
    static readonly HashSet<string> others =
    [
        "a few every day", "more in the shop", "always there", "comes back with time", "sooner with a meal", "finished tasks",
        "the fish pond", "fishing",
    ];

    public override void Check()
    {
        var texts = Tables.Rows<DataLanguageItem>().ToDictionary(text => text.Key, text => text.En);
        var made = Tables.Rows<DataGemItem>().Where(gem => gem.Lv > 1).Select(gem => gem.ID).ToHashSet();
        // Only bosses carry fine gear, and even the first of them has none for beginners.
        var beginners = Tables.Rows<DataEquipItem>().Where(piece => piece.Lv == 1 && piece.Quality >= DataQuality.Purple)
            .Select(piece => piece.ID).ToHashSet();
        var sources = Sources();
        Each<DataItemItem>(r => r.ID, item =>
        {
            if (item.Get == "" || made.Contains(item.ID) || beginners.Contains(item.ID)) return;
            string[] named = texts[item.Get].ToLowerInvariant().Split([", and ", ", ", " and "], default);
            if (item.Type == DItemType.Equipped) Must(Array.Exists(named, Gives), "it comes from none of its sources");
            else
                foreach (string source in named)
                    if (!others.Contains(source)) Must(Gives(source), $"it does not come from '{source}'");

            bool Gives(string source) => sources.TryGetValue(source, out var has) && has.Contains(item.ID);
        });
    }

    Dictionary<string, HashSet<int>> Sources() => new()
    {
        ["monsters"] = [.. Rolled<DataMonsterItem>(r => r.Drops), Experience],
        ["elites"] = Rolled<DataMonsterItem>(r => r.Type == DataMonsterType.Elite ? r.Drops : []),
        ["bosses"] = Rolled<DataMonsterItem>(r => r.Type == DataMonsterType.BOSS ? r.Drops : []),
        ["dungeons"] = Rolled<DataDungeonItem>(r => r.MonsterConf.Select(monster => monster.drop)),
        ["the abyss"] = Rolled<DataAbyssItem>(r => [r.Drop]),
        ["aurora's vigil"] =
        [
            .. Rolled<DataParameter>(r => r.GoddessDefenseLevel.Select(level => level.Drop)),
            .. Rolled<DataMonsterItem>(r => r.ID / 100 == VigilMonsters ? r.Drops : []),
        ],
        ["daily challenges"] = Rolled<DataDailyChallengeItem>(r => [r.Reward]),
        ["the tower of trials"] = Given<DataTowerItem>(r => r.Type == DataTowerType.Trial ? r.Rewards : []),
        ["signing in at the guild"] = Rolled<DataParameter>(r => [r.GuildSignReward]),
        ["its trial"] = Rolled<DataGuildIBossRewardItem>(r => [r.Reward]),
        ["tasks"] = Given<DataTaskMainItem>(r => r.Reward),
        ["task boxes"] = Given<DataTaskScoreItem>(r => r.Reward),
        ["rankings"] = Given<DataRankRewardItem>(r => r.Reward),
        ["treasures"] = Given<DataTreasureItem>(r => [.. r.Reward_1, .. r.Reward_2]),
        ["daily gifts"] = Has<DataParameter>(r => r.ItemDaily.Select(gift => gift.ID)),
        ["offline rewards"] = [.. Has<DataMapItem>(r => [r.OfflineBox]), KnownItem.Food],

        ["trees"] = Rolled<DataMapResourceItem>(r => r.Type == DataMapResourceType.Tree ? [r.Reward] : []),
        ["ore veins"] = Rolled<DataMapResourceItem>(r => r.Type == DataMapResourceType.Ore ? [r.Reward] : []),
        ["piles of stones"] = Rolled<DataBuildingItem>(r => r.BulidingID == DataBuildingType.Ore ? [r.Param[1]] : []),
        ["gold mines"] = Made(DataBuildingType.Gold),
        ["sawmills"] = Made(DataBuildingType.Tree),
        ["ore pits"] = Made(DataBuildingType.Mine),
        ["moss circles"] = Given<DataBuildingItem>(r => r.BulidingID == DataBuildingType.MagicCircle ? r.Reward : []),
        ["herb patches on the lantern meadow"] = Herbs(1),
        ["herb patches in the whispering wood"] = Herbs(2),
        ["herb patches in the lowlight fen"] = Herbs(3),
        ["herb patches on the sunny steppe"] = Herbs(4),
        ["herb patches on the snowbell heights"] = Herbs(5),
        ["herb patches on the fire mountain"] = Herbs(6),

        ["the shop"] = Sold(DataShopType.Shop),
        ["shops"] = Sold([.. Enum.GetValues<DataShopType>()]),
        ["the plus beside your energy"] = Sold(DataShopType.EnergyShop),
        ["the fish shop"] = Sold(DataShopType.FishShop),
        ["fish orders"] = Given<DataFishOrderItem>(r => r.Reward),
        ["sold fish"] = Given<DataFishItem>(r => r.Sell),
        ["the tavern"] = [.. Has<DataPubItem>(r => [r.Hero]), .. Has<DataPubItem>(r => [Tables.Rows<DataHeroItem>().Find(hero => hero.ID == r.Hero)!.Fragments])],
        ["divination"] = Has<DataHallowsDivinationItem>(r => [r.Hallows]),
        ["the alchemy hut"] = Given<DataAlchemyItem>(r => r.Reward),
        ["gear taken apart"] = Has<DataEquipItem>(r => r.Decompose.Select(part => part.type)),
        ["map cases from the shop"] = Has<DataParameter>(r => r.MapReel.SelectMany(reels => reels.id)),
    };

    HashSet<int> Has<TRow>(Func<TRow, IEnumerable<int>> items) => [.. Tables.Rows<TRow>().SelectMany(items)];
    HashSet<int> Given<TRow>(Func<TRow, List<DataReward>> gifts) => Has<TRow>(r => gifts(r).Select(gift => gift.type));
    HashSet<int> Given<TRow>(Func<TRow, List<PlayerRecords.Item>> gifts) => Has<TRow>(r => gifts(r).Select(gift => gift.ID));
    HashSet<int> Rolled<TRow>(Func<TRow, IEnumerable<int>> drops) => Has<TRow>(r => drops(r).SelectMany(Roll));
    HashSet<int> Sold(params DataShopType[] shops) => Has<DataShopItem>(r => shops.Contains(r.ShopType) ? r.Reward.Select(goods => goods.ID) : []);
    HashSet<int> Made(DataBuildingType kind) => Has<DataBuildingItem>(r => r.BulidingID == kind ? [r.Produce[0].Item] : []);
    HashSet<int> Herbs(int region) => Rolled<DataBuildingItem>(r => r.BulidingID == DataBuildingType.Herb && r.ID / 100 % 10 == region ? [r.Param[1]] : []);

    IEnumerable<int> Roll(int drop) => Tables.Rows<DataDropItem>().Find(row => row.ID == drop) is { } row
        ? row.Reward.Select(entry => entry.type).Concat(row.Relation.SelectMany(Roll))
        : [];
}
