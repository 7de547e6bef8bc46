/*
 * Numbers the messages that client and server exchange, so both ends must agree on each value.
 * Every member states its number, and so adding or moving a line shifts no other. The numbers are
 * unique and rise down the list; most groups begin at a multiple of 50, which leaves room to add
 * at a group's end. Requests lie below PushFlag and the server's own messages above it. The enum
 * shares its name with System.Action, so code outside this namespace that imports both must say
 * which it means.
 */
namespace VDKNetWork;

/// <summary>
/// What a message between client and server is about. A reply has the number of its request; numbers above <see cref="PushFlag"/> are sent by the
/// server on its own.
/// </summary>
public enum Action
{
    // Markers, connection, developer tools
    WsFlag = 0,
    Hello = 1,
    Heartbeat = 2,
    RedeemCodeExchange = 3,
    TestTimeCheat = 4,
    TestTimeCheatGet = 5,
    TestTaskMainCheat = 6,
    /// <summary>
    /// Stands between the Test members (4 to 6 and 8), so a range of numbers cannot pick those out.
    /// </summary>
    CheckSensitiveWords = 7,
    TestBuildingCheat = 8,
    /// <summary>
    /// The only member of this group outside 0 to 8.
    /// </summary>
    TrackUser = 100,

    // Game data and statistics
    GameDataGet = 1000,
    WorldEventLogSave = 1001,
    StatisticPointSet = 1002,

    // Tower, world, guard tower, offline rewards, buffs
    TowerFloorSet = 1100,
    WorldPortalSet = 1101,
    AccountScreenNameUpdate = 1102,
    GuardTowerTimeUpdate = 1103,
    GuardTowerTimeGet = 1104,
    WorldDailyRewardsGet = 1105,
    WorldResurrectionByAds = 1106,
    GoddessBlessUpgrade = 1107,
    GameOfflineRewardsGet = 1108,
    GameOfflineRewardsInfoGet = 1109,
    GameTwoHoursRewardGet = 1110,
    GameWorldMapUpdate = 1111,
    BuffUsePotion = 1112,
    BuffAutoFight = 1113,

    // User profile
    UserInfoGet = 1200,
    UserRenameTimeGet = 1201,

    // Buildings and goddess upgrade
    BuildingUnlockConsumesDelete = 1250,
    BuildingUnlockConsumesSet = 1251,
    BuildingUnlock = 1252,
    BuildingUpdate = 1253,
    /// <summary>
    /// Not to be confused with GoddessBlessUpgrade, which is 1107 in the group above.
    /// </summary>
    GoddessUpgrade = 1254,

    // Bag, experience, energy, herbs and ore, treasure
    GamePackItemsAdd = 1300,
    GamePackItemsGet = 1301,
    GamePackItemMaxesSet = 1302,
    GameExpAdd = 1303,
    GameAddEnergyByItem = 1304,
    GamePotionUse = 1305,
    GameCollectHerb = 1306,
    GameEnergyDataGet = 1307,
    TreasureGet = 1308,
    TreasureOpen = 1309,
    TreasureReceiveAd = 1310,
    /// <summary>
    /// Lies apart from GameCollectHerb (1306): within a group, neighbouring numbers need not belong
    /// together.
    /// </summary>
    GameCollectOre = 1311,

    // Tavern
    PubLuckyHeroSelect = 1400,
    PubDataGet = 1401,
    PubCardDraw = 1402,
    PubCardRefresh = 1403,
    PubWishAdd = 1404,
    PubSeniorDraw = 1405,
    PubSeniorScoreDraw = 1406,
    PubEnterSeniorDraw = 1407,

    // Relics
    HallowsDivinationEnterGet = 1450,
    HallowsOrdinaryDivination = 1451,
    HallowsSeniorDivination = 1452,
    HallowsRisingStarUpgrade = 1453,
    HallowsRefiningUpgrade = 1454,
    HallowsDataGet = 1455,

    // Heroes
    HeroDataGet = 1500,
    HeroUpgrade = 1501,
    HeroFragmentSynthesis = 1502,
    HeroUpgradeStar = 1503,

    // Teams and leader
    TeamJoin = 1550,
    TeamLeave = 1551,
    GameWorldLeaderSet = 1552,
    TeamJoinWithOneClick = 1553,
    TeamPowerSet = 1554,

    // Equipment
    EquipStrengthenUpgrade = 1600,
    EquipStrengthenReset = 1601,
    EquipDecompose = 1602,
    EquipDataGet = 1603,
    EquipAdd = 1604,
    EquipMaxIdGet = 1605,
    EquipModify = 1606,
    EquipDelete = 1607,

    // Daily challenge
    DailyChallengeGet = 1650,
    DailyChallengeLevelSet = 1651,
    DailyChallengeMaxLevelSet = 1652,
    DailyChallengeUsed = 1653,

    // Main tasks
    TaskMainGet = 1700,
    TaskMainCurrentSet = 1701,
    TaskMainRewardGet = 1702,

