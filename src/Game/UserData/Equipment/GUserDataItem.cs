using System.Diagnostics.CodeAnalysis;
using System.Numerics;

/// <summary>
/// What the player owns, by item. Changes made by play count at once and are reported with the next sync, whose reply brings
/// the server's totals; changes that the server has made itself are only taken over.
/// </summary>
public class GUserDataItem(GUserData root) : GUserDataBase(root)
{
    static readonly Dictionary<int, EventKey> eventKeys = [];
    static readonly Dictionary<int, EventKey<int>> textEventKeys = [];

    Dictionary<int, UserData.ItemMax> _dic_item_max = [];
    Dictionary<int, UserData.Item> _dic_items = [];
    readonly List<Request.Item> _sync_items = [];

    /// <summary>Reports of gained and spent items that the server has not answered yet.</summary>
    readonly List<List<Request.Item>> underWay = [];
    readonly List<Request.Item> _sync_item_max = [];

    static GConfigData Config => GConfigData.Instance;

    /// <summary>Everything the player has or has had.</summary>
    public Dictionary<int, UserData.Item> UserItems => _dic_items;

    public override void Init()
    {
        _dic_items = [];
        _dic_item_max = [];
        var parameter = Config.DParameter.Data;
        foreach (var item in parameter.ItemInit) _dic_items[item.ID] = new() { ID = item.ID, Value = item.Value };
        foreach (var item in parameter.ItemInitMax) _dic_item_max[item.ID] = new() { ID = item.ID, Value = item.Value };
    }

    public override void DataLoad()
    {
        foreach (var item in Data.Items) _dic_items[item.ID] = item;
        foreach (var max in Data.ItemMaxes) _dic_item_max[max.ID] = max;
    }

    public override void DataClear()
    {
        _dic_items.Clear();
        _dic_item_max.Clear();
        _sync_items.Clear();
        underWay.Clear();
        _sync_item_max.Clear();
    }

    public int ItemValue(int id) => _dic_items.TryGetValue(id, out var item) ? item.Value : 0;
    public bool IsItemEnough(int id, int value) => ItemValue(id) >= value;

    /// <summary>Whether the player has ever had the item.</summary>
    public bool IsContainItem(int id) => _dic_items.ContainsKey(id);

    public bool ItemMaxLimit(int id, out int max)
    {
        bool isLimited = _dic_item_max.TryGetValue(id, out var limit);
        max = limit?.Value ?? 0;
        return isLimited;
    }

    public bool IsBoxItem(int id) => Config.DItem.Type(id) is DItemType.ReelBox or DItemType.Box;

    /// <summary>Adds items that the player has gained by playing.</summary>
    /// <param name="is_max_limit">Whether to add nothing beyond the item's limit.</param>
    /// <param name="is_event">Whether to update the places that show the item's count.</param>
    /// <param name="is_tip_get">Whether to show the gain.</param>
    /// <param name="isOwed">Whether the items were bought or promised, and so are added to a full bag too.</param>
    /// <returns>Whether there was room for them.</returns>
    public bool AddItem(int id, int n, bool is_max_limit, bool is_event, bool is_tip_get, bool isOwed = false)
    {
        var row = Config.DItem.Info(id);
        if (row.Type == DItemType.Exp)
        {
            Root.DPlayer.AddExp(n, is_sync: true);
            return true;
        }
        if (ItemUse(id, n, is_max_limit, is_event)) return true;
        if (!isOwed && !IsRoomFor(id))
        {
            Tip("bag_full_tips");
            return false;
        }
        if (is_tip_get) ItemGetTip(id, n);
        if (row.Type == DItemType.Equipped)
        {
            for (int i = 0; i < n; i++) Root.DEquip.EquipGet(id);
            return true;
        }

        var item = Entry(id);
        int added = is_max_limit && ItemMaxLimit(id, out int max) ? Math.Min(n, max - item.Value) : n;
        if (added >= 1)
        {
            item.Value += added;
            AddSyncItem(id, n); // the server knows the limit too
        }
        if (row.Type == DItemType.Hero) UnlockHero(id);
        if (row.Type == DItemType.Props) Post(GEventKey.E_ITEM_GET_TYPE_PROP);
        if (is_event) ItemUpdateEvent(id);
        return true;
    }

    /// <summary>Opens boxes, one by one. False for an item that is no box.</summary>
    public bool ItemUse(int id, int n, bool is_max_limit, bool is_event)
    {
        if (!DoBoxItem(id, n, out var contents)) return false;
        foreach (var item in contents) AddItem(item.ID, item.Value, is_max_limit, is_event, is_tip_get: true);
        return true;
    }

