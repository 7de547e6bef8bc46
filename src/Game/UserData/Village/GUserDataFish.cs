/// <summary>
/// Fishing, the orders for fish, the angler's titles and the fish pond. The server keeps all of it; <see cref="UserData"/>
/// holds its last answers. Gains and prices are handed to the caller, who books them.
/// </summary>
public class GUserDataFish(GUserData root) : GUserDataBase(root)
{
    /// <summary>The heights between which every fish swims, in interface units above the middle of the pond's view.</summary>
    const float Bottom = -1000, Surface = 1150;

    /// <summary>The bait that the player has put on the hook; 0 for none.</summary>
    public int CurrentFishBait;

    static GConfigData Config => GConfigData.Instance;
    static ServerFish Server => ServerFish.Instance;

    public override void DataClear() => CurrentFishBait = 0;

    /// <summary>Fetches which fish the player has caught in each region of the world.</summary>
    public void ServerFishEnchiridion(System.Action? callback) => Fetch<Response.FishingCatalogGet>(
        Server.GetFishEnchiridion, reply => Data.FishEnchiridionDatas = reply.catalog ?? [], callback);

    public void ServerOpenFish(System.Action? callback) =>
        Fetch<Response.FishingEnterDataGet>(Server.OpenFish, reply => Data.OpenFishDatas = reply, callback);

    /// <summary>Fetches what the player has caught on the whole fishing trip.</summary>
    public void ServerCloseFish(System.Action? callback) =>
        Fetch<Response.FishingSettlementDataGet>(Server.CloseFish, reply => Data.CloseFishDatas = reply, callback);

    /// <summary>Throws the fishing line. The callback gets the items that this has cost.</summary>
    /// <returns>Whether the request to throw the line has been sent.</returns>
    public bool ServerBeginFishing(int fish_spot, int bait, Action<List<UserData.Item>>? callback, System.Action? failed = null)
    {
        int energy = Root.DEnergy.CurrentEnergy;
        return Spend<Response.FishingDataGet>((ok, error) => Server.BeginFishing(fish_spot, bait, ok, error), reply =>
        {
            Data.FishingRewardData = reply;
            foreach (var item in reply.consume ?? [])
                if (item.ID == KnownItem.Energy) Root.DEnergy.Paid(energy, item.Value);
            callback?.Invoke(UserData.Item.FromNetList(reply.consume));
        }, failed: failed, isStep: true);
    }

    /// <summary>Lets the server forget the catch of the last fishing trip, so that a new trip can begin.</summary>
    public void ServerCloseFishData(Action<bool>? callback) =>
        Ask<Response.FishingCleanSettlementDataSend>(Server.CloseSettlementData, reply => callback?.Invoke(reply.result));

    /// <summary>Puts the fish just caught into the pond, in place of the one of its kind that lives there, which is sold.</summary>
    /// <param name="left">Called when the player has stopped waiting for the answer.</param>
    public void ServerReplaceFish(Action<List<UserData.Item>>? callback, System.Action? left = null) =>
        Trade<Response.FishingReplace>(Server.ReplaceFish, static reply => reply.sell, callback, isStep: true, left);

    /// <summary>Sells the fish just caught.</summary>
    /// <param name="left">Called when the player has stopped waiting for the answer.</param>
    public void ServerRecycleFish(Action<List<UserData.Item>>? callback, System.Action? left = null) =>
        Trade<Response.FishingRecycle>(Server.RecycleFish, static reply => reply.sell, callback, isStep: true, left);

    public void ServerEnterOrder(System.Action? callback) =>
        Fetch<Response.FishingOrderEnterDataGet>(Server.EnterOrder, reply => Data.EnterOrderDatas = reply, callback);

    public void ServerRefreshOrder(Action<Response.FishingOrderRefresh>? callback)
    {
        Spend<Response.FishingOrderRefresh>(Server.RefreshOrder, reply => callback?.Invoke(reply));
    }

