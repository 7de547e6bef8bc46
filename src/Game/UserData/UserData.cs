/// <summary>
/// The player's state, filled at log-in with what the server sends and kept up to date from then on. What the client
/// changes itself is held in classes of its own, everything else in the server's replies as they arrived.
/// </summary>
public partial class UserData : PlayerRecords
{
    public string NickName = "";
    public int Exp;
    public bool IsFirstLogin;
    public int TeamLeader = 3;
    public int Map = 1;
    public int TreasureExp;
    public int TreasureDialyNumber;
    public int AbyssKeyCount = 3;
    public int ResurrectionAdsCount;
    public int OfflineExploreNumber;
    public List<Item> Items = [];
    public List<ItemMax> ItemMaxes = [];
    public List<Hero> Heros = [];
    public List<TeamData> TeamDatas = [];
    public Response.PubData Pub = new();
    public Response.AbyssData Abyss = new();
    public List<Response.AbyssShopData> AbyssShop = [];
    public List<TowerData> TowerDatas = [];
    public List<BuildingData> BuildingDatas = [];
    public List<BuildingUnlockConsume> BuildingUnlockConsumes = [];
    public List<DailyChallenge> DailyChallengeDatas = [];
    public Response.TaskData TaskDaily = new();
    public Response.TaskData TaskWeek = new();
    public TaskDailyItem TaskMain = new();
    public List<GoddessWishItem> GoddessWish = [];
    public GoddessDefenseData GoddessDefense = new();
    public int ArcherTowerRemindTime;
    public List<EventInfo> Events = [];
    public List<SevenLoginInfo> SevenLogin = [];
    public List<EmailInfo> EmailInfos = [];
    public TransmitDoorInfo WorldTransmitDoor = new();
    public Response.ActivityGoal7DayDataGet TaskSevenTarget = new();
    public Response.WarOrderData PassInformation = new();
    public Response.UserInfoGet FriendInformationDatas = new();
    public List<Response.FishingCatalogData> FishEnchiridionDatas = [];
    public Response.FishingDataGet FishingRewardData = new();
    public Response.FishingOrderEnterDataGet EnterOrderDatas = new();
    public Response.FishingTitleDataGet TitleDatas = new();
    public Response.FishingPondDataGet FishPondDatas = new();
    public Response.FishingPondUpgradeInfoGet FishPondUpgradeDatas = new();
    public Response.FishingEnterDataGet OpenFishDatas = new();
    public Response.FishingSettlementDataGet CloseFishDatas = new();
    public List<PotionBuff> PotionBuffs = [];
    public int AutoFightDeadline;
    public List<Response.PrivilegeInfo>? Privileges;
    public Response.HallowsDataGet HallowsDatas = new();
    public Response.PubEnterSeniorDraw PubSeniorDrawData = new();
    public int GoddessLevel;
    public int TeamPower;
    public Response.GuildInfo GuildInfo = new();

    public static UserData FromNet(Response.GameDataGet data) => new()
    {
        Exp = data.Exp,
        IsFirstLogin = data.IsFirstLogin,
        TeamLeader = data.TeamLeader,
        Map = data.Map,
        TreasureExp = data.TreasureExp,
        TreasureDialyNumber = data.TreasureDailyNumber,
        AbyssKeyCount = data.AbyssKeyCount,
        ResurrectionAdsCount = data.ResurrectionAdsCount,
        OfflineExploreNumber = data.OfflineExploreNumber,
        Items = Item.FromNetList(data.Items),
        ItemMaxes = ItemMax.FromNetList(data.ItemMaxes),
        Heros = Hero.FromNetList(data.Heroes),
        TeamDatas = TeamData.FromNetList(data.Teams),
        Pub = data.Pub ?? new(),
        Abyss = data.Abyss ?? new(),
        AbyssShop = data.AbyssShop ?? [],
        TowerDatas = TowerData.FromNetList(data.Towers),
        BuildingDatas = BuildingData.FromNetList(data.Buildings),
        BuildingUnlockConsumes = BuildingUnlockConsume.FromNetList(data.BuildingUnlockConsumes),
        DailyChallengeDatas = DailyChallenge.FromNetList(data.DailyChallenges),
        TaskDaily = data.TaskDaily ?? new(),
        TaskWeek = data.TaskWeekly ?? new(),
        TaskMain = TaskDailyItem.FromNet(data.TaskMain ?? new()),
        GoddessWish = GoddessWishItem.FromNetList(data.GoddessBlessList),
        GoddessDefense = GoddessDefenseData.FromNet(data.GoddessDefense ?? new()),
        ArcherTowerRemindTime = data.GuardTowerRemindTime,
        Events = EventInfo.FromNetList(data.Events),
        SevenLogin = SevenLoginInfo.FromNetList(data.SignIn7Day),
        EmailInfos = EmailInfo.FromNetList(data.Emails),
        WorldTransmitDoor = TransmitDoorInfo.FromNet(data.WorldPortal ?? new()),
        PotionBuffs = PotionBuff.FromNetList(data.PotionBuffs),
        AutoFightDeadline = data.AutoFightDeadline,
        Privileges = data.Privileges,
        GoddessLevel = data.GoddessLevel,
        TeamPower = data.TeamPower,
        GuildInfo = data.GuildInfo ?? new(),
    };

    /// <summary>
    /// Leaves out what only newer tables know, which the server has got while the game was open. The server keeps it for the next start.
    /// </summary>
    public void LeaveOutUnknown(GConfigData tables)
    {
        Items.RemoveAll(item => !tables.DItem.DicData.ContainsKey(item.ID));
        GoddessWish.RemoveAll(wish => !tables.DGoddessWish.DicData.ContainsKey(wish.ID));
        PotionBuffs.RemoveAll(potion => !tables.DPotion.DicData.ContainsKey(potion.id));
        Heros.RemoveAll(hero => IsUnknown(hero.ID));
        TeamDatas.RemoveAll(team => team.Team.RemoveAll(IsUnknown) > 0 && team.Team.Count == 0); // the player then has the team that he began with
        if (IsUnknown(TeamLeader))
            TeamLeader = TeamDatas.Find(static team => team.Type == TeamType.World) is { Team: [var next, ..] } ? next : tables.DParameter.HeroInit;

        bool IsUnknown(int hero) => !tables.DHero.DicData.ContainsKey(hero);
    }
}
