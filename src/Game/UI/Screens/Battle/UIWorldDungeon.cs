using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The dungeons: by series and difficulty, with the score of the day's runs and the boxes that it opens.</summary>
public class UIWorldDungeon : UIBase
{
    public enum DungeonDifficulty { None, Normal, Hard, Nightmare }

    [Bound] Text _text_title = null!, _text_lock = null!, _text_score = null!, _text_gain = null!;
    [Bound] Image _door = null!;
    [Bound] UIRewardNode _show = null!;
    [Bound] SceneObject _btn_left = null!, _btn_right = null!, _btn_sweep = null!, _btn_challenge = null!;
    [Bound] UINav _nav = null!;
    [Bound] SceneObject[] _locks = [];
    [Bound] Image[] _cost_icons = [];
    [Bound] Text[] _cost_texts = [];
    [Bound] Colour _color_no_enough, _color_default;
    [Bound] Image _progress = null!;
    [Bound] CellPool<DungeonBox> _boxes = null!;

    int _current_series;
    DungeonDifficulty _current_diffculty = DungeonDifficulty.Normal;
    DataDungeonItem? _current_dungeon_config;

    static GUserData Player => GUserData.Instance;
    static GUserDataDungeon Dungeons => Player.DDungeon;
    static GConfigData Config => GConfigData.Instance;
    static List<int> Series => Config.DDungeon.DungeonSeriesList;

    protected override void Started()
    {
        _nav.ActionClick = OnNavSwitch;
        foreach (int ticket in Config.DDungeon.AllItems()) Listen(GUserDataItem.ItemEventKey(ticket), RefreshCost);
    }

    /// <param name="value">The id of the dungeon that the player comes back from, or null.</param>
    public override void Open(object? value)
    {
        base.Open(value);
        Post(GEventKey.E_UI_OPENDUNGEON);
        var fought = value is int id ? Config.DDungeon.Info(id) : null;
        bool isChosen = IsComingBack || fought != null;
        if (!IsComingBack)
            (_current_series, _current_diffculty) = fought != null ? (fought.Series, (DungeonDifficulty)fought.Difficulty) : (Series[0], DungeonDifficulty.Normal);
        _nav.Clickitems((int)_current_diffculty);
        RefreshAll();
        Dungeons.DungeonDataGet(() =>
        {
            if (!this.Alive()) return;
            // The deepest that the player has reached.
            foreach (int series in Series)
                if (!isChosen && Dungeons.IsDungeonUnlock(series, (int)DungeonDifficulty.Normal)) _current_series = series;
            RefreshAll();
        });
    }

    public override void TimeHasPassed() => RefreshProgress();

    void OnArrowBtnClick(int step)
    {
        int index = Series.IndexOf(_current_series) + step;
        if (index < 0 || index >= Series.Count) return;
        _current_series = Series[index];
        RefreshAll();
    }

    void OnNavSwitch(int difficulty)
    {
        _current_diffculty = (DungeonDifficulty)difficulty;
        RefreshView();
    }

    void RefreshAll()
    {
        int index = Series.IndexOf(_current_series);
        _btn_left.Active = index > 0;
        _btn_right.Active = index < Series.Count - 1;
        for (int i = 0; i < _locks.Length; i++) _locks[i].Active = !Dungeons.IsDungeonUnlock(_current_series, i + 1);
        RefreshProgress();
        RefreshView();
    }

    void RefreshView()
    {
        if (!Config.DDungeon.TryGetInfo(_current_series, (int)_current_diffculty, out var row)) return;
        _current_dungeon_config = row;
        _text_title.Content = Text(row.Name);
        _door.Sprite = GSpriteAtlas.Instance.Icon(row.MapIcon);
        _show.ShowTip(row.Show);
        bool isOpen = Dungeons.IsDungeonUnlock(row.ID);
        _btn_sweep.Active = Dungeons.IsDungeonStateLog(row.ID);
        _btn_challenge.Active = isOpen;
        _text_lock.Content = isOpen ? "" : LockText.Of(row);
        _text_gain.Content = Config.DLanguage.GetStringFormat("ui_score_of_a_win", row.Score);
        RefreshCost();
    }

    void RefreshCost()
    {
        if (_current_dungeon_config?.Cost is not [var cost, ..]) return;
        bool isEnough = Player.DItem.ItemValue(cost.ID) >= cost.Value;
        foreach (var icon in _cost_icons) icon.Sprite = Config.DItem.IconSprite(cost.ID);
        foreach (var text in _cost_texts) (text.Content, text.Colour) = ($"{cost.Value}", isEnough ? _color_default : _color_no_enough);
    }

    // The score

    void RefreshProgress()
    {
        int score = Dungeons.DungeonTaskData?.score ?? 0;
        var table = Config.DDungeonScore;
        _text_score.Content = score.Grouped();
        _progress.Share = Math.Min(1, (float)score / table.MaxTarget);
        _boxes.Show(table.DataList, (box, row) => box.Show(row, (float)row.Target / table.MaxTarget, StateOf(row, score), OnItemClick));
    }

    static DungeonBox.State StateOf(DataDungeonScoreItem row, int score) =>
        Dungeons.IsTaskRewardReceived(row.ID) ? DungeonBox.State.Received
        : score >= row.Target ? DungeonBox.State.Achieved : DungeonBox.State.NotAchieved;

    /// <summary>One tap opens every box that has been reached.</summary>
    void OnItemClick() => Dungeons.DungeonScoreRewardGet(() =>
    {
        if (this.Alive()) RefreshProgress();
    });

    // The ways in

    void OnClickSweep()
    {
        if (_current_dungeon_config is not { } row) return;
        Dungeons.DungeonSweep(row.ID, items =>
        {
            UIManager.Current?.OpenUI(Window.DungeonFinish, new UIDungeonFinish.FinishInfo
            {
                IsWin = true, Rewards = items.ConvertAll(item => new DataReward { type = item.ID, num = item.Value }), IsReceiveRewards = false, ID = row.ID,
            }, UIManager.UIOpenMode.Add);
            RefreshProgress();
        });
    }

    void OnClickChallenge()
    {
        if (_current_dungeon_config is not { } row) return;
        Dungeons.DungeonChallengeStart(row.ID, () =>
        {
            (Player.IsDungeonByBuilding, Player.DungeonByBuildingID, Player.CurrentDungeonID) = (false, 0, row.ID);
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeon);
        });
    }

    static string Text(string key) => Config.DLanguage.GetString(key);
}
