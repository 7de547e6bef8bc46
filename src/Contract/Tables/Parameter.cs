/// <summary>
/// The game's tuning values (<c>Parameter</c>). The only table that is one object instead of a list of rows. Ratios and
/// chances are in units of <see cref="Percentage"/>, times in seconds unless something else is said.
/// </summary>
public sealed class DataParameter
{
    public int Percentage; // always 10000
    public List<RecruitConsumeItem> RecruitConsume = []; // mugs for the first, second and third take from one tavern board
    public int RecruitDiscount; // 10000 = no discount
    public List<MapReelData> MapReel = []; // rising map ids; the first one not below the player's map counts
    public int TreasureGetExp;
    public int TreasureWorldTime; // between two tries to drop a treasure chest in the world
    public float TreasureHideDistance;
    public int TreasureDailyNumber; // treasures a day before bonuses
    public float TreasureShowDistance;
    public List<EquipAttrNumItem> EquipAttrNum = []; // random attributes by quality
    public int HeroRevive;
    public int HeroInit; // everyone's first hero
    public int[] StartLevelHero = []; // heroes whom a new player has for the opening scenes
    public int[] StartLevelHeroSupport = [];
    public List<PlayerRecords.Hero> StartLevelHeroList = []; // all heroes of the opening scenes, with their levels
    public int GuideTeamNumber; // size of the team in the opening scenes
    public int TeamInit; // size of an ordinary team before wishes
    public int PubUpdateTime; // until the next free tavern board
    public int TreasureDiamond;
    public int TreasureDiamondAds;
    public List<ItemInitItem> ItemInitMax = []; // storage of each resource before the storehouse adds to it
    public List<ItemInitItem> ItemInit = []; // what a new player owns
    public int ArcherTowerTime;
    public int ArcherTowerCD;
    public List<ItemInitItem> ArcherTowerItemMax = [];
    public List<SuccinctLockCost> SuccinctLockCost1 = []; // added to the price of new random attributes when one is kept
    public List<SuccinctLockCost> SuccinctLockCost2 = []; // the same when two are kept
    public List<GoddessDefenseHeroItem> GoddessDefenseHero = []; // how likely a hero of each quality is offered in a defence
    public List<GoddessDefenseLevelItem> GoddessDefenseLevel = []; // from level 1
    public List<int> GoddessDefenseExp = []; // for each level inside a defence, from 1
    public List<float> GoddessDefenseEndless = []; // monster factor for each round of waves; the last one goes on for ever
    public int GoddessDefenseItem; // the ticket, paid for a defence that is won
    public int GoddessDefenseTeamNumber;
    public int GoddessDefenseItemDaily;
    public List<ItemInitItem> ItemDaily = [];
    public List<ItemInitItem> GoddessDaily = [];
    public List<ItemInitItem> AbyssDaily = [];
    public int PubUpdateAdsNumber;
    public int PubUpdateDiamondNumber; // diamonds for a new tavern board
    public List<TowerOpenTimeItem> TowerOpenTime = []; // a row for each tower
    public int BagMaxCount; // different items that fit into the bag
    public int ReturnTirpCD;
    public int AbyssKeyConsum;
    public float RecoverTime; // how long a beaten team may be revived
    public int RecoverConsume; // diamonds that revive the whole team
    public float GuideIntervalTime; // until a hand points at the finished main task
    public float GatherDistance;
    public float GatherRadiu;
    public int DadilyAdvertisementRevive; // revivals by advert a day
    public int HeroSearchEnemyRange;
    public int OfflineExploreNumber;
    public List<int> OfflineExploreDiamond = []; // price of each exploration of the day
    public int OfflineRewardTime;
    public int OfflineUnlockLevel;
    public int WordChatMaxMessageCount;
    public int PrivateChatMaxMessageCount;
    public int ChatSendMessageLength;
    public int FishMaxOfflineTime;
    public int[] RecoverEnergy = []; // [energy, seconds]
    public int AlchemyGuaranteed;
    public int AdWatchCd;
    public List<FishConsume> FishEnergyConsume = []; // the first one is the price of a cast
    public int MaxExistPotionNum;
    public int[] MagicScrollArr = []; // scroll items in the order of the bar
    public float MagicScrollCd;
    public int AutoFightDuration;
    public int GiftPackPushInterval;
    public int[] HeroSupport = []; // [hero, level, level of skill 1, level of skill 2]
    public int TowerMaxFloor;
    public int DiamondExchangeWarOrderExp; // pass experience for a diamond
    public int NameLengthLimit;
    public int PubRandomLegend; // tavern takes until a random orange hero is certain
    public int PubAppointLegend; // tavern takes until the chosen orange hero is certain
    public List<PlayerRecords.Item> RenameConsume = []; // the first one counts
    public int RenameCycleTime;
    public int DivineScoreExchangeCost;
    public int DivineGuaranteeCount;
    public int FishTreasure;
    public int PubSeniorDrawGuaranteeCount;
    public PlayerRecords.Item PubSeniorDrawCardStandby = new(); // price of a draw without a ticket
    public PlayerRecords.Item PubSeniorDrawCard = new(); // the ticket
    public int PubSeniorScoreDraw; // points for which the tavern gives an orange hero
    public int HeroChangeIntoFragementNum; // fragments in place of a hero whom the player has already
    public int GuildFireCdTime;
    public int GuildQuitCdTime;
    public int GuildDisbandCdTime;
    public List<PlayerRecords.Item> CreateGuildCostItem = [];
    public int[] GuildReviewPermissions = [];
    public int GuildVicePresidentMaxNum;
    public int GuildSignReward; // drop id
    public int GuildSignExp;
    public int GuildSignContribute;
    public int GuildTrialFunctionUnlockGuildLevel;
    public int ArenaTicketPurchaseMax;
    public List<PlayerRecords.Item> ArenaTicketPurchaseConsume = []; // the first one is the price of a ticket
    public int ArenaBattleDurationLimit;
    public int GuildTrialBossBuffAddCondition; // damage for each step of the boss's buff
    public int[] GuildTrialBossID = []; // monster ids
    public int GuildBossChallengeDurationLimit;
    public int OfflinePopTime; // how long the player must be away for the offline reward to open by itself
    public int ActivityHeroUpgradeEffect; // hero levels between two talents
}

public sealed class RecruitConsumeItem
{
    public int type; // item id
    public int num;
}

public sealed class MapReelData
{
    public int Map;
    public List<int> id = []; // item ids
}

public sealed class EquipAttrNumItem
{
    public DataQuality Quality;
    public int Number;
}

public sealed class ItemInitItem
{
    public int ID; // item id
    public int Value;
}

public sealed class SuccinctLockCost
{
    public int ID; // item id
    public int Value;
}

public sealed class FishConsume
{
    public int ID; // item id
    public int Value;
}

public sealed class GoddessDefenseHeroItem
{
    public DataQuality Quality;
    public int Weight;
}

public sealed class GoddessDefenseLevelItem
{
    public float Monster; // factor on life and attack
    public int Drop; // drop id
}

public sealed class TowerOpenTimeItem
{
    public DataTowerType Type;
    public List<int> Days = []; // 0 = Sunday … 6 = Saturday
}
