using System.Diagnostics.CodeAnalysis;

/// <summary>
/// The relics: their rows, the stars and refinement that the player has given to his own, and the order in which screens list them.
/// </summary>
public class GDataHallows(GConfigData config) : ConfigTable<int, DataHallowsItem>
{
    const int RefiningDust = 2413;

    readonly Dictionary<int, Response.HallowsData> _dic_data_get_hallows = [];
    readonly Dictionary<int, DataHallowSortItem> _dic_data_sort_item = [];
    readonly List<DataHallowSortItem> _list_data_sort_item = [];

    public Dictionary<int, DataHallowsItem> Data => _dic_data;

    /// <summary>The relics that the player owns, by id.</summary>
    public Dictionary<int, Response.HallowsData> DataGetHallows => _dic_data_get_hallows;

    /// <summary>All relics in display order.</summary>
    public List<DataHallowSortItem> ListDatSortItem => _list_data_sort_item;

    protected override int Key(DataHallowsItem row) => row.ID;

    public Response.HallowsData InfoDataGet(int id) => _dic_data_get_hallows[id];
    public bool TryDataGetInfo(int id, [MaybeNullWhen(false)] out Response.HallowsData data) =>
        _dic_data_get_hallows.TryGetValue(id, out data);

    public DataHallowSortItem InfoDataSortGet(int id) => _dic_data_sort_item[id];
    public bool TryDataSortGetInfo(int id, [MaybeNullWhen(false)] out DataHallowSortItem item) =>
        _dic_data_sort_item.TryGetValue(id, out item);

    /// <summary>Stores the player's relics as the server has sent them.</summary>
    public void SetHallowsDatas(Response.HallowsDataGet reply)
    {
        _dic_data_get_hallows.Clear();
        foreach (var relic in reply.hallows ?? []) _dic_data_get_hallows[relic.id] = relic;
        DataHallowSort();
        PostUpdate();
    }

    /// <summary>Forgets the player's relics and their bonuses, so that they don't serve the next player to log in.</summary>
    public void Clear()
    {
        _dic_data_get_hallows.Clear();
        _list_data_sort_item.Clear();
        _dic_data_sort_item.Clear();
        config.DHallowsEffect.DataAttribute.Clear();
    }

    /// <summary>
    /// By how much a relic raises what it improves, at its present number of stars: 0.1 = by a tenth. 0 if the player does not own it.
    /// </summary>
    public float Worth(DataHallowsType relic) => _dic_data_sort_item.TryGetValue((int)relic, out var item) && item.isGet
        ? item.Effect_Star(item.hallowsData.starLevel).Param / config.DParameter.Data.Percentage
        : 0;

    /// <summary>How much the refinement of all the player's relics adds to an attribute.</summary>
    public int RefineBonus(DataAttributeType attribute)
    {
        int bonus = 0;
        foreach (var item in _list_data_sort_item)
            if (item.isGet && item.RefinedAttribute == attribute) bonus += item.Attribute_Refine(item.hallowsData.refiningLevel);
        return bonus;
    }

    /// <summary>Lists the relics anew, owned ones first.</summary>
    public void DataHallowSort()
    {
        List<DataHallowSortItem> owned = [], others = [];
        foreach (var row in _list_data)
            if (_dic_data_get_hallows.TryGetValue(row.ID, out var data)) owned.Add(new(config, row, data, true));
            else others.Add(new(config, row, new Response.HallowsData { id = row.ID }, false));
        _list_data_sort_item.Clear();
        _list_data_sort_item.AddRange(SortQuality(owned));
        _list_data_sort_item.AddRange(SortQuality(others));
        _dic_data_sort_item.Clear();
        foreach (var item in _list_data_sort_item) _dic_data_sort_item[item.hallowsData.id] = item;
    }

    /// <summary>Sorts by higher quality, then fewer stars, then the higher id.</summary>
    public List<DataHallowSortItem> SortQuality(List<DataHallowSortItem> items)
    {
        items.Sort(static (a, b) =>
        {
            int order = (int)b.dataHallowsItem.Quality - (int)a.dataHallowsItem.Quality;
            if (order == 0) order = a.hallowsData.starLevel - b.hallowsData.starLevel;
            return order != 0 ? order : b.dataHallowsItem.ID - a.dataHallowsItem.ID;
        });
        return items;
    }

    /// <summary>Adds a star (type 0) or a refine level that the server has confirmed, and takes its price out of the bag.</summary>
    public void UpGrade(int id, int type)
    {
        var item = _dic_data_sort_item[id];
        bool isStar = type == 0;
        int level = isStar ? ++item.hallowsData.starLevel : ++item.hallowsData.refiningLevel;
        int price = isStar ? item.dataHallowsItem.UpgradeType : item.dataHallowsItem.RefineType;
        int consume = config.DHallowsDevelop.Info(price, level).Consume;
        config.Player!.SetItemValueDelta(isStar ? id : RefiningDust, -consume, false, true);
        ZREvents.Instance.PostEvent(isStar ? GEventKey.E_OPEN_HALLOWS_STAR : GEventKey.E_OPEN_HALLOWS_REFINE, item);
        PostUpdate();
    }

    static void PostUpdate()
    {
        ZREvents.Instance.PostEvent(GEventKey.E_HALLOWS_DATA_UPDATE);
        ZREvents.Instance.PostEvent(GEventKey.E_HALLOWS_DATA_REFRESH);
    }
}

/// <summary>One relic as the screens list it.</summary>
public class DataHallowSortItem(GConfigData config, DataHallowsItem row, Response.HallowsData data, bool isGet)
{
    public readonly DataHallowsItem dataHallowsItem = row;
    public readonly Response.HallowsData hallowsData = data; // levels 0 for a relic not owned
    public readonly bool isGet = isGet;

    public DataAttributeType RefinedAttribute => (DataAttributeType)dataHallowsItem.Refinebute[0];
    public int Attribute_Refine(int level) => dataHallowsItem.Refinebute[1] + level * dataHallowsItem.RefineAttribute[1];

    public DataHallowsEffectItem Effect_Star(int star) => config.DHallowsEffect.InfoOrFirst(dataHallowsItem.Effect[star]);
}
