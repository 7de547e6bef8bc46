/// <summary>Checks the tables of items, equipment, wishes, gems, buildings, fishing, alchemy, shops and rewards.</summary>
public sealed class EconomyRules(TableSources tables) : TableRules(tables)
{
    const int Percent = 100, Minute = 60, Hour = 60 * Minute;

    public override void Check()
    {
        Each<DataItemItem>(r => r.ID, ItemRow);
        Each<DataPotionItem>(r => r.ID, r =>
        {
            Item(r.ID);
            Buff(r.BuffID);
            if (Tables.Rows<DataBuffItem>().Find(b => b.ID == r.BuffID) is not { } buff) return;
            int[] gains = [.. Holds<DataBuffAttributeChanges>(buff.Param)?.Attribute.Select(static gain => gain.Value / Percent) ?? []];
            Text(buff.Desc, gains);
            Text(Tables.Rows<DataItemItem>().Find(item => item.ID == r.ID)?.Desc ?? "", [.. gains, r.Time / Minute]);
        });
        Each<DataMapResourceItem>(r => r.ID, r => Drop(r.Reward));
        Each<DataBuildingItem>(r => $"{r.ID} level {r.Lv}", BuildingRow);
        Each<DataMapItem>(r => r.ID, r => Text(r.Name));

        Equipment();
        Wishes();
        Gems();
        Alchemy();
        Fishing();
        Shops();
        Parameters();

        Each<DataFirstPayItem>(r => r.Day, r => Rewards(r.Reward));
        Each<DataPayFund>(r => $"{r.Type} {r.Level}", r =>
        {
            Rewards(r.FreeRewards);
            Rewards(r.PaidRewards);
        });
        Each<DataSevenLoginItem>(r => r.Day, r =>
        {
            Text(r.Name);
            Must(r.Reward.Count > 0, "the day has no reward");
            foreach (var reward in r.Reward) Amount(reward.id, reward.num);
        });
        Whole<DataSevenLoginItem>(rows => Must(rows.Count == 7, "seven days are needed"));
        Each<DataRankRewardItem>(r => $"{r.Type} {string.Join('-', r.Rank)}", r =>
        {
            Must(r.Rank is [> 0, _] && r.Rank[0] <= r.Rank[1], "Rank is the best and the worst rank of the band");
            Rewards(r.Reward);
        });
        Whole<DataRankRewardItem>(rows =>
        {
            foreach (var bands in rows.Where(r => r.Rank.Count == 2).GroupBy(r => r.Type))
                Must(bands.Zip(bands.Skip(1)).All(p => p.Second.Rank[0] == p.First.Rank[1] + 1),
                    $"the bands of {bands.Key} have holes");
            for (var type = DataRankType.GoddessDefense; type <= DataRankType.GuildTrial; type++)
                Must(rows.Exists(r => r.Type == type), $"{type} has no rewards");
        });
        Each<DataAdventureItem>(r => r.ID, r => Monster(r.TargetMonster));
    }

    void ItemRow(DataItemItem item)
    {
        Text(item.Name);
        if (item.Desc != "") Text(item.Desc);
        if (item.Get != "") Text(item.Get);
        Must(Enum.IsDefined(item.Type) && Enum.IsDefined(item.Quality) && Enum.IsDefined(item.Prompt),
            "Type, Quality and Prompt have no 0");
        if (item.Type == DItemType.Box) Drop(item.Use, "Use");
        if (item.Type == DItemType.MagicScroll)
        {
            Must(UIMagicScroll.SkillOf(item.Use) != null, $"UIMagicScroll has no class for the skill {item.Use}");
            foreach (int level in Tables.Rows<DataAlchemyUpgradeItem>().Select(static pot => pot.MagicScroll).Distinct())
                Skill(item.Use + level - 1, "Use");
        }
        if (item.Type == DItemType.Hero) Hero(item.ID);
        if (item is { Type: DItemType.Props, Use: > 0 }) Text(item.Desc, [item.Use]); // a meal, and the energy that it gives
        if (item.Type == DItemType.Equipped) Refers<DataEquipItem>(item.ID, r => r.ID, "an item of type Equipped");
        if (item.Type == DItemType.Potion) Refers<DataPotionItem>(item.ID, r => r.ID, "an item of type Potion");
    }

