using Mosslight.Engine;

/// <summary>What the heroes have gathered by themselves, and the trips that bring two hours' gains at once.</summary>
public class OfflineUI : UIBase
{
    const int SecondsToNews = 60;

    [Bound] Text _exp_text = null!, _res_text = null!, _time_text = null!, _limit_text = null!, _twohour_text = null!, _twohero = null!;
    [Bound] UIHeroFigure _hero_leader = null!;
    [Bound] UIRewardGrid _ui_reward = null!;
    [Bound] UIButtonAds _btn_ad = null!;
    [Bound] Button _btn_diamond = null!;
    [Bound] OfflineReward _ui_offline = null!;

    /// <summary>The item that trips are paid with.</summary>
    [Bound] int _key_count_id;

    int _time, _time_upper_limit;
    List<UserData.Item> _items = [];

    static GUserData Player => GUserData.Instance;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;
    public static OfflineTrips Trips => new(GConfigData.Instance.DParameter.Data.OfflineExploreDiamond, Player.Data.OfflineExploreNumber);

    protected override void Started()
    {
        _btn_ad.OnGainReward = OnClickTwoHoursAds;
        _btn_ad.StrAdPlace = GAdPlace.AD_PLACE_OFFLINE;
        _btn_ad.SetAdIconShow(true);
        _btn_diamond.Clicked.Add(OnClickTwoHours);
        _ui_offline.ActionClose = Close;
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _ui_offline.Enable(false);
        Init();
    }

    public override void TimeHasPassed() => RefreshView();
    protected override void DoClose() => CancelLater(TimeUpdata);

    void Init()
    {
        var map = GConfigData.Instance.DMap.Info(Player.Data.Map);
        _exp_text.Content = Language.GetStringFormat("idle_time_1", map.OfflineExp.Grouped());
        _res_text.Content = Language.GetStringFormat("idle_time_2", map.OfflineFood.Grouped());
        _hero_leader.UpdateHero(Player.Data.TeamLeader);
        _btn_ad.SetAdText(Language.GetString("offline_free"));
        ShowTrips();
        RefreshView();
        CancelLater(TimeUpdata);
        Every(TimeUpdata, 1, 1);
    }

    void ShowTrips()
    {
        var trips = Trips;
        _twohour_text.Content = Language.GetStringFormat("ui_labelled", Language.GetString("ui_left_today"), trips.Count);
        _twohero.Content = trips.Price.Grouped();
        _btn_ad.EnableShow(trips.IsFirst);
        _btn_diamond.Object.Active = !trips.IsFirst;
        _btn_diamond.LooksOff = Player.Data.OfflineExploreNumber == 0;
    }

    void RefreshView() => Player.DOffline.ShowOfflineReward((items, time, limit) =>
    {
        if (!this.Alive()) return;
        bool isNew = !items.SequenceEqual(_items, SameItem.Instance);
        (_items, _time, _time_upper_limit) = (items, time, limit);
        if (isNew) _ui_reward.ShowReward(items);
        _limit_text.Content = Language.GetStringFormat("ui_full_after_hours", limit / 3600);
        ShowTrips(); // there are new ones each day
        RefreshTimeText();
    });

    void TimeUpdata()
    {
        if (!IsSelf) return; // put away without being closed, as by a defeat
        _time++;
        if (_time % SecondsToNews == 0) RefreshView();
        else RefreshTimeText();
    }

    void RefreshTimeText() => _time_text.Content = ZRTool.TimeTextFullHour(Math.Min(_time, _time_upper_limit));

    void OnClickReward()
    {
        if (_items.Count == 0)
        {
            PlayerTip.Show("no_reward");
            return;
        }
        Player.DOffline.GetOfflineReward(items =>
        {
            Take(items, Math.Min(_time, _time_upper_limit));
            RefreshView();
        });
    }

    void OnClickTwoHours()
    {
        if (Player.Data.OfflineExploreNumber == 0) PlayerTip.Show("use_out_time"); // diamonds would not help
        else if (Player.DItem.ItemValue(_key_count_id) < Trips.Price) PlayerTip.Show("lack_of_diamonds");
        else OnClickTwoHoursAds();
    }

    void OnClickTwoHoursAds() => Player.DOffline.GetTwoHoursReward(Take);

    void Take(List<UserData.Item> items, int seconds)
    {
        bool isSeen = this.Alive() && IsSelf;
        var gains = Player.DoReward(items, _is_max_limit: true, _is_update_event: !isSeen);
        if (!isSeen) return;
        foreach (var item in items)
            if (item.Value < 0) GUserDataItem.ItemUpdateEvent(item.ID); // a price does not fly to its counter
        _ui_offline.Init(gains, seconds);
        ShowTrips();
    }

    sealed class SameItem : IEqualityComparer<UserData.Item>
    {
        public static readonly SameItem Instance = new();
        public bool Equals(UserData.Item? a, UserData.Item? b) => a?.ID == b?.ID && a?.Value == b?.Value;
        public int GetHashCode(UserData.Item item) => item.ID;
    }
}
