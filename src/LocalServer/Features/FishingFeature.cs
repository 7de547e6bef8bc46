using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Casting the rod, which costs energy and bait, and brings a fish or now and then a chest. Each region has kinds of fish of its own beside
/// those of the regions before it. The pond holds one fish of each kind; a second one waits to be sold, or to replace the first if it is finer.
/// </summary>
sealed class FishingFeature : Feature
{
    const int BaseChance = 6000;
    const int EndlessBait = 1;

    /// <summary>How many kinds of the fish book live in each region, in the order of the regions.</summary>
    const int KindsOfARegion = 4;

    [Answers(Action.FishingEnterDataGet)]
    static Response.FishingEnterDataGet Enter(Call call)
    {
        var angler = call.Player.Get<Angler>();
        return new Response.FishingEnterDataGet
        {
            isHandle = angler.Waiting == 0, newFish = angler.Waiting,
            feedFish = angler.Waiting == 0 ? 0 : InPond(call, Row(call, angler.Waiting)),
            fishingProbability = BaseChance + Title(call).Promote,
        };
    }

    [Answers(Action.FishingDataGet)]
    static Response.FishingDataGet Cast(Call call, Request.FishingDataGet request)
    {
        var angler = call.Player.Get<Angler>();
        var bait = call.Tables.Find<FishBaitItem>(row => row.Bait == request.fishBait);
        var region = call.Tables.Find<DataMapItem>(row => row.ID == request.fishSpot);
        if (region == null || bait == null || angler.Waiting != 0) throw new GameRefusal("data_error");

        var used = new List<Response.Item>();
        if (bait.Bait != EndlessBait) used.Add(call.Ledger.Pay(bait.BaitItem, 1).Line());
        if (call.Tables.Parameter.FishEnergyConsume is [var energy, ..])
            used.Add(call.Ledger.Pay(energy.ID, energy.Value).Line());
        angler.Visit.Used.AddRange(used);

        var changes = used.ToList();
        if (call.Random.Next(call.Tables.Parameter.Percentage) < bait.TreasurePro)
            changes.AddRange(call.Ledger.Give([new() { ID = region.OfflineBox, Value = 1 }]).Lines());

        var title = Title(call);
        if (call.Random.Next(call.Tables.Parameter.Percentage) >= BaseChance + title.Promote + bait.BaitPro)
        {
            angler.Visit.EmptyHooks++;
            return new Response.FishingDataGet { consume = changes };
        }

        var swimming = FishUpTo(call, region.ID).ToLookup(row => (int)row.Quality);
        int quality = call.Pick(title.Weight.FindAll(weight => swimming.Contains(weight.Quality)), weight => weight.Weight).Quality;
        var fish = call.Pick([.. swimming[quality]], _ => 1);
        Count(call, angler, fish);
        int known = InPond(call, fish);
        if (known == 0)
        {
            angler.Pond.Add(fish.ID);
            FishPondFeature.Pond(call);
        }
        else angler.Waiting = fish.ID;
        return new Response.FishingDataGet
        {
            consume = changes,
            isFishing = true,
            fishData = new Response.FishingData { hasFeedFish = known != 0, FeedFish = known, newFish = fish.ID },
        };
    }

    [Answers(Action.FishingRecycle)]
    static Response.FishingRecycle SellNew(Call call) => new() { sell = Sell(call, Waiting(call)) };

    // Sells the fish in the pond; the new one, of the same kind, takes its place.
    [Answers(Action.FishingReplace)]
    static Response.FishingReplace SellOld(Call call)
    {
        var fish = Waiting(call);
        var old = Row(call, InPond(call, fish));
        var pond = call.Player.Get<Angler>().Pond;
        pond.Remove(old.ID);
        pond.Add(fish.ID);
        return new Response.FishingReplace { sell = Sell(call, old) };
    }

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
        var pages = call.Tables.Rows<FishBookItem>()
            .Select(row => new Response.FishingCatalogStats { fishId = row.FishID, collect = caught.Contains(row.FishID) })
            .Chunk(KindsOfARegion);
        return new Response.FishingCatalogGet
        {
            catalog = [.. call.Tables.Rows<DataMapItem>()
                .Zip(pages, (map, page) => new Response.FishingCatalogData { area = map.ID, stats = [.. page] })],
        };
    }

    /// <summary>The fish that can be caught in a region: its own kinds and those of the regions before it.</summary>
    internal static IEnumerable<DataFishItem> FishUpTo(Call call, int region)
    {
        var kinds = call.Tables.Rows<FishBookItem>().Take(Math.Max(1, region) * KindsOfARegion).Select(row => row.FishID).ToHashSet();
        return call.Tables.Rows<DataFishItem>().Where(row => kinds.Contains(row.FishID));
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

    /// <summary>Takes out the caught fish that waits until the player sells it or puts it into the pond.</summary>
    static DataFishItem Waiting(Call call)
    {
        var angler = call.Player.Get<Angler>();
        if (angler.Waiting == 0) throw new GameRefusal("data_error");
        var fish = Row(call, angler.Waiting);
        angler.Waiting = 0;
        return fish;
    }

    static List<Response.Item> Sell(Call call, DataFishItem fish) => call.Ledger.Give(fish.Sell.Items()).Lines();

    /// <summary>The fish of the same kind that lives in the pond; 0 = none.</summary>
    static int InPond(Call call, DataFishItem fish) =>
        call.Player.Get<Angler>().Pond.FirstOrDefault(id => Row(call, id).FishID == fish.FishID);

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
