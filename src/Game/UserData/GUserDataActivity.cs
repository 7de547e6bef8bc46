using System.Diagnostics.CodeAnalysis;

/// <summary>The activities that run for a while, and the parts of the hero sale.</summary>
public class GUserDataActivity(GUserData root) : GUserDataBase(root)
{
    public enum ActivityIdEnum
    {
        Charge = 10010,
        Challenge = 10011,
        UpDrawCard = 20001,
        HeroSellGrow = 30001,
        HeroSellShop = 40001,
        HeroTrial = 50001,
    }

    /// <summary>The activities that are open, by their ids.</summary>
    public Dictionary<int, Response.ActivityQuest> Quests { get; } = [];

    public GUserDataActivityHeroSell HeroSellCon { get; } = new();
    public GUserDataActivityHeroSellTrial HeroSellTrialCon { get; } = new();

    public override void DataClear()
    {
        Quests.Clear();
        HeroSellCon.Config = null;
        HeroSellTrialCon.Configs.Clear();
    }

    public bool TryGet(ActivityIdEnum id, [NotNullWhen(true)] out Response.ActivityQuest? quest) =>
        Quests.TryGetValue((int)id, out quest);

    /// <summary>Whether a task of the activity is done and its reward still waits.</summary>
    public bool IsHaveRewardForRedDot(ActivityIdEnum id) =>
        TryGet(id, out var quest) && quest.taskList.Exists(static task => task.completed && !task.awarded);

    public static bool IsRunning(int openAt, int closeAt) => ZRTool.UTCTimeSecondLong() is var now && now > openAt && now < closeAt;
}

/// <summary>The draw of the hero sale.</summary>
public class GUserDataActivityHeroSell
{
    public Response.ActivityDrawConfigData? Config { get; set; }

    public bool DrawCardOpen([NotNullWhen(true)] out Response.ActivityDrawConfigData? config)
    {
        config = Config;
        return config != null && GUserDataActivity.IsRunning(config.openAt, config.closeAt);
    }
}

/// <summary>The trial of the hero sale.</summary>
public class GUserDataActivityHeroSellTrial
{
    public Dictionary<int, Response.ActivityHeroTrialConfigListData> Configs { get; } = [];

    public bool TrailOpen(int id, [NotNullWhen(true)] out Response.ActivityHeroTrialConfigListData? config) =>
        Configs.TryGetValue(id, out config) && GUserDataActivity.IsRunning(config.openAt, config.closeAt);
}
