using Mosslight.Engine;
using static UIManager.UIName;
using static UIManager.UIOpenMode;

/// <summary>A window that writes down what happens to it.</summary>
public sealed class PlainWindow : UIBase
{
    public static List<string> Told { get; set; } = [];

    public override void Open(object? value)
    {
        base.Open(value);
        Told.Add($"{Name} opens {value}".TrimEnd());
    }

    protected override void DoClose() => Told.Add($"{Name} closes");
}

public sealed class UIManagerTests : UITest
{
    const UIManager.UIName FeatureUnlock = UIManager.UIName.FeatureUnlock;

    readonly GUserDataPop queue;
    readonly UIManager manager;

    public UIManagerTests()
    {
        UIManager.UIName[] windows = [Hero, Pub, Pack, Offline, FeatureUnlock, CommonLevelUp, DialogIcon];
        foreach (var name in windows)
            Templates[name + "Window"] = $"""
                <object name="{name}Window"><Canvas /><PlainWindow name="{name}" /><object name="Node" active="false" /></object>
                """;
        Configure([.. windows.Select(w => new UIConfig.InterfacePath { Name = w, Path = w + "Window" }),
            new UIConfig.InterfacePath { Name = Shop, Path = "NoSuchWindow" }]);
        PlainWindow.Told = [];
        queue = GUserData.Instance.DPop;
        manager = new SceneObject("UIManager").Add<UIManager>();
        Driver.Step(3);
    }

    static string Told()
    {
        string told = string.Join(", ", PlainWindow.Told);
        PlainWindow.Told.Clear();
        return told;
    }

    UIManager.UIName[] Shown => [.. Enum.GetValues<UIManager.UIName>().Where(manager.IsUIOnShowing)];

    [Fact]
    public void A_replaced_window_opens_again_with_its_old_value()
    {
        manager.OpenUI(Hero, 7);
        manager.OpenUI(Pub, 8);
        Assert.Equal([Pub], Shown);
        Assert.Equal(Pub, manager.CurrentUI()!.Name);
        manager.CloseUI(Pub);
        Assert.Equal([Hero], Shown);
        Assert.Equal(Hero, manager.CurrentUI()!.Name);
        Assert.Equal("Hero opens 7, Pub opens 8, Pub closes, Hero opens 7", Told());
    }

    [Fact]
    public void An_added_window_leaves_the_one_below_alone_and_lies_in_front_of_it()
    {
        manager.OpenUI(Hero);
        manager.OpenUI(Pub, null, Add);
        Assert.Equal([Hero, Pub], Shown);
        Assert.True(Order("PubWindow") > Order("HeroWindow"));
        manager.CloseUI(Pub);
        Assert.Equal([Hero], Shown);
        Assert.Equal("Hero opens, Pub opens, Pub closes", Told());

        int Order(string name) => Driver.Find(name)!.Get<Canvas>()!.Order;
    }

    [Fact]
    public void A_window_opened_twice_opens_again_with_its_old_value()
    {
        manager.OpenUI(Hero);
        manager.OpenUI(Pub, 7);
        manager.OpenUI(Pub, 8, Add);
        manager.OpenUI(Pack, null, Add);
        manager.OpenUI(Pub, 9, Add);
        Told();
        foreach (var front in new[] { Pub, Pack, Pub, Pub }) manager.CloseUI(front);
        Assert.Equal([Hero], Shown);
        Assert.Equal("Pub closes, Pack closes, Pub opens 8, Pub closes, Pub opens 7, Pub closes, Hero opens", Told());
    }

    [Fact]
    public void Closing_any_window_takes_the_top_of_the_stack()
    {
        manager.OpenUI(Hero);
        manager.OpenUI(Pub, null, Add);
        manager.CloseUI(Hero);
        Assert.Equal(Hero, manager.CurrentUI()!.Name);
    }

    [Theory]
    [InlineData(Shop)]  // its template is missing
    [InlineData(Arena)] // it has none
    public void A_window_that_cannot_be_made_leaves_everything_as_it_was(UIManager.UIName missing)
    {
        manager.OpenUI(Hero);
        manager.OpenUI(missing);
        Assert.Equal([Hero], Shown);
        manager.CloseUI(Hero);
        queue.AddPopUI(Offline);
        manager.PopUI();
        Assert.Equal([Offline], Shown);
    }

