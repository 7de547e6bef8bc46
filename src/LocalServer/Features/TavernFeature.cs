using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The tavern's board: six heroes, of whom up to three may be taken before a new board comes.</summary>
sealed class TavernFeature : Feature
{
    const int Cards = 6, TakesFromABoard = 3, HighestMultiple = 10;
    const int Bell = 2006;

    // Roderic. Until the player has him, he is on every board and is the first to be taken.
    const int FirstHero = 101;

    const int Countdown = 1, Advert = 2, GiveUp = 3, ByBell = 4, ByDiamonds = 5, Maximum = 6;

    [Answers(Action.PubDataGet)]
    static Response.PubDataGet Get(Call call) => new() { data = Board(call) };

    [Answers(Action.PubLuckyHeroSelect)]
    static void ChooseLuckyHero(Call call, Request.PubLuckyHeroSelect request)
    {
        if (!call.Tables.Rows<DataPubItem>().Any(row => row.Hero == request.heroId && row.Bonus > 0))
            throw new GameRefusal("data_error");
        call.Player.Get<Tavern>().LuckyHero = request.heroId;
    }

    [Answers(Action.PubCardDraw)]
    static Response.PubCardDraw Take(Call call, Request.PubCardDraw request)
    {
        var tavern = call.Player.Get<Tavern>();
        var prices = call.Tables.Parameter.RecruitConsume;
        var rest = tavern.Cards.FindAll(card => !card.IsGet);
        if (request.Multiple is 0 or > HighestMultiple || tavern.Taken >= Math.Min(TakesFromABoard, prices.Count) || rest.Count == 0)
            throw new GameRefusal("gacha_failed");

        int multiple = (int)request.Multiple;
        var price = prices[tavern.Taken];
        var paid = call.Ledger.Pay(price.type, price.num * multiple);
        var card = Pick(call, rest);
        card.IsGet = true;
        tavern.Taken++;
        tavern.Multiple = multiple;
        CountLuck(call, tavern, multiple);

        var hero = call.Tables.Rows<DataHeroItem>().First(row => row.ID == card.Hero);
        var changes = new List<Response.DetailItem> { paid };
        int fragments = hero.FragmentsNum * multiple;
        if (!call.Heroes.Has(hero.ID))
        {
            changes.Add(call.Ledger.Change(hero.ID, 1));
            fragments -= hero.FragmentsNum; // the hero comes in place of the fragments of one take
        }
        if (fragments > 0) changes.Add(call.Ledger.Change(hero.Fragments, fragments));
        return new Response.PubCardDraw { detailItem = changes };
    }

    [Answers(Action.PubCardRefresh)]
    static Response.PubCardRefresh Refresh(Call call, Request.PubCardRefresh request)
    {
        var tavern = call.Player.Get<Tavern>();
        switch (request.type)
        {
            case Countdown when SecondsLeft(call, tavern) == 0:
            case GiveUp when tavern.Taken > 0:
            case Maximum when tavern.Taken >= TakesFromABoard:
                break;
            case Advert when AdvertsLeft(call) > 0:
                call.Player.Today<TavernAdverts>().Count++;
                break;
            // The client takes these prices off its own count and reports nothing.
            case ByBell: call.Ledger.Pay(Bell, 1); break;
            case ByDiamonds: call.Ledger.Pay(KnownItem.Diamonds, call.Tables.Parameter.PubUpdateDiamondNumber); break;
            default: return new Response.PubCardRefresh { result = false };
        }
        Deal(call, tavern);
        return new Response.PubCardRefresh { result = true };
    }

    public override void Fill(Response.GameDataGet data, Call call) => data.Pub = Board(call);

    static Response.PubData Board(Call call)
    {
        var tavern = call.Player.Get<Tavern>();
        if (tavern.Cards.Count == 0) Deal(call, tavern);
        return new Response.PubData
        {
            PubCards = tavern.Cards,
            GetMul = tavern.Multiple,
            GetNumber = tavern.Taken,
            PubCountdown = SecondsLeft(call, tavern),
            PubAdsUpdateNumber = AdvertsLeft(call),
            LuckyProgress = tavern.Luck,
            LuckyHero = tavern.LuckyHero,
        };
    }

