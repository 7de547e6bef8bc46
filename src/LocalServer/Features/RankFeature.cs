using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The rankings of the vigil and the abyss, which start anew each week, and the rewards for the places held in them.
/// </summary>
sealed class RankFeature : Feature
{
    // What the strongest neighbour reaches.
    const int HighestWave = 40, HighestAbyss = 30;

    [Answers(Action.GoddessDefenseRankSet)]
    static void SetWave(Call call, Request.GoddessDefenseRankSet request)
    {
        var defence = call.Player.Get<Progress>().Defence;
        defence.MaxWave = Math.Max(defence.MaxWave, request.score);
        Enter(call, call.Shared<DefenceRanking>(), request.score, request.time);
    }

    [Answers(Action.AbyssRankSet)]
    static void SetAbyss(Call call, Request.AbyssRankSet request)
    {
        var abyss = call.Player.Get<Progress>().Abyss;
        abyss.MaxLevel = Math.Max(abyss.MaxLevel, request.score + 1);
        Enter(call, call.Shared<AbyssRanking>(), request.score, request.time);
    }

    [Answers(Action.GoddessDefenseRankGet)]
    static Response.GoddessDefenseRankGet Defence(Call call) => new()
    {
        data = Ranking(call, call.Shared<DefenceRanking>(), HighestWave),
    };

    [Answers(Action.AbyssRankGet)]
    static Response.AbyssRankGet Abyss(Call call) => new() { data = Ranking(call, call.Shared<AbyssRanking>(), HighestAbyss) };

    [Answers(Action.GoddessDefenseRewardGet)]
    static Response.GoddessDefenseRewardGet DefenceReward(Call call)
    {
        var gifts = Reward(call, call.Shared<DefenceRanking>(), HighestWave, DataRankType.GoddessDefense);
        return new Response.GoddessDefenseRewardGet { result = gifts.Count > 0, list = gifts };
    }

    [Answers(Action.AbyssRewardGet)]
    static Response.AbyssRewardGet AbyssReward(Call call)
    {
        var gifts = Reward(call, call.Shared<AbyssRanking>(), HighestAbyss, DataRankType.Abyss);
        return new Response.AbyssRewardGet { result = gifts.Count > 0, list = gifts };
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var left = (int)(call.Clock.NextWeek - call.Clock.Seconds);
        var progress = call.Player.Get<Progress>();
        progress.Defence.UpdateTime = left;
        progress.Abyss.AbyssUpdateTime = left;
    }

    static void Enter(Call call, Ranking ranking, int score, int time)
    {
        if (!ranking.Scores.TryGetValue(call.Player.Id, out var own)) ranking.Scores.Add(call.Player.Id, own = new RankScore());
        BeginWeek(call, own);
        if (score >= own.Score) (own.Score, own.Time) = (score, time);
    }

    static Response.RankData Ranking(Call call, Ranking ranking, int highest)
    {
        var self = Person.Self(call);
        var own = ranking.Scores.GetValueOrDefault(self.Id);
        var mine = own?.Week == call.Clock.Week ? own : new RankScore();
        var rivals = ranking.Scores.Where(entry => entry.Key != self.Id && entry.Value.Week == call.Clock.Week)
            .Select(entry => (Person: Person.Find(call, entry.Key), entry.Value.Score, entry.Value.Time));
        var neighbours = Person.Neighbours(call)
            .Select(neighbour => (Person: (Person?)neighbour, Score: ScoreOf(neighbour.Place, highest), Time: 60 + neighbour.Place));
        var list = rivals.Concat(neighbours).Append((Person: self, mine.Score, mine.Time)).Where(entry => entry.Person != null && entry.Score > 0)
            .OrderByDescending(entry => entry.Score).ThenByDescending(entry => entry.Time)
            .Select((entry, place) => Item(entry.Person!, place + 1, entry.Score, entry.Time)).ToList();
        return new Response.RankData { list = list, mine = list.Find(item => item.Uid == self.Id) ?? Item(self, 0, 0, 0) };
    }

    static List<Response.Item> Reward(Call call, Ranking ranking, int highest, DataRankType type)
    {
        if (!ranking.Scores.TryGetValue(call.Player.Id, out var own)) return [];
        BeginWeek(call, own);
        var score = own.Unpaid;
        own.Unpaid = 0;
        if (score <= 0) return [];
        var place = Person.PlaceAmongNeighbours(score, neighbour => ScoreOf(neighbour, highest));
        return call.Ledger.Give(Prize(call, type, place)).Lines();
    }

    /// <summary>What a place in a ranking is worth.</summary>
    internal static List<Response.Item> Prize(Call call, DataRankType type, int place) => call.Tables.Find<DataRankRewardItem>(row =>
        row.Type == type && row.Rank is [var best, var worst] && place >= best && place <= worst)?.Reward.Items() ?? [];

    // The place of a week is rewarded in the next one.
    static void BeginWeek(Call call, RankScore own)
    {
        if (own.Week == call.Clock.Week) return;
        if (own.Score > 0) own.Unpaid = own.Score;
        (own.Week, own.Score, own.Time) = (call.Clock.Week, 0, 0);
    }

    static int ScoreOf(int neighbour, int highest) => highest * (neighbour + 1) / Person.NeighbourCount;

    static Response.RankItem Item(Person person, int place, int score, int time) => new()
    {
        Uid = person.Id, ScreenName = person.Name, Avatar = person.Avatar, Leader = person.Leader, Rank = place, Score = score,
        Time = time,
    };
}

abstract class Ranking
{
    public Dictionary<long, RankScore> Scores = [];
}

sealed class DefenceRanking : Ranking;

sealed class AbyssRanking : Ranking;

sealed class RankScore
{
    public int Week;
    public int Score;
    public int Time;

    /// <summary>The score of an earlier week that has not been rewarded yet.</summary>
    public int Unpaid;
}
