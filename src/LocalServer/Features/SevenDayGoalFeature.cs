using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The goals of the first seven days. Each one claimed is a point, and points open boxes. What was not claimed in time comes by letter.
/// </summary>
sealed class SevenDayGoalFeature : Feature
{
    const int Days = 7;

    [Answers(Action.ActivityGoal7DayDataGet)]
    static Response.ActivityGoal7DayDataGet Get(Call call)
    {
        if (call.Player.Get<MainTask>().Id <= UnlockedBy(call)) return new Response.ActivityGoal7DayDataGet();
        var goals = call.Player.Get<SevenDayGoals>();
        if (!goals.FirstDay.IsSet) goals.FirstDay.Restart(call.Clock.Day);
        int left = SecondsLeft(call, goals);
        return new Response.ActivityGoal7DayDataGet
        {
            result = left > 0,
            Day = Today(call, goals),
            RemindTime = left,
            Score = goals.Claimed.Count,
            TaskItemList = [.. call.Tables.Rows<DataTaskSevenTargetItem>().Select(row => new Response.TaskItem
            {
                ID = row.ID, Current = goals.Progress.GetValueOrDefault(row.ID), IsGet = goals.Claimed.Contains(row.ID),
            })],
            TaskBoxList = [.. call.Tables.Rows<DataTaskSevenTargetScoreItem>()
                .Select(row => new Response.TaskBox { ID = row.ID, IsGet = goals.Opened.Contains(row.ID) })],
        };
    }

    [Answers(Action.ActivityGoal7DayCurrentSet)]
    static void SetProgress(Call call, Request.ActivityGoal7DayCurrentSet request) =>
        call.Player.Get<SevenDayGoals>().Progress[request.ID] = request.Current;

    [Answers(Action.ActivityGoal7DayRewardGet)]
    static Response.ActivityGoal7DayRewardGet Claim(Call call, Request.ActivityGoal7DayRewardGet request)
    {
        var claimed = Reached(call, Running(call), request.list.Contains);
        return new Response.ActivityGoal7DayRewardGet
        {
            result = claimed.Count > 0, successIds = claimed.ConvertAll(row => row.ID),
            list = Give(call, claimed.SelectMany(row => row.Reward)),
        };
    }

    [Answers(Action.ActivityGoal7DayScoreGet)]
    static Response.ActivityGoal7DayScoreGet Open(Call call, Request.ActivityGoal7DayScoreGet request)
    {
        var opened = Earned(call, Running(call), request.list.Contains);
        return new Response.ActivityGoal7DayScoreGet
        {
            result = opened.Count > 0, successIds = opened.ConvertAll(row => row.ID),
            list = Give(call, opened.SelectMany(row => row.Reward)),
        };
    }

    /// <summary>Claims all of these goals that the player has reached.</summary>
    static List<DataTaskSevenTargetItem> Reached(Call call, SevenDayGoals goals, Predicate<int> isAsked) =>
        [.. call.Tables.Rows<DataTaskSevenTargetItem>().Where(row => isAsked(row.ID) && row.Day <= Today(call, goals)
            && goals.Progress.GetValueOrDefault(row.ID) >= row.TargetValue && goals.Claimed.Add(row.ID))];

    /// <summary>Opens all of these boxes that the player has the points for.</summary>
    static List<DataTaskSevenTargetScoreItem> Earned(Call call, SevenDayGoals goals, Predicate<int> isAsked) =>
        [.. call.Tables.Rows<DataTaskSevenTargetScoreItem>().Where(row => isAsked(row.ID)
            && row.Target <= goals.Claimed.Count && goals.Opened.Add(row.ID))];

    public override void AfterAnswer(Call call)
    {
        var goals = call.Player.Get<SevenDayGoals>();
        bool isOver = goals.FirstDay.IsSet && SecondsLeft(call, goals) == 0;
        if (isOver && !goals.IsOver)
        {
            var gifts = Reached(call, goals, _ => true).SelectMany(row => row.Reward).ToList();
            gifts.AddRange(Earned(call, goals, _ => true).SelectMany(row => row.Reward));
            MailFeature.SendLeftovers(call, "letter_activity", gifts.Items());
        }
        goals.IsOver = isOver;
    }

    /// <summary>Lets the seven days begin today if this main task unlocks the goals. Until then the player can't see them.</summary>
    public static void MainTaskClaimed(Call call, int task)
    {
        if (task == UnlockedBy(call)) call.Player.Get<SevenDayGoals>().FirstDay.Restart(call.Clock.Day);
    }

    static int? UnlockedBy(Call call) => MainTaskFeature.Unlocking(call, DataUnlockInfoID.SevenDayGoal);

    static SevenDayGoals Running(Call call)
    {
        var goals = call.Player.Get<SevenDayGoals>();
        return SecondsLeft(call, goals) > 0 ? goals : throw new GameRefusal("no_reward_2");
    }

    static int Today(Call call, SevenDayGoals goals) => Math.Min(call.Clock.DaysSince(goals.FirstDay) + 1, Days);

    static int SecondsLeft(Call call, SevenDayGoals goals) => call.Clock.DaysSince(goals.FirstDay) is < Days and var past
        ? (Days - 1 - past) * GameClock.SecondsADay + (int)(call.Clock.NextDay - call.Clock.Seconds)
        : 0;

    static List<Response.Item> Give(Call call, IEnumerable<DataReward> gifts) =>
        call.Ledger.Give(gifts.Items()).Lines();
}

sealed class SevenDayGoals
{
    public Moment FirstDay = new();
    public Dictionary<int, int> Progress = [];
    public HashSet<int> Claimed = [];
    public HashSet<int> Opened = [];

    /// <summary>Whether what was left has been sent. Seven days that a wrong clock has ended too early go on, and end again.</summary>
    public bool IsOver;
}
