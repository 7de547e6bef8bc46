using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The rankings of the vigil and the abyss, which start anew each week, and the rewards for the places held in them.
/// </summary>
sealed class RankFeature : Feature
{
    // What the strongest neighbour reaches in a week.
    const int HighestWave = 40, HighestAbyss = 30;

    [Answers(Action.GoddessDefenseRankSet)]
    static void SetWave(Call call, Request.GoddessDefenseRankSet request)
    {
        var defence = call.Player.Get<Progress>().Defence;
        defence.MaxWave = Math.Max(defence.MaxWave, request.score);
        Enter<DefenceWeek>(call, call.Shared<DefenceRanking>(), request.score, request.time);
    }

    [Answers(Action.AbyssRankSet)]
    static void SetAbyss(Call call, Request.AbyssRankSet request)
    {
        var abyss = call.Player.Get<Progress>().Abyss;
        abyss.MaxLevel = Math.Max(abyss.MaxLevel, request.score + 1);
        Enter<AbyssWeek>(call, call.Shared<AbyssRanking>(), request.score, request.time);
    }

    [Answers(Action.GoddessDefenseRankGet)]
    static Response.GoddessDefenseRankGet Defence(Call call) => new()
    {
        data = Ranking<DefenceWeek>(call, call.Shared<DefenceRanking>(), HighestWave),
    };

    [Answers(Action.AbyssRankGet)]
    static Response.AbyssRankGet Abyss(Call call) => new()
    {
        data = Ranking<AbyssWeek>(call, call.Shared<AbyssRanking>(), HighestAbyss),
    };

    [Answers(Action.GoddessDefenseRewardGet)]
    static Response.GoddessDefenseRewardGet DefenceReward(Call call)
    {
        var gifts = Reward<DefenceWeek>(call, call.Shared<DefenceRanking>(), HighestWave, DataRankType.GoddessDefense);
        return new Response.GoddessDefenseRewardGet { result = gifts.Count > 0, list = gifts };
    }

    [Answers(Action.AbyssRewardGet)]
    static Response.AbyssRewardGet AbyssReward(Call call)
    {
        var gifts = Reward<AbyssWeek>(call, call.Shared<AbyssRanking>(), HighestAbyss, DataRankType.Abyss);
        return new Response.AbyssRewardGet { result = gifts.Count > 0, list = gifts };
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        int left = (int)(call.Clock.NextWeek - call.Clock.Seconds);
        var progress = call.Player.Get<Progress>();
        progress.Defence.UpdateTime = left;
        progress.Abyss.AbyssUpdateTime = left;
    }

    static void Enter<T>(Call call, Ranking ranking, int score, int time) where T : RankWeek, new()
    {
        var week = ThisWeek<T>(call, ranking);
        if ((score, ranking.Merit(time)).CompareTo((week.Score, ranking.Merit(week.Time))) > 0) (week.Score, week.Time) = (score, time);
        var shown = ranking.Scores.TryGetValue(call.Player.Id, out var own) ? own : ranking.Scores[call.Player.Id] = new RankScore();
        (shown.Week, shown.Score, shown.Time) = (week.Period, week.Score, week.Time);
    }

    static Response.RankData Ranking<T>(Call call, Ranking ranking, int highest) where T : RankWeek, new()
    {
        var self = Person.Self(call);
        var mine = ThisWeek<T>(call, ranking);
        var rivals = ranking.Scores.Where(entry => entry.Key != self.Id && entry.Value.Week == call.Clock.Week)
            .Select(entry => (Person: Person.Find(call, entry.Key), entry.Value.Score, entry.Value.Time));
        var neighbours = Person.Neighbours(call).Select(neighbour =>
        {
            int score = (int)Person.ScoreAfter(GameClock.PartOfWeek(call.Clock.Day), ScoreOf(neighbour.Place, highest));
            return (Person: (Person?)neighbour, Score: score, Time: ranking.TimeOf(call, neighbour, score));
        });
        var list = rivals.Concat(neighbours).Append((Person: self, mine.Score, mine.Time)).Where(entry => entry.Person != null && entry.Score > 0)
            .OrderByDescending(entry => entry.Score).ThenByDescending(entry => ranking.Merit(entry.Time))
            .Select((entry, place) => Item(entry.Person!, place + 1, entry.Score, entry.Time)).ToList();
        return new Response.RankData { list = list, mine = list.Find(item => item.Uid == self.Id) ?? Item(self, 0, 0, 0) };
    }

