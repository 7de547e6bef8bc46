using Mosslight.Engine;

/// <summary>
/// How a battle has ended. In a battle scene it waits for <see cref="GEventKey.E_UI_DUNGEON_FINISH"/> and leads back to the map, to the
/// window that the player came from; on the map it is a window like others and shows the rewards of a battle won without fighting.
/// </summary>
public partial class UIDungeonFinish : UIBase
{
    const int StoryDungeon = 2000;

    /// <summary>Whether the player is offered to try a lost battle again.</summary>
    [Bound] bool _is_replay;

    /// <summary>Whether <see cref="_ui_open_name"/> opens when the player is back on the map.</summary>
    [Bound] bool _is_open_dungeonUI;
    [Bound] UIManager.UIName _ui_open_name;
    [Bound] DataDailyChallengeType _challenge_info_type;

    [Bound] SceneObject _node_win = null!, _node_failure = null!;
    [Bound] ClipPlayer _ani_win = null!, _ani_failure = null!;
    [Bound] UIRewardNode _reward_node = null!;
    [Bound] GridFit _reward_fit = null!;
    [Bound] SceneObject _node_time = null!, _node_arena = null!;
    [Bound] Text _text_time = null!, _text_arena = null!, _text_get = null!;
    [Bound] UIButtonAds _btn_ads = null!;
    [Bound] SceneObject _btn_get = null!, _node_replay = null!, _node_no_touch = null!;

    /// <summary>The buttons back to the map: after a victory, after one with a next floor, after a defeat with loot, and after one without.</summary>
    [Bound] SceneObject _back_win = null!, _back_second = null!, _back_looted = null!, _back_failure = null!;

    FinishInfo _info = new();
    bool _is_ads = true;

    /// <summary>Called to go on to the next floor. Null in battles that have none, where the button for it is missing.</summary>
    public System.Action? ActionNext { get; set; }

    static GUserData Player => GUserData.Instance;
    static GSceneManager Scenes => GSceneManager.Instance;
    static bool IsOnMap => Scenes.IsCurrentScene(GSceneManager.SceneMain);
    static string Words(string key) => GConfigData.Instance.DLanguage.GetString(key);

    public bool IsShow() => IsSelf;