    void BuildingRow(DataBuildingItem building)
    {
        Text(building.Name);
        foreach (var cost in building.Consume)
            if (cost.type == DataConsumeType.Item) Amount(cost.id, cost.num);
        Rewards(building.Reward);
        foreach (var info in building.Produce.Concat(building.Expansion))
        {
            if (info.Txt != "") Text(info.Txt);
            if (info.Item != 0) Item(info.Item);
        }
        foreach (var condition in building.Preconditions)
            if (condition.type == DataBuilingPreconditionType.TaskMain)
                Refers<DataTaskMainItem>(condition.id, r => r.ID, "Preconditions");
        switch (building.BulidingID)
        {
            case DataBuildingType.Camp:
                Must(building.Param.Count > 0, "Param names the hero of the camp");
                if (building.Param.Count == 0) break;
                Hero(building.Param[0], "Param");
                Must(building.Lv != 1 || building.Reward.Exists(r => r.type == building.Param[0]),
                    "the first level's Reward holds the hero");
                break;
            case DataBuildingType.WorldDungeon:
                Must(building.Param.Count > 0, "Param names the dungeon");
                if (building.Param.Count > 0) Refers<DataDungeonItem>(building.Param[0], r => r.ID, "Param");
                break;
            case DataBuildingType.Herb or DataBuildingType.Ore:
                Must(building.Param is [> 0, ..] && building.Consume.Count > 0,
                    "Param is the time to grow again, Consume the price");
                break;
            case DataBuildingType.Gold or DataBuildingType.Mine or DataBuildingType.Tree:
                Must(building.Produce.Count >= 3, "Produce is the amount, the capacity and the seconds");
                break;
            case DataBuildingType.Storage:
                Must(building.Expansion.Count > 0, "Expansion is missing");
                break;
        }
    }

    void Equipment()
    {
        Each<DataEquipItem>(r => r.ID, r =>
        {
            Item(r.ID, "the piece itself");
            Must(r.BaseAttaribute.Count > 0 && r.GrowAttaribute.Count > 0, "BaseAttaribute and GrowAttaribute are needed");
            Must(r.Position != DataEquipPosition.Whole, "Position 0 is no place to wear it");
            foreach (int pool in r.Rndpro) Refers<DataEquipAttributeItem>(pool, a => a.ID, "Rndpro");
            foreach (var item in r.Decompose) Amount(item.type, item.num);
            foreach (var item in r.ResetCost) Amount(item.type, item.num);
            if (r.Compose > 0) Refers<DataEquipItem>(r.Compose, e => e.ID, "Compose");
            var numbers = Tables.Rows<DataParameter>().FirstOrDefault()?.EquipAttrNum;
            int needed = numbers?.Find(n => n.Quality == r.Quality)?.Number ?? 0;
            Must(r.Rndpro.Count >= needed, $"Rndpro needs {needed} pools or more");
        });
        Whole<DataEquipItem>(rows =>
        {
            foreach (var pieces in rows.GroupBy(r => r.Position))
            {
                var scores = pieces.OrderBy(r => r.BaseAttaribute[0].val).Select(r => r.Score);
                Must(scores.SequenceEqual(scores.Order()), $"for {pieces.Key}, a piece that gives less has the higher Score");
            }
        });
        Each<DataEquipAttributeItem>(r => r.ID, r => Must(
            r.Prop1.Count > 0 && r.Prop2.Count > 0 && r.Prop3.Count > 0 && r.Prop4.Count > 0, "Prop1 to Prop4 may not be empty"));
        Each<DataEquipUpgradeItem>(r => r.Level, r =>
        {
            Rewards(r.Cost);
            Rewards(r.ResetReward);
        });
        Each<DataGoddessUpgradeItem>(r => r.Level, r => Rewards(r.Cost));
    }

