using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The fights of guild members against the guild's boss. The damage dealt opens boxes, and guilds are ranked by their damage in a week.
/// </summary>
sealed class GuildTrialFeature : Feature
{
    // The least damage that a neighbour deals in the one fight of a day.
    const long NeighbourDamage = 240_000;

    /// <summary>The most damage that counts for a fight: far more than any team deals, and so little that no sum of it overflows.</summary>
    const long HighestDamage = 1_000_000_000_000;

    const int Week = 7 * GameClock.SecondsADay;

    [Answers(Action.GuildEnterBossChallenge)]
    static Response.GuildEnterBossChallenge Enter(Call call) => new()
    {
        myDamage = call.Player.ThisWeek<GuildTrial>().Best, topRank = [.. Ranking(call).Where(static entry => entry.damage > 0).Take(3)],
    };

    [Answers(Action.GuildBossChallengeRankListGet)]
    static Response.GuildBossChallengeRankListGet GetRanking(Call call)
    {
        int guild = GuildFeature.Own(call).Id;
        var ranking = Ranking(call);
        var own = ranking.First(entry => entry.id == guild);
        ranking.RemoveAll(entry => entry.damage == 0); // these guilds get no prize
        return new Response.GuildBossChallengeRankListGet { list = ranking, guild = own, guildRank = ranking.IndexOf(own) + 1 };
    }

    /// <summary>Refuses a player without a guild: his damage would count for nobody, and bring him nothing.</summary>
    [Answers(Action.GuildBossChallengeStart)]
    static void Start(Call call) => GuildFeature.Own(call);

    [Answers(Action.GuildBossChallengeCompleted)]
    static Response.GuildBossChallengeCompleted Complete(Call call, Request.GuildBossChallengeCompleted request)
    {
        var guild = GuildFeature.Own(call);
        long damage = Math.Clamp(request.damage, 0, HighestDamage);
        var total = ThisWeek(call).Damage;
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

    public override void AfterAnswer(Call call) => ThisWeek(call);

    /// <summary>The damage of this week. The first call in a new week sends the prizes of the weeks before.</summary>
    static GuildTrialRanking ThisWeek(Call call) => call.SharedThisWeek<GuildTrialRanking>(past => SendPrizes(call, past));

    static void SendPrizes(Call call, GuildTrialRanking week)
    {
        long damage = week.Damage.Values.Sum();
        if (damage <= week.Rewarded) return;
        week.Rewarded = damage;
        long end = GameClock.EndOfWeek(week.Period) * (long)GameClock.SecondsADay;
        var ranking = Ranking(call, week.Damage, end);
        for (int place = 1; place <= ranking.Count; place++)
        {
            if (ranking[place - 1].damage == 0 || !GuildFeature.All(call).All.TryGetValue(ranking[place - 1].id, out var guild)) continue;
            var prize = RankFeature.Prize(call, DataRankType.GuildTrial, place);
            if (week.Places.TryGetValue(guild.Id, out int before))
                prize = RankFeature.Beyond(prize, RankFeature.Prize(call, DataRankType.GuildTrial, before));
            week.Places[guild.Id] = Math.Min(place, before == 0 ? place : before);
            foreach (var (id, member) in guild.Members)
                if (prize.Count > 0 && JoinedAt(call, member) < end && call.Find(id) is { } player)
                    MailFeature.Send(call, player, "{LANG:letter_guild_trial}", $"{{LANG:letter_guild_trial_text|{place}}}", [.. prize]);
        }
    }

    static List<Response.GuildBossChallengeRank> Ranking(Call call) => Ranking(call, ThisWeek(call).Damage, call.Clock.Common.NextWeek);

    static List<Response.GuildBossChallengeRank> Ranking(Call call, Dictionary<int, long> total, long end)
    {
        long until = Math.Min(end, call.Clock.Common.Seconds);
        return [.. GuildFeature.All(call).All.Values.Select(guild => new Response.GuildBossChallengeRank
        {
            id = guild.Id,
            damage = total.GetValueOrDefault(guild.Id)
                + guild.Members.Sum(member => GuildLife.DaysOf(member.Key, Math.Clamp(JoinedAt(call, member.Value), end - Week, until), until)
                    * (NeighbourDamage + member.Key % 97 * 1000)),
            name = guild.Name,
            emblem = guild.Emblem,
            flag = guild.Flag,
            level = GuildFeature.LevelOf(call, guild).Lv,
            memberNum = guild.Members.Count,
            memberMax = GuildFeature.LevelOf(call, guild).Num,
        }).OrderByDescending(entry => entry.damage)];
    }

    /// <summary>
    /// When the member joined, in seconds since 1970. Whoever joined while the clock was ahead counts as a member from the beginning (0).
    /// </summary>
    static long JoinedAt(Call call, GuildMember member) => member.Since > call.Clock.Common.Seconds ? 0 : member.Since;
}

sealed class GuildTrial : PeriodRecord
{
    public long Best;
}

sealed class GuildTrialRanking : PeriodRecord
{
    public Dictionary<int, long> Damage = [];

    /// <summary>
    /// The damage of all guilds when the prizes were sent; -1 = not sent yet. If a wrong clock ended the week too early, the difference to better
    /// prizes follows.
    /// </summary>
    public long Rewarded = -1;

    /// <summary>The best place for which each guild has had its prize.</summary>
    public Dictionary<int, int> Places = [];

    /// <summary>The week of this record. Older player files hold it under this name.</summary>
    public int Week { set => Period = value; }
}
