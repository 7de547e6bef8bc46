// The numbers behind these names travel to the server and are stored there.
public partial class UserData
{
    public enum TeamType
    {
        World = 0,
        Tower_Trial = 1,
        Tower_Strength = 2,
        Tower_Agility = 3,
        Tower_Intelligence = 4,
        GoddessDefense = 5,
        AfissureAbyss = 6,
        Guid = 7,
        GuildTrial = 8,
        Arena = 9,
        ActivityTrial = 10,
    }

    public enum SevenLoginState
    {
        Get = 1,
        GetIng = 2,
        NoGet = 3,
    }

    public enum EmailType
    {
        Unread = 1,
        Readalready = 2,
        Received = 3,
        Del = 4,
    }

    public enum GuildJob
    {
        President = 1,
        VicePresident = 2,
        Menber = 99,
    }

    public enum GuildJoinStage
    {
        Apply = 1,
        Applyed = 2,
        Join = 3,
        Full = 4,
    }

    /// <summary>What is counted about a player: tutorials done, things seen for the first time, milestones to report.</summary>
    public enum EventType
    {
        None = 0,
        PubRecruitment,
        GuideBootcamp,
        GuideMap,
        GuideTask,
        GuideChallenge,
        GuideFormation,
        GuidePub,
        GuideHero,
        OpeningPlot,
        GuidScene,
        GuideDungeon,
        GuideForge,
        GuideMul,
        GuideArcher,
        GuideSeven,
        GuideGuddess,
        GuideOffline,
        GuideShop,
        DialogueMist,
        HeroSupportComplete,
        StartLevel,
        IsPassUnlockShow,

        IsVillageSaved = 28,
        IsFirstPayShow,
        IsEnterDungeon,
        IsDungeonHeroSupport,
        GuideAutoFight,
        Chat,
        TaskActivity,
        ForgeDialog,
        SevenDayGoal,
        TaskNewHand,
        Return,
        GuideGoddessAddHeroSeat,
        GuideHeroAddTeam,
        GuideGuild,
        GuideTrialBossID,
        Purchase,
        Complete_registration,
        Create_role,
        Finish_loading,
        Start_game,
        Cg_completion,
        Tutorial_completion,
        Purchase_rookie_pack,
        Role_lv_15,
        Portal_st,
        Ad_watch_st,
        Purchase_st,
    }
}