    protected override void Started()
    {
        _btn_ads.StrAdPlace = _ui_open_name == UIManager.UIName.Abyss ? GAdPlace.AD_PLACE_ABYSS : GAdPlace.AD_PLACE_DUNGEON_FINISH_REWARD;
        _btn_ads.OnWatchAdFinish = OnClickBack;
        _ani_win.Completed += AnimationEvent;
        _ani_failure.Completed += AnimationEvent;
        if (IsOnMap) return;
        Listen<bool>(GEventKey.E_UI_DUNGEON_FINISH_NO_TOUCH, isBlocked => _node_no_touch.Active = isBlocked);
        Listen<FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH, Finish);
        Post(GEventKey.E_HALLOWS_CROSS_RESET, true);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        if (value is not FinishInfo info) return;
        Fill(info);
        Announce();
    }

    /// <summary>Gives the player at once what he has won, and shows him the result when he has seen the last fall.</summary>
    void Finish(FinishInfo info)
    {
        if (IsSelf || IsWaiting(Appear)) return;
        EndFighting();
        _node_no_touch.Active = false;
        Fill(info);
        BattleMode.AfterFall(this, Appear);
    }

    void Appear()
    {
        EnableShow(true);
        Announce();
    }

    /// <summary>Ends the fighting: nobody can be hurt any more, and all stand still.</summary>
    void EndFighting()
    {
        var (team, monsters) = (RoleManager.Instance, MonsterManager.Instance);
        team.ClearAllBuff();
        team.AllInvincible();
        monsters.ClearAllBuff();
        monsters.AllInvincible();
        ActorManager.Instance.PauseActorInFarScreen(team.MoveOrigin, this, isLull: true);
    }

    void Fill(FinishInfo info)
    {
        (_info, _is_ads) = (info, !info.IsNoAdsReward);
        foreach (var part in (ReadOnlySpan<SceneObject>)[_node_win, _node_failure, _btn_get, _node_replay, _back_win, _back_second, _back_looted, _back_failure])
            part.Active = false;
        _btn_ads.EnableShow(false);
        _node_time.Active = info.SpendTime > 0;
        _text_time.Content = TimeText(info.SpendTime);
        _node_arena.Active = info.ArenaScoreDiff != 0;
        _text_arena.Content = ScoreText(Player.DArena.MyRankData?.score ?? 0, info.ArenaScoreDiff);
        if (info.Rewards is { Count: > 0 } rewards)
        {
            if (info.IsReceiveRewards) _reward_node.UpdateReward(rewards, info.IsPromised);
            else _reward_node.ShowRewardTip(rewards, isTaken: true);
            _btn_ads.UpdateRewards(rewards);
            Post(GEventKey.E_UI_TIP_GET_CLEAR);
        }
        _text_get.Content = Words(info.IsWin ? "next_floor" : "rechallenge");
        _ani_win.Object.Active = info.IsWin;
        _ani_failure.Object.Active = !info.IsWin;
    }

    void Announce()
    {
        (_info.IsWin ? _ani_win : _ani_failure).Play("start");
        ZRAudio.Instance.PlayJingle(_info.IsWin ? GAudioKey.E_WIN : GAudioKey.E_LOSE);
    }

    public static string TimeText(int seconds) =>
        seconds < 1 ? "" : GConfigData.Instance.DLanguage.GetStringFormat("ui_labelled", Words("battle_spend_time"), ZRTool.TimeTextFullMinute(seconds));

    /// <summary>Writes the score in the arena after a battle, and how many points the battle has won or cost.</summary>
    public static string ScoreText(int score, int gain) => gain switch
    {
        0 => "",
        > 0 => $"{score}<color=green>+{gain}</color>",
        _ => $"{score}<color=red>{gain}</color>",
    };

    void AnimationEvent(string clip)
    {
        if (clip != "start") return;
        bool isRewarded = _info.Rewards is { Count: > 0 }, isNext = isRewarded && !_is_ads && _info.IsShowGetBtn && ActionNext != null;
        _node_win.Active = isRewarded;
        if (isRewarded) _reward_fit.Fit(_info.Rewards!.Count);
        _node_failure.Active = !isRewarded && !_info.IsWin;
        _btn_ads.EnableShow(isRewarded && _is_ads && _btn_ads.HasBonus);
        _btn_get.Active = isNext;
        _node_replay.Active = !_info.IsWin && !isRewarded && _is_replay;
        _back_win.Active = _info.IsWin && !isNext;
        _back_second.Active = _info.IsWin && isNext;
        _back_looted.Active = !_info.IsWin && isRewarded;
        _back_failure.Active = !_info.IsWin && !isRewarded;
        (_info.IsWin ? _ani_win : _ani_failure).Play("loop");
    }

    void OnClickNext() => ActionNext?.Invoke();

    public void OnClickBack()
    {
        if (IsOnMap) Close();
        else Back();
    }

    public void Back()
    {
        if (_info is { IsWin: true, ID: StoryDungeon } && Player.DPlayer.EventNumber(UserData.EventType.IsEnterDungeon) == 0)
            Player.DPlayer.EventLog(UserData.EventType.IsEnterDungeon, 1);
        DoExit();
    }

    /// <summary>Leads back to the map, and to the window that the player came from.</summary>
    public void DoExit()
    {
        if (_is_open_dungeonUI && !(_ui_open_name == UIManager.UIName.Dungeon && Player.IsDungeonByBuilding))
        {
            var (window, value) = _ui_open_name switch
            {
                UIManager.UIName.ChallengeInfo => (_ui_open_name, (object?)_challenge_info_type),
                UIManager.UIName.Tower => (UIManager.UIName.TowerInfo, Player.CurrentTowerType),
                UIManager.UIName.Dungeon => (_ui_open_name, Player.CurrentDungeonID),
                _ => (_ui_open_name, null),
            };
            Scenes.NextLoadingActionOpenUI = () => UIManager.Instance.OpenUI(window, value);
        }
        ToMap();
    }

    /// <summary>Leads back to the map and opens the lost floor with its team, which the player may want to change.</summary>
    public void Replay()
    {
        var tower = Player.CurrentTowerType;
        Scenes.NextLoadingActionOpenUI = () => UIManager.Instance.OpenUI(UIManager.UIName.TowerInfo, tower);
        Scenes.SceneSwitchEndAction = () => UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, TowerTeam.Of(tower), UIManager.UIOpenMode.Add);
        ToMap();
    }

    /// <summary>Leads back to the map and opens a window in which the player can make his heroes stronger.</summary>
    void OnClickGrow(int window)
    {
        Scenes.NextLoadingActionOpenUI = () => FeatureAccess.Open((UIManager.UIName)window);
        ToMap();
    }

    static void ToMap() => Scenes.LoadSceneAsync(GSceneManager.SceneMain);
}
