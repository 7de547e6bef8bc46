/// <summary>The gift packs that the server offers for a limited time, as when the player has reached a level or opened a building.</summary>
public class GUserDataGiftPackPush(GUserData root) : GUserDataBase(root)
{
    const int Off = -1;

    /// <summary>The current offers, newest first.</summary>
    readonly List<Response.GiftPackPushData> _list_data = [];
    int _gift_pack_push_timer = Off;

    static int Interval => GConfigData.Instance.DParameter.Data.GiftPackPushInterval;

    public bool IsHasGiftPackPush => _list_data.Count > 0;

    public override void DataLoad()
    {
        GiftPackPushEnterDataGet(null);
        Unsubscribe(); // an earlier load may have broken off
        ServerGiftPackPush.Instance.OnGiftPackPushTrigger += OnGiftPackPushTrigger;
        ServerOrder.Instance.OnGiftPackPushPurchaseReceive += OnGiftPackPushPurchaseReceive;
        _gift_pack_push_timer = Interval;
    }

    public override void Reconnected()
    {
        var before = GetIdList();
        GiftPackPushEnterDataGet(() =>
        {
            // The open window would go back to its first offer, under the player's hand.
            if (!GetIdList().SequenceEqual(before)) Post(GEventKey.E_GIFT_PACK_PUSH_COUNT_CHANGE);
        });
    }

    /// <summary>Brings back the offers that have run out only by a clock that was ahead.</summary>
    public override void NewDay() => Reconnected();

    public override void DataClear()
    {
        Unsubscribe();
        _list_data.Clear();
        _gift_pack_push_timer = Off;
    }

    void Unsubscribe()
    {
        ServerGiftPackPush.Instance.OnGiftPackPushTrigger -= OnGiftPackPushTrigger;
        ServerOrder.Instance.OnGiftPackPushPurchaseReceive -= OnGiftPackPushPurchaseReceive;
    }

    public override void UpdateSecond()
    {
        if (_gift_pack_push_timer != Off) _gift_pack_push_timer = Math.Max(_gift_pack_push_timer - 1, 0);
        if (_list_data.Count == 0) return;

        long now = ZRTool.UTCTimeSecondLong();
        bool isExpired = false;
        for (int i = _list_data.Count - 1; i >= 0; i--)
        {
            if (_list_data[i].deadline >= now) continue;
            _list_data.RemoveAt(i);
            isExpired = true;
        }
        if (isExpired) Post(GEventKey.E_GIFT_PACK_PUSH_COUNT_CHANGE);
    }

    public void GiftPackPushEnterDataGet(System.Action? success) => Ask<Response.GiftPackPushEnterDataGet>(
        ServerGiftPackPush.Instance.GiftPackPushEnterDataGet, reply =>
        {
            _list_data.Clear();
            foreach (var pack in reply.giftPackList ?? []) Offer(pack);
            success?.Invoke();
        }, isOverlayFirst: true);

    public List<int> GetIdList() => _list_data.ConvertAll(pack => pack.id);

    /// <summary>The UTC second at which the offer of a pack ends; 0 for a pack that is not on offer.</summary>
    public long GetDeadline(int id)
    {
        foreach (var pack in _list_data)
            if (pack.id == id) return pack.deadline;
        return 0;
    }

    /// <summary>The UTC second at which the earliest of the offers ends; 0 without an offer.</summary>
    public long GetFirstExpireTime()
    {
        long first = 0;
        foreach (var pack in _list_data)
            if (first == 0 || pack.deadline < first) first = pack.deadline;
        return first;
    }

    /// <summary>Opens the window with the offers, if <see cref="Interval"/> seconds have passed since the log-in and since the last time.</summary>
    public void TryPopUI()
    {
        if (!IsHasGiftPackPush || _gift_pack_push_timer != 0) return;
        Root.DPop.PopUI(UIManager.UIName.GiftPackPush);
        _gift_pack_push_timer = Interval;
    }

    public void OnGiftPackPushTrigger(object? sender, Response.GiftPackPushReceive push)
    {
        foreach (var pack in push.giftPackList ?? []) Offer(pack);
        Post(GEventKey.E_GIFT_PACK_PUSH_COUNT_CHANGE);
        Root.DPop.PopUI(UIManager.UIName.GiftPackPush);
    }

    /// <summary>
    /// Adds an offer at the front of the list. A pack that is offered again is listed once, with its new deadline. One that only newer tables know
    /// waits for the next start.
    /// </summary>
    void Offer(Response.GiftPackPushData pack)
    {
        if (!GConfigData.Instance.DGiftPackPush.DicData.ContainsKey(pack.id)) return;
        Remove(pack.id);
        _list_data.Insert(0, pack);
    }

    void Remove(int id) => _list_data.RemoveAll(pack => pack.id == id);

    /// <summary>
    /// Called when a pack has been bought. If the window with the offers is open, it grants the reward; otherwise this method does.
    /// </summary>
    public void OnGiftPackPushPurchaseReceive(object? sender, Response.GiftPackPushPurchaseReceive receipt)
    {
        Remove(receipt.id);
        var reward = UserData.Item.FromNetList(receipt.reward);
        if (ZREvents.Instance.IsHeard(GEventKey.E_GIFT_PACK_PUSH_PURCHASE_FINISH))
            Post(GEventKey.E_GIFT_PACK_PUSH_PURCHASE_FINISH, reward);
        else
        {
            Root.DoReward(reward);
            Post(GEventKey.E_GIFT_PACK_PUSH_COUNT_CHANGE); // the main screen's button may have to go
        }
        PVManager.Instance.Report.Purchase(0);
    }
}