    /// <summary>Gives the reward for the last earlier week in which the player took part in a ranking.</summary>
    static List<Response.Item> Reward<T>(Call call, Ranking ranking, int highest, DataRankType type) where T : RankWeek, new()
    {
        ThisWeek<T>(call, ranking);
        if (call.Player.Past<T>().LastOrDefault(week => week.Score > 0) is not { } last || last.Score <= last.Rewarded) return [];
        var prize = Beyond(PrizeOf(last.Score), last.Rewarded > 0 ? PrizeOf(last.Rewarded) : []);
        last.Rewarded = last.Score;
        return call.Ledger.Give(prize).Lines();

        List<Response.Item> PrizeOf(int score) =>
            Prize(call, type, Person.PlaceAmongNeighbours(score, neighbour => ScoreOf(neighbour, highest)));
    }

    /// <summary>The prize for a place in a ranking.</summary>
    internal static List<Response.Item> Prize(Call call, DataRankType type, int place) => call.Tables.Find<DataRankRewardItem>(row =>
        row.Type == type && row.Rank is [var best, var worst] && place >= best && place <= worst)?.Reward.Items() ?? [];

    /// <summary>What is still to be given of a prize when a smaller prize has been given before.</summary>
    internal static List<Response.Item> Beyond(List<Response.Item> prize, List<Response.Item> before) =>
        [.. prize.Select(item => new Response.Item
        {
            ID = item.ID, Value = item.Value - before.Where(given => given.ID == item.ID).Sum(given => given.Value),
        }).Where(item => item.Value > 0)];

    static T ThisWeek<T>(Call call, Ranking ranking) where T : RankWeek, new()
    {
        // In older files the ranking alone knows what the player has reached, also in an earlier week that is not rewarded yet.
        if (call.Player.Get<T>() is { Period: 0 } && ranking.Scores.TryGetValue(call.Player.Id, out var own))
        {
            if (own.Unpaid > 0) call.Player.Week<T>(own.Week - 1).Score = own.Unpaid;
            var last = call.Player.Week<T>(own.Week);
            (last.Score, last.Time) = (own.Score, own.Time);
        }
        return call.Player.ThisWeek<T>();
    }

    static int ScoreOf(int neighbour, int highest) => highest * (neighbour + 1) / Person.NeighbourCount;

    static Response.RankItem Item(Person person, int place, int score, int time) => new()
    {
        Uid = person.Id, ScreenName = person.Name, Avatar = person.Avatar, Leader = person.Leader, Rank = place, Score = score,
        Time = time,
    };
}

abstract class RankWeek : PeriodRecord
{
    public int Score;
    public int Time;

    /// <summary>
    /// The player's score when the reward was given. If a wrong clock ended the week too early, the difference to a better one follows.
    /// </summary>
    public int Rewarded;
}

sealed class DefenceWeek : RankWeek;

sealed class AbyssWeek : RankWeek;

/// <summary>The scores of all players, as the others see them in the ranking.</summary>
abstract class Ranking
{
    public Dictionary<long, RankScore> Scores = [];

    /// <summary>Tells which of two times is the better one for the same score: it has the higher merit.</summary>
    public abstract int Merit(int time);

    /// <summary>The seconds in which a simulated neighbour has reached a score.</summary>
    public abstract int TimeOf(Call call, Person neighbour, int score);
}

sealed class DefenceRanking : Ranking
{
    public override int Merit(int time) => time; // who has held out longer

    // The waves come at fixed times, however fast they are beaten.
    public override int TimeOf(Call call, Person neighbour, int score) =>
        (int)(score * call.Tables.Rows<DataGoddessDefenseItem>().Select(wave => wave.CD).DefaultIfEmpty().Average());
}

sealed class AbyssRanking : Ranking
{
    public override int Merit(int time) => -time; // who was faster
    public override int TimeOf(Call call, Person neighbour, int score) => 60 + neighbour.Place;
}

sealed class RankScore
{
    public int Week;
    public int Score;
    public int Time;

    /// <summary>The score of the week before, when it is not rewarded yet. Only older files hold it.</summary>
    public int Unpaid;
}
