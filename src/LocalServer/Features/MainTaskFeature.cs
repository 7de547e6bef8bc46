using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The chain of main tasks that leads through the game. The client counts beaten monsters and gathered goods and reports them;
/// progress of every other kind is worked out here and pushed.
/// </summary>
sealed class MainTaskFeature : Feature
{
    [Answers(Action.TaskMainGet)]
    static Response.TaskMainGet Get(Call call) => new() { TaskMain = Item(call.Player.Get<MainTask>()) };

    [Answers(Action.TaskMainCurrentSet)]
    static void SetProgress(Call call, Request.TaskMainCurrentSet request) =>
        call.Player.Get<MainTask>().Current = Math.Max(0, request.Current);

    [Answers(Action.TaskMainRewardGet)]
    static Response.TaskMainRewardGet Claim(Call call, Request.TaskMainRewardGet request)
    {
        var task = call.Player.Get<MainTask>();
        var row = Row(call, task);
        if (row == null || request.id != task.Id || task.Current < row.TargetValue)
            return new Response.TaskMainRewardGet { result = false, TaskMain = Item(task) };

        var gifts = call.Ledger.Give(row.Reward.Items());
        if (row.NextID > 0) (task.Id, task.Current) = (row.NextID, 0);
        else task.IsClaimed = true;
        SevenDayGoalFeature.MainTaskClaimed(call, row.ID);
        // What the next task asks for may be there already.
        Update(call, task);
        return new Response.TaskMainRewardGet { result = true, TaskMain = Item(task), list = gifts };
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var task = call.Player.Get<MainTask>();
        // Tasks may have been added behind what used to be the last one.
        if (task.IsClaimed && call.Tables.Find<DataTaskMainItem>(row => row.ID == task.Id) is { NextID: > 0 } last)
            (task.Id, task.Current, task.IsClaimed) = (last.NextID, 0, false);
        Update(call, task);
        data.TaskMain = Item(task);
    }

    public override void AfterAnswer(Call call)
    {
        var task = call.Player.Get<MainTask>();
        var row = Row(call, task);
        if (row == null || row.TargetType is DataTaskTargetType.Monster or DataTaskTargetType.Item) return;
        int before = task.Current;
        foreach (var (type, subType, key, amount) in call.Deeds)
            if (type == row.TargetType && subType == row.TargetSubType && (row.TargetKey == 0 || key == row.TargetKey))
                task.Current += amount;
        Update(call, task);
        if (task.Current != before)
            call.Push(Action.TaskMainModifyReceive, new Response.TaskMainModifyReceive
            {
                ID = task.Id,
                Current = task.Current,
                Target = row.TargetKey,
            });
    }

    static void Update(Call call, MainTask task)
    {
        if (Row(call, task) is { } row && Reached(call, row) is { } reached) task.Current = reached;
    }

    /// <summary>
    /// The progress in a task that can be read from the player's state, such as a level; null for a task whose progress must be counted.
    /// </summary>
    static int? Reached(Call call, DataTaskMainItem task)
    {
        var player = call.Player;
        return (task.TargetType, task.TargetSubType) switch
        {
            (DataTaskTargetType.Hero, (int)DataTaskHeroType.Upgrade) when task.TargetKey == 1 =>
                call.Heroes.Heroes.Max(hero => hero.Level),
            (DataTaskTargetType.Hero, (int)DataTaskHeroType.Unlock) => call.Heroes.Heroes.Count,
            // All wishes count, also those made before the task: a level brings so few new ones that
            // whoever made them early would wait for weeks.
            (DataTaskTargetType.Talent, (int)DataTaskTalentType.Upgrade) => player.Get<Wishes>().Levels.Values.Sum(),
            (DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.TowerLevel) =>
                player.Get<Progress>().Floors.GetValueOrDefault(task.TargetKey),
            (DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.AbyssLevel) => player.Get<Progress>().Abyss.MaxLevel - 1,
            (DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.GoddessDefenseLevel) =>
                player.Get<Progress>().Defence.MaxLevel - 1,
            (DataTaskTargetType.Building, (int)DataTaskBuildingType.Unlcok) =>
                player.Get<Village>().Buildings.ContainsKey(task.TargetKey) ? task.TargetValue : 0,
            (DataTaskTargetType.Building, (int)DataTaskBuildingType.Level) =>
                player.Get<Village>().Buildings.GetValueOrDefault(task.TargetKey)?.Level ?? 0,
            (DataTaskTargetType.PlayerLevel, (int)DataTaskPlayerLevelType.MaxLevel) => call.Level.Lv,
            _ => null,
        };
    }

    /// <summary>The main task that unlocks a feature; null if it takes none.</summary>
    internal static int? Unlocking(Call call, DataUnlockInfoID feature) => call.Tables.Find<DataUnlockItem>(row => row.ID == feature)
        ?.Unlock.Find(condition => condition.Type == DataUnlockInfoType.TaskMain)?.Value;

    static DataTaskMainItem? Row(Call call, MainTask task) =>
        task.IsClaimed ? null : call.Tables.Find<DataTaskMainItem>(row => row.ID == task.Id);

    static Response.TaskItem Item(MainTask task) => new() { ID = task.Id, Current = task.Current, IsGet = task.IsClaimed };
}

public sealed class MainTask
{
    public int Id = 101;
    public int Current;
    public bool IsClaimed;
}
