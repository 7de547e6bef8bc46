using Mosslight.Engine;

/// <summary>The ranking of the goddess's defence or of the abyss. Opened with its <see cref="DataRankType"/>.</summary>
public class UIRank : UIBase
{
    [Bound] Text _rank_name = null!, _resetting_time = null!;
    [Bound] CellPool<UIRankItem> _items = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] UIRankItem _item_self = null!;

    /// <summary>The stands of the first places.</summary>
    [Bound] UIRankPlatformItem[] _platform_ranks = [];

    /// <summary>Shown when nobody has a place.</summary>
    [Bound] SceneObject _bg_vacancy = null!;

    DataRankType _rank_type;

    static GUserData Player => GUserData.Instance;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;
    bool IsGoddess => _rank_type == DataRankType.GoddessDefense;
    string ScoreKey => IsGoddess ? "goddess_wave_2" : "tower_floor";

    /// <summary>The player's own place, once the server has told it.</summary>
    public Response.RankItem? SelfRankData { get; private set; }

    public override void Open(object? value)
    {
        base.Open(value);
        _rank_type = value is DataRankType type ? type : DataRankType.GoddessDefense;
        SelfRankData = null;
        _rank_name.Content = Language.GetString(IsGoddess ? "rank_goddess" : "rank_abyss");
        Clear();
        Ask();
        CancelLater(CheckRankTime);
        Every(CheckRankTime, 0, 1);
    }

    /// <summary>Asks for the ranking again, because the others have gone on, and it begins anew every week.</summary>
    public override void TimeHasPassed() => Ask();

    void Ask()
    {
        if (IsGoddess) Player.DGoddessDefense.GetRank(UpdateData);
        else Player.DAbyss.GetRank(UpdateData);
    }

    protected override void DoClose() => CancelLater(CheckRankTime);

    void CheckRankTime()
    {
        int left = Player.Data.GoddessDefense.UpdateTime;
        if (left <= 0) return;
        string key = IsGoddess ? "goddess_countdown" : "abyss_countdown";
        _resetting_time.Content = Language.GetStringFormat(key, ZRTool.TimeText(left));
    }

    void Clear()
    {
        _items.Show(0);
        _item_self.Object.Active = _bg_vacancy.Active = false;
        foreach (var stand in _platform_ranks) stand.Clear();
    }

    void UpdateData(Response.RankData data)
    {
        if (!this.Alive()) return;
        Clear();
        SelfRankData = data.mine;
        _bg_vacancy.Active = data.list.Count == 0;
        for (int i = 0; i < Math.Min(_platform_ranks.Length, data.list.Count); i++)
            _platform_ranks[i].UpdateData(PlayerWords.Plain(data.list[i].ScreenName), data.list[i].Leader);
        _items.Show(data.list, (row, entry) => row.UpdataData(entry, entry.Uid == data.mine.Uid, ScoreKey));
        _scroll.VerticalPosition = 1;
        _item_self.Object.Active = true;
        _item_self.UpdataData(data.mine, isSelf: true, ScoreKey);
    }

    void OnClickReward()
    {
        var info = new UIRankReward.OpenInfo { Type = _rank_type, SelfRankData = SelfRankData };
        UIManager.Instance.OpenUI(UIManager.UIName.RankReward, info, UIManager.UIOpenMode.Add);
    }
}