    /// <summary>Claims the rewards of all finished orders for fish.</summary>
    public void ServerOrderReward(Action<List<UserData.Item>>? callback) =>
        Trade<Response.FishingOrderRewardAllGet>(Server.OrderReward, static reply => reply.reward, callback);

    public void ServerTitle(System.Action? callback) =>
        Fetch<Response.FishingTitleDataGet>(Server.Title, reply => Data.TitleDatas = reply, callback);

    public void ServerUpgradeTitle(Action<List<UserData.Item>>? callback) =>
        Trade<Response.FishingTitleUpgrade>(Server.UpgradeTitle, static reply => reply.cost, callback);

    public void ServerFishPond(System.Action? callback) =>
        Fetch<Response.FishingPondDataGet>(Server.GetFishPond, reply => Data.FishPondDatas = reply, callback);

    /// <summary>By how much the comfort of its fish raises what the pond yields: 0.5 = by half.</summary>
    public float PondBonus => Data.FishPondDatas.comfort * 2f / (Data.FishPondDatas.comfort + 200);

    /// <summary>How many pearls the pond yields in an hour with its present comfort.</summary>
    public int PearlsAnHour(int produce) => (int)((1 + PondBonus) * produce);

    /// <summary>Fetches what the pond's next level costs and brings.</summary>
    public void ServerFishPondUpgradeShow(System.Action? callback) =>
        Fetch<Response.FishingPondUpgradeInfoGet>(Server.FishPondUpgradeShow, reply => Data.FishPondUpgradeDatas = reply, callback);

    public void ServerFishPondUpgrade(Action<List<UserData.Item>>? callback) =>
        Trade<Response.FishingPondUpgrade>(Server.FishPondUpgrade, static reply => reply.cost, callback);

    /// <summary>Claims the pearls that the pond has yielded since the last claim.</summary>
    public void ServerFishPondOffline(Action<List<UserData.Item>>? callback) =>
        Trade<Response.FishingPondOfflineRewardGet>(Server.FishPondOffline, static reply => reply.reward, callback);

    public List<DataFishItem> GetCurrentQuality(FishQuality quality)
    {
        var fish = new List<DataFishItem>();
        foreach (var row in Config.DFish.DicData.Values)
            if (row.Quality == quality) fish.Add(row);
        return fish;
    }

    /// <summary>The entries of the fish book for one region; null before they have been fetched.</summary>
    public List<Response.FishingCatalogStats>? GetEnchiridionFish(int area) =>
        Data.FishEnchiridionDatas.Find(catalog => catalog.area == area)?.stats;

    /// <summary>
    /// The heights between which a fish swims in the pond's view, the upper one first. They span all the layers of water that it lives in.
    /// </summary>
    public List<float> GetLimitRange(int fish_id)
    {
        var (upper, lower) = (Bottom, Surface);
        foreach (var layer in Config.DFishBook.Info(fish_id).HierarchyArea)
        {
            var bounds = Config.GetLimitPos(layer).MovePos;
            (upper, lower) = (Math.Max(upper, bounds[0]), Math.Min(lower, bounds[1]));
        }
        return [upper, lower];
    }

    /// <summary>Whether all these items are in the bag.</summary>
    public bool IsCurrentHave(List<UserData.Item> items) => items.TrueForAll(item => Root.DItem.ItemValue(item.ID) >= item.Value);

    void Fetch<T>(Action<Action<T>, Action<ResponseError>> send, Action<T> store, System.Action? callback) => Ask<T>(send, reply =>
    {
        store(reply);
        callback?.Invoke();
    });

    void Trade<T>(
        Action<Action<T>, Action<ResponseError>> send, Func<T, List<Response.Item>?> items, Action<List<UserData.Item>>? callback,
        bool isStep = false, System.Action? left = null) =>
        Spend<T>(send, reply => callback?.Invoke(UserData.Item.FromNetList(items(reply))), isStep: isStep, left: left);
}
