using Mosslight.Engine;

public partial class UIManager
{
    /// <summary>The windows. Their numbers are stored, so they never change.</summary>
    public enum UIName
    {
        Hero, Pub, PubWish, Upgrade, Pack, Challenge, Tower, TowerInfo, BuildingUpgrade, ArcherTowerFinish,
        ChallengeInfo, TaskDaily, HeroGet, TeamFailure, Transmit, Treasure, Setting, Equip, GoddessWish, Map,
        Dungeon, Forge, Abyss, GoddessDefense, Level, HeroTeam, BootScreen, PreventAddiction, Notice, Email,
        Name, Rank, RankReward, RankRewardGet, SevenLogin, Resurrection, Offline, Celebration, Chatting, Shop,
        Pass, Friend, AvatarPage, RealNameRegistration, FishPond, Fishing, FishGoods, FishBait, FishEnchiridion, FishConclude,
        FishTip, FishReplace, FishTitle, AlchemicPot, EnergyShop, LanguageSet, CommonLevelUp, FishShop, FirstPay, GiftPackPush,
        HeroSell, Activity, Privilege, DungeonFinish, Guild, GuildManagement, EasyShop, GuildAvatar, GuildTrial, GuildTrialRank,
        Arena, FeatureUnlock, DialogIcon,
    }

    public enum UIOpenMode
    {
        /// <summary>The window before it hides, and opens again when the new one closes.</summary>
        Replace = 0,

        /// <summary>The window before it stays where it is, below the new one.</summary>
        Add = 1,
    }

    /// <summary>A window that is open or waits to be, with what it is told when it opens.</summary>
    public readonly record struct UIInfo(UIName Name, object? Value = null, UIOpenMode Mode = UIOpenMode.Replace);

    /// <summary>A place on the screen that guides know by name.</summary>
    public sealed class RectInfo
    {
        [Bound] public string Key = "";
        [Bound] public SceneObject Rect = null!;
    }
}
