using System.Numerics;
using Mosslight.Engine;

/// <summary>What a new player finds in the main scene.</summary>
public sealed class MainSceneTests(MainSceneGame.Newcomer newcomer) : IClassFixture<MainSceneGame.Newcomer>
{
    [Fact]
    public void A_new_player_sees_what_is_open_and_is_told_what_opens_the_rest()
    {
        var game = newcomer.Game;
        Assert.Equal("Lv.1", game.Read("Player/Level"));
        Assert.Equal("1/3", game.Read("Player/Team"));
        Assert.Equal("200", game.Read("Coins/Text_Value"));
        Assert.True(game.Sees("Heroes/hero_3"));
        foreach (string later in new[] { "Return", "Archers", "Pass", "Privilege", "GiftPack", "FirstPay", "NoTouch" })
            Assert.False(game.Sees(later), later);

        game.Driver.Tap("Arena");
        Assert.Equal([LockText.Of(DataUnlockInfoID.Arena)], game.Tips);
        Assert.Null(UIManager.Instance.CurrentUI());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_menu_slides_in_and_out_and_its_closed_entries_say_why()
    {
        var game = newcomer.Game;
        var player = GUserData.Instance;
        player.Data.NickName = "Fern";
        player.Data.EmailInfos.Clear();
        player.DEmail.InitEmailData();
        ZREvents.Instance.PostEvent(GEventKey.E_EMAIL_DATA_SYNC);
        game.Driver.Tap("Menu");
        game.Driver.Step(3);
        var panel = game.Driver.Find("Sidebar/Panel")!;
        Assert.InRange(panel.Rect!.Offset.X, -627, -1);
        Assert.True(game.Sees("Sidebar/Block"));
        game.Driver.Step(15);
        Assert.Equal(-628, panel.Rect.Offset.X);
        Assert.False(game.Sees("Sidebar/Block"));
        Assert.Equal("Fern", game.Read("Sidebar/Panel/Card/Name"));
        Assert.False(game.Sees("Sidebar/Mail/RedDot") || game.Sees("MainUI/Menu/RedDot"));
        player.DEmail.OnEmailReceive(null, new() { list = [new() { Type = (int)UserData.EmailType.Unread, Time = 60 }] });
        Assert.True(game.Sees("Sidebar/Mail/RedDot") && game.Sees("MainUI/Menu/RedDot"));

        game.Driver.Tap("Tasks");
        Assert.Equal([LockText.Of(DataUnlockInfoID.DailyTasks)], game.Tips);
        game.Driver.Tap("Sidebar/Panel/CloseButton");
        game.Driver.Step(15);
        Assert.False(game.Sees("Sidebar"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Keys_steer_the_team_only_after_the_menu()
    {
        var driver = newcomer.Game.Driver;
        var events = driver.Runtime.Service<IWindow>().Events;
        List<object?> steered = [];
        ZREvents.Instance.AddAction(ZRJoyStick.M_JOY_DIRECTION, steered.Add);
        driver.Tap("Menu");
        driver.Step(15);
        events.Add(new(InputKind.KeyDown) { Key = Key.D });
        driver.Step(15);
        Assert.Empty(steered);
        driver.Key(Key.Escape);
        driver.Step(15);
        Assert.Equal(Vector2.UnitX, steered[^1]);
        events.Add(new(InputKind.KeyUp) { Key = Key.D });
        driver.Step();
    }

    [Theory]
    [InlineData(UIManager.UIName.GoddessDefense, "VigilWindow/Start", DataUnlockInfoID.Goddess)]
    [InlineData(UIManager.UIName.Abyss, "AbyssWindow/Descend", DataUnlockInfoID.Abyss)]
    public void A_mode_that_is_reached_too_early_lets_nobody_in(UIManager.UIName window, string start, DataUnlockInfoID feature)
    {
        var game = newcomer.Game;
        game.Driver.Runtime.MainQueue.Post(() => UIManager.Instance.OpenUI(window));
        game.Driver.Step(30);
        game.Answered();
        game.Driver.Tap(start);
        Assert.Equal(LockText.Of(feature), game.Tips[^1]);
        Assert.True(UIManager.Instance.IsUIOnShowing(window));
        UIManager.Instance.BackMain();
        game.Driver.Step();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_is_beaten_before_the_statue_stands_is_not_sent_for_gear()
    {
        const int afterTheHeroes = 109;
        var (game, player) = (newcomer.Game, GUserData.Instance);
        int task = player.DTask.MainTaskID, clips = player.Data.ResurrectionAdsCount;
        ReachTask(afterTheHeroes);
        (player.Data.ResurrectionAdsCount, RoleManager.Instance.IsCanReviveByDiamond) = (0, false);
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        Assert.True(game.Comes(() => game.Driver.IsInReach("DefeatWindow/Back")));
        Assert.Equal((true, false), (game.Sees("DefeatWindow/Heroes"), game.Sees("DefeatWindow/Gear")));
        game.Driver.Tap("DefeatWindow/Back");
        game.Driver.Step(20);
        Assert.True(game.Comes(() => !game.Sees("NoTouch"))); // home again
        ReachTask(task);
        player.Data.ResurrectionAdsCount = clips;
        Assert.Empty(game.Errors);

        void ReachTask(int id)
        {
            player.Data.TaskMain.ID = id;
            player.DUnlock.DataLoadLate();
        }
    }

    [Fact]
    public void A_hero_whose_fragments_are_all_found_is_called_from_the_list()
    {
        const int eira = 102;
        var (game, player) = (newcomer.Game, GUserData.Instance);
        var row = GConfigData.Instance.DHero.Info(eira);
        player.DItem.AddItem(row.Fragments, row.Compose, false, true, false);
        game.Driver.Runtime.MainQueue.Post(() => UIManager.Instance.OpenUI(UIManager.UIName.Hero));
        game.Answered();
        game.Driver.Tap("HeroItem/Recruit");
        game.Answered();
        Assert.Equal((true, 0), (player.DHero.IsHasHero(eira), player.DItem.ItemValue(row.Fragments)));
        Assert.Equal(GConfigData.Instance.DLanguage.GetString(row.Name), game.Read("HeroGetWindow/Name"));
        Assert.False(game.Sees("HeroItem/Recruit"));
        game.PutWindowsAway();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_asks_how_to_rise_is_told_and_not_led_to_tasks_that_are_still_closed()
    {
        var game = newcomer.Game;
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, GConfigData.Instance.DTask.InfoSevenTarget(4001).Path);
        game.Driver.Step(30);
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("path_tip_level")], game.Tips);
        Assert.Null(UIManager.Instance.CurrentUI());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_is_shown_a_place_under_the_fog_is_told_so()
    {
        const int beatRosalba = 4004;
        var game = newcomer.Game;
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, GConfigData.Instance.DTask.InfoSevenTarget(beatRosalba).Path);
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("map_unlock")], game.Tips);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer")));
        game.Driver.Tap("GuideWay/Back");
        Assert.True(game.Driver.Until(() => !game.Sees("GuideWay/Back")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Every_lock_names_a_condition_that_is_still_open()
    {
        _ = newcomer.Game;
        var config = GConfigData.Instance;
        var locks = config.DUnlock.DicData.Values.Select(static row => ($"feature {row.ID}", row.Unlock))
            .Concat(config.DDungeon.DicData.Values.Select(static row => ($"dungeon {row.ID}", row.Unlock)));
        foreach (var (name, conditions) in locks)
        {
            var words = conditions.ConvertAll(open => LockText.Of(conditions, condition => condition != open));
            Assert.True(words.TrueForAll(static text => text.Length > 0) && words.Distinct().Count() == words.Count, name);
        }

        // The tower of strength waits for a task and a floor.
        string task = config.DLanguage.GetString(config.DTask.InfoMain(135).Desc);
        var main = GUserData.Instance.Data.TaskMain;
        int now = main.ID;
        Assert.Contains(task, LockText.Of(DataUnlockInfoID.TowerStrength));
        main.ID = 136;
        Assert.Contains("11", LockText.Of(DataUnlockInfoID.TowerStrength));
        main.ID = now;
    }

    [Fact]
    public void The_camera_comes_home_when_what_it_showed_is_done()
    {
        var game = newcomer.Game;
        var foe = game.Driver.Find("Monsters_103")!.Get<MonsterCreator>()!.Monsters[1];
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, new Vector3(20, 0, 150));
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer")));
        Assert.True(game.Sees("GuideWay/Back"));
        Assert.True(foe.IsPaused);
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_INITID, 2);
        Assert.False(game.Sees("GuideWay/Pointer"));
        Assert.True(game.Driver.Until(() => !game.Sees("GuideWay/Back")));
        Assert.False(foe.IsPaused);

        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, new Vector3(20, 0, 150));
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer")));
        game.Driver.Key(Key.Escape);
        Assert.True(game.Driver.Until(() => !game.Sees("GuideWay/Back")));
        Assert.False(game.Sees("Sidebar"));
        game.Driver.Key(Key.Escape); // with nothing left to leave, it opens the menu, and then closes that
        game.Driver.Step(15);
        Assert.True(game.Sees("Sidebar"));
        game.Driver.Key(Key.Escape);
        game.Driver.Step(15);
        Assert.False(game.Sees("Sidebar"));
        Assert.Empty(game.Errors);
    }

    /// <param name="path">The path of a daily task, to the nearest tree; and one that leads to a building.</param>
    [Theory]
    [InlineData(9003)]
    [InlineData(104)]
    public void Any_task_shows_its_own_place_while_a_boss_is_wanted(int path)
    {
        const int Boss = 113;
        var game = newcomer.Game;
        var main = GUserData.Instance.Data.TaskMain;
        int now = main.ID;
        main.ID = Boss;
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, path);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer")));
        game.Driver.Step(2);
        Assert.InRange(game.Driver.Find("GuideWay/Pointer")!.Position.Length(), 0, 500);
        Assert.True(game.Driver.Find("PathLine/Line")!.ActiveInTree); // the way there
        main.ID = now;
        game.Driver.Tap("GuideWay/Back");
        Assert.True(game.Driver.Until(() => !game.Sees("GuideWay/Back")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_task_shows_the_nearest_living_foe_of_the_kind_that_is_wanted()
    {
        const int wanted = 102, other = 101, path = 106;
        var game = newcomer.Game;
        var origin = RoleManager.Instance.MoveOrigin;
        MonsterCon Make(int kind, float above)
        {
            MonsterCon made = null!;
            MonsterManager.Instance.CreateMonster(kind, origin + new Vector2(0, above), RoleManager.Instance.Object, monster => made = monster);
            Assert.True(game.Comes(() => made != null));
            made.IsSummon = true; // it brings nothing
            return made;
        }
        MonsterCon[] foes = [Make(wanted, 2), Make(other, 2.5f), Make(wanted, 4), Make(wanted, 5)];
        foes[0].Die();
        game.Driver.Step();
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, path);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer")));
        var shown = RoleManager.Instance.ScreenCenter - new Vector2(0, 2);
        Assert.Same(foes[2], foes.MinBy(foe => Vector2.Distance(foe.WorldPosition, shown)));
        game.Driver.Tap("GuideWay/Back");
        Assert.True(game.Driver.Until(() => !game.Sees("GuideWay/Back")));
        foreach (var foe in foes) foe.Object.Destroy();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_chat_button_goes_where_it_is_dragged_and_stays_on_the_screen()
    {
        var game = newcomer.Game;
        var chat = game.Driver.Find("Chat")!;
        var start = game.Driver.PlaceOf(chat);
        game.Driver.Drag(start, game.Driver.OnDesign(500, 900));
        Assert.Equal(game.Driver.OnDesign(500, 900), game.Driver.PlaceOf(chat), (a, b) => Vector2.Distance(a, b) < 1);
        game.Driver.Drag(game.Driver.PlaceOf(chat), game.Driver.OnDesign(-300, 900));
        Assert.Equal(game.Driver.OnDesign(52, 900), game.Driver.PlaceOf(chat), (a, b) => Vector2.Distance(a, b) < 1);
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.Chatting));
        game.Driver.Tap("Chat");
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.Chatting));
        UIManager.Instance.CloseUI(UIManager.UIName.Chatting);
        game.Driver.Step(30);
    }
}
