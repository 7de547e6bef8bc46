using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The arena: fights against the teams of others for places in a weekly season. Whoever has fought holds a place, which brings a
/// prize every day and at the end, and is challenged by others.
/// </summary>
sealed class ArenaFeature : Feature
{
    const int Ticket = 2205, TicketsADay = 5;
    internal const int StartScore = 1000;
    const int HighestScore = 1800, Opponents = 5, KeptReports = 20;
    const int SettleSeconds = 3600;

    // The kinds of reports.
    const int WasChallenged = 0, Challenged = 1;

    [Answers(Action.ArenaEnterDataGet)]
    static Response.ArenaEnterDataGet Enter(Call call)
    {
        var today = Today(call);
        var ranking = Ranking(call);
        return new Response.ArenaEnterDataGet
        {
            result = true,
            topsLeader = [.. ranking.Take(3).Select(entry => int.Parse(entry.avatar))],
            list = ranking,
            mine = Describe(call, Person.Self(call, Teams.Arena)),
            myRank = ranking.FindIndex(entry => entry.userID == call.Player.Id) + 1,
            seasonEndAt = (int)call.Clock.NextWeek,
            seasonSettleEndAt = (int)call.Clock.NextWeek + SettleSeconds,
            ticketResetAt = (int)call.Clock.NextDay,
            ticketNumber = call.Ledger.Count(Ticket),
            ticketPurchasedNumber = today.Bought,
        };
    }

    [Answers(Action.ArenaTicketBuy)]
    static Response.ArenaTicketBuy Buy(Call call, Request.ArenaTicketBuy request)
    {
        var today = Today(call);
        if (request.number < 1 || today.Bought + request.number > call.Tables.Parameter.ArenaTicketPurchaseMax)
            throw new GameRefusal("not_enough_times");
        var price = call.Tables.Parameter.ArenaTicketPurchaseConsume[0];
        today.Bought += request.number;
        return new Response.ArenaTicketBuy
        {
            reward = [call.Ledger.Pay(price.ID, price.Value * request.number), call.Ledger.Change(Ticket, request.number)],
        };
    }

    /// <summary>
    /// Offers opponents for a fight. One of them is always weak enough to be beaten without a fight, and one is another player, if any has fought
    /// here: among so many neighbours, two friends would hardly meet.
    /// </summary>
    [Answers(Action.ArenaOpponentListGet)]
    static Response.ArenaOpponentListGet GetOpponents(Call call)
    {
        var rivals = Rivals(call).ToList();
        var shuffled = rivals.Skip(1).OrderBy(_ => call.Random.Next()).ToList();
        var others = shuffled.Where(static person => !person.IsNeighbour).Take(1).Union(shuffled).Take(Opponents - 1)
            .OrderBy(static person => person.Power);
        return new Response.ArenaOpponentListGet
        {
            list = [.. others.Prepend(rivals[0]).Select(person => Describe(call, person))],
        };
    }

    [Answers(Action.ArenaChallengeStart)]
    static Response.ArenaChallengeStart Start(Call call, Request.ArenaChallengeStart request)
    {
        var opponent = Find(call, request.uid);
        var own = Describe(call, call.Player);
        if (own.heroes.Count == 0) throw new GameRefusal("hero_team_empty_tips");
        call.Player.Get<Arena>().Running = opponent.Id;
        return new Response.ArenaChallengeStart
        {
            result = true,
            consume = [call.Ledger.Pay(Ticket, 1)],
            opponentData = call.Find(opponent.Id) is { } player
                ? Describe(call, player)
                : Rival.Of(call, opponent, own),
        };
    }

    static Response.ArenaOpponentData Describe(Call call, Player player)
    {
        var teams = player.Get<Teams>();
        var team = teams.Of(Teams.Arena, call.Tables) is { Count: > 0 } chosen ? chosen : teams.Of(Teams.World, call.Tables);
        var heroes = player.Get<HeroRoster>().Heroes;
        var wishes = player.Get<Wishes>();
        return new Response.ArenaOpponentData
        {
            heroes = heroes.FindAll(hero => team.Contains(hero.ID)),
            waitingHeroes = heroes.FindAll(hero => !team.Contains(hero.ID)),
            equips = player.Get<Equipment>().Pieces.FindAll(piece => piece.IsEquip),
            goddessLevel = wishes.StatueLevel,
            goddessBlessList = wishes.List(),
            gems = [.. player.Get<SetGems>().BySlot.Select(gem => new Response.GemSlotInfo { slotId = gem.Key, gemId = gem.Value })],
        };
    }

