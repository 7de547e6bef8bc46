using System.Diagnostics.CodeAnalysis;

/// <summary>The activities, which are open for a limited time: their tasks, and the draws and trials of the hero sale.</summary>
public class GUserDataActivity(GUserData root) : GUserDataBase(root)
{
    public enum ActivityIdEnum
    {
        None = 0,
        Charge = 10010,
        Challenge = 10011,
        UpDrawCard = 20001,
        HeroSellGrow = 30001,
        HeroSellShop = 40001,
        HeroTrial = 50001,
    }

    readonly Dictionary<ActivityIdEnum, Response.ActivityQuest> _dict_activity = [];
    readonly List<ActivityIdEnum> _list_expired = [];

    public GUserDataActivityHeroSell HeroSellCon { get; } = new(root);
    public GUserDataActivityHeroSellTrial HeroSellTrialCon { get; } = new(root);

    public override void DataLoad()
    {
        Fetch(null);
        ServerActivity.Instance.ActivityQuestModifyReceive -= ActivityQuestModifyReceive; // an earlier load may have broken off
        ServerActivity.Instance.ActivityQuestModifyReceive += ActivityQuestModifyReceive;
    }

    public override void NewDay() => Fetch(static _ => Post(GEventKey.E_ACTIVITY_DATA_CHANGE));
    public override void Reconnected() => ActivityQuestListGet(static _ => Post(GEventKey.E_ACTIVITY_DATA_CHANGE));

    /// <param name="last">
    /// Called with the answer to the last request. The answers come in the order of the requests, so everything has been fetched by then.
    /// </param>
    void Fetch(Action<Response.ActivityHeroTrialConfigListGet>? last)
    {
        ActivityQuestListGet(null);
        HeroSellCon.DataLoad();
        HeroSellTrialCon.ActivityHeroTrialConfigListData(last);
    }

    public override void DataClear()
    {
        _dict_activity.Clear();
        ServerActivity.Instance.ActivityQuestModifyReceive -= ActivityQuestModifyReceive;
        HeroSellCon.DataClear();
        HeroSellTrialCon.DataClear();
    }

    public override void UpdateSecond()
    {
        if (_dict_activity.Count == 0) return;
        double now = ZRTool.UTCTimeSecond();
        foreach (var (id, quest) in _dict_activity)
            if (quest.closeAt >= 1 && now > quest.closeAt) _list_expired.Add(id);
        foreach (var id in _list_expired)
        {
            _dict_activity.Remove(id);
            Post(GEventKey.E_ACTIVITY_DATA_CHANGE);
        }
        _list_expired.Clear();
    }

    public void ActivityQuestListGet(Action<List<Response.ActivityQuest>>? callback) => Ask<Response.ActivityQuestListGet>(
        ServerActivity.Instance.ActivityQuestListGet, reply =>
        {
            var quests = reply.list ?? [];
            TakeQuests(quests);
            callback?.Invoke(quests);
        }, isOverlayFirst: true);

    public void TakeQuests(List<Response.ActivityQuest> quests)
    {
        _dict_activity.Clear();
        foreach (var quest in quests) _dict_activity[(ActivityIdEnum)quest.id] = quest;
    }

    /// <summary>Claims the rewards of all finished tasks of an activity.</summary>
    public void ActivityQuestRewardGet(ActivityIdEnum id, System.Action? callback)
    {
        ReportEarnings();
        Ask<Response.ActivityQuestRewardGet>((ok, error) => ServerActivity.Instance.ActivityRewardGet((int)id, ok, error), reply =>
        {
            if (TryGet(id, out var quest)) // it may have ended meanwhile; the reward counts all the same
                foreach (int task in reply.awardTaskId ?? [])
                    if (quest.taskList?.Find(other => other.id == task) is { } claimed) claimed.awarded = true;
            Root.DoReward(reply.reward ?? []);
            callback?.Invoke();
        }, isOverlayFirst: true);
    }

    public bool TryGet(ActivityIdEnum id, [NotNullWhen(true)] out Response.ActivityQuest? quest) =>
        _dict_activity.TryGetValue(id, out quest);

    /// <summary>Whether a task of the activity is finished and its reward has not been claimed.</summary>
    public bool IsHaveRewardForRedDot(ActivityIdEnum id) =>
        TryGet(id, out var quest) && quest.taskList != null && quest.taskList.Exists(static task => task.completed && !task.awarded);

    /// <summary>Whether the present moment lies between two UTC seconds.</summary>
    public static bool IsAcitvityActive(int start, int end) => ZRTool.UTCTimeSecondInt() is var now && start < now && now < end;

    /// <summary>The seconds until a UTC second; below 0 once it has passed.</summary>
    public static int CalculateTime(int target) => target - ZRTool.UTCTimeSecondInt();

    public void ActivityQuestModifyReceive(object? sender, List<Response.ActivityQuestModify> changes)
    {
        foreach (var change in changes)
            if (TryGet((ActivityIdEnum)change.id, out var quest))
                foreach (var task in change.taskList ?? [])
                    if (quest.taskList?.Find(other => other.id == task.id) is { } known) Take(known, task);
        Post(GEventKey.E_ACTIVITY_DATA_CHANGE);

        // Tasks are unlocked by the day; only a new list tells of that.
        static void Take(Response.ActivityTask known, Response.ActivityQuestModifyTask task)
        {
            (known.completed, known.awarded) = (task.completed, task.awarded);
            foreach (var condition in task.conditions ?? [])
                if (known.conditions?.Find(other => other.id == condition.id) is { } counted) counted.progress = condition.progress;
        }
    }
}