    void Wishes()
    {
        Each<DataGoddessWishItem>(r => r.ID, r =>
        {
            Text(r.Name);
            Text(r.Desc, [r.RewardType == DataGoddessWishRewardType.PubUpdate ? r.Param_2 / Minute : r.Param_2 / Percent]);
            Must(r.Cost.Count > 0, "a cost is needed");
            Must(r.Level > 0, "Level is the highest level and above 0");
            Must((r.RewardType == DataGoddessWishRewardType.Attribute) == (r.Param_1 != 0),
                "Param_1 is the attribute, and 0 for all other rewards");
            Must(r.RewardType is not (DataGoddessWishRewardType.Return or DataGoddessWishRewardType.ArcherTower or DataGoddessWishRewardType.SacredVessels),
                "this feature opens in Unlock, and a wish for it would bring nothing");
            foreach (var cost in r.Cost) Amount(cost.type, cost.num);
            foreach (var wish in r.PreCondition) Refers<DataGoddessWishItem>(wish.ID, w => w.ID, "PreCondition");
        });
        Whole<DataGoddessWishItem>(rows =>
        {
            foreach (var kind in rows.GroupBy(r => r.WishType))
                Must(kind.Zip(kind.Skip(1)).All(p => p.First.PlayerLevel <= p.Second.PlayerLevel),
                    $"{kind.Key} wishes stand by rising PlayerLevel");
        });
    }

    void Gems()
    {
        Each<DataGemItem>(r => r.ID, r =>
        {
            Item(r.ID, "the gem itself");
            Rewards(r.CostGem);
            Rewards(r.CostItem);
            if (r.Compose == 0) return;
            Refers<DataGemItem>(r.Compose, g => g.ID, "Compose");
            var next = Tables.Rows<DataGemItem>().Find(g => g.ID == r.Compose);
            Must(next == null || next.Attr.Select(a => a.attr).SequenceEqual(r.Attr.Select(a => a.attr)),
                "the gem it becomes needs the same attributes in the same order");
        });
        Each<DataGemSlotItem>(r => r.ID, r =>
        {
            Must(r.Position.Count == 2, "Position takes two numbers");
            foreach (var quality in r.AcceptQuality)
                Must(Tables.Rows<DataGemItem>().Exists(g => g.Quality == quality && g.Lv == 1),
                    $"there is no {quality} gem of level 1 for it");
        });
    }

    void Alchemy()
    {
        Each<DataAlchemyItem>(r => r.ID, r =>
        {
            Must(r.Cost.Count is >= 1 and <= 3 && r.Reward.Count > 0, "one to three ingredients and a product are needed");
            Rewards(r.Cost);
            Rewards(r.Reward);
        });
        Each<DataAlchemyUpgradeItem>(r => r.LV, r => Must(r.MagicScroll > 0, "MagicScroll is at least 1"));
    }

    void Fishing()
    {
        Each<DataFishItem>(r => r.ID, r =>
        {
            Text(r.LangeuageFishName);
            Item(r.FishID, "the fish itself");
            Refers<FishBookItem>(r.FishID, b => b.FishID, "FishID");
            Must(r.Sell.Count > 0, "Sell is missing");
            Rewards(r.Sell);
        });
        Each<FishBookItem>(r => r.FishID, r =>
        {
            Text(r.LanguageFishName);
            Text(r.LanguageTypeName);
            Must(r.Spine != "", "Spine names the model");
        });
        Each<DataFishPondItem>(r => r.LV, r =>
        {
            foreach (var cost in r.Cost) Amount(cost.type, cost.num);
        });
        Each<FishBaitItem>(r => r.Bait, r =>
        {
            Text(r.LanguageBaitName);
            Item(r.BaitItem);
        });
        Each<DataFishTitleItem>(r => r.TitleID, r =>
        {
            Text(r.LangeuageName);
            Rewards(r.Cost);
        });
        Each<DataFishOrderItem>(r => r.TaskId, r =>
        {
            Text(r.LanguageDesc, 1);
            Rewards(r.Reward);
        });
    }

