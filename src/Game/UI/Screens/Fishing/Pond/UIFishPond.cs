using Mosslight.Engine;

/// <summary>The player's fish pond. The higher the comfort value of its fish, the more pearls it yields.</summary>
public class UIFishPond : UIBase
{
    const int Room = 80, Minute = 60;

    [Bound] Text _fish_level = null!, _fish_Count = null!, _comfort = null!, _produce = null!;
    [Bound] UIFishUpgradeLevel _ui_fish_upgrade = null!;
    [Bound] SceneObject _btn_upgrade = null!;
    [Bound] CellPool<UIFishMove> _ui_fish_move = null!;
    [Bound] Text _text_time = null!;
    [Bound] SceneObject _reward_tip = null!;
    [Bound] Image _reward_img = null!;
    [Bound] Text _reward_text = null!;
    [Bound] ClipPlayer _animation_reward = null!;
    [Bound] Image _shell = null!;
    [Bound] Sprite _sprite_shut = null!, _sprite_open = null!;
    [Bound] Button _btn_reward = null!;

    readonly HashSet<int> kinds = [];
    List<UserData.Item> _items = [];
    int _time;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataFish Fish => GUserData.Instance.DFish;
    static Response.FishingPondDataGet Pond => GUserData.Instance.Data.FishPondDatas;

    protected override void Created()
    {
        base.Created();
        _ui_fish_upgrade._action_upgrade = PullingData;
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _ui_fish_upgrade.Object.Active = false;
        PullingData();
    }

    void PullingData() => Fish.ServerFishPond(() =>
    {
        if (!this.Alive() || !IsSelf) return;
        Init();
        RefreshData();
    });

    void Init()
    {
        float halfWidth = Object.Rect!.Width / 2; // the water fills the window
        foreach (int id in Pond.myFish ?? [])
        {
            int kind = Config.DFish.Info(id).FishID;
            if (kinds.Add(kind)) _ui_fish_move.Add().Init(kind, halfWidth);
        }
        CancelLater(TimeUpdata);
        Every(TimeUpdata, 0, 1);
    }

    void RefreshData()
    {
        var row = Config.DFishPond.Info(Pond.pondLv);
        _fish_level.Content = FishTexts.Say("fishpond_lv", Pond.pondLv);
        _fish_Count.Content = $"{Pond.myFish?.Count ?? 0}/{Room}";
        _comfort.Content = $"{Pond.comfort}({(int)(Fish.PondBonus * 100)}%)";
        _produce.Content = FishTexts.Say("fish_time", Fish.PearlsAnHour(row.Produce));
        _btn_upgrade.Active = Pond.pondLv < Config.DFishPond.DicData.Count;
        RefreshReward();
    }

    void RefreshReward()
    {
        bool isWaiting = Pond.income is { Value: > 0 };
        if (isWaiting)
        {
            _reward_img.Sprite = Config.DItem.IconSprite(Pond.income.ID);
            _reward_text.Content = Pond.income.Value.Grouped();
        }
        _time = Pond.offlineTime;
        _reward_tip.Active = _btn_reward.Usable = isWaiting;
        _btn_reward.LooksOff = !isWaiting;
        if (!_animation_reward.IsPlaying) _shell.Sprite = isWaiting ? _sprite_open : _sprite_shut;
    }

    public override void TimeHasPassed() => RefreshTime();

    void RefreshTime() => Fish.ServerFishPond(() =>
    {
        if (this.Alive()) RefreshReward();
    });

    void TimeUpdata()
    {
        if (!IsSelf) return; // put away without being closed, as by a defeat
        if (++_time % Minute == 0) RefreshTime();
        var parameters = Config.DParameter.Data;
        _text_time.Content = ZRTool.TimeTextFullHour(_time < parameters.FishMaxOfflineTime ? _time : parameters.OfflineRewardTime);
    }

    void OnClickUpgradeLevel() => _ui_fish_upgrade.Init();

    void OnClickReward() => Fish.ServerFishPondOffline(items =>
    {
        GUserData.Instance.DoReward(items, _is_show_get_tip: false);
        if (!this.Alive() || !IsSelf) return;
        _items = LateAnswers.Instance.AreBeingHandled ? [] : items;
        _shell.Sprite = _sprite_open;
        _animation_reward.Play("pond_open");
        RefreshTime();
    });

    /// <summary>Shows the pearls that the player has gained. Called at the end of the shell's clip.</summary>
    void PearlEnd()
    {
        var items = _items;
        _items = [];
        RefreshReward();
        if (items.Count > 0 && IsSelf)
            UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo(items), UIManager.UIOpenMode.Add);
    }

    protected override void DoClose() => CancelLater(TimeUpdata);
}
