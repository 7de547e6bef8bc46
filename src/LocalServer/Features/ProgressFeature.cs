using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Keeps how far the player has come in the towers, the vigil and the abyss.</summary>
sealed class ProgressFeature : Feature
{
    [Answers(Action.TowerFloorSet)]
    static void SetFloor(Call call, Request.TowerFloorSet request)
    {
        if (request.Type is < 1 or > 4) throw new GameRefusal("data_error");
        call.Player.Get<Progress>().Floors[request.Type] = Math.Max(0, request.Floor);
    }

    [Answers(Action.GoddessDefenseLevelSet)]
    static void SetDefence(Call call, Request.GoddessDefenseLevelSet request)
    {
        var defence = call.Player.Get<Progress>().Defence;
        (defence.Level, defence.MaxLevel) = (Math.Max(1, request.Level), Math.Max(1, request.MaxLevel));
    }

    [Answers(Action.AbyssLevelSet)]
    static void SetAbyss(Call call, Request.AbyssLevelSet request)
    {
        var abyss = call.Player.Get<Progress>().Abyss;
        abyss.Level = Math.Max(1, request.Level);
        abyss.MaxLevel = Math.Max(abyss.MaxLevel, abyss.Level);
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var progress = call.Player.Get<Progress>();
        var open = call.Tables.Parameter.TowerOpenTime;
        int today = (int)call.Clock.Now.DayOfWeek;
        data.Towers = [.. Enumerable.Range(1, 4).Select(type =>
        {
            var days = open.Find(tower => (int)tower.Type == type)?.Days ?? [];
            return new Response.Tower
            {
                Type = type, Floor = progress.Floors.GetValueOrDefault(type), IsOpen = days.Contains(today), Weeks = days,
            };
        })];
        data.GoddessDefense = progress.Defence;
        data.Abyss = progress.Abyss;
    }
}

public sealed class Progress
{
    public Dictionary<int, int> Floors = [];
    public Response.GoddessDefense Defence = new() { Level = 1, MaxLevel = 1 };
    public Response.AbyssData Abyss = new() { Level = 1, MaxLevel = 1 };
}
