using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Keeps the player's name, the current map, the portal that he has placed, and the counters that steer tutorials.</summary>
sealed class ProfileFeature : Feature
{
    [Answers(Action.AccountScreenNameUpdate)]
    static void Rename(Call call, Request.AccountScreenNameUpdate request)
    {
        string name = request.screenName.Trim();
        int longest = call.Tables.Parameter.NameLengthLimit is > 0 and var limit ? limit : 12;
        if (name.Length == 0 || name.Signs() > longest || !name.IsLine()) throw new GameRefusal("invalid_input");
        if (RenameWait(call) > 0) throw new GameRefusal("rename_countdown_tip_2");

        // The first name is free.
        if (call.Player.Nickname != "" && call.Tables.Parameter.RenameConsume is [var price, ..])
            call.Ledger.Pay(price.ID, price.Value);
        if (Person.Neighbours(call).SelectMany(neighbour => call.Tables.Translations(neighbour.Name)).Contains(name, StringComparer.OrdinalIgnoreCase)
            || !call.Player.TryRename(name))
            throw new GameRefusal("name_taken");
        call.Player.Get<Profile>().RenamedAt.Restart(call.Clock.Seconds);
    }

    [Answers(Action.UserRenameTimeGet)]
    static Response.UserRenameTimeGet RenameTime(Call call) => new() { remainTime = RenameWait(call) };

    [Answers(Action.UserInfoGet)]
    static Response.UserInfoGet Show(Call call, Request.UserInfoGet request)
    {
        var person = Person.Find(call, request.targetId) ?? throw new GameRefusal("player_not_found");
        var player = call.Find(person.Id);
        var team = (player ?? call.Player).Get<Teams>().Of(Teams.World, call.Tables);
        if (player == null) team = Rival.TeamOf(call.Tables, person, team);
        return new Response.UserInfoGet
        {
            serverId = call.Player.ServerId,
            serverName = Accounts.GameServers.Find(call.Player.ServerId)?.name,
            nickname = person.Name,
            avatar = person.Avatar,
            equips = player?.Get<Equipment>().Pieces.FindAll(piece => piece.IsEquip) ?? Person.EquipmentOf(call, person),
            team = new Response.TeamData { Type = Teams.World, TeamMax = team.Count, Team = team },
            level = person.Level,
            isFriend = call.Player.Get<Friends>().Ids.Contains(person.Id),
        };
    }

    [Answers(Action.WorldEventLogSave)]
    static Response.WorldEventLogSave Count(Call call, Request.WorldEventLogSave request)
    {
        var counts = call.Player.Get<EventCounters>().Counts;
        counts[request.type] = (int)Math.Clamp((long)counts.GetValueOrDefault(request.type) + request.number, 0, int.MaxValue);
        return new Response.WorldEventLogSave { result = true, type = request.type, number = counts[request.type] };
    }

    [Answers(Action.GameWorldMapUpdate)]
    static void SetMap(Call call, Request.GameWorldMapUpdate request) =>
        call.Player.Get<Profile>().Map = Math.Max(1, request.MapId);

    [Answers(Action.WorldPortalSet)]
    static void SetPortal(Call call, Request.WorldPortalSet request)
    {
        if (!double.IsFinite(request.TargetX) || !double.IsFinite(request.TargetY)) throw new GameRefusal("data_error");
        var portal = call.Player.Get<Response.WorldPortal>();
        (portal.IsShow, portal.TargetX, portal.TargetY) = (request.IsShow, request.TargetX, request.TargetY);
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        data.Map = call.Player.Get<Profile>().Map;
        data.WorldPortal = call.Player.Get<Response.WorldPortal>();
        data.Events = [.. call.Player.Get<EventCounters>().Counts
            .Select(count => new Response.Event { Type = count.Key, Number = count.Value })];
    }

    static int RenameWait(Call call) =>
        (int)Math.Max(0, call.Tables.Parameter.RenameCycleTime - call.Clock.Since(call.Player.Get<Profile>().RenamedAt));
}

sealed class EventCounters
{
    public Dictionary<int, int> Counts = [];
}
