using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Tests what leads a new player: the pointing finger, camera movements, the announcement of new features and the question for a name.
/// </summary>
public sealed class GuideTests : UITest
{
    readonly List<string> told = [];
    readonly SceneObject first, second;

    public GuideTests()
    {
        UseWrittenTemplates();
        Configure([new() { Name = UIManager.UIName.FeatureUnlock, Path = "FeatureUnlockWindow" }, new() { Name = UIManager.UIName.Name, Path = "PlainName" }]);
        Templates["PlainName"] = """<object name="PlainName"><Canvas /><PlainWindow name="Name" /><object name="Node" active="false" /></object>""";
        GConfigData.Instance.DUnlock.Load("""{"Items":[{"ID":1,"Key":"Tower","Name":"a"},{"ID":2,"Key":"Nowhere","Name":"b"}]}""");
        SettingsAssets.Add(new GAAConfig());
        new SceneObject("Eye").Add<Camera>();
        var canvas = Make("""
            <object name="Main"><Canvas />
              <object name="Windows"><UIManager><RectInfo Key="Tower" Rect="#first" /></UIManager></object>
              <object id="first" name="First" rect="-300 200 200 80"><Image catches="true" /><Button /><UIBootScreenBtn Key="one" /></object>
              <object id="second" name="Second" rect="300 -200 100 100"><Image catches="true" /><Button /><UIBootScreenBtn Key="two" /></object>
            </object>
            """);
        (first, second) = (canvas.Find("First")!, canvas.Find("Second")!);
        Runtime.Templates.Get("GuideMask").Copy();
        Runtime.Templates.Get("GuideWay").Copy();
        foreach (var name in new EventName[] { GEventKey.E_UI_INTERFSACE_GUID_END, GEventKey.E_UNLOCK_TIP_END })
            ZREvents.Instance.AddAction(name, key => told.Add($"end {key}"));
        Driver.Step(3);
    }

    void Pass(float seconds) => Driver.Step((int)MathF.Round(seconds * 60));

    void Point(params (SceneObject Target, string Key, UIMask.FormType Form)[] targets) => Post(GEventKey.E_UI_INTERFSACE_GUID_OPEN,
        new UIMask.ScreenPos([.. targets.Select(t => new UIMask.RectData(t.Target, t.Form, t.Key, 1))], UserData.EventType.GuideMap, isStopped => told.Add($"{isStopped}")));

    [Fact]
    public void The_finger_leads_from_button_to_button()
    {
        Point((first, "one", UIMask.FormType.StrongBootstrapping), (second, "two", UIMask.FormType.StrongBootstrapping));
        Pass(0.5f);
        Driver.Tap("First"); // nothing can be pressed while the hole closes in
        Assert.Null(Driver.Find("Hand"));
        Pass(1);
        Assert.Equal(new Vector2(210, 90), Driver.Find("Hole")!.Rect!.Size);
        Assert.True(Driver.Find("Hand")!.Position.X > first.Position.X);
        Driver.Tap("Second"); // in the dark
        Assert.Equal(["True"], told);
        Driver.Tap("First");
        Pass(1.5f);
        Assert.True(Driver.Find("Hand")!.Position.X < second.Position.X); // at the right edge it would be off the screen
        Driver.Tap("Second");
        Assert.Equal(["True", "True", "False", "False", "end GuideMap"], told);
        Assert.Null(Driver.Find("Hole"));
    }

    [Fact]
    public void No_swipe_takes_the_button_away_from_the_finger()
    {
        var list = Make("""
            <object name="Window"><Canvas />
              <object name="List" size="400 400"><Image catches="true" /><ScrollView Content="#rows" />
                <object id="rows" size="400 2000"><object name="Row" size="300 300"><Image catches="true" /><Button /><UIBootScreenBtn Key="row" /></object></object>
              </object>
            </object>
            """).GetInChildren<ScrollView>()!;
        float Swiped()
        {
            float before = list.Content.Rect!.Offset.Y;
            var row = Driver.PlaceOf(Driver.Find("Row")!);
            Driver.Drag(row, row + new Vector2(0, 200));
            Pass(1);
            return list.Content.Rect!.Offset.Y - before;
        }
        Assert.NotEqual(0, Swiped());
        Point((Driver.Find("Row")!, "row", UIMask.FormType.StrongBootstrapping));
        Pass(1.5f);
        Assert.Equal(0, Swiped());
        Driver.Tap("Row");
        Assert.Equal("end GuideMap", told[^1]);
        Assert.NotEqual(0, Swiped());
    }

