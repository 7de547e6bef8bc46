using Mosslight.Engine;

/// <summary>The main screen of a player who has unlocked most of the game.</summary>
public sealed class MainScreenTests
{
    static GUserData Player => GUserData.Instance;

    static void Post(EventKey name) => ZREvents.Instance.PostEvent(name);
    static void Post<T>(EventKey<T> name, T value) => ZREvents.Instance.PostEvent(name, value);

    [Fact]
    public void A_new_level_is_celebrated_before_a_new_feature_is_told_of_to_its_end()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var windows = UIManager.Instance;
        Player.DPop.PopUI(UIManager.UIName.FeatureUnlock, new FeatureUnlock.FeatureUnlockParam(DataUnlockInfoID.Shop));
        game.Driver.Step(120);
        Player.DPlayer.AddExp(GConfigData.Instance.DPlayerLevel.Info(Player.DPlayer.Level + 1).Exp - Player.DPlayer.LevelExp, true);
        game.Driver.Step(240);
        Assert.Equal((UIManager.UIName.Level, false), (windows.CurrentUI()?.Name, windows.IsUIOnShowing(UIManager.UIName.FeatureUnlock)));

        windows.CloseUI(UIManager.UIName.Level);
        Assert.True(windows.IsUIOnShowing(UIManager.UIName.FeatureUnlock));
        Assert.True(game.Driver.Until(() => windows.CurrentUI() == null));
    }

    [Fact]
    public void Buttons_are_grey_until_their_feature_opens()
    {
        using var game = new MainSceneGame(gameServer: 1);
        string[] locked = ["Foot/Hero", "Foot/Challenge", "Foot/Guild", "Foot/Arena", "Foot/Shop", "Sidebar/Tasks", "Sidebar/Friends", "Sidebar/Grocer"];
        string[] open = ["Foot/Map", "Sidebar/Mail", "Sidebar/Bag", "Sidebar/Settings"];
        game.Driver.Tap("Foot/Challenge"); // a press doesn't light it up
        game.Driver.Tap("MainUI/Menu");
        game.Driver.Step(30);
        Assert.Equal(locked, Grey());
        Player.Data.TaskMain.ID = 300;
        Player.DUnlock.DoUnlockEvent(DataUnlockInfoType.TaskMain);
        Assert.Empty(Grey());

        string[] Grey() => [.. locked.Union(open).Where(name => game.Driver.Find(name)!.Get<Button>()!.LooksOff)];
    }

    [Fact]
    public void It_follows_the_player()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        Assert.Equal("6/6", game.Read("Player/Team"));
        Assert.Equal(Player.DHero.TeamPower.Grouped(), game.Read("Power"));
        Assert.True(game.Sees("Return") && game.Sees("Archers") && game.Sees("Privilege"));

        var team = Player.DHero.TeamInfo(UserData.TeamType.World).Team;
        int last = team[^1];
        Assert.True(game.Sees($"Heroes/hero_{last}"));
        team.Remove(last);
        Player.DHero.TeamPowerUpdate();
        game.Driver.Step(2);
        Assert.False(game.Sees($"Heroes/hero_{last}"));
        Assert.Equal("5/6", game.Read("Player/Team"));

        // A foe that falls counts at once.
        var chain = Player.DTask.MainCon.TaskMain;
        var task = GConfigData.Instance.DTask.InfoMain(chain.TaskCurrent.ID);
        chain.TaskEvent(task.TargetType, task.TargetSubType, task.TargetKey, 1);
        Assert.Equal($"1/{task.TargetValue}", game.Read("TaskMain/Count"));

        // Bars show how far the next level is, and how much energy there is.
        var levels = GConfigData.Instance.DPlayerLevel;
        Player.DPlayer.AddExp(1, is_sync: false);
        Assert.Equal((float)Player.DPlayer.LevelExp / levels.Info(Player.DPlayer.Level + 1).Exp, Filled("Player/Exp/Fill", 212), 0.01);
        Assert.Equal(Math.Min(1, (float)Player.DEnergy.CurrentEnergy / levels.Info(Player.DPlayer.Level).Energy), Filled("energy_fill", 92), 0.01);

        // An offer counts down by the hour, the bundle by the activity that ends first.
        long now = ZRTool.UTCTimeSecondLong();
        Player.DGiftPackPush.OnGiftPackPushTrigger(null,
            new() { giftPackList = [new() { id = 1, deadline = now + 100_000 }, new() { id = 2, deadline = now + 3726 }] });
        Player.DShop.TakeActivityShops([new() { id = 40001, openAt = (int)now - 9, closeAt = (int)now + 7230 }]);
        Post(GEventKey.E_UI_RETURNMAIN);
        game.Answered();
        game.Driver.Step(61);
        Assert.StartsWith("01:02:0", game.Read("GiftPack/Extra/Time"));
        Assert.Equal(GConfigData.Instance.DLanguage.GetStringFormat("time_2", 2).TrimEnd(), game.Read("Limited/Extra/Time"));

        // Doors and archers rest while the team is in a village.
        var door = game.Driver.Find("Return")!.Get<Button>()!;
        Post(GEventKey.E_VILLAGE_IN, game.Driver.Find("Fernhollow")!.Get<MapVillageItem>()!);
        Assert.False(door.Usable);
        Post(GEventKey.E_VILLAGE_OUT);
        Assert.True(door.Usable);

        Assert.True(game.Sees("MainUI/BG"));
        Post(GEventKey.E_UI_MAIN_SHOW, false);
        Assert.False(game.Sees("MainUI/BG"));
        Assert.Empty(game.Errors);

        float Filled(string bar, float full) => game.Driver.Find(bar)!.Rect!.Width / full;
    }

    [Fact]
    public void Fragments_that_a_window_has_brought_are_marked_when_it_closes()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var hero = game.Driver.Find("Features/Hero/Extra")!;
        int Marks() => Enumerable.Range(0, hero.ChildCount).Count(i => hero.Child(i).Active);

        Player.DItem.SetItemValue(KnownItem.Food, 0);
        game.Driver.Step(40);
        int before = Marks();
        Player.DItem.SetItemValue(GConfigData.Instance.DHero.HeroFragment(Player.Data.TeamLeader), 500);
        Post(GEventKey.E_UI_RETURNMAIN);
        Assert.Equal(before + 1, Marks());
    }

    [Fact]
    public void A_level_gained_on_the_way_into_a_battle_is_celebrated_after_it()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        Player.CurrentTeamType = UserData.TeamType.Tower_Trial;
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeonTower);
        Player.DPlayer.AddExp(GConfigData.Instance.DPlayerLevel.Info(Player.DPlayer.Level + 1).Exp, is_sync: false);
        Enter(GSceneManager.SceneDungeonTower);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
        Enter(GSceneManager.SceneMain);
        Assert.True(game.Comes(static () => UIManager.Instance.IsUIOnShowing(UIManager.UIName.Level)));

        void Enter(string scene) => Assert.True(game.Comes(() => GSceneManager.Instance.IsCurrentScene(scene) && !GSceneManager.Instance.IsInLoad));
    }

    [Fact]
    public void A_press_on_any_main_task_shows_what_it_asks_for()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var config = GConfigData.Instance;
        var wrong = new List<string>();
        game.Driver.Step(120);
        foreach (int id in config.DTask.DataTaskMainItemIDArry)
        {
            var path = config.DataPath.Info(config.DTask.InfoMain(id).Path);
            game.Tips.Clear();
            UIManager.Instance.OpenUI(UIManager.UIName.TaskDaily); // some are pressed in a window
            Post(GEventKey.E_UI_INTERFSACE_GUID, path.ID);
            game.Driver.Step(3);
            bool isShown = path.Type switch
            {
                PathType.TextPrompts => game.Tips.Count == 1,
                PathType.InterfaceGuidance when path.Value > 0 => UIManager.Instance.IsUIOnShowing((UIManager.UIName)path.Value),
                PathType.InterfaceGuidance or PathType.Monster when path.Desc != "" => game.Sees("GuideMask/Hole"),
                PathType.InterfaceGuidanceArrow => game.Driver.Until(() => game.Sees("GuideArrow/Arrow"), 1),
                _ => game.Sees("GuideWay/Back") && UIManager.Instance.CurrentUI() == null,
            };
            if (!isShown) wrong.Add($"{id} ({path.Type} {path.Value})");
            UIManager.Instance.BackMain();
            game.Driver.Step(path.Desc != "" ? 70 : 1);
        }
        Assert.Empty(wrong);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_task_for_a_higher_hero_leads_to_monsters_while_only_the_players_own_level_is_missing()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        Assert.True(Player.DHero.UserHeroInfo(Player.DHero.UserHeros()[0], out var best));
        best.Level = GConfigData.Instance.DHero.HighestLevelNow;
        Player.DHero.UpdateUserHeroMaxLevel();
        Post(GEventKey.E_UI_INTERFSACE_GUID, GConfigData.Instance.DTask.InfoMain(246).Path);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer"), 5));
    }

    [Fact]
    public void A_press_on_the_main_task_still_shows_the_way_when_a_guide_has_pointed_at_it()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var row = GConfigData.Instance.DTask.InfoMain(125);
        Player.DTask.MainCon.TaskMain.TaskCurrent.Init(row.ID, row.TargetType, row.TargetSubType, row.TargetKey, row.TargetValue);
        Assert.True(game.Driver.Until(() =>
        {
            UIManager.Instance.BackMain(); // what greets the player
            return !Player.DPop.IsNeedPop;
        }));
        UIBootScreenBtn.Mark(game.Driver.Find("TaskMain")!, "Main_Botton_TaskMain");
        game.Driver.Tap("TaskMain");
        Assert.True(game.Driver.Until(() => game.Sees("GuideMask/Hand"), 2));
    }

    [Fact]
    public void A_finished_task_is_pointed_at_with_one_hand()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var task = Player.DTask.MainCon.TaskMain.TaskCurrent;
        task.DoEvent(task.TargetValue);
        Assert.True(game.Driver.Until(() => game.Sees("TaskMain/Hand"), 30));

        Post(GEventKey.E_UI_INTERFSACE_GUID_OPEN, new UIMask.ScreenPos(
            [new(game.Driver.Find("TaskMain")!, UIMask.FormType.StrongBootstrapping, "TaskMain", 0.5f)]));
        Assert.True(game.Driver.Until(() => game.Sees("GuideMask/Hand"), 2));
        Assert.False(game.Driver.Until(() => game.Sees("TaskMain/Hand"), 30));

        Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "another");
        Assert.True(game.Driver.Until(() => game.Sees("TaskMain/Hand"), 30));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_stay_on_the_archer_tower_ends_by_itself_and_the_archers_rest_after_it()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var tower = game.Driver.Find("MainUI")!.GetInChildren<UIMainArcherTower>(inactive: true)!;
        var ends = new List<object?>();
        ZREvents.Instance.AddAction(GEventKey.E_ARCHER_TOWER_END, ends.Add);
        int starts = 0;
        tower.Show(() => starts++);
        game.Answered();
        int granted = Player.DArcherTower.RemingTime;
        Assert.True(granted > 1);
        Assert.Equal(1, starts);
        Assert.True(RoleManager.Instance.IsInArcherTower);

        while (Player.DArcherTower.ShowRemindTime() > 2) Player.DArcherTower.CountTime();
        game.Driver.Step(150);
        Assert.Equal([granted], ends);
        Assert.True(tower.IsCD);
        Assert.False(RoleManager.Instance.IsInArcherTower);
        Assert.InRange(game.Driver.Find("archers_rest")!.Get<Image>()!.Share, 0.98f, 1);
        tower.Show(() => starts++);
        game.Answered();
        Assert.Equal(1, starts);

        tower.CDTime = 0.01f;
        game.Driver.Step(2);
        Assert.False(tower.IsCD);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_dungeon_is_marked_while_there_is_a_key_for_it()
    {
        const int key = 2118;
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        foreach (int keys in (int[])[0, 1])
        {
            Player.DItem.SetItemValueDelta(key, keys - Player.DItem.ItemValue(key), is_max_limit: false, is_event: true);
            Assert.Equal(keys > 0, game.Sees("Building_2005/News/Mark"));
        }
    }
}
