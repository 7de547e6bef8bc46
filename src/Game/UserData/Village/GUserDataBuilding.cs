/// <summary>
/// The buildings that the player has in the village and on the world map, and the maps that are open to him. This class
/// stores and reports their state; what a building does stands in a class of its own.
/// </summary>
public class GUserDataBuilding(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, UserData.BuildingData> _dic_building = [];

    readonly SyncStream<UserData.BuildingData, Response.BuildingUnlock> unlocked =
        new(root, static (buildings, success, error) => ServerBuilding.Instance.UnlockBuildings(buildings, success, error));
    readonly SyncStream<UserData.BuildingData, Response.BuildingUpdate> modified =
        new(root, static (buildings, success, error) => ServerBuilding.Instance.UpdateBuildings(buildings, success, error));
    int _sync_unlock_map;

    /// <summary>The buildings to which the player has brought material that the server has not been told of yet.</summary>
    readonly HashSet<int> deliveries = [];

    /// <summary>Whether goods have been fetched from a building that the server believes to be still there.</summary>
    bool isFetched;

    /// <summary>The highest id of an open map.</summary>
    public int UnlockMap { get; set; }

    /// <summary>The arch near the place where a new player begins. It leads to the village.</summary>
    public int BronTransmitId => 3011;
    public int UnlockVillageID => 3001;
    public int OfflienBuildingId => 2012;
    public int ForgeBuidingId => 2008;
    public int StatueBuildingId => 2006;

    public override void DataLoad()
    {
        _dic_building.Clear();
        foreach (var building in Data.BuildingDatas) _dic_building[building.ID] = building;
        UnlockMap = _sync_unlock_map = Data.Map;
    }

    public override void DataClear()
    {
        _dic_building.Clear();
        unlocked.Clear();
        modified.Clear();
        deliveries.Clear();
        IsInSync = isFetched = false;
        UnlockMap = _sync_unlock_map = 0;
    }

    public override void SyncServer()
    {
        unlocked.Sync();
        modified.Sync();
        IsInSync = unlocked.IsSending || modified.IsSending;
        if (UnlockMap != _sync_unlock_map) ReportMap(UnlockMap);
    }

    public bool IsHasBuilding(int id) => _dic_building.ContainsKey(id);

    /// <summary>Looks up a building, which the player must have.</summary>
    public UserData.BuildingData GetBuildingData(int id) => _dic_building[id];

    public bool IsVillageUnLock() => IsHasBuilding(UnlockVillageID);

    /// <summary>Stores the new state of a building.</summary>
    /// <param name="is_unlock">Whether the building is new. The server learns that at once.</param>
    public void SaveBuildingData(UserData.BuildingData data, bool is_unlock)
    {
        _dic_building[data.ID] = data;
        if (is_unlock)
        {
            ReportEarnings(); // the server has to hear of the price before the building
            unlocked.Add(data);
            Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.Builing);
            SyncServer();
        }
        else modified.Add(data);
        var change = is_unlock ? DataTaskBuildingType.Unlcok : DataTaskBuildingType.Level;
        Root.DTask.TaskEvent(DataTaskTargetType.Building, (int)change, data.ID, 1);
    }

    /// <summary>Stores what is left in a building from which the player has fetched goods.</summary>
    public void SaveStock(UserData.BuildingData data)
    {
        SaveBuildingData(data, is_unlock: false);
        isFetched = true;
    }

    /// <summary>Opens all maps up to this one. They never close again.</summary>
    public void MapUnlock(int id) => UnlockMap = Data.Map = Math.Max(id, Data.Map);

    /// <summary>What is still to be paid for a building that has been paid in part; null for any other.</summary>
    public UserData.BuildingUnlockConsume? GetUnlockConsumes(int id) => Data.BuildingUnlockConsumes.Find(paid => paid.ID == id);

    public void SetUnlockConsumes(UserData.BuildingUnlockConsume data)
    {
        Keep(data);
        ReportEarnings(); // what was brought has left the bag before it counts as paid
        ReportDeliveries();
    }

    /// <summary>The material that the player still has to bring before a building opens.</summary>
    public List<UserData.Item> Needs(DataBuildingItem building)
    {
        if (GetUnlockConsumes(building.ID) is { } paid) return paid.Consumes;
        var price = new List<UserData.Item>();
        foreach (var cost in building.Consume)
            if (cost.type == DataConsumeType.Item) price.Add(new() { ID = cost.id, Value = cost.num });
        return price;
    }

    public bool IsPaid(DataBuildingItem building) => Needs(building).TrueForAll(static item => item.Value < 1);

    /// <summary>
    /// Takes material for a building out of the bag. It counts as paid at once, although on the screen it is still flying to the building.
    /// </summary>
    /// <returns>False when the bag holds too little.</returns>
    public bool Bring(DataBuildingItem building, int item, int number)
    {
        if (!Root.DItem.ConsumeItem(item, number)) return false;
        var needs = Needs(building);
        needs.Find(need => need.ID == item)!.Value -= number;
        Keep(new() { ID = building.ID, Consumes = needs });
        return true;
    }

    void Keep(UserData.BuildingUnlockConsume data)
    {
        int known = Data.BuildingUnlockConsumes.FindIndex(paid => paid.ID == data.ID);
        if (known >= 0) Data.BuildingUnlockConsumes[known] = data;
        else Data.BuildingUnlockConsumes.Add(data);
        deliveries.Add(data.ID);
    }

    /// <summary>
    /// Tells the server what has been brought to buildings and fetched from them. To be called after each report of the bag: the server sees
    /// material leave the bag first, and nobody has goods that are still in their mine.
    /// </summary>
    public void ReportDeliveries()
    {
        if (deliveries.Count == 0 && !isFetched) return;
        foreach (int id in deliveries) ReportDelivery(id);
        deliveries.Clear();
        if (isFetched) modified.SyncNow();
        isFetched = false;
        ZRWss.Instance.KeepTogether();
    }

    void ReportDelivery(int id)
    {
        if (GetUnlockConsumes(id) is { } paid) // else the building stands by now
            ServerBuilding.Instance.SetUnlockConsumes(paid, null, Root.Unbooked.Watch((Action.BuildingUnlockConsumesSet, id), () => ReportDelivery(id)));
    }

    public void DelUnlockConsumes(int id)
    {
        deliveries.Remove(id);
        if (Data.BuildingUnlockConsumes.RemoveAll(paid => paid.ID == id) > 0)
            ServerBuilding.Instance.DelUnlockConsumes(id, null, null);
    }

    void ReportMap(int map)
    {
        Root.DTrack.MapState(map);
        Tell<Response.GameWorldMapUpdate>(
            (success, error) => ServerUser.Instance.UpdateMap(map, success, error), _ => _sync_unlock_map = map);
    }
}
