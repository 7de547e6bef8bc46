using Mosslight.Engine;

public sealed class NotedPage : BasePage
{
    public static List<string> Told { get; set; } = [];

    public override void Show()
    {
        base.Show();
        Told.Add("shown");
    }

    public override void Show(object param)
    {
        base.Show();
        Told.Add($"shown {param}");
    }

    public override void Hide()
    {
        base.Hide();
        Told.Add("hidden");
    }
}

public sealed class TabFrameTests : UITest
{
    readonly NodeTabFrame frame;

    public TabFrameTests()
    {
        UseWrittenTemplates();
        Configure([], "tab", "closed");
        GConfigData.Instance.DItem.Load("""{"Items":[{"ID":2000},{"ID":2001}]}""");
        GConfigData.Instance.DUnlock.Load("""{"Items":[{"ID":16,"Tips":"closed"}]}""");
        Templates["NotedPage"] = """<object name="NotedPage"><NotedPage /></object>""";
        NotedPage.Told = [];
        frame = Make("""<object name="Window" size="1052 1752"><Canvas /><use template="TabFrame" /></object>""").GetInChildren<NodeTabFrame>()!;
    }

    static NodeTabFrame.TabEntity Tab(params NodeTabFrame.ResourceConfig[] counters) =>
        new() { ObjName = "NotedPage", TabNameKey = "tab", ArrResource = counters };

    static string Told()
    {
        string told = string.Join(", ", NotedPage.Told);
        NotedPage.Told.Clear();
        return told;
    }

    int Counters()
    {
        var counters = new List<UIDItemShow>();
        Driver.Find("Counters")!.GetAll(counters);
        return counters.Count;
    }

    [Fact]
    public void Pages_are_made_when_chosen_and_bring_their_counters()
    {
        frame.Init([Tab(new(2000, true), new(2001, false)), Tab(new NodeTabFrame.ResourceConfig(2001, false)), Tab()]);
        frame.Show(0);
        Assert.Equal(2, Counters());
        frame.Show(10, "p");
        Assert.Equal("shown, hidden, shown p", Told());
        Assert.Equal(0, Counters());
        frame.Show(2, "p");
        Assert.Equal("", Told());
        frame.Show(2, "p", reopen: true);
        Assert.Equal("hidden, shown p", Told());
        Driver.Step();
        Driver.Tap("Tab#1");
        Driver.Tap("Tab#1");
        Assert.Equal("hidden, shown", Told());
        Assert.Equal(1, Counters());
        Assert.Equal(2 + 1, Driver.Find("Pages")!.ChildCount);

        Driver.Find("NotedPage")!.Get<NotedPage>()!.Hide(); // as at the end of a feast
        Driver.Tap("Tab#1");
        Assert.Equal("hidden, hidden, shown", Told());
    }

    [Fact]
    public void A_tab_that_lost_its_content_gives_way_to_the_first_one_left()
    {
        bool isOn = true;
        var last = Tab();
        last.SetFuncCheckActive(() => isOn);
        frame.Init([Tab(), last]);
        frame.Show(1, "p");
        Told();
        isOn = false;
        frame.Object.Active = false;
        frame.Object.Active = true;
        Assert.Equal("hidden, shown", Told());
        Assert.Null(Driver.Find("Tab#1"));
    }

    [Fact]
    public void A_locked_tab_says_what_opens_it()
    {
        var tips = Hear(GEventKey.E_UI_TIP_SHOW);
        GUserData.Instance.SetAppLanguage(SystemLanguage.English);
        frame.Init([Tab(), Tab() with { UnlockID = DataUnlockInfoID.Shop }]);
        frame.Show(0);
        Driver.Step();
        Driver.Tap("Tab#1");
        Assert.Equal("shown", Told());
        Assert.Equal("closed-en", Assert.Single(tips));
    }
}