    void Shops()
    {
        Each<DataShopItem>(r => r.ID, r =>
        {
            Text(r.Name);
            Feature(r.UnlockID);
            foreach (var reward in r.Reward) Amount(reward.ID, reward.Value);
            if (Holds<ConsumeItem>(r.Consume) is not { } price) return;
            if (price.Type == ConsumeType.CostItem) Amount(price.ID, price.Need);
            if (price.Type != ConsumeType.CostMoney) return;
            Order(r.OrderID);
            Must(r.Limit != BuyLimitType.None && r.BuyLimit > 0, "what costs only a smile needs a limit");
        });
        Whole<DataShopItem>(rows =>
        {
            for (var type = DataShopType.Shop; type <= DataShopType.GuildShop; type++)
                Must(rows.Exists(r => r.ShopType == type), $"the shop {type} has no goods");
            for (var type = DataShopType.FirstPay; type <= DataShopType.PayFundTrial; type++)
                Must(rows.Count(r => r.ShopType == type) == 1, $"{type} takes exactly one row, with its OrderID");
        });
        Each<DataAbyssShopItem>(r => r.ID, r => Refers<DataShopItem>(r.ID, s => s.ID, "ID"));
        Each<DataOrderItem>(r => r.ID, r => Must(r.AndroidProductID != "" && r.USD > 0 && r.Price == $"☺ {MathF.Round(r.USD)}",
            "a product id, USD and a Price of as many smiles are needed"));
        Each<DataPrivilegeItem>(r => r.ID, r =>
        {
            Text(r.Name);
            Order(r.OrderId);
            Rewards(r.Reward);
            Rewards(r.DayReward);
            foreach (var id in r.Privilege) Refers<DataPrivilegeFunctionItem>((int)id, p => (int)p.ID, "Privilege");
        });
        Each<DataPrivilegeFunctionItem>(r => r.ID, r => Text(r.Desc, [r.ID switch
        {
            PrivilegeFunctionID.OfflineRewardIncomeBonus or PrivilegeFunctionID.RecruitRateUp => r.Param / Percent,
            PrivilegeFunctionID.OfflineRewardTimeBonus => r.Param / Hour,
            PrivilegeFunctionID.PubRefreshIntervalReduce => r.Param / Minute,
            _ => r.Param,
        }]));
        Complete<DataPrivilegeFunctionItem, PrivilegeFunctionID>(r => r.ID);
        var prices = new Prices(Tables);
        double Dollars(int order) => Tables.Rows<DataOrderItem>().Find(row => row.ID == order)?.USD ?? 0;
        Whole<DataShopItem>(rows =>
        {
            foreach (var shop in rows.FindAll(r => r.OrderID != 0 && r.ShopType >= DataShopType.ActivityShop).GroupBy(r => r.ShopType))
            {
                var worth = shop.OrderBy(r => Dollars(r.OrderID)).Select(r => prices.Worth(
                    r.Reward.ConvertAll(static goods => new PlayerRecords.Item { ID = goods.ID, Value = goods.Value }), Dollars(r.OrderID)));
                Must(worth.SequenceEqual(worth.Order()), $"in {shop.Key}, a dearer bundle holds less for each dollar");
            }
        });
        Each<DataGiftPackPushItem>(r => r.ID, r =>
        {
            Must(prices.Worth(r.Reward, Dollars(r.OrderID)) > 1, "the shops give more for as many smiles");
            if (r.Type is GiftPackPushType.TeamLevel or GiftPackPushType.UnlockFog)
                foreach (int item in new[] { KnownItem.Diamonds, KnownItem.Coins })
                    Must(r.Reward.Exists(gift => gift.ID == item), $"its picture shows item {item}, which it does not hold");
            Text(r.Name);
            Text(r.Advertisement);
            Order(r.OrderID);
            Rewards(r.Reward);
            if (r.HeroId != 0) Hero(r.HeroId);
        });
    }

