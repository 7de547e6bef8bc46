using Mosslight.Engine;

/// <summary>
/// A dungeon: several rooms of monsters, one after the other. When a room is empty, its loot is gathered and a beam of light takes the team
/// to the next; after the last one the dungeon is won. Cellars on the map are played the same way, and a victory rebuilds them.
/// </summary>
public class DungeonManager : BattleMode
{
    const int FirstDungeon = 1001, StoryDungeon = 2000;

    /// <summary>Units from one room to the next. All stand in the scene at once, too far apart for one to be seen from another.</summary>
    const float BetweenStages = 100;

    /// <summary>Seconds for the last loot to land.</summary>
    const float LootFalls = 0.1f;

    readonly List<DungeonMapItem> _map_items = [];
    readonly RewardSum _dic_rewards = new(), _dict_reward_single_stage = new();

    [Bound] SceneObject _map_obj = null!;
    [Bound] Camera _eye = null!;
    [Bound] Text _tower_level = null!;
    [Bound] Text _text_coin = null!;
    [Bound] AutoFightSwitch _auto_fight = null!;
    [Bound] UIHeroSupport _node_hero_support = null!;

    /// <summary>Tells what the player loses if he leaves: the key of a dungeon, or the loot of a cellar.</summary>
    [Bound] UILanguageTMP _leaving = null!;

    int _current_map_index, _coin;

    /// <summary>Whether the loot of an empty room is coming in. The player gets it even if his last hero falls meanwhile.</summary>
    bool isGathering;

    public int DungeonID { get; private set; } = 1041;

    static GUserData Player => GUserData.Instance;
    static DataDungeonItem Row(int id) => GConfigData.Instance.DDungeon.Info(id);

    protected override string? Title => Row(DungeonID).Name;
    protected override bool IsDefeatHeld => isGathering;
    protected override float LooksAround => 1;

    protected override void Created()
    {
        base.Created();
        Listen<DataReward>(GEventKey.E_DROP_ITEM, CountCoin);
        Listen(GEventKey.E_TRANSMIT_END, () => ShowStage(_current_map_index + 2));
    }

    void CountCoin(DataReward reward)
    {
        if (reward.type == KnownItem.Coins) _text_coin.Content = (_coin += reward.num).Grouped();
    }

    void ShowStage(int number) => _tower_level.Content = $"{number}/{_map_items.Count}";

    protected override IEnumerator<Wait> Prepare()
    {
        _text_coin.Content = "0";
        if (!Player.IsDungeonByBuilding) _leaving.SetKey("ui_the_key_is_spent");
        if (Player.CurrentDungeonID > 0) DungeonID = Player.CurrentDungeonID; // the scene may be opened alone
        _auto_fight.EnableShow(DungeonID != FirstDungeon);
        yield return Wait.Until(static () => GConfigData.Instance.DDungeon.IsInit);
        foreach (var stage in Row(DungeonID).Prefab)
        {
            string name = stage.Map[Runtime.Clock.Random.Next(stage.Map.Count)];
            if (GAAAssetUtil.Instance.PrefabSync(name) is not { } map)
            {
                Log.Error($"The dungeon {DungeonID} has no stage '{name}'");
                PlayerTip.Show("not_open");
                GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
                yield return Wait.Until(static () => false);
                yield break;
            }
            AddStage(map.Copy<DungeonMapItem>(_map_obj));
            yield return Wait.Frame;
        }
        _eye.Background = _map_items[0].Outside;
        RoleManager.Instance.InitHeroPosition = _map_items[0].HeroPosition;
        ShowStage(1);
    }

    void AddStage(DungeonMapItem stage)
    {
        stage.Object.Position = new(BetweenStages * _map_items.Count, 0);
        stage.MapIndex = _map_items.Count;
        stage.ActionClearMonster = MapItemClear;
        _map_items.Add(stage);
    }

    protected override IEnumerator<Wait> Enter()
    {
        var team = RoleManager.Instance;
        yield return Wait.For(Run(team.InitHero(Player.CurrentTeamType)));
        team.DisableRevive();
        MonsterManager.Instance.IsCanAddMonster = true;
        var configuration = new Dictionary<int, DataDungeonMonsterConf>();
        foreach (var row in Row(DungeonID).MonsterConf) configuration[row.type] = row;
        foreach (var stage in _map_items)
        {
            yield return Wait.Until(stage.IsInitMonsters);
            stage.UpdateMonsterAttribute(configuration);
        }
    }