    // Daily tasks
    TaskDailyGet = 1750,
    TaskDailyCurrentSet = 1751,
    TaskDailyRewardGet = 1752,
    TaskDailyScoreGet = 1753,

    // Weekly tasks
    TaskWeeklyGet = 1800,
    /// <summary>
    /// The weekly members repeat the daily ones in the same order, 50 higher: TaskDailyRewardGet is
    /// 1752 and TaskWeeklyRewardGet 1802.
    /// </summary>
    TaskWeeklyCurrentSet = 1801,
    TaskWeeklyRewardGet = 1802,
    TaskWeeklyScoreGet = 1803,

    // Goddess defense
    GoddessDefenseGet = 1850,
    GoddessDefenseLevelSet = 1851,
    GoddessDefenseRankGet = 1852,
    GoddessDefenseRankSet = 1853,
    GoddessDefenseRewardGet = 1854,

    // Abyss
    AbyssGet = 1900,
    AbyssLevelSet = 1901,
    /// <summary>
    /// The two purchases push the rank members back, so the step of 50 from the group before does
    /// not hold here: GoddessDefenseRankGet is 1852, but AbyssRankGet is 1904.
    /// </summary>
    AbyssItemBuy = 1902,
    AbyssKeyBuy = 1903,
    AbyssRankGet = 1904,
    AbyssRankSet = 1905,
    AbyssRewardGet = 1906,

    // Mail
    EmailGet = 1950,
    EmailAllDelete = 1951,
    EmailAllReceive = 1952,
    EmailStatusSet = 1953,

    // Chat
    ChatWorldMessageSend = 2000,
    ChatWorldMessageListGet = 2001,
    ChatPrivateMessageUnreadGet = 2002,
    ChatPrivateMessageReadSet = 2003,
    ChatPrivateDialogListGet = 2004,
    ChatPrivateDialogClose = 2005,
    ChatPrivateMessageSend = 2006,
    ChatPrivateMessageListGet = 2007,

    // Blacklist and friends
    BlacklistUserListGet = 2050,
    BlacklistUserAdd = 2051,
    BlacklistUserRemove = 2052,
    FriendInviteRequest = 2053,
    FriendInviteAgree = 2054,
    FriendInviteReject = 2055,
    FriendInviteListGet = 2056,
    FriendListGet = 2057,
    FriendDelete = 2058,

    // Season pass
    WarOrderGet = 2100,
    WarOrderExpAdd = 2101,
    WarOrderPurchase = 2102,
    WarOrderRewardGet = 2103,

    // Shop and store orders
    ShopEnterDataGet = 2150,
    ShopFreePurchase = 2151,
    ShopPaidBuy = 2152,
    OrderPurchase = 2153,
    OrderNumberGet = 2154,

    // Privilege cards
    PrivilegeCardEnterDataGet = 2200,
    PrivilegeCardBuy = 2201,
    PrivilegeCardDailyRewardGet = 2202,

    // First purchase
    FirstPayEnterDataGet = 2250,
    FirstPayReceive = 2251,
    FirstPayPurchase = 2252,

    // Pushed gift packs
    GiftPackPushEnterDataGet = 2300,
    GiftPackPushPurchase = 2301,

    // Seven-day sign-in and seven-day goals
    ActivitySignIn7DayDataGet = 2350,
    /// <summary>
    /// The prefix Activity does not mark one range: these members lie at 2350 to 2355, others from
    /// 5000 on, and two are pushes above 100000.
    /// </summary>
    ActivitySignIn7DaySign = 2351,
    ActivityGoal7DayDataGet = 2352,
    ActivityGoal7DayCurrentSet = 2353,
    /// <summary>
    /// Score comes before reward here, while the daily and weekly tasks have reward before score.
    /// An offset carried over from those groups would swap the two.
    /// </summary>
    ActivityGoal7DayScoreGet = 2354,
    ActivityGoal7DayRewardGet = 2355,

    // Fishing
    FishingEnterDataGet = 2400,
    FishingDataGet = 2401,
    FishingSettlementDataGet = 2402,
    FishingCleanSettlementDataSend = 2403,
    FishingOrderEnterDataGet = 2404,
    FishingOrderRefresh = 2405,
    FishingOrderRewardGet = 2406,
    FishingOrderRewardAllGet = 2407,
    FishingTitleDataGet = 2408,
    FishingTitleUpgrade = 2409,
    FishingPondDataGet = 2410,
    FishingPondUpgradeInfoGet = 2411,
    FishingPondUpgrade = 2412,
    FishingPondOfflineRewardGet = 2413,
    FishingRecycle = 2414,
    FishingReplace = 2415,
    FishingCatalogGet = 2416,

    // Pay funds
    FundRewardGet = 2450,
    FundDataGet = 2451,

    // Alchemy
    AlchemySynthesis = 2500,
    AlchemyDataGet = 2501,