    [Fact]
    public void The_last_window_makes_way_for_the_queue_and_then_for_the_main_screen()
    {
        var returned = Hear(GEventKey.E_UI_RETURNMAIN);
        manager.OpenUI(Hero);
        queue.AddPopUI(Pack);
        manager.CloseUI(Hero);
        Assert.Equal([Pack], Shown);
        Assert.Empty(returned);
        manager.CloseUI(Pack);
        Assert.Single(returned);
    }

    [Fact]
    public void A_waiting_window_does_not_come_between_two_that_follow_each_other()
    {
        manager.OpenUI(Hero);
        queue.AddPopUI(Offline);
        manager.SwitchUI(manager.CurrentUI()!, Pub, 8);
        Assert.Equal("Hero opens, Hero closes, Pub opens 8", Told());
        Assert.Equal([Pub], Shown);
        manager.CloseUI(Pub);
        Assert.Equal([Offline], Shown);
    }

    [Theory]
    [InlineData(CommonLevelUp, Offline)]
    [InlineData(DialogIcon, DialogIcon)]
    [InlineData(UIManager.UIName.FeatureUnlock, UIManager.UIName.FeatureUnlock)]
    public void Only_levels_answer_for_those_behind_them(UIManager.UIName repeated, UIManager.UIName next)
    {
        manager.OpenUI(repeated);
        queue.AddPopUI(repeated);
        queue.AddPopUI(Offline);
        manager.CloseUI(repeated);
        Assert.Equal([next], Shown);
    }

    [Fact]
    public void Features_unlocked_in_one_frame_share_a_window_at_its_end()
    {
        queue.AddPopUI(FeatureUnlock);
        queue.AddPopUI(FeatureUnlock);
        for (int i = 0; i < 3; i++) manager.PopUI();
        Assert.Empty(Shown);
        Driver.Step();
        Assert.Equal("FeatureUnlock opens", Told());
        Assert.True(queue.IsNeedPop);
    }

    [Fact]
    public void An_emptied_queue_does_not_stop_later_unlocks()
    {
        queue.AddPopUI(FeatureUnlock);
        manager.PopUI();
        queue.DataClear();
        Driver.Step();
        queue.AddPopUI(FeatureUnlock);
        manager.PopUI();
        Driver.Step();
        Assert.Equal([FeatureUnlock], Shown);
    }

    [Fact]
    public void Nothing_opens_by_itself_over_a_window_or_while_the_queue_is_blocked()
    {
        queue.AddPopUI(Offline);
        queue.IsBlockPop = true;
        manager.PopUI();
        Assert.Empty(Shown);
        queue.IsBlockPop = false;
        manager.OpenUI(Hero);
        manager.PopUI();
        Assert.Equal([Hero], Shown);
    }

    [Fact]
    public void Going_back_hides_every_window_tells_none_and_lets_the_next_one_come()
    {
        manager.OpenUI(Hero);
        manager.OpenUI(Pub, null, Add);
        queue.AddPopUI(Offline);
        Told();
        manager.BackMain();
        Assert.Empty(Shown);
        Assert.Null(manager.CurrentUI());
        Assert.Equal("", Told());
        manager.OpenUI(Hero); // a window that is opened now stays
        Driver.Step(2);
        Assert.Equal([Hero], Shown);
        manager.BackMain();
        Driver.Step(2);
        Assert.Equal([Offline], Shown);
    }

    [Fact]
    public void The_window_in_front_is_handed_over_once_there_is_one()
    {
        UIBase? given = null;
        manager.GetCurrentBase(ui => given = ui);
        Driver.Step(2);
        Assert.Null(given);
        manager.OpenUI(Hero);
        Driver.Step(2);
        Assert.Equal(Hero, given!.Name);
    }

    [Fact]
    public void A_known_window_opens_shows_and_closes_with_hardly_any_garbage()
    {
        Cycle();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Cycle();
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 1000);

        void Cycle()
        {
            manager.OpenUI(Hero);
            for (int i = 0; i < 5; i++) Frame();
            manager.CloseUI(Hero);
            Frame();
        }

        void Frame()
        {
            Host.Step();
            Host.Draw();
        }
    }
}
