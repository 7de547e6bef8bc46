/// <summary>Checks that no key occurs twice in a table, and that levels have no gaps.</summary>
public sealed class KeyRules(TableSources tables) : TableRules(tables)
{
    public override void Check()
    {
        Unique<DataMonsterItem>(r => r.ID);
        Unique<DataDropItem>(r => r.ID);
        Unique<DataItemItem>(r => r.ID);
        Unique<DataMapResourceItem>(r => r.ID);
        Unique<DataBuildingItem>(r => (r.ID, r.BulidingID, r.Lv));
        Unique<DataHeroItem>(r => r.ID);
        Unique<DataHeroItem>(r => r.Fragments);
        Unique<DataPubItem>(r => r.Hero);
        Unique<DataSkillItem>(r => r.ID);
        Unique<DataHeroEffectItem>(r => r.ID);
        Unique<DataBuffItem>(r => r.ID);
        Unique<DataTowerItem>(r => (r.Type, r.Floor));
        Unique<DataDailyChallengeItem>(r => (r.Type, r.Level));
        Unique<DataTaskMainItem>(r => r.ID);
        Unique<DataTaskDailyItem>(r => r.ID);
        Unique<DataTaskScoreItem>(r => r.ID);
        Unique<DataTaskSevenTargetItem>(r => r.ID);
        Unique<DataTaskSevenTargetScoreItem>(r => r.ID);
        Unique<DataAttributeItem>(r => r.ID);
        Unique<DataEquipItem>(r => r.ID);
        Unique<DataEquipAttributeItem>(r => r.ID);
        Unique<DataGoddessWishItem>(r => r.ID);
        Unique<DataDungeonItem>(r => r.ID);
        Unique<DataAbyssShopItem>(r => r.ID);
        Unique<DataPathItem>(r => r.ID);
        Unique<DataUnlockItem>(r => r.ID);
        Unique<DataStoryItem>(r => r.ID);
        Unique<DataStartLeveltem>(r => (r.MapType, r.ID));
        Unique<DataMainStoryItem>(r => r.ID);
        Unique<DataShopItem>(r => r.ID);
        Unique<DataPrivilegeItem>(r => r.ID);
        Unique<DataPrivilegeFunctionItem>(r => r.ID);
        Unique<DataFishItem>(r => r.ID);
        Unique<FishBaitItem>(r => r.Bait);
        Unique<DataLanguageItem>(r => r.Key);
        Unique<DataAlchemyItem>(r => (r.Type == AlchemyType.MagicScroll, r.ID));
        Unique<FishBookItem>(r => r.FishID);
        Unique<DataFishOrderItem>(r => r.TaskId);
        Unique<DataPotionItem>(r => r.ID);
        Unique<DataGemItem>(r => r.ID);
        Unique<DataGiftPackPushItem>(r => r.ID);
        Unique<DataPayFund>(r => (r.Type, r.Level));
        Unique<DataOrderItem>(r => r.ID);
        Unique<DataHallowsItem>(r => r.ID);
        Unique<DataHallowsTaskItem>(r => (r.Type, r.Level));
        Unique<DataHallowsDevelopItem>(r => (r.Type, r.Number));
        Unique<DataHallowsDivinationItem>(r => r.Hallows);
        Unique<DataHallowsEffectItem>(r => r.ID);
        Unique<DataAdventureItem>(r => r.ID);
        Unique<DataDungeonScoreItem>(r => r.Target);

        NoGaps<DataPlayerLevelItem>(1, r => r.Lv);
        NoGaps<DataHeroUpgradeItem>(1, r => r.Level);
        NoGaps<DataHeroStarItem>(0, r => r.StarLevel);
        NoGaps<DataMapItem>(1, r => r.ID);
        NoGaps<DataTreasureItem>(1, r => r.Level);
        NoGaps<DataGoddessDefenseItem>(1, r => r.Wave);
        NoGaps<DataAbyssItem>(1, r => r.Wave);
        NoGaps<DataSevenLoginItem>(1, r => r.Day);
        NoGaps<DataFishPondItem>(1, r => r.LV);
        NoGaps<DataFishingSpeed>(0, r => r.HeroNum);
        NoGaps<DataFishTitleItem>(1, r => r.TitleID);
        NoGaps<DataAlchemyUpgradeItem>(1, r => r.LV);
        NoGaps<DataGemSkillItem>(1, r => r.Lv);
        NoGaps<DataGemSlotItem>(1, r => r.ID);
        NoGaps<DataFirstPayItem>(1, r => r.Day);
        NoGaps<DataEquipUpgradeItem>(1, r => r.Level);
        NoGaps<DataGoddessUpgradeItem>(0, r => r.Level);
        NoGaps<DataGuildItem>(1, r => r.Lv);
        NoGaps<DataGuildIBossRewardItem>(1, r => r.ID);
    }
}