    /// <summary>Rolls what boxes hold, without giving it to anybody. False for other items, and if the number is 0.</summary>
    public bool DoBoxItem(int id, int value, [NotNullWhen(true)] out List<UserData.Item>? items)
    {
        items = null;
        if (!Config.DItem.TryGetInfo(id, out var row) || row.Type is not (DItemType.ReelBox or DItemType.Box)) return false;
        items = [];
        for (int i = 0; i < value; i++)
        {
            if (row.Type == DItemType.Box)
                foreach (var reward in Config.DDrop.DoDrop(row.Use)) items.Add(new() { ID = reward.type, Value = reward.num });
            else if (Config.DParameter.MapReel(Data.Map, row.Quality) is var reel and not 0)
                items.Add(new() { ID = reel, Value = 1 });
        }
        return value > 0;
    }

    /// <summary>Spends an item. If the player has too little of it, nothing is spent and the result is false.</summary>
    public bool ConsumeItem(int id, int n)
    {
        if (!_dic_items.TryGetValue(id, out var item) || item.Value < n) return false;
        item.Value -= n;
        ItemUpdateEvent(id);
        AddSyncItem(id, -n);
        return true;
    }

    /// <summary>Takes over a gain or a cost that the server has booked. What only newer tables know waits there for the next start.</summary>
    public void SetItemValueDelta(int id, int delta, bool is_max_limit, bool is_event)
    {
        if (!Config.DItem.TryGetInfo(id, out var row)) return;
        var type = row.Type;
        if (type == DItemType.Equipped)
        {
            Root.DEquip.EquipGet(id);
            Root.DEquip.ReportNew(); // the server counts it as given
            return;
        }
        if (type == DItemType.Exp)
        {
            Root.DPlayer.AddExp(delta, is_sync: false);
            return;
        }

        var item = Entry(id);
        int old = item.Value;
        item.Value += delta;
        if (is_max_limit && ItemMaxLimit(id, out int max) && item.Value > max) item.Value = Math.Max(old, max);
        if (underWay.Count > 0) AddSyncItem(id, 0); // an answer that comes late tells an older total: the next one puts it right
        if (type == DItemType.Props) Post(GEventKey.E_ITEM_GET_TYPE_PROP);
        if (is_event) ItemUpdateEvent(id);
        CheckHeroUnlock(id);
    }

    /// <summary>Sets how many of an item the player has, as the server has told it.</summary>
    public void SetItemValue(int id, int value)
    {
        Entry(id).Value = value;
        ItemUpdateEvent(id);
        CheckHeroUnlock(id);
    }

    /// <summary>Raises the limits of items that have one, and tells the server at once.</summary>
    public void AddItemMax(List<UserData.Item> items)
    {
        foreach (var item in items)
            if (_dic_item_max.TryGetValue(item.ID, out var max))
            {
                max.Value += item.Value;
                _sync_item_max.Add(new() { ID = item.ID, Value = max.Value });
            }
        foreach (var item in items) ItemUpdateEvent(item.ID);
        SyncServer();
    }

    public override void SyncServer()
    {
        if (_sync_items.Count > 0) SendChanges();
        if (_sync_item_max.Count > 0) SendLimits();
    }

    /// <summary>Tells the server of raised limits. After a fault of the server, the next report tells them again.</summary>
    void SendLimits()
    {
        List<Request.Item> limits = [.. _sync_item_max];
        _sync_item_max.Clear();
        Tell<Response.GamePackItemMaxesSet>((success, error) => ServerUser.Instance.SetItemMaxes(limits, success, error), error: failure =>
        {
            if (!StatusCode.IsServersFault(failure.errCode)) return;
            foreach (var limit in limits) _sync_item_max.Add(new() { ID = limit.ID, Value = _dic_item_max[limit.ID].Value });
        });
    }

    void SendChanges()
    {
        var report = Report();
        Tell<Response.GamePackItemsAdd>((success, error) => Send(report, success, error), reply => TakeTotals(report, reply));
        Root.DBuilding.ReportDeliveries();
        Root.DEquip.ReportChanged();
    }

    /// <summary>
    /// Tells the server of all gained and spent items, and runs the action once it has booked them. Needed before a request that spends
    /// such gains but is sent without queueing, and so could arrive first.
    /// </summary>
    public void SyncServer(System.Action? action, System.Action? failed = null)
    {
        if (_sync_items.Count == 0 && underWay.Count == 0)
        {
            action?.Invoke();
            return;
        }
        var report = Report();
        Ask<Response.GamePackItemsAdd>((success, error) => Send(report, success, error), reply =>
        {
            TakeTotals(report, reply);
            action?.Invoke();
        }, isOverlayFirst: true, failed: failed);
        Root.DBuilding.ReportDeliveries();
        Root.DEquip.ReportChanged();
    }