    // Gems
    GemEnterDataGet = 2502,
    /// <summary>
    /// Gems go on from the alchemy numbers at 2502 instead of starting a block of their own, so
    /// 2500 to 2504 holds two subjects.
    /// </summary>
    GemUpgradeDataSend = 2503,
    GemMosaicDataSend = 2504,

    // Dungeons
    DungeonDataGet = 2550,
    DungeonChallengeStart = 2551,
    /// <summary>
    /// A completed challenge has the number after its start, here 2551 and 2552; the guild boss,
    /// the arena and the hero trial keep the same step.
    /// </summary>
    DungeonChallengeCompleted = 2552,
    DungeonScoreRewardGet = 2553,
    DungeonSweep = 2554,

    // Guild
    GuildCreate = 2600,
    GuildJoin = 2601,
    GuildCancelApply = 2602,
    GuildReview = 2603,
    GuildEnterReview = 2604,
    GuildUpgradeVicePresident = 2605,
    GuildCancelVicePresident = 2606,
    GuildQuit = 2607,
    GuildFireMember = 2608,
    GuildSign = 2609,
    GuildApplyReject = 2610,
    GuildApplyOneKeyAgree = 2611,
    GuildApplyOneKeyReject = 2612,
    /// <summary>
    /// The verb comes first in this name, unlike FriendListGet or ArenaOpponentListGet, so a search
    /// for names that end in ListGet misses it.
    /// </summary>
    GetGuildList = 2613,
    GuildModify = 2614,
    GuildDisband = 2615,
    GuildEnterHall = 2616,
    GuildEnterBossChallenge = 2617,
    GuildBossChallengeRankListGet = 2618,
    GuildBossChallengeStart = 2619,
    GuildBossChallengeCompleted = 2620,

    // Arena
    ArenaEnterDataGet = 2700,
    ArenaTicketBuy = 2701,
    ArenaOpponentListGet = 2702,
    ArenaChallengeStart = 2703,
    ArenaChallengeCompleted = 2704,
    ArenaCrushOpponent = 2705,
    ArenaBattleReportGet = 2706,

    // Activities
    ActivityQuestListGet = 5000,
    /// <summary>
    /// These numbers start at 5000, well clear of the arena's last, 2706.
    /// </summary>
    ActivityQuestRewardGet = 5001,
    ActivityDrawConfigListGet = 5002,
    ActivityDrawListGet = 5003,
    ActivityDrawConduct = 5004,
    ActivityShopConfigListGet = 5005,
    ActivityHeroStarUpgradeConfigListGet = 5006,
    ActivityHeroTrialConfigListGet = 5007,
    ActivityHeroTrialEnterDataGet = 5008,
    ActivityHeroTrialRankListGet = 5009,
    ActivityHeroTrialChallengeStart = 5010,
    ActivityHeroTrialChallengeCompleted = 5011,

    // Push marker and server pushes
    PushFlag = 100000,
    /// <summary>
    /// The first number above the marker. A test for pushes has to be "greater than PushFlag", as
    /// the marker itself is no message.
    /// </summary>
    ChatWorldMessageReceive = 100001,
    ChatPrivateMessageReceive = 100002,
    /// <summary>
    /// Team chat appears only as a push; the Send members above cover world and private chat.
    /// </summary>
    ChatTeamMessageReceive = 100003,
    FriendInviteRequestReceive = 100004,
    EnergyModifyReceive = 100005,
    GiftPackPushReceive = 100006,
    /// <summary>
    /// Pushes say Mail where the requests say Email (1950 to 1953).
    /// </summary>
    MailReceive = 100007,
    UserKickOutReceive = 100008,
    /// <summary>
    /// A push number cannot be worked out from its request: FirstPayPurchase is 2252 and this is
    /// 100009, while GiftPackPushPurchase is 2301 and its push 100010. Code that pairs them needs a
    /// table or the names.
    /// </summary>
    FirstPayPurchaseReceive = 100009,
    GiftPackPushPurchaseReceive = 100010,
    ShopPurchaseReceive = 100011,
    PrivilegeCardPurchaseReceive = 100012,
    WarOrderPurchaseReceive = 100013,
    /// <summary>
    /// The requests on this subject begin with Fund, without Pay: FundRewardGet and FundDataGet.
    /// </summary>
    PayFundPurchaseReceive = 100014,
    /// <summary>
    /// Stands apart from FriendInviteRequestReceive (100004), as the pushes are not grouped by
    /// subject.
    /// </summary>
    FriendInviteAgreeReceive = 100015,
    ActivityGoal7DayTimeSetReceive = 100016,
    DialogTipMessageReceive = 100017,
    ActivityQuestModifyReceive = 100018,
    TaskMainModifyReceive = 100019,
    GuildMemberQuitReceive = 100020,
    GuildDisbandReceive = 100021,
    GuildMemberJoinReceive = 100022,
    GuildMembershipApplyReceive = 100023,
    /// <summary>
    /// The highest number in use; a new push can take 100025 without touching the others.
    /// </summary>
    GuildMemberRoleChangeReceive = 100024,
}