    [Theory]
    [InlineData(UIMask.FormType.WeakGuidance, 3)]
    [InlineData(UIMask.FormType.Persistence, 2)]
    public void A_hint_goes_by_itself(UIMask.FormType form, float after)
    {
        Point((first, "one", form));
        Pass(after - 0.1f);
        Assert.NotNull(Driver.Find("Hole"));
        Pass(0.2f);
        Assert.Null(Driver.Find("Hole"));
        Assert.Null(Driver.Find("Hand"));
    }

    [Theory]
    [InlineData("First", "end GuideMap")]
    [InlineData("Second", "False")]
    public void A_hint_lets_its_button_be_pressed_at_once_and_goes_at_the_first_tap_elsewhere(string tapped, string last)
    {
        Point((first, "one", UIMask.FormType.WeakGuidance));
        Pass(0.9f);
        Driver.Tap(tapped);
        Assert.Null(Driver.Find("Hole"));
        Assert.Equal(last, told[^1]);
    }

    [Fact]
    public void The_finger_waits_unseen_while_its_target_is_gone_for_a_moment()
    {
        Point((first, "one", UIMask.FormType.StrongBootstrapping));
        Pass(1.5f);
        first.Active = false;
        Pass(0.1f);
        Assert.True(Driver.Find("Hole") == null && Driver.Find("Hand") == null);
        Driver.Tap("Second"); // and nothing else can be pressed
        first.Active = true;
        Pass(1.5f);
        Assert.NotNull(Driver.Find("Hand"));
        Driver.Tap("First");
        Assert.Equal("end GuideMap", told[^1]);
    }

    [Fact]
    public void A_hint_leaves_the_screen_free_when_its_button_goes_as_somebody_speaks_up()
    {
        Point((first, "one", UIMask.FormType.WeakGuidance));
        Pass(1.5f);
        var voice = second.GetInChildren<Button>()!;
        Speech.Begin(voice);
        first.Active = false;
        Pass(0.1f);
        Speech.End(voice);
        Pass(3);
        Assert.Null(Driver.Find("Blocker"));
    }