    /// <summary>Makes a report of all changes that were not sent yet.</summary>
    List<Request.Item> Report()
    {
        MergeItems(_sync_items);
        List<Request.Item> report = [.. _sync_items];
        _sync_items.Clear();
        underWay.Add(report);
        return report;
    }

    /// <summary>Sends a report. The next report repeats its changes after a fault of the server, but not after a refusal.</summary>
    void Send(List<Request.Item> report, Action<Response.GamePackItemsAdd> success, Action<ResponseError> error) =>
        ServerUser.Instance.AddItems(report, success, failure =>
        {
            bool isFault = StatusCode.IsServersFault(failure.errCode) && failure.errCode != StatusCode.NetError;
            if (underWay.Remove(report) && isFault) _sync_items.InsertRange(0, report);
            error(failure);
        });

    /// <summary>Adds up the changes of each item in one record, in the order in which the items first came.</summary>
    public static void MergeItems(List<Request.Item> items)
    {
        int kept = 0;
        foreach (var item in items.ToArray())
        {
            int known = items.FindIndex(0, kept, other => other.ID == item.ID);
            if (known >= 0) items[known].Value += item.Value;
            else items[kept++] = new() { ID = item.ID, Value = item.Value };
        }
        items.RemoveRange(kept, items.Count - kept);
    }

    public void ItemGetTip(int id, int n)
    {
        if (n >= 1 && Config.DItem.TryGetInfo(id, out var row) && row.Prompt != DataItemPromptType.None)
            Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(row.Prompt, id, n));
    }

    /// <summary>Lets the item's picture fly from a point of the screen to where its count is shown.</summary>
    public void ItemFlyMul(int id, int origin_value, int delta_value, Vector2 b_pos)
    {
        if (!Config.DItem.TryGetInfo(id, out var row) || row.Fly == DataItemFlyTarget.None) return;
        Post(GEventKey.E_UI_TIP_FLY_MUL,
            new UITip.FlyMulInfo(row.Fly, id, new Vector3(b_pos, 0), origin_value, delta_value, origin_value + delta_value));
    }

    public void ItemFlyMul(int id, int delta_value, Vector2 b_pos) => ItemFlyMul(id, ItemValue(id), delta_value, b_pos);

    /// <summary>The event that an item's count has changed.</summary>
    public static EventKey ItemEventKey(int id) => Key(eventKeys, id, static id => new($"{GEventKey.E_UPDATE_USER_ITEM}{id}"));

    /// <summary>
    /// The event that carries the number to show as an item's count while pictures of gained ones are still flying to that place.
    /// </summary>
    public static EventKey<int> ItemTextEventKey(int id) =>
        Key(textEventKeys, id, static id => new($"{GEventKey.E_UPDATE_USER_ITEM_TEXT}{id}"));

    public static void ItemUpdateEvent(int id) => Post(ItemEventKey(id));

    public void CheckHeroUnlock(int id)
    {
        if (Config.DItem.Type(id) == DItemType.Hero) UnlockHero(id);
    }

    void UnlockHero(int id)
    {
        Root.DHero.UnlockHero(id);
        Post(GEventKey.E_HERO_UNLOCK);
    }

    /// <summary>Whether the bag takes the item in. Items that it does not show never fill it.</summary>
    public bool IsRoomFor(int id) => Config.DItem.Info(id) is { Type: not DItemType.Equipped, Show: false }
        || Root.CurrentBagNum() < Config.DParameter.Data.BagMaxCount || Root.IsItemAreadyInBag(id);

    UserData.Item Entry(int id)
    {
        if (!_dic_items.TryGetValue(id, out var item)) _dic_items[id] = item = new() { ID = id };
        return item;
    }

    void AddSyncItem(int id, int change) => _sync_items.Add(new() { ID = id, Value = change });

    /// <summary>Takes over the server's totals, and adds the changes that they do not contain yet.</summary>
    void TakeTotals(List<Request.Item> report, Response.GamePackItemsAdd reply)
    {
        underWay.Remove(report);
        foreach (var item in reply.list ?? [])
        {
            int value = Math.Max(0, item.Value + Unreported(item.ID));
            // The server cuts off what is beyond the limit when it hears of it.
            if (ItemMaxLimit(item.ID, out int max)) value = Math.Min(value, Math.Max(item.Value, max));
            SetItemValue(item.ID, value);
        }
    }

    int Unreported(int id)
    {
        int sum = 0;
        foreach (var change in _sync_items) if (change.ID == id) sum += change.Value;
        foreach (var report in underWay)
            foreach (var change in report) if (change.ID == id) sum += change.Value;
        return sum;
    }

    static T Key<T>(Dictionary<int, T> known, int id, Func<int, T> create)
    {
        if (!known.TryGetValue(id, out var key)) known[id] = key = create(id);
        return key;
    }
}
