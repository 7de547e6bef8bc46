using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The hero trial of the month, in which a team deals as much damage as it can in a given time. "hero-trial.json" holds the opponents and
/// rewards. The opponents' strength and the damage that the boxes ask for grow with the player's level until his first fight in the month.
/// </summary>
sealed class HeroTrialFeature : Feature
{
    [Answers(Action.ActivityHeroTrialConfigListGet)]
    static Response.ActivityHeroTrialConfigListGet Get(Call call)
    {
        if (call.Content.HeroTrial is not { } trial) return new Response.ActivityHeroTrialConfigListGet();
        var month = ThisMonth(call);
        if (month.Best == 0) month.Level = call.Level.Lv;
        var (open, close) = call.Clock.MonthSpan;
        return new Response.ActivityHeroTrialConfigListGet
        {
            list =
            [
                new Response.ActivityHeroTrialConfigListData
                {
                    id = trial.id, banner = trial.banner, openAt = open, closeAt = close, dayOpen = trial.dayOpen, dayClose = trial.dayClose,
                    battleDuration = trial.battleDuration, attackBonus = trial.attackBonus, heroes = trial.heroes,
                    heroLevel = HeroLevel(month.Level), damageReward = Boxes(trial, month.Level), rankReward = trial.rankReward,
                },
            ],
        };
    }

    /// <summary>
    /// The level of the trial's opponents for a player of this level. They can't be defeated, but are weak enough that
    /// the player's team lasts for most of the time.
    /// </summary>
    static int HeroLevel(int level) => Math.Max(1, (int)(0.64 * level + level * level / 70.0));

    /// <summary>
    /// The reward boxes for a player of this level, with the damage that each asks for. The last one asks for as much damage as twenty ordinary
    /// monsters of that level have life, about as many as a team beats in the time.
    /// </summary>
    static List<Response.ActivityHeroTrialConfigDamageReward> Boxes(Response.ActivityHeroTrialConfigListData trial, int level)
    {
        const int Monsters = 20, Rounded = 1000;
        double full = Monsters * (180 + 72 * Math.Pow(level, 1.8));
        long step = Math.Max(1, (long)(full / trial.damageReward.Count / Rounded)) * Rounded;
        return [.. trial.damageReward.Select((box, index) => new Response.ActivityHeroTrialConfigDamageReward
        {
            id = box.id, reward = box.reward, damage = step * (index + 1),
        })];
    }

    [Answers(Action.ActivityHeroTrialChallengeStart)]
    static Response.ActivityHeroTrialChallengeStart Start(Call call) => new() { result = call.Content.HeroTrial != null };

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
        var boxes = BoxesOf(call, best).FindAll(box => box.damage > best.Best && box.damage <= request.damage);
        best.Best = Math.Max(best.Best, request.damage);
        return new Response.ActivityHeroTrialChallengeCompleted
        {
            boxs = boxes.Count, rewards = call.Ledger.Give(boxes.SelectMany(box => Drops.Roll(call, box.reward))),
        };
    }

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<HeroTrial>().Period != 0) ThisMonth(call);
    }

    /// <summary>The trial of this month. The first call in a new month sends the prizes of those that are over.</summary>
    static HeroTrial ThisMonth(Call call)
    {
        var month = call.Player.ThisMonth<HeroTrial>(past => SendPrize(call, past));
        if (month.Level == 0) month.Level = call.Level.Lv; // a fight that began in the month before may be the first of this one
        return month;
    }

    static void SendPrize(Call call, HeroTrial month)
    {
        if (month.Best <= month.Rewarded) return;
        int place = PlaceOf(month.Best);
        var prize = RankFeature.Beyond(Prize(place), month.Rewarded > 0 ? Prize(PlaceOf(month.Rewarded)) : []);
        month.Rewarded = month.Best;
        if (prize.Count > 0)
            MailFeature.Send(call, call.Player, "{LANG:letter_hero_trial}", $"{{LANG:letter_hero_trial_text|{place}}}", prize);

        int PlaceOf(long damage) => Person.PlaceAmongNeighbours(damage, neighbour => DamageOf(call, month, neighbour));
        List<Response.Item> Prize(int place) => call.Content.HeroTrial?.rankReward
            .Find(row => row.rank is [var best, var worst] && place >= best && place <= worst)?.reward ?? [];
    }

    static long DamageOf(Call call, HeroTrial month, int neighbour) =>
        (BoxesOf(call, month).LastOrDefault()?.damage ?? 0) * (neighbour + 1) / Person.NeighbourCount;

    static List<Response.ActivityHeroTrialConfigDamageReward> BoxesOf(Call call, HeroTrial month) =>
        call.Content.HeroTrial is { } trial ? Boxes(trial, Math.Max(1, month.Level)) : [];

    static List<Response.ActivityHeroTrialRank> Ranking(Call call)
    {
        var month = ThisMonth(call);
        var ranking = Person.Neighbours(call)
            .Select(person => (person, damage: Person.ScoreAfter(call.Clock.PartOfMonth, DamageOf(call, month, person.Place))))
            .Append((person: Person.Self(call), damage: month.Best)).OrderByDescending(entry => entry.damage);
        return [.. ranking.Select((entry, place) => new Response.ActivityHeroTrialRank
        {
            rank = entry.damage > 0 ? place + 1 : 0, userID = (int)entry.person.Id, avatar = entry.person.Avatar, nickname = entry.person.Name,
            level = entry.person.Level, teamPower = entry.person.Power, damage = entry.damage,
        })];
    }
}

sealed class HeroTrial : PeriodRecord
{
    public long Best;

    /// <summary>
    /// The player's damage when the month's prize was sent. If a wrong clock ended the month too early, the difference to a better prize follows.
    /// </summary>
    public long Rewarded;

    /// <summary>The player's level when he last looked at the trial before his first fight of the month. The trial's strength goes by it.</summary>
    public int Level;
}
