using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The chain of main tasks that leads through the game.</summary>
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
        var row = call.Tables.Rows<DataTaskMainItem>().FirstOrDefault(row => row.ID == task.Id);
        if (row == null || task.IsClaimed || request.id != task.Id || task.Current < row.TargetValue)
            return new Response.TaskMainRewardGet { result = false, TaskMain = Item(task) };

        var gifts = row.Reward.ConvertAll(gift => call.Ledger.Change(gift.type, gift.num));
        if (row.NextID > 0) (task.Id, task.Current) = (row.NextID, 0);
        else task.IsClaimed = true;
        return new Response.TaskMainRewardGet { result = true, TaskMain = Item(task), list = gifts };
    }

    public override void Fill(Response.GameDataGet data, Call call) => data.TaskMain = Item(call.Player.Get<MainTask>());

    static Response.TaskItem Item(MainTask task) => new() { ID = task.Id, Current = task.Current, IsGet = task.IsClaimed };
}

public sealed class MainTask
{
    public int Id = 101;
    public int Current;
    public bool IsClaimed;
}
