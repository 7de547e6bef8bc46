using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Short cuts for developers, such as moving the clock. They are refused unless the server's options allow them.</summary>
sealed class DeveloperFeature : Feature
{
    [Answers(Action.TestTimeCheat)]
    static void SetClock(Call call, Request.TestTimeCheat request)
    {
        Check(call);
        if (request.timestamp <= 0) call.Clock.Reset();
        else call.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(request.timestamp), request.isFixed);
    }

    [Answers(Action.TestTimeCheatGet)]
    static Response.TestTimeCheatGet GetClock(Call call) => new()
    {
        timestamp = (int)call.Clock.Seconds,
        isFixed = call.Clock.IsFixed,
    };

    [Answers(Action.TestTaskMainCheat)]
    static void SetMainTask(Call call, Request.TestTaskMainCheat request)
    {
        Check(call);
        var task = call.Player.Get<MainTask>();
        (task.Id, task.Current, task.IsClaimed) = (request.taskID, request.progress, false);
    }

    [Answers(Action.TestBuildingCheat)]
    static void Build(Call call, Request.TestBuildingCheat request)
    {
        Check(call);
        call.Player.Get<Village>().Buildings.TryAdd(request.buildingID,
            new Response.Building { ID = request.buildingID, Level = 1 });
    }

    static void Check(Call call)
    {
        if (!call.IsDeveloper) throw new GameRefusal("not_enough_conditions");
    }
}