    void Parameters() => Each<DataParameter>(_ => "", r =>
    {
        Must(r.Percentage == 10000, "Percentage must be 10000, many places count on it");
        Must(r.ActivityHeroUpgradeEffect == 5, "ActivityHeroUpgradeEffect must be 5, as at log-in");
        Must(r.RecruitConsume.Count >= 3, "RecruitConsume needs a price for each of three takes");
        Must(r.RecoverEnergy is [> 0, > 0], "RecoverEnergy takes two numbers above 0");
        Must(r.HeroSupport.Length == 4, "HeroSupport is a hero, a level and two skill levels");
        Must(r.GuildTrialBossID.Length > 0 && r.DiamondExchangeWarOrderExp > 0,
            "GuildTrialBossID and DiamondExchangeWarOrderExp are needed");
        Must(Enum.GetValues<DataTowerType>().All(t => r.TowerOpenTime.Exists(o => o.Type == t)),
            "TowerOpenTime needs a row for each tower");
        Must(Enum.GetValues<DataQuality>().All(q => r.EquipAttrNum.Exists(n => n.Quality == q)),
            "EquipAttrNum needs a row for each quality");
        Hero(r.HeroInit, "HeroInit");
        Must(r.StartLevelHero is [401], "StartLevelHero holds 401 only: whoever stands there joins every player");
        foreach (var hero in r.StartLevelHeroList) Hero(hero.ID, "StartLevelHeroList");
        foreach (int scroll in r.MagicScrollArr) Item(scroll, "MagicScrollArr");
        foreach (int boss in r.GuildTrialBossID) Monster(boss, "GuildTrialBossID");
        foreach (var level in r.GoddessDefenseLevel) Drop(level.Drop, "GoddessDefenseLevel");
        double[] gems = [.. r.GoddessDefenseLevel.Select(level => GemQuality(level.Drop))];
        Must(gems[0] > 0 && gems.Zip(gems.Skip(1)).All(p => p.First < p.Second), "each GoddessDefenseLevel needs a gem, finer than the one before");
        Drop(r.GuildSignReward, "GuildSignReward");
        Must((Tables.Rows<DataDropItem>().Find(d => d.ID == r.GuildSignReward)?.Reward.Count ?? 0) <= 5,
            "GuildSignReward shows five entries at most");
        foreach (var item in r.ItemInit.Concat(r.ItemInitMax)) Item(item.ID, "ItemInit");
        foreach (int reel in r.MapReel.SelectMany(m => m.id)) Item(reel, "MapReel");
        foreach (var cost in r.RecruitConsume) Amount(cost.type, cost.num);
        Rewards(r.RenameConsume);
        Rewards(r.CreateGuildCostItem);
        Rewards(r.ArenaTicketPurchaseConsume);
        Rewards([r.PubSeniorDrawCard, r.PubSeniorDrawCardStandby]);
    });

    /// <summary>The average quality of the gem that a drop always holds, 0 if there is none.</summary>
    double GemQuality(int drop)
    {
        var drops = Tables.Rows<DataDropItem>();
        if (drops.Find(d => d.ID == drop)?.Relation is not [int pool] || drops.Find(d => d.ID == pool) is not { Type: DDropType.Random } gems) return 0;
        return gems.Reward.Sum(entry => entry.rate * (int)(Tables.Rows<DataGemItem>().Find(gem => gem.ID == entry.type)?.Quality ?? 0))
            / (double)gems.Reward.Sum(entry => entry.rate);
    }
}
