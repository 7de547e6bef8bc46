using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>What the officers of a guild decide. The rights are checked here; the client only hides the buttons.</summary>
sealed class GuildOfficeFeature : Feature
{
    [Answers(Action.GuildEnterReview)]
    static Response.GuildEnterReview Applicants(Call call) => new()
    {
        list = [.. Person.FindAll(call, Office(call).Applicants).Select(GuildFeature.Applicant)],
    };

    [Answers(Action.GuildReview)]
    static Response.GuildReview Accept(Call call, Request.GuildReview request)
    {
        var guild = Office(call);
        if (GuildFeature.IsFull(call, guild)) throw new GameRefusal("guild_people_full");
        return new() { result = TryAccept(call, guild, request.uid) };
    }

    [Answers(Action.GuildApplyReject)]
    static void Reject(Call call, Request.GuildApplyReject request) => Office(call).Applicants.Remove(request.uid);

    [Answers(Action.GuildApplyOneKeyAgree)]
    static Response.GuildApplyOneKeyAgree AcceptAll(Call call)
    {
        var guild = Office(call);
        var answers = guild.Applicants.ToList().ToLookup(id => TryAccept(call, guild, id));
        return new Response.GuildApplyOneKeyAgree
        {
            result = true,
            successList = [.. answers[true]],
            failureList = [.. answers[false]],
        };
    }

    [Answers(Action.GuildApplyOneKeyReject)]
    static void RejectAll(Call call) => Office(call).Applicants.Clear();

    [Answers(Action.GuildModify)]
    static void Modify(Call call, Request.GuildModify request)
    {
        GuildFeature.Set(Office(call), request.joinMethod, request.joinLv, request.emblem, request.flag, request.desc);
    }

    [Answers(Action.GuildUpgradeVicePresident)]
    static Response.GuildUpgradeVicePresident Appoint(Call call, Request.GuildUpgradeVicePresident request)
    {
        var guild = Office(call, GuildRole.President);
        return new() { result = HasFreeOffice(call, guild) && TryChange(call, guild, request.uid, GuildRole.VicePresident) };
    }

    [Answers(Action.GuildCancelVicePresident)]
    static Response.GuildCancelVicePresident Dismiss(Call call, Request.GuildCancelVicePresident request) =>
        new() { result = TryChange(call, Office(call, GuildRole.President), request.uid, GuildRole.Member) };

    [Answers(Action.GuildFireMember)]
    static void Expel(Call call, Request.GuildFireMember request)
    {
        var guild = Office(call);
        // Nobody expels themselves, nor anybody of their own rank or above.
        if (!guild.Members.TryGetValue(request.uid, out var member) || member.Role <= guild.Members[call.Player.Id].Role)
            throw new GameRefusal("not_enough_conditions");
        GuildFeature.Remove(call, guild, request.uid);
    }

    static Guild Office(Call call, GuildRole lowest = GuildRole.VicePresident)
    {
        var guild = GuildFeature.Own(call);
        return guild.Members[call.Player.Id].Role <= lowest ? guild : throw new GameRefusal("not_enough_conditions");
    }

    internal static bool HasFreeOffice(Call call, Guild guild) =>
        guild.Members.Values.Count(member => member.Role == GuildRole.VicePresident) < call.Tables.Parameter.GuildVicePresidentMaxNum;

    internal static bool TryAccept(Call call, Guild guild, long applicant)
    {
        if (GuildFeature.IsFull(call, guild)) return false; // the request stays open until there is room
        if (!guild.Applicants.Remove(applicant) || call.Shared<Guilds>().Of(applicant) != null) return false;
        GuildFeature.Add(call, guild, applicant);
        return true;
    }

    static bool TryChange(Call call, Guild guild, long id, GuildRole role)
    {
        if (!guild.Members.TryGetValue(id, out var member)) throw new GameRefusal("not_enough_conditions"); // has left meanwhile
        if (member.Role is GuildRole.President || member.Role == role) return false;
        GuildFeature.SetRole(call, guild, id, role);
        return true;
    }
}
