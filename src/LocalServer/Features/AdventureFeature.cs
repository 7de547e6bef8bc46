using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The adventure week: rewards for certain elite monsters that the player beats between two Mondays.</summary>
sealed class AdventureFeature : Feature
{
    const int Activity = 10011;

    [Answers(Action.ActivityQuestListGet)]
    static Response.ActivityQuestListGet Get(Call call)
    {
        var week = call.Player.ThisWeek<AdventureWeek>();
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
        var week = call.Player.ThisWeek<AdventureWeek>();
        var earned = call.Tables.Rows<DataAdventureItem>()
            .Where(row => week.Beaten.Contains(row.ID) && week.Rewarded.Add(row.ID)).ToList();
        return new Response.ActivityQuestRewardGet
        {
            id = request.id,
            awardTaskId = earned.ConvertAll(row => row.ID),
            reward = call.Ledger.Give(earned.SelectMany(row => row.Reward).Items()),
        };
    }

    public override void AfterAnswer(Call call)
    {
        foreach (var (type, _, monster, _) in call.Deeds)
        {
            if (type != DataTaskTargetType.Monster) continue;
            var row = call.Tables.Find<DataAdventureItem>(row => row.TargetMonster == monster);
            if (row == null || !call.Player.ThisWeek<AdventureWeek>().Beaten.Add(row.ID)) continue;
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