    /// <summary>The finger is hidden during a speech. Otherwise the dark around it would lie over the speech.</summary>
    [Fact]
    public void The_finger_goes_on_unseen_when_somebody_speaks_up_as_its_button_is_pressed()
    {
        Point((first, "one", UIMask.FormType.StrongBootstrapping), (second, "two", UIMask.FormType.StrongBootstrapping));
        Pass(1.5f);
        var voice = first.GetInChildren<Button>()!;
        Speech.Begin(voice);
        Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "one");
        Pass(1);
        Assert.True(Driver.Find("Dark") == null && Driver.Find("Hand") == null);
        Speech.End(voice);
        Pass(1.5f);
        Assert.NotNull(Driver.Find("Hand"));
        Driver.Tap("Second");
        Assert.Equal("end GuideMap", told[^1]);
    }

    [Fact]
    public void Another_guide_lets_go_on_what_the_first_has_paused()
    {
        Point((first, "one", UIMask.FormType.StrongBootstrapping));
        Pass(1.5f);
        Point((second, "two", UIMask.FormType.StrongBootstrapping));
        Assert.Equal(["True", "False", "True"], told);
    }

    [Fact]
    public void Another_button_ends_the_guide_unfinished()
    {
        Point((first, "one", UIMask.FormType.StrongBootstrapping));
        Pass(0.5f);
        Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "three");
        Pass(2);
        Assert.Null(Driver.Find("Hole"));
        Assert.Null(Driver.Find("Hand"));
        Assert.Equal(["True", "False"], told);
    }

    [Fact]
    public void The_camera_goes_there_stays_and_comes_back()
    {
        var controls = Hear(GEventKey.E_UI_OPERATION_SHOW);
        var blocked = Hear(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH);
        Templates["Nobody"] = "<object />";
        var follower = Make("""
            <object id="team">
              <Camera /><CameraFollow _camera="#team" _move_target="#team" /><MoveTarget _arrow="#spot" /><RoleCheckTip _ring="#spot" />
              <RoleManager _move_target="#team" _camera_follow="#team" _check_tip="#team" _role_prefab="Nobody" _init_pos_tran="#spot" _tran_revive="#spot" />
              <object id="spot" />
            </object>
            """);
        Post(GEventKey.E_UI_INTERFSACE_GUID_POS, new UIBootScreenFun(new(10, 0, 10, 3), () => told.Add("there and back")));
        Pass(0.5f);
        Assert.Equal(5, follower.Position.X, 0.3f);
        RoleManager.Instance.UpdateOperation(false); // a key was still held when it began
        Pass(2);
        Assert.Equal(10, follower.Position.X, 0.01f);
        Assert.Equal([false], controls);
        Pass(1.3f);
        Assert.Equal(10, follower.Position.X, 0.01f);
        Pass(1.5f); // nobody is in the team: the story goes on all the same
        Assert.Equal(["there and back"], told);
        Assert.Equal([false, true], controls);

        // Somebody shows another place meanwhile. There the camera stays, and nothing holds the player.
        Post(GEventKey.E_UI_INTERFSACE_GUID_POS, new UIBootScreenFun(new(10, 0, 10, 3)));
        Pass(0.5f);
        Post(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, new Vector3(-10, 0, 10));
        Pass(3);
        Assert.Equal(-10, follower.Position.X, 0.01f);
        Assert.Equal([true, false, true, false], blocked);
    }

    [Fact]
    public void The_player_is_free_when_the_last_who_has_blocked_him_is_done_or_gone()
    {
        var blocked = Hear(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH);
        var (journey, loot) = (first.Get<Button>()!, second.Get<Button>()!);
        TouchBlocker.Instance.Block(journey);
        TouchBlocker.Instance.Block(loot);
        TouchBlocker.Instance.Free(journey);
        Driver.Step();
        Assert.Equal([true], blocked);
        second.DestroyNow();
        Driver.Step();
        Assert.Equal([true, false], blocked);
    }

    [Theory]
    [InlineData(1, 0.9f + 1 + 1)] // its picture flies to the button
    [InlineData(2, 0.9f + 2)]
    public void A_new_feature_is_announced(int id, float seconds)
    {
        UIManager.Instance.OpenUI(UIManager.UIName.FeatureUnlock, new FeatureUnlock.FeatureUnlockParam((DataUnlockInfoID)id, () => told.Add("action")));
        Pass(seconds - 0.2f);
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.FeatureUnlock));
        Assert.Equal(id == 2, Driver.Find("Banner") != null);
        Assert.Equal(id == 1, Driver.Find("Icon")!.Position.X < -100);
        Pass(0.4f);
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.FeatureUnlock));
        Assert.Equal([$"end {(DataUnlockInfoID)id}", "action"], told);

        UIManager.Instance.OpenUI(UIManager.UIName.FeatureUnlock, new FeatureUnlock.FeatureUnlockParam((DataUnlockInfoID)id, null));
        Pass(0.2f);
        Assert.Equal(0, Driver.Find("Icon")!.Position.X); // the next one begins where this one did
    }

    [Fact]
    public void A_new_feature_is_announced_again_until_its_message_was_seen()
    {
        var features = GUserData.Instance.DUnlock;
        foreach (int id in (int[])[1, 2]) features.Announce((DataUnlockInfoID)id);
        Pass(0.5f);
        UIManager.Instance.BackMain();
        Pass(8);
        Assert.Equal(["end Tower", "end TowerStrength"], told);
        features.DataLoadLate(); // as at the next start
        Assert.False(GUserData.Instance.DPop.IsNeedPop);
    }

    [Fact]
    public void Newcomers_are_asked_for_their_name_until_they_have_one()
    {
        GConfigData.Instance.DStartLevel.Load("""
            {"Items":[{"ID":152,"NextID":153,"MapType":4,"ActionType":4},{"ID":153,"MapType":4,"ActionType":1,"Param":["0","5"]},
                      {"ID":154,"MapType":4,"ActionType":5},{"ID":155,"MapType":4,"ActionType":4}]}
            """);
        var dialogs = Hear(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG);
        var manager = UIManager.Instance;
        GUserData.Instance.LoginServerSuccess("");
        var guide = new SceneObject("NameGuide");
        guide.Add<NameGuide>();
        Driver.Step(3);
        Assert.Empty(dialogs); // the player's data is still on its way
        GUserData.Instance.IsLoadData = true;
        Driver.Step(10);
        var dialog = Assert.IsType<DialogVPUI.UIVPDialog>(Assert.Single(dialogs));
        Assert.False(manager.IsUIOnShowing(UIManager.UIName.Name));
        Assert.True(Speech.IsHeard); // so that nothing else comes up
        dialog._action!();
        Driver.Step(3);
        manager.CloseUI(UIManager.UIName.Name);
        Driver.Step(2);
        Assert.True(manager.IsUIOnShowing(UIManager.UIName.Name));
        manager.CloseUI(UIManager.UIName.Name);
        Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);
        Driver.Step(3);
        Assert.False(guide.Alive() || Speech.IsHeard);
        Assert.False(manager.IsUIOnShowing(UIManager.UIName.Name));
    }
}
