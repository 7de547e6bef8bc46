using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Features;

/// <summary>The activity that thanks players for buying on several days of a month. "recharge.json" holds its steps.</summary>
static class RechargeQuest
{
    public const int Activity = 10010;

    public static Response.ActivityQuest Describe(Call call)
    {
        var (open, close) = call.Clock.MonthSpan;
        var month = Month(call);
        return new Response.ActivityQuest
        {
            id = Activity, openAt = open, closeAt = close,
            taskList = call.Content.Recharge.ConvertAll(step => new Response.ActivityTask
            {
                id = step.Days,
                conditions =
                [
                    new Response.ActivityTaskCondition
                    {
                        id = step.Days, targetValue = step.Days, progress = month.Days.Count, desc = Text(step),
                    },
                ],
                unlocked = true, completed = month.Days.Count >= step.Days, awarded = month.Rewarded.Contains(step.Days),
                reward = step.Reward, desc = Text(step),
            }),
        };
    }

    public static Response.ActivityQuestRewardGet Claim(Call call)
    {
        var earned = Earned(call, Month(call));
        return new Response.ActivityQuestRewardGet
        {
            id = Activity, awardTaskId = earned.ConvertAll(step => step.Days),
            reward = call.Ledger.Give(earned.SelectMany(step => step.Reward)),
        };
    }

    static List<RechargeStep> Earned(Call call, RechargeMonth month) =>
        call.Content.Recharge.FindAll(step => step.Days <= month.Days.Count && month.Rewarded.Add(step.Days));

    /// <summary>The purchases of this month. The first call in a new month sends what was not claimed in the last one.</summary>
    internal static RechargeMonth Month(Call call) => call.Player.ThisMonth<RechargeMonth>(past =>
        MailFeature.SendLeftovers(call, "letter_activity", Earned(call, past).SelectMany(step => step.Reward)));

    /// <summary>Counts today as a day on which the player has bought something.</summary>
    public static void Count(Call call)
    {
        var month = Month(call);
        if (!month.Days.Add(call.Clock.Day)) return;
        call.Push(Action.ActivityQuestModifyReceive, new Response.ActivityQuestModifyReceive
        {
            list =
            [
                new Response.ActivityQuestModify
                {
                    id = Activity,
                    taskList = Describe(call).taskList.ConvertAll(task => new Response.ActivityQuestModifyTask
                    {
                        id = task.id, unlocked = true, completed = task.completed, awarded = task.awarded,
                        conditions = task.conditions.ConvertAll(condition =>
                            new Response.ActivityQuestModifyTaskCondition { id = condition.id, progress = condition.progress }),
                    }),
                },
            ],
        });
    }

    static string Text(RechargeStep step) => $"accumulate_day_{step.Days}";
}

sealed class RechargeMonth : PeriodRecord
{
    public HashSet<int> Days = [];
    public HashSet<int> Rewarded = [];
}
