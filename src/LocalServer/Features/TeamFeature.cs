using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Keeps the player's heroes, the teams they stand in, and who leads the team on the map.</summary>
sealed class TeamFeature : Feature
{
    [Answers(Action.TeamJoin)]
    static void Join(Call call, Request.TeamJoin request)
    {
        if (!call.Heroes.Has(request.Hero)) throw new GameRefusal("data_error");
        var team = call.Player.Get<Teams>().Of(Known(request.Id), call.Tables);
        if (!team.Contains(request.Hero)) team.Add(request.Hero);
    }

    [Answers(Action.TeamLeave)]
    static void Leave(Call call, Request.TeamLeave request) =>
        call.Player.Get<Teams>().Of(Known(request.Id), call.Tables).Remove(request.Hero);

    [Answers(Action.TeamJoinWithOneClick)]
    static Response.TeamJoinWithOneClick Set(Call call, Request.TeamJoinWithOneClick request)
    {
        var teams = call.Player.Get<Teams>();
        var team = request.memberList.Distinct().Where(call.Heroes.Has).ToList();
        teams.Heroes[Known(request.teamType)] = team;
        if (request.teamType == Teams.World && team.Contains(request.leaderId)) teams.Leader = request.leaderId;
        return new Response.TeamJoinWithOneClick { memberList = team, leaderId = request.leaderId, teamType = request.teamType };
    }

    [Answers(Action.GameWorldLeaderSet)]
    static void SetLeader(Call call, Request.GameWorldLeaderSet request)
    {
        if (!call.Heroes.Has(request.LeaderId)) throw new GameRefusal("data_error");
        call.Player.Get<Teams>().Leader = request.LeaderId;
    }

    [Answers(Action.TeamPowerSet)]
    static void SetPower(Call call, Request.TeamPowerSet request) =>
        call.Player.Get<Teams>().Power[Known(request.type)] = Math.Max(0, request.total);

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var teams = call.Player.Get<Teams>();
        teams.Of(Teams.World, call.Tables);
        data.TeamLeader = Teams.LeaderOf(teams, call.Tables);
        data.TeamPower = teams.Power.GetValueOrDefault(Teams.World);
        data.Heroes = call.Heroes.Heroes;
        int seats = call.Tables.Parameter.TeamInit
            + call.Player.Get<Wishes>().Effect(call.Tables, DataGoddessWishRewardType.TeamNumber);
        data.Teams = [.. teams.Heroes.Select(team => new Response.TeamData
        {
            Type = team.Key, TeamMax = seats, Team = team.Value,
        })];
    }

    static int Known(int kind) => kind is >= Teams.World and <= Teams.Last ? kind : throw new GameRefusal("data_error");
}
