using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests what can appear over every scene, such as tips and questions, made from the game's own templates.</summary>
public sealed class OverlayTests : UITest
{
    const int Pearl = 2003, Shell = 2004;

    public OverlayTests()
    {
        UseWrittenTemplates();
        Configure([], "confirm_confirm", "confirm_cancel", "pearl", "item", "shell");
        GConfigData.Instance.DItem.Load($$"""{"Items":[{"ID":{{Pearl}},"Name":"pearl","Desc":"pearl","Get":"pearl"},{"ID":{{Shell}},"Name":"shell"}]}""");
        GUserData.Instance.SetAppLanguage(SystemLanguage.English);
        new SceneObject("UIManager").Add<UIManager>();
        Runtime.Templates.Get("Overlays").Copy();
        Driver.Step(2);
    }

    static int Frames(float seconds) => (int)MathF.Round(seconds / Clock.Step);
    bool Sees(string name) => Driver.Find(name) != null;

    [Fact]
    public void A_short_wait_blocks_the_screen_and_shows_nothing()
    {
        var wait = NetWait.Begin();
        Assert.True(Sees("NetWait/Cover"));
        Driver.Step(Frames(0.3f));
        Assert.False(Sees("NetWait/Hint"));
        wait.End();
        Driver.Step(Frames(1));
        Assert.False(Sees("NetWait/Cover") || Sees("NetWait/Hint"));
    }

    [Fact]
    public void A_long_wait_can_be_seen_and_lasts_until_the_player_leaves_it()
    {
        Post(GEventKey.E_NET_WAIT_ORDER, true);
        var wait = NetWait.Begin();
        Driver.Step(Frames(0.6f));
        Assert.True(Sees("NetWait/Hint"));
        Assert.True(Driver.Sees("One moment ...")); // its words need no tables
        Assert.False(Sees("Leave"));
        Driver.Step(Frames(9.6f));
        Assert.True(Sees("NetWait/Cover"));
        Driver.Tap("Leave");
        Assert.False(Sees("NetWait/Cover") || Sees("NetWait/Hint"));
        Assert.True(Sees("NetWait/Order"));

        NetWait.Begin();
        wait.End(); // the late answer ends no other wait
        Assert.True(Sees("NetWait/Cover"));
    }

    [Fact]
    public void A_wait_outlives_the_scene_and_ends_with_its_own_answer()
    {
        var (first, second) = (NetWait.Begin(), NetWait.Begin());
        first.End();
        first.End();
        Driver.Find("NetWait")!.DestroyNow();
        Runtime.Templates.Get("NetWait").Copy();
        Driver.Step(Frames(0.6f));
        Assert.True(Sees("NetWait/Hint"));
        second.End();
        Assert.False(Sees("NetWait/Cover") || Sees("NetWait/Hint"));
    }

    [Fact]
    public void A_lost_connection_is_told_until_it_is_back()
    {
        Post(GEventKey.E_NET_RECONNET, true);
        Driver.Step(Frames(5));
        Assert.True(Sees("NetReconnect/Panel/Gone"));
        Post(GEventKey.E_NET_RECONNET, false);
        Assert.True(Sees("NetReconnect/Panel/Back"));
        Assert.False(Sees("NetReconnect/Panel/Gone"));
        Driver.Step(Frames(1.5f));
        Assert.False(Sees("NetReconnect/Panel"));
    }

    [Fact]
    public void The_scene_changes_behind_full_white()
    {
        var told = new List<string>();
        Post(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(() => told.Add($"white {Alpha()}"), () => told.Add("end")));
        Driver.Step(Frames(0.45f));
        Assert.Empty(told);
        Driver.Step(Frames(0.1f));
        Assert.Equal(["white 255"], told);
        Driver.Step(Frames(0.5f));
        Assert.Equal(["white 255", "end"], told);
        Assert.False(Sees("White"));

        int Alpha() => Driver.Find("White")!.Get<Image>()!.Colour.A;
    }

