using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The guild's boss: each fight is worth boxes for the damage dealt, and guilds are ranked by the week's damage.
/// </summary>
sealed class GuildTrialFeature : Feature
{
    // What a neighbour deals in the one fight a day that they find the time for.
    const long NeighbourDamage = 240_000;

    [Answers(Action.GuildEnterBossChallenge)]
    static Response.GuildEnterBossChallenge Enter(Call call) => new()
    {
        myDamage = call.Player.ThisWeek<GuildTrial>().Best, topRank = [.. Ranking(call).Take(3)],
    };

    [Answers(Action.GuildBossChallengeRankListGet)]
    static Response.GuildBossChallengeRankListGet GetRanking(Call call)
    {
        var guild = GuildFeature.Own(call).Id;
        var ranking = Ranking(call);
        var own = ranking.FindIndex(entry => entry.id == guild);
        return new Response.GuildBossChallengeRankListGet { list = ranking, guild = ranking[own], guildRank = own + 1 };
    }

    [Answers(Action.GuildBossChallengeCompleted)]
    static Response.GuildBossChallengeCompleted Complete(Call call, Request.GuildBossChallengeCompleted request)
    {
        var guild = GuildFeature.Own(call);
        var damage = Math.Max(0, request.damage);
        var total = call.Shared<GuildTrialRanking>().Of(call.Clock.Week);
        total[guild.Id] = total.GetValueOrDefault(guild.Id) + damage;

        // A box is earned once a week.
        var trial = call.Player.ThisWeek<GuildTrial>();
        var boxes = call.Tables.Rows<DataGuildIBossRewardItem>().Where(row => row.Damage > trial.Best && row.Damage <= damage).ToList();
        trial.Best = Math.Max(trial.Best, damage);
        return new Response.GuildBossChallengeCompleted
        {
            boxs = boxes.Count, rewards = call.Ledger.Give(boxes.SelectMany(box => Drops.Roll(call, box.Reward))),
        };
    }

    static List<Response.GuildBossChallengeRank> Ranking(Call call)
    {
        var total = call.Shared<GuildTrialRanking>().Of(call.Clock.Week);
        var monday = call.Clock.NextWeek - 7 * 24 * 60 * 60;
        return [.. GuildFeature.All(call).All.Values.Select(guild => new Response.GuildBossChallengeRank
        {
            id = guild.Id,
            damage = total.GetValueOrDefault(guild.Id)
                + guild.Members.Sum(member => GuildLife.DaysOf(member.Key, Math.Max(monday, member.Value.Since), call.Clock.Seconds)
                    * (NeighbourDamage + member.Key % 97 * 1000)),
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