    protected override IEnumerator<Wait> Play()
    {
        Player.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.Dungeon, 0, 1);
        _auto_fight.Begin();
        if (DungeonID == StoryDungeon && Player.DPlayer.EventNumber(UserData.EventType.IsDungeonHeroSupport) == 0) TellOfGuest();
        else if (DungeonID != FirstDungeon && Player.IsDungeonByBuilding) LendHero();
        yield break;
    }

    /// <summary>Begins the story that brings a guest into the first cellar. Once it has been told, he is there from the start.</summary>
    void TellOfGuest()
    {
        if (_map_obj.GetInChildren<MainStory_HeroSupport>() is { } story) story.Wake(MonsterManager.Instance.ActiveCreator[0], _node_hero_support);
        else Log.Error($"The dungeon {DungeonID} does not tell its story");
    }

    /// <summary>Gives the team a strong guest, until the player has won a cellar with him.</summary>
    void LendHero()
    {
        if (Player.DPlayer.EventNumber(UserData.EventType.HeroSupportComplete) > 0) return;
        int[] guest = GConfigData.Instance.DParameter.Data.HeroSupport;
        _node_hero_support.Show(guest[0]);
        RoleManager.Instance.AddHeroSupport(guest[0], guest[1], guest[2], guest[3], isAppearing: true);
    }

    /// <summary>Gathers the loot of an empty room, and then leads on to the next one or ends the dungeon.</summary>
    public void MapItemClear(DungeonMapItem item)
    {
        if (IsEnded) return;
        _current_map_index = item.MapIndex;
        if (IsLast) Win();
        Run(StartGetDrop());
    }

    bool IsLast => _current_map_index + 1 == _map_items.Count;

    IEnumerator<Wait> StartGetDrop()
    {
        yield return Wait.Until(() => !IsPaused);
        if (IsEnded) yield break;
        var (team, drops) = (RoleManager.Instance, DropManager.Instance);
        Post(GEventKey.E_UI_OPERATION_SHOW, false);
        TouchBlocker.Instance.Block(this);
        HoldActors(true);
        isGathering = true;
        drops.ActionFlyEnd = reward => _dict_reward_single_stage.Add(reward.type, reward.num);
        yield return Wait.Seconds(LootFalls);
        drops.GetDrops(team.ScreenCenter);
        yield return Wait.Until(() => drops.NoGetItemsNumber < 1);
        if (IsEnded) yield break;
        foreach (var reward in _dict_reward_single_stage.All)
            if (Player.IsDungeonByBuilding || Player.DItem.AddItem(reward.type, reward.num, is_max_limit: true, is_event: true, is_tip_get: true))
                _dic_rewards.Add(reward.type, reward.num);
        _dict_reward_single_stage.Clear();
        isGathering = false;
        team.HeroDie();
        if (IsEnded) yield break;
        if (!IsLast)
            team.TransmitHeros(_map_items[_current_map_index + 1].HeroPosition, () =>
            {
                HoldActors(false);
                TouchBlocker.Instance.Free(this);
            }, isHealed: false);
        else End(true);
    }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        bool isByBuilding = Player.IsDungeonByBuilding;
        if (!isByBuilding) Player.DDungeon.DungeonChallengeCompleted(DungeonID, isWin, null);
        Post(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo
        {
            IsWin = isWin,
            Rewards = isWin || !isByBuilding ? _dic_rewards.All : null,
            IsReceiveRewards = isByBuilding,
            ID = DungeonID,
        });
        var team = RoleManager.Instance;
        if (isWin && DungeonID != FirstDungeon && team.IsHasHeroSupport) Player.DPlayer.EventLog(UserData.EventType.HeroSupportComplete, 1);
        team.ClearHeroSupport();
        if (isWin && isByBuilding) Player.DBuilding.SaveBuildingData(new() { ID = Player.DungeonByBuildingID, Level = 1 }, true);
        Player.DTrack.BattleDungeon(DungeonID, isByBuilding ? 1 : 2, Outcome(isWin, isExit));
    }
}