    static void Deal(Call call, Tavern tavern)
    {
        var rows = call.Tables.Rows<DataPubItem>().ToList();
        var certain = rows.FindAll(row => row.Hero == Awaited(call, tavern));
        rows.RemoveAll(certain.Contains);
        tavern.Cards = [.. certain.Concat(PickSeveral(call, rows, Cards - certain.Count)).Select(row => new Response.PubHeroCard
        {
            Hero = row.Hero, Num = call.Tables.Find<DataHeroItem>(hero => hero.ID == row.Hero)?.FragmentsNum ?? 0,
        })];
        tavern.Taken = 0;
        tavern.DealtAt.Restart(call.Clock.Seconds);
    }

    /// <summary>
    /// Picks different heroes, each as often as their weight says. Picked one after another, the rare ones would come too often, as the common ones
    /// run out.
    /// </summary>
    static IEnumerable<DataPubItem> PickSeveral(Call call, List<DataPubItem> rows, int number)
    {
        // The weights lie end to end in a random order, and a hero is picked at equal distances.
        int distance = rows.Sum(row => row.ApperaRate);
        int next = call.Random.Next(distance);
        foreach (var row in rows.OrderBy(_ => call.Random.Next()))
        {
            next -= row.ApperaRate * number;
            if (next >= 0) continue;
            next += distance;
            yield return row;
        }
    }

    static Response.PubHeroCard Pick(Call call, List<Response.PubHeroCard> cards)
    {
        var tavern = call.Player.Get<Tavern>();
        if (cards.Find(card => card.Hero == Awaited(call, tavern)) is { } awaited)
        {
            if (awaited.Hero == tavern.Due) tavern.Due = 0;
            return awaited;
        }
        var rates = call.Tables.Rows<DataPubItem>().ToDictionary(row => row.Hero, row => row.RecruitRate);
        // Luck does not change who is on the board, but who of them is taken.
        double luck = PrivilegeFeature.Worth(call, PrivilegeFunctionID.RecruitRateUp) / (double)call.Tables.Parameter.Percentage;
        return call.Pick(cards, card => (int)(rates.GetValueOrDefault(card.Hero) * (IsFine(card.Hero) ? 1 + luck : 1)));

        bool IsFine(int hero) => call.Tables.Item(hero)?.Quality >= DataQuality.Purple;
    }

    /// <summary>The hero who is certain to be on the board and to be taken first; 0 = none.</summary>
    static int Awaited(Call call, Tavern tavern) => tavern.Due != 0 ? tavern.Due : call.Heroes.Has(FirstHero) ? 0 : FirstHero;

    // Counts takes. After some an orange hero is certain, after more the one whom the player has chosen: on the next board, and taken first.
    static void CountLuck(Call call, Tavern tavern, int takes)
    {
        int before = tavern.Luck;
        tavern.Luck += takes;
        var (random, chosen) = (call.Tables.Parameter.PubRandomLegend, call.Tables.Parameter.PubAppointLegend);
        var legends = call.Tables.Rows<DataPubItem>().Where(row => row.Bonus > 0).ToList();
        if (legends.Count == 0) return;
        if (tavern.Luck >= chosen)
        {
            tavern.Luck -= chosen;
            tavern.Due = tavern.LuckyHero != 0 ? tavern.LuckyHero : legends[call.Random.Next(legends.Count)].Hero;
        }
        else if (before < random && tavern.Luck >= random) tavern.Due = legends[call.Random.Next(legends.Count)].Hero;
    }

    static int SecondsLeft(Call call, Tavern tavern)
    {
        int wait = call.Tables.Parameter.PubUpdateTime
            - call.Player.Get<Wishes>().Effect(call.Tables, DataGoddessWishRewardType.PubUpdate)
            - PrivilegeFeature.Worth(call, PrivilegeFunctionID.PubRefreshIntervalReduce);
        return (int)Math.Max(0, wait - call.Clock.Since(tavern.DealtAt));
    }

    static int AdvertsLeft(Call call) =>
        Math.Max(0, call.Tables.Parameter.PubUpdateAdsNumber - call.Player.Today<TavernAdverts>().Count);
}

sealed class Tavern
{
    public List<Response.PubHeroCard> Cards = [];
    public int Taken;

    /// <summary>By how much the player multiplied the price and the fragments of the last take.</summary>
    public int Multiple = 1;
    public Moment DealtAt = new();
    public int Luck;
    public int LuckyHero;

    /// <summary>The hero who is certain because of the number of takes, and has not been taken yet; 0 = none.</summary>
    public int Due;
}

sealed class TavernAdverts : PeriodRecord
{
    public int Count;
}