    [Answers(Action.ArenaChallengeCompleted)]
    static Response.ArenaChallengeCompleted Complete(Call call, Request.ArenaChallengeCompleted request)
    {
        var opponent = Find(call, request.uid);
        var arena = call.Player.Get<Arena>();
        if (arena.Running != opponent.Id) throw new GameRefusal("not_enough_conditions");
        arena.Running = 0;
        var (reward, change, score) = Settle(call, opponent, request.success);
        return new Response.ArenaChallengeCompleted { result = true, reward = reward, diffScore = change, finalScore = score };
    }

    [Answers(Action.ArenaCrushOpponent)]
    static Response.ArenaCrushOpponent Crush(Call call, Request.ArenaCrushOpponent request)
    {
        var ticket = call.Ledger.Pay(Ticket, 1);
        var (reward, change, score) = Settle(call, Find(call, request.uid), isWin: true);
        return new Response.ArenaCrushOpponent
        {
            result = true,
            reward = [ticket, .. reward],
            diffScore = change,
            finalScore = score,
        };
    }

    [Answers(Action.ArenaBattleReportGet)]
    static Response.ArenaBattleReportGet Reports(Call call) => new() { list = call.Player.Get<Arena>().Reports };

    static (List<Response.DetailItem> Reward, int Change, int Score) Settle(Call call, Person opponent, bool isWin)
    {
        var season = Season(call);
        if (season.PaidUntil == 0) season.PaidUntil = call.Clock.Day;
        call.Shared<ArenaFighters>().Players.Add(call.Player.Id);
        int change = Report(call, season, opponent, isWin, Challenged);
        if (call.Find(opponent.Id) is { } player) WriteDown(call, player, Person.Self(call, Teams.Arena), !isWin, WasChallenged, change: 0);

        // Two minutes' worth of coins for a win, one for trying.
        int minute = 25 + 8 * call.Level.Lv;
        return ([call.Ledger.Change(KnownItem.Coins, isWin ? 2 * minute : minute)], change, season.Score);
    }

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<ArenaSeason>().Period != 0) Season(call);
    }

    /// <summary>The current season. The first call on a new day sends due prizes and lets a simulated neighbour challenge the player.</summary>
    static ArenaSeason Season(Call call)
    {
        var season = call.Player.ThisWeek<ArenaSeason>(past =>
        {
            if (past.PaidUntil == 0) return;
            PayDays(call, past, GameClock.EndOfWeek(past.Period));
            PaySeason(call, past);
        });
        if (season.PaidUntil == 0 || !PayDays(call, season, call.Clock.Day)) return season;
        var rival = Person.Neighbours(call, Teams.Arena).ElementAt(call.Random.Next(Person.NeighbourCount));
        Report(call, season, rival, isWin: rival.Power <= Person.Self(call, Teams.Arena).Power, WasChallenged);
        return season;
    }

    /// <summary>Sends the daily prizes that are due before a day, given in days since 1970. False when none is due.</summary>
    static bool PayDays(Call call, ArenaSeason season, int end)
    {
        int days = end - season.PaidUntil;
        if (days <= 0) return false;
        var prizes = Enumerable.Range(season.PaidUntil, days)
            .SelectMany(day => RankFeature.Prize(call, DataRankType.ArenaDaily, PlaceOf(season.Score, day))).GroupBy(item => item.ID);
        season.PaidUntil = end;
        SendPrize(call, "letter_arena_day", PlaceOf(season.Score, end - 1),
            [.. prizes.Select(items => new Response.Item { ID = items.Key, Value = items.Sum(item => item.Value) })]);
        return true;
    }

    static void PaySeason(Call call, ArenaSeason season)
    {
        if (season.Score <= season.Rewarded) return;
        int place = PlaceOf(season.Score, LastDay(season));
        var prize = RankFeature.Prize(call, DataRankType.ArenaSeason, place);
        if (season.Rewarded >= 0)
            prize = RankFeature.Beyond(prize, RankFeature.Prize(call, DataRankType.ArenaSeason, PlaceOf(season.Rewarded, LastDay(season))));
        if (season.Rewarded < 0 || prize.Count > 0) SendPrize(call, "letter_arena_season", place, prize);
        season.Rewarded = season.Score;
    }

    static void SendPrize(Call call, string text, int place, List<Response.Item> prize) =>
        MailFeature.Send(call, call.Player, $"{{LANG:{text}}}", $"{{LANG:{text}_text|{place}}}", prize);

    static int PlaceOf(int score, int day) => Person.PlaceAmongNeighbours(score, neighbour => ScoreOf(neighbour, day));

    static int Report(Call call, ArenaSeason season, Person opponent, bool isWin, int type)
    {
        // Beating the strong brings more than beating the weak, on Monday as much as on Sunday.
        int lead = season.Score - ScoreOf(call, opponent, LastDay(season));
        int change = isWin ? Math.Clamp(20 - lead / 50, 5, 40) : -Math.Min(season.Score, Math.Clamp(10 + lead / 50, 5, 20));
        season.Score += change;
        WriteDown(call, call.Player, opponent, isWin, type, change);
        return change;
    }

    static void WriteDown(Call call, Player player, Person opponent, bool isWin, int type, int change)
    {
        var reports = player.Get<Arena>().Reports;
        reports.Insert(0, new Response.ArenaBattleReportData
        {
            type = type, userID = (int)opponent.Id, avatar = opponent.Avatar, nickname = opponent.Name, teamPower = opponent.Power,
            scoreChange = change, isBot = opponent.IsNeighbour, isWin = isWin, createdAt = (int)call.Clock.Seconds,
        });
        if (reports.Count > KeptReports) reports.RemoveAt(reports.Count - 1);
    }

    /// <summary>The simulated neighbours, the weakest first, and the other players who have fought here.</summary>
    static IEnumerable<Person> Rivals(Call call) => Person.Neighbours(call, Teams.Arena).Concat(
        Person.FindAll(call, call.Shared<ArenaFighters>().Players.Where(player => player != call.Player.Id), Teams.Arena));

    /// <summary>
    /// The places of this season. The player holds one, and earns its prizes, from his first fight on. Neighbours with the same score stand behind
    /// him.
    /// </summary>
    static List<Response.ArenaRankData> Ranking(Call call) =>
        [.. Rivals(call).Concat(Season(call).PaidUntil == 0 ? [] : [Person.Self(call, Teams.Arena)]).Select(person => Describe(call, person))
            .OrderByDescending(entry => entry.score).ThenBy(entry => entry.isBot)];

    static Response.ArenaRankData Describe(Call call, Person person) => new()
    {
        userID = (int)person.Id, avatar = person.Avatar, nickname = person.Name, teamPower = person.Power,
        score = ScoreOf(call, person, call.Clock.Day), isBot = person.IsNeighbour,
    };

    // Another player's season is only read here: its prizes are sent when that player comes.
    static int ScoreOf(Call call, Person person, int day) => person.IsNeighbour
        ? ScoreOf(person.Place, day)
        : call.Find(person.Id)!.Get<ArenaSeason>() is { } season && season.Period == call.Clock.Week ? season.Score : StartScore;

    static int ScoreOf(int neighbour, int day) => StartScore
        + (int)Person.ScoreAfter(GameClock.PartOfWeek(day), (HighestScore - StartScore) * neighbour / Person.NeighbourCount);

    static int LastDay(ArenaSeason season) => GameClock.EndOfWeek(season.Period) - 1;

    static Person Find(Call call, int id) =>
        Person.Find(call, id, Teams.Arena) is { } person && person.Id != call.Player.Id ? person : throw new GameRefusal("data_error");

    static ArenaDay Today(Call call)
    {
        Season(call);
        var today = call.Player.Today<ArenaDay>();
        if (!today.IsFilled && call.Ledger.Count(Ticket) is < TicketsADay and var left)
            call.Ledger.Change(Ticket, TicketsADay - left);
        today.IsFilled = true;
        return today;
    }
}

sealed class Arena
{
    /// <summary>The opponent of the fight that has begun; 0 = none.</summary>
    public long Running;
    public List<Response.ArenaBattleReportData> Reports = [];
}

sealed class ArenaSeason : PeriodRecord
{
    public int Score = ArenaFeature.StartScore;

    /// <summary>The first day for which the daily prize has not been sent yet; 0 before the first fight.</summary>
    public int PaidUntil;

    /// <summary>
    /// The player's score when the season's prize was sent; -1 = not sent yet. If a wrong clock ended the season too early, the difference to a
    /// better prize follows.
    /// </summary>
    public int Rewarded = -1;
}

/// <summary>The players who have fought in the arena, this season or earlier. The others meet them there.</summary>
sealed class ArenaFighters
{
    public HashSet<long> Players = [];
}

sealed class ArenaDay : PeriodRecord
{
    public bool IsFilled;
    public int Bought;
}