    [Fact]
    public void A_question_is_answered_once_and_may_lead_to_the_next()
    {
        var answers = new List<bool>();
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Content = "First?",
            ActionConfirm = isYes =>
            {
                answers.Add(isYes);
                Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data { Content = "Second?", TextConfirm = "Sure", ActionConfirm = answers.Add });
            },
        });
        Driver.Step();
        Assert.Equal("confirm_confirm-en", Driver.Read("Confirm/Window/Content/Yes"));
        Assert.Equal("confirm_cancel-en", Driver.Read("No"));
        Driver.Tap("Yes");
        Driver.Step(Frames(1));
        Assert.Equal("Second?", Driver.Read("Content"));
        Assert.Equal("Sure", Driver.Read("Yes"));
        Driver.Tap("CloseButton");
        Assert.True(Sees("Confirm/Window")); // it fades
        Driver.Step(Frames(1));
        Assert.False(Sees("Confirm/Window"));
        Assert.Equal([true, false], answers);
    }

    [Fact]
    public void A_new_toast_takes_the_place_of_the_old_one_for_its_whole_time()
    {
        Post(GEventKey.E_UI_TIP_SHOW, "");
        Assert.False(Sees("Toast"));
        Post(GEventKey.E_UI_TIP_SHOW, "one");
        Driver.Step(Frames(3.5f));
        Post(GEventKey.E_UI_TIP_SHOW, "two");
        Driver.Step(Frames(3.5f));
        Assert.Equal("two", Driver.Read("Toast"));
        Driver.Step(Frames(1));
        Assert.False(Sees("Toast"));
    }

    [Fact]
    public void Only_what_opens_something_is_told_with_a_lock()
    {
        PlayerTip.ShowLock("Opens tomorrow");
        Assert.True(Sees("Toast/Lock"));
        Post(GEventKey.E_UI_TIP_SHOW, "another");
        Assert.False(Sees("Toast/Lock"));
    }

    [Theory]
    [InlineData(25, 10, "100 102 104 106 108 110 112 114 116 118")]
    [InlineData(3, 3, "100 101 102")]
    [InlineData(0, 0, "")]
    public void A_count_rises_with_every_picture_that_arrives(int gained, int pictures, string shown)
    {
        var texts = Hear(GUserDataItem.ItemTextEventKey(Pearl));
        var updates = Hear(GUserDataItem.ItemEventKey(Pearl));
        Post(GEventKey.E_UI_TIP_ADD_FLY_TARGET, new UITip.FlyTarget(DataItemFlyTarget.FishPearl, Driver.Find("Flights")!));
        Post(GEventKey.E_UI_TIP_FLY_MUL,
            new UITip.FlyMulInfo(DataItemFlyTarget.FishPearl, Pearl, new Vector3(100, 100, 0), 100, gained, 100 + gained));
        Assert.Equal(pictures, Flying());
        Driver.Step(Frames(3));
        Assert.Equal(0, Flying());
        Assert.Equal(shown, string.Join(' ', texts));
        Assert.Equal(pictures > 0 ? 1 : 0, updates.Count);

        int Flying()
        {
            var nodes = new List<UIFlyMulNode>();
            Driver.Find("Flights")!.GetAll(nodes);
            return nodes.Count;
        }
    }

    [Fact]
    public void Many_rewards_tinkle_one_coin_after_the_other()
    {
        var audio = (NoAudio)Host.Devices.Audio;
        audio.Load(GAudioKey.E_PICK_COIN, []);
        Post(GEventKey.E_UI_TIP_ADD_FLY_TARGET, new UITip.FlyTarget(DataItemFlyTarget.FishPearl, Driver.Find("Flights")!));
        for (int kind = 0; kind < 4; kind++)
            Post(GEventKey.E_UI_TIP_FLY_MUL, new UITip.FlyMulInfo(DataItemFlyTarget.FishPearl, Pearl, new Vector3(100, 100, 0), 0, 10, 10));
        var heard = new List<int>();
        for (int frame = 0; frame < Frames(3); frame++)
        {
            int before = audio.Played.Count;
            Driver.Step();
            for (int i = before; i < audio.Played.Count; i++) heard.Add(frame);
        }
        Assert.True(heard.Count > 3);
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.True(pair.Second - pair.First >= 3));
    }

    [Fact]
    public void A_flight_tells_its_value_on_arrival_even_without_a_way()
    {
        int told = 0;
        var flight = new UITip.FlyInfo(DataItemFlyTarget.Bag, "", default, 7, n => told += n);
        Post(GEventKey.E_UI_TIP_FLY, flight);
        Assert.Equal(7, told);
        Post(GEventKey.E_UI_TIP_ADD_FLY_TARGET, new UITip.FlyTarget(DataItemFlyTarget.Bag, Driver.Find("Flights")!));
        Post(GEventKey.E_UI_TIP_FLY, flight);
        Driver.Step(2);
        Assert.Equal(14, told);
    }

    [Fact]
    public void Lost_power_is_red_and_points_down()
    {
        Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.PowerUpdate, 500, 450));
        Assert.True(Driver.Sees("<color=red>450</color>"));
        Assert.True(Sees("Line/Shown/down"));
        Assert.False(Sees("Line/Shown/up"));
    }

    [Fact]
    public void Finds_of_one_moment_share_a_line_and_the_newest_stands_on_top()
    {
        Find(Pearl, 1);
        Find(Shell, 2);
        Find(Pearl, 3);
        Assert.Equal(["+2", "+4"], Found("Found"));
        Driver.Step(Frames(1));
        Find(Pearl, 5);
        Assert.Equal(["+5", "+2", "+4"], Found("Found"));
        int lines = Driver.Find("Found")!.ChildCount;
        Driver.Step(Frames(4));
        Assert.Empty(Found("Found"));
        Find(Pearl, 1);
        Assert.Equal(lines, Driver.Find("Found")!.ChildCount);
    }

    [Fact]
    public void Over_a_window_finds_wait_for_room_until_it_lists_them_itself()
    {
        Make("""<use template="Window" name="Some"><UIRankRewardGet Name="RankRewardGet" _reward_node="#grid" /><object id="grid"><UIRewardGrid _reward_items="#cell" /><use template="RewardItem" id="cell" /></object></use>""");
        UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet);
        Find(Pearl, 1);
        Find(Shell, 2);
        Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.PowerUpdate, 500, 450));
        Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.PowerUpdate, 450, 600));
        Assert.Empty(Found("Found"));
        Assert.Equal(["+2", "+1"], Found("FoundInFront"));
        Driver.Step(Frames(3));
        Assert.Equal(["600"], Found("FoundInFront"));
        Post(GEventKey.E_UI_TIP_GET_CLEAR);
        Assert.Empty(Found("FoundInFront"));
    }

    static void Find(int item, int number) => Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.Number, item, number));

    /// <summary>The amounts of found items that are shown in a column of tips, from the upper one down.</summary>
    List<string> Found(string column)
    {
        var lines = new List<UIGetTip>();
        Driver.Find(column)!.GetAll(lines);
        return lines.ConvertAll(static line => line.Object.FindDeep("count")!.Get<Text>()!.Content);
    }

    [Fact]
    public void Every_text_follows_the_language_while_its_window_lives()
    {
        var label = Make("""<object name="Label"><Canvas /><Text /><UILanguageTMP key="pearl" /></object>""");
        var written = Make("""<object name="Written"><Canvas /><Text text="直" /></object>""").Get<Text>()!;
        Driver.Step();
        Assert.True(Driver.Sees("pearl-en"));
        Assert.False(written.Layout.IsInOtherLanguage);
        GUserData.Instance.SetAppLanguage(SystemLanguage.ChineseTraditional);
        Assert.True(Driver.Sees("pearl-tw"));
        Assert.Equal("zh-TW", Runtime.Service<IGlyphs>().Language);
        Assert.False(written.Layout.IsInOtherLanguage);
        label.DestroyNow();
        GUserData.Instance.SetAppLanguage(SystemLanguage.ChineseSimplified);
        Assert.DoesNotContain(Logged, entry => entry.Level == LogLevel.Error);
    }
}
