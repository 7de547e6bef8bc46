using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Casting the rod: energy and bait for a fish. Of each kind the pond holds one; a second catch waits to be sold or swapped
/// in.
/// </summary>
sealed class FishingFeature : Feature
{
    const int BaseChance = 6000;
    const int EndlessBait = 1;

    [Answers(Action.FishingEnterDataGet)]
    static Response.FishingEnterDataGet Enter(Call call)
    {
        var angler = call.Player.Get<Angler>();
        return new Response.FishingEnterDataGet
        {
            isHandle = angler.Waiting == 0, newFish = angler.Waiting, feedFish = angler.Waiting,
            fishingProbability = BaseChance + Title(call).Promote,
        };
    }

    [Answers(Action.FishingDataGet)]
    static Response.FishingDataGet Cast(Call call, Request.FishingDataGet request)
    {
        var angler = call.Player.Get<Angler>();
        var bait = call.Tables.Find<FishBaitItem>(row => row.Bait == request.fishBait);
        if (bait == null || angler.Waiting != 0) throw new GameRefusal("data_error");

        var used = new List<Response.Item>();
        if (bait.Bait != EndlessBait) used.Add(call.Ledger.Pay(bait.BaitItem, 1).Line());
        if (call.Tables.Parameter.FishEnergyConsume is [var energy, ..])
            used.Add(call.Ledger.Pay(energy.ID, energy.Value).Line());
        angler.Visit.Used.AddRange(used);

        var title = Title(call);
        if (call.Random.Next(call.Tables.Parameter.Percentage) >= BaseChance + title.Promote + bait.BaitPro)
        {
            angler.Visit.EmptyHooks++;
            return new Response.FishingDataGet { consume = used };
        }

        var quality = call.Pick(title.Weight, weight => weight.Weight).Quality;
        var fish = call.Pick([.. call.Tables.Rows<DataFishItem>().Where(row => (int)row.Quality == quality)], _ => 1);
        Count(call, angler, fish);
        var isKnown = !angler.Pond.Add(fish.ID);
        if (isKnown) angler.Waiting = fish.ID;
        return new Response.FishingDataGet
        {
            consume = used,
            isFishing = true,
            fishData = new Response.FishingData { hasFeedFish = isKnown, FeedFish = isKnown ? fish.ID : 0, newFish = fish.ID },
        };
    }

    [Answers(Action.FishingRecycle)]
    static Response.FishingRecycle SellNew(Call call) => new() { sell = SellWaiting(call) };

    // The old fish goes and the new one, of the same kind, takes its place.
    [Answers(Action.FishingReplace)]
    static Response.FishingReplace SellOld(Call call) => new() { sell = SellWaiting(call) };

    [Answers(Action.FishingSettlementDataGet)]
    static Response.FishingSettlementDataGet Summary(Call call)
    {
        var visit = call.Player.Get<Angler>().Visit;
        var caught = visit.Caught.Select(pair => (Fish: Row(call, pair.Key), Number: pair.Value)).ToList();
        return new Response.FishingSettlementDataGet
        {
            fishList = caught.ConvertAll(entry => new Response.FishDetail
            {
                id = entry.Fish.ID, quality = (int)entry.Fish.Quality, type = (int)entry.Fish.Type, FishId = entry.Fish.FishID,
                num = entry.Number,
            }),
            typeList = [.. caught.GroupBy(entry => entry.Fish.Type)
                .Select(type => new Response.FishingTypeData { type = (int)type.Key, num = type.Sum(entry => entry.Number) })],
            consume = [.. visit.Used.GroupBy(item => item.ID).Select(item => new Response.Item
            {
                ID = item.Key,
                Value = item.Sum(line => line.Value),
            })],
            emptyHook = visit.EmptyHooks,
            totalFish = caught.Sum(entry => entry.Number),
        };
    }

    [Answers(Action.FishingCleanSettlementDataSend)]
    static void Forget(Call call) => call.Player.Get<Angler>().Visit = new FishingVisit();

    [Answers(Action.FishingCatalogGet)]
    static Response.FishingCatalogGet Catalogue(Call call)
    {
        var caught = call.Player.Get<Angler>().Known;
        var stats = call.Tables.Rows<FishBookItem>()
            .Select(row => new Response.FishingCatalogStats
            {
                fishId = row.FishID,
                collect = caught.Contains(row.FishID),
            }).ToList();
        return new Response.FishingCatalogGet
        {
            catalog = [.. call.Tables.Rows<DataMapItem>()
                .Select(map => new Response.FishingCatalogData { area = map.ID, stats = stats })],
        };
    }

    internal static DataFishTitleItem Title(Call call) =>
        call.Tables.Find<DataFishTitleItem>(row => row.TitleID == call.Player.Get<Angler>().Title)
            ?? throw new GameRefusal("data_error");

    static void Count(Call call, Angler angler, DataFishItem fish)
    {
        angler.Visit.Caught[fish.ID] = angler.Visit.Caught.GetValueOrDefault(fish.ID) + 1;
        angler.Known.Add(fish.FishID);
        for (var quality = FishQuality.C; quality <= fish.Quality; quality++)
            angler.CaughtFrom[(int)quality] = angler.CaughtFrom.GetValueOrDefault((int)quality) + 1;
        FishOrderFeature.Deliver(call, fish);
    }

    static List<Response.Item> SellWaiting(Call call)
    {
        var angler = call.Player.Get<Angler>();
        if (angler.Waiting == 0) throw new GameRefusal("data_error");
        var price = Row(call, angler.Waiting).Sell;
        angler.Waiting = 0;
        return call.Ledger.Give(price.Items()).Lines();
    }

    static DataFishItem Row(Call call, int id) => call.Tables.Rows<DataFishItem>().First(row => row.ID == id);
}

sealed class Angler
{
    public int Title = 1;

    /// <summary>The fish in the pond, one of each kind.</summary>
    public HashSet<int> Pond = [];
    public HashSet<int> Known = [];

    /// <summary>A caught fish whose kind the pond already holds; 0 = none.</summary>
    public int Waiting;

    /// <summary>How many fish of each quality or better have been caught.</summary>
    public Dictionary<int, int> CaughtFrom = [];
    public int OrdersDone;
    public FishingVisit Visit = new();
}

sealed class FishingVisit
{
    public Dictionary<int, int> Caught = [];
    public List<Response.Item> Used = [];
    public int EmptyHooks;
}
