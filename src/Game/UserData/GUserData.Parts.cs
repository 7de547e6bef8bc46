// The parts of the player's data. The order of UserDatas is the order in which every hook runs, and it matters: talents come
// before the teams that they enlarge, and what is unlocked is worked out from everything before it.
public partial class GUserData
{
    readonly List<GUserDataBase> _user_datas;

    /// <summary>
    /// All parts of the player's data, in the order in which their methods such as <see cref="GUserDataBase.DataLoad"/> are called.
    /// </summary>
    public List<GUserDataBase> UserDatas => _user_datas;

    public GUserDataGoddessWish DGoddessWish { get; }
    public GUserDataPlayer DPlayer { get; }
    public GUserDataItem DItem { get; }
    public GUserDataHero DHero { get; }
    public GUserDataEquip DEquip { get; }
    public GUserDataPub DPub { get; }
    public GUserDataBuilding DBuilding { get; }
    public GUserDataArcherTower DArcherTower { get; }
    public GUserDataTreasure DTreasure { get; }
    public GUserDataTower DTower { get; }
    public GUserDataDailyChallenge DDailyChallenge { get; }
    public GUserDataTask DTask { get; }
    public GUserDataGoddessDefense DGoddessDefense { get; }
    public GUserDataAbyss DAbyss { get; }
    public GUserDataEmail DEmail { get; }
    public GUserDataUnlock DUnlock { get; }
    public GUserDataTrack DTrack { get; }
    public GUserDataShop DShop { get; }
    public GUserDataChatting DChatting { get; }
    public GUserDataPass DPass { get; }
    public GUserDataFriend DFriend { get; }
    public GUserDataFish DFish { get; }
    public GUserDataEnergy DEnergy { get; }
    public GUserDataPotion DPotion { get; }
    public GUserDataPrivilegeFunction DPrivilegeFunction { get; }
    public GUserDataPrivilegeCard DPrivilegeCard { get; }
    public GUserDataGem DGem { get; }
    public GUserDataBuff DBuff { get; }
    public GUserDataFirstPay DFirstPay { get; }
    public GUserDataGiftPackPush DGiftPackPush { get; }
    public GUserDataPayFund DPayFund { get; }
    public GUserDataHallows DHallows { get; }
    public GUserDataAlchemy DAlchemy { get; }
    public GUserDataDivine DDivine { get; }
    public GUserDataAdventureTask DAdventureTask { get; }
    public GUserDataAccumulateRecharge DAccumulateRecharge { get; }
    public GUserDataDungeon DDungeon { get; }
    public GUserDataServer DServer { get; }
    public GUserDataGuild DGuild { get; }
    public GUserDataStatistic DStatistic { get; }
    public GUserDataActivity DActivity { get; }
    public GUserDataCheat DCheat { get; }
    public GUserDataArena DArena { get; }
    public GUserDataGuildTrial DGuildTrial { get; }
    public GUserDataNotice DNotice { get; }
    public GUserDataOffline DOffline { get; }
    public GUserDataPop DPop { get; }

    public GUserData()
    {
        _user_datas =
        [
            DGoddessWish = new(this),
            DPlayer = new(this),
            DItem = new(this),
            DHero = new(this),
            DEquip = new(this),
            DPub = new(this),
            DBuilding = new(this),
            DArcherTower = new(this),
            DTreasure = new(this),
            DTower = new(this),
            DDailyChallenge = new(this),
            DTask = new(this),
            DGoddessDefense = new(this),
            DAbyss = new(this),
            DEmail = new(this),
            DUnlock = new(this),
            DTrack = new(this),
            DShop = new(this),
            DChatting = new(this),
            DPass = new(this),
            DFriend = new(this),
            DFish = new(this),
            DEnergy = new(this),
            DPotion = new(this),
            DPrivilegeFunction = new(this),
            DPrivilegeCard = new(this),
            DGem = new(this),
            DBuff = new(this),
            DFirstPay = new(this),
            DGiftPackPush = new(this),
            DPayFund = new(this),
            DHallows = new(this),
            DAlchemy = new(this),
            DDivine = new(this),
            DAdventureTask = new(this),
            DAccumulateRecharge = new(this),
            DDungeon = new(this),
            DServer = new(this),
            DGuild = new(this),
            DStatistic = new(this),
            DActivity = new(this),
            DCheat = new(this),
            DArena = new(this),
            DGuildTrial = new(this),
            DNotice = new(this),
            DOffline = new(this),
            DPop = new(this),
        ];
    }
}
