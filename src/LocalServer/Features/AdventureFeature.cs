using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The adventure week: rewards for certain elite monsters that the player beats between two Mondays.</summary>
sealed class AdventureFeature : Feature
{
    const int Activity = 10011;

    [Answers(Action.ActivityQuestListGet)]
    static Response.ActivityQuestListGet Get(Call call)
    {
        var week = Week(call);
        return new Response.ActivityQuestListGet
        {
            list =
            [
                new Response.ActivityQuest
                {
                    id = Activity,
                    openAt = (int)call.Clock.NextWeek - 7 * GameClock.SecondsADay,
                    closeAt = (int)call.Clock.NextWeek,
                    taskList = [.. call.Tables.Rows<DataAdventureItem>().Select(row => new Response.ActivityTask
                    {
                        id = row.ID,
                        conditions = [new Response.ActivityTaskCondition
                        {
                            id = row.ID,
                            targetValue = 1,
                            progress = week.Beaten.Contains(row.ID) ? 1 : 0,
                            desc = row.Name,
                        }],
                        unlocked = true,
                        completed = week.Beaten.Contains(row.ID),
                        awarded = week.Rewarded.Contains(row.ID),
                        reward = row.Reward.Items(),
                        desc = row.Name,
                    })],
                },
                RechargeQuest.Describe(call),
            ],
        };
    }

    /// <summary>Claims everything earned at once.</summary>
    [Answers(Action.ActivityQuestRewardGet)]
    static Response.ActivityQuestRewardGet Claim(Call call, Request.ActivityQuestRewardGet request)
    {
        if (request.id == RechargeQuest.Activity) return RechargeQuest.Claim(call);
        var earned = Earned(call, Week(call));
        return new Response.ActivityQuestRewardGet
        {
            id = request.id,
            awardTaskId = earned.ConvertAll(row => row.ID),
            reward = call.Ledger.Give(earned.SelectMany(row => row.Reward).Items()),
        };
    }

    static List<DataAdventureItem> Earned(Call call, AdventureWeek week) =>
        [.. call.Tables.Rows<DataAdventureItem>().Where(row => week.Beaten.Contains(row.ID) && week.Rewarded.Add(row.ID))];

    /// <summary>What the player has beaten this week. The first call in a new week sends what was not claimed in the last one.</summary>
    static AdventureWeek Week(Call call) => call.Player.ThisWeek<AdventureWeek>(past =>
        MailFeature.SendLeftovers(call, "letter_activity", Earned(call, past).SelectMany(row => row.Reward).Items()));

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<AdventureWeek>().Period != 0) Week(call);
        if (call.Player.Get<RechargeMonth>().Period != 0) RechargeQuest.Month(call);
        foreach (var (type, _, monster, _) in call.Deeds)
        {
            if (type != DataTaskTargetType.Monster) continue;
            var row = call.Tables.Find<DataAdventureItem>(row => row.TargetMonster == monster);
            if (row == null || !Week(call).Beaten.Add(row.ID)) continue;
            call.Push(Action.ActivityQuestModifyReceive, new Response.ActivityQuestModifyReceive
            {
                list =
                [
                    new Response.ActivityQuestModify
                    {
                        id = Activity,
                        taskList =
                        [
                            new Response.ActivityQuestModifyTask
                            {
                                id = row.ID, unlocked = true, completed = true,
                                conditions = [new Response.ActivityQuestModifyTaskCondition { id = row.ID, progress = 1 }],
                            },
                        ],
                    },
                ],
            });
        }
    }
}

sealed class AdventureWeek : PeriodRecord
{
    public HashSet<int> Beaten = [];
    public HashSet<int> Rewarded = [];
}
