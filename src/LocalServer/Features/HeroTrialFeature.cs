using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The hero trial of the month: as much damage as possible in a given time. "hero-trial.json" holds its heroes and rewards.
/// </summary>
sealed class HeroTrialFeature : Feature
{
    [Answers(Action.ActivityHeroTrialConfigListGet)]
    static Response.ActivityHeroTrialConfigListGet Get(Call call)
    {
        if (call.Content.HeroTrial is not { } trial) return new Response.ActivityHeroTrialConfigListGet();
        (trial.openAt, trial.closeAt) = HeroSaleFeature.Month(call);
        return new Response.ActivityHeroTrialConfigListGet { list = [trial] };
    }

    [Answers(Action.ActivityHeroTrialEnterDataGet)]
    static Response.ActivityHeroTrialEnterDataGet Enter(Call call)
    {
        var top = Ranking(call).Take(3).ToList();
        return new Response.ActivityHeroTrialEnterDataGet
        {
            // This field is narrower than the damage itself, and one number too large would make the reply unreadable.
            myDamage = (int)Math.Min(int.MaxValue, ThisMonth(call).Best),
            topRank = top,
            topsLeader = top.ConvertAll(entry => int.Parse(entry.avatar)),
        };
    }

    [Answers(Action.ActivityHeroTrialRankListGet)]
    static Response.ActivityHeroTrialRankListGet GetRanking(Call call)
    {
        var ranking = Ranking(call);
        return new Response.ActivityHeroTrialRankListGet
        {
            list = ranking,
            myRank = ranking.Find(entry => entry.userID == call.Player.Id),
        };
    }

    [Answers(Action.ActivityHeroTrialChallengeCompleted)]
    static Response.ActivityHeroTrialChallengeCompleted Complete(Call call, Request.ActivityHeroTrialChallengeCompleted request)
    {
        var best = ThisMonth(call);
        var boxes = call.Content.HeroTrial?.damageReward
            .FindAll(box => box.damage > best.Best && box.damage <= request.damage) ?? [];
        best.Best = Math.Max(best.Best, request.damage);
        return new Response.ActivityHeroTrialChallengeCompleted
        {
            boxs = boxes.Count, rewards = call.Ledger.Give(boxes.SelectMany(box => Drops.Roll(call, box.reward))),
        };
    }

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<HeroTrial>().Best > 0) ThisMonth(call);
    }

    /// <summary>The trial of this month. The first look into it brings the prize of the last one.</summary>
    static HeroTrial ThisMonth(Call call)
    {
        var last = call.Player.Get<HeroTrial>();
        if (last.Best > 0 && last.Period != call.Clock.Month)
        {
            var place = 1 + Enumerable.Range(0, Person.NeighbourCount).Count(neighbour => DamageOf(call, neighbour) > last.Best);
            var prize = call.Content.HeroTrial?.rankReward.Find(row => row.rank is [var best, var worst] && place >= best && place <= worst);
            if (prize != null)
                MailFeature.Send(call, call.Player, "{LANG:letter_hero_trial}", $"{{LANG:letter_hero_trial_text|{place}}}", [.. prize.reward]);
        }
        return call.Player.ThisMonth<HeroTrial>();
    }

    static long DamageOf(Call call, int neighbour) =>
        (call.Content.HeroTrial?.damageReward.LastOrDefault()?.damage ?? 0) * (neighbour + 1) / Person.NeighbourCount;

    static List<Response.ActivityHeroTrialRank> Ranking(Call call)
    {
        var ranking = Person.Neighbours(call).Select(person => (person, damage: DamageOf(call, person.Place)))
            .Append((person: Person.Self(call), damage: ThisMonth(call).Best)).OrderByDescending(entry => entry.damage);
        return [.. ranking.Select((entry, place) => new Response.ActivityHeroTrialRank
        {
            rank = place + 1, userID = (int)entry.person.Id, avatar = entry.person.Avatar, nickname = entry.person.Name,
            level = entry.person.Level, teamPower = entry.person.Power, damage = entry.damage,
        })];
    }
}

sealed class HeroTrial : PeriodRecord
{
    public long Best;
}
