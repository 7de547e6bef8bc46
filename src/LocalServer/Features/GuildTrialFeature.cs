using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The guild's boss: each fight is worth boxes for the damage dealt, and guilds are ranked by the week's damage.
/// </summary>
sealed class GuildTrialFeature : Feature
{
    // What each neighbour adds to the week's damage of their guild.
    const long NeighbourDamage = 60_000;

    [Answers(Action.GuildEnterBossChallenge)]
    static Response.GuildEnterBossChallenge Enter(Call call) => new()
    {
        myDamage = call.Player.ThisWeek<GuildTrial>().Best, topRank = [.. Ranking(call).Take(3)],
    };

    [Answers(Action.GuildBossChallengeRankListGet)]
    static Response.GuildBossChallengeRankListGet GetRanking(Call call)
    {
        var ranking = Ranking(call);
        var own = ranking.FindIndex(entry => entry.id == GuildFeature.Own(call).Id);
        return new Response.GuildBossChallengeRankListGet { list = ranking, guild = ranking[own], guildRank = own + 1 };
    }

    [Answers(Action.GuildBossChallengeCompleted)]
    static Response.GuildBossChallengeCompleted Complete(Call call, Request.GuildBossChallengeCompleted request)
    {
        var guild = GuildFeature.Own(call);
        var damage = Math.Max(0, request.damage);
        var trial = call.Player.ThisWeek<GuildTrial>();
        trial.Best = Math.Max(trial.Best, damage);
        var total = call.Shared<GuildTrialRanking>().Of(call.Clock.Week);
        total[guild.Id] = total.GetValueOrDefault(guild.Id) + damage;

        var boxes = call.Tables.Rows<DataGuildIBossRewardItem>().Where(row => row.Damage <= damage).ToList();
        return new Response.GuildBossChallengeCompleted
        {
            boxs = boxes.Count, rewards = call.Ledger.Give(boxes.SelectMany(box => Drops.Roll(call, box.Reward))),
        };
    }

    static List<Response.GuildBossChallengeRank> Ranking(Call call)
    {
        var total = call.Shared<GuildTrialRanking>().Of(call.Clock.Week);
        return [.. GuildFeature.All(call).All.Values.Select(guild => new Response.GuildBossChallengeRank
        {
            id = guild.Id,
            damage = total.GetValueOrDefault(guild.Id) + guild.Members.Keys.Count(id => Person
                .Find(call, id) is { IsNeighbour: true }) * NeighbourDamage,
            name = guild.Name,
            emblem = guild.Emblem,
            flag = guild.Flag,
            level = GuildFeature.LevelOf(call, guild).Lv,
            memberNum = guild.Members.Count,
            memberMax = GuildFeature.LevelOf(call, guild).Num,
        }).OrderByDescending(entry => entry.damage)];
    }
}

sealed class GuildTrial : PeriodRecord
{
    public long Best;
}

sealed class GuildTrialRanking
{
    public int Week;
    public Dictionary<int, long> Damage = [];

    public Dictionary<int, long> Of(int week)
    {
        if (Week != week) (Week, Damage) = (week, []);
        return Damage;
    }
}
