using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The treasure chests that turn up in the world, a few each day.</summary>
sealed class TreasureFeature : Feature
{
    [Answers(Action.TreasureGet)]
    static Response.TreasureGet Get(Call call) =>
        new() { TreasureExp = call.Player.Get<Treasure>().Experience, TreasureDialyNumber = Left(call) };

    [Answers(Action.TreasureOpen)]
    static Response.TreasureOpen Open(Call call)
    {
        if (Left(call) <= 0) throw new GameRefusal("not_enough_times");
        var treasure = call.Player.Get<Treasure>();
        var level = LevelOf(call, treasure.Experience) ?? throw new GameRefusal("data_error");
        treasure.Experience += call.Tables.Parameter.TreasureGetExp;
        call.Player.Today<OpenedTreasures>().Count++;
        call.Count(DataTaskTargetType.TreasureBox, (int)DataTaskTreasureBoxType.Open);

        var diamonds = level.Reward_2.Find(item => item.ID == KnownItem.Diamonds);
        bool isHidden = diamonds != null && call.Random.Next(call.Tables.Parameter.Percentage)
            < call.Player.Get<Wishes>().Effect(call.Tables, DataGoddessWishRewardType.TreasureDiamond);
        var reward = Pick(call, isHidden ? [diamonds!] : level.Reward_1);
        treasure.AdvertReward = Pick(call, level.Reward_2);
        call.Ledger.Change(reward.ID, reward.Value, isLimited: true);
        return new Response.TreasureOpen
        {
            result = true,
            TreasureExp = treasure.Experience,
            TreasureDialyNumber = Left(call),
            Reward = [reward],
            RewardAd = [treasure.AdvertReward],
        };
    }

    [Answers(Action.TreasureReceiveAd)]
    static void TakeAdvertReward(Call call)
    {
        var treasure = call.Player.Get<Treasure>();
        if (treasure.AdvertReward is not { } reward) throw new GameRefusal("no_reward_2");
        treasure.AdvertReward = null;
        call.Ledger.Change(reward.ID, reward.Value);
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        data.TreasureExp = call.Player.Get<Treasure>().Experience;
        data.TreasureDailyNumber = Left(call);
    }

    static int Left(Call call) =>
        call.Tables.Parameter.TreasureDailyNumber
        + call.Player.Get<Wishes>().Effect(call.Tables, DataGoddessWishRewardType.DailyTreasure)
        + PrivilegeFeature.Worth(call, PrivilegeFunctionID.BossBoxNum)
        - call.Player.Today<OpenedTreasures>().Count;

    static DataTreasureItem? LevelOf(Call call, int experience)
    {
        DataTreasureItem? reached = null;
        foreach (var level in call.Tables.Rows<DataTreasureItem>())
        {
            if ((experience -= level.Exp) < 0) break;
            reached = level;
        }
        return reached;
    }

    static Response.Item Pick(Call call, List<PlayerRecords.Item> rewards)
    {
        var picked = rewards[call.Random.Next(rewards.Count)];
        return new Response.Item { ID = picked.ID, Value = picked.Value };
    }
}

sealed class Treasure
{
    public int Experience;
    public Response.Item? AdvertReward;
}

sealed class OpenedTreasures : PeriodRecord
{
    public int Count;
}
