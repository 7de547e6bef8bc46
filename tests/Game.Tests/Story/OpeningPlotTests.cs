using Mosslight.Engine;

/// <summary>Tests the story in pictures before the game, with two pages, the first of two pictures. Each picture is shown for two seconds.</summary>
public sealed class OpeningPlotTests : UITest
{
    readonly UIOpeningPlot plot;
    int villageLoads;

    public OpeningPlotTests()
    {
        Configure([]);
        GConfigData.Instance.DLanguage.Load("""{"Items":[{"Key":"lamp","En":"One\\nlamp"}]}""");
        GUserData.Instance.AppLanguage = SystemLanguage.English;
        GUserData.Instance.LoginSuccess();
        SettingsAssets.Add(new GAAConfig { SceneInfos = { new() { Name = "LoadingScene", AAName = "LoadingScene" } } });
        GSceneManager.Instance.InitScenePath();
        GSceneManager.Instance.ReturningToMain += () => villageLoads++;
        plot = Make($"""
            <object><Canvas /><UIOpeningPlot _action_groups="#first #second" />
              <object name="Fast" box="0 0 200 200"><Image catches="true" /><Button click="OnClickFast" /></object>
              <object name="Pass" box="0 300 200 200"><Image catches="true" /><Button click="OnClickPass" /></object>
              {Page("first", "lamp", "king")}{Page("second", "well")}
            </object>
            """).Get<UIOpeningPlot>()!;
    }

    static string Page(string name, params string[] pictures) => $"""
        <object id="{name}" name="{name}"><Group />
          <UIOpeningPlotSceneAction _group="#{name}" _action_items="{string.Join(' ', pictures.Select(p => "#" + p))}" _text="#{name}Text" _caption="#{name}Text" _cover="#{name}Cover" _hide_time="1" />
          {string.Concat(pictures.Select(Picture))}
          <object id="{name}Text" name="{name}Text" size="100 100"><Group /><Text /></object>
          <object id="{name}Cover" name="{name}Cover"><Group /></object>
        </object>
        """;

    static string Picture(string name) => $"""
        <object id="{name}" name="{name}"><UIOpeningPlotAction _image="#{name}" _text_string="{name}" _show_time="1" _time="2" />
          <object name="{name}Far" /><object name="{name}Near" />
        </object>
        """;

    void Pass(float seconds) => Driver.Step((int)MathF.Round(seconds * 60));
    float Opacity(string name) => Driver.Find(name)!.Get<Group>()!.Opacity;
    static int Counted(UserData.EventType type) => GUserData.Instance.DPlayer.EventNumber(type);

    [Fact]
    public void Pictures_fade_in_by_turns_and_a_finished_page_fades_out()
    {
        Pass(2.75f);
        Assert.Equal("One\nlamp", Driver.Read("firstText"));
        Assert.Equal(1, Opacity("lampFar")); // nothing shines through it any more
        Assert.InRange(Opacity("lampNear"), 0.4f, 0.6f);
        Assert.Equal(0, Opacity("kingFar"));
        Pass(1.75f);
        Assert.Equal("king", Driver.Read("firstText"));
        Assert.Equal(1, Opacity("lampNear"));
        Pass(2);
        Assert.Equal(1, Opacity("first"));
        Assert.InRange(Opacity("firstCover"), 0.4f, 0.6f);
        Pass(1);
        Assert.Equal(0, Opacity("first"));
        Assert.Equal(1, plot.CurrentIndex);
        Assert.Equal(1, Counted(UserData.EventType.OpeningPlot));
        Assert.Equal(0, villageLoads);
        Pass(3);
        Assert.Equal(1, villageLoads);
    }

    [Fact]
    public void A_tap_goes_one_step_on()
    {
        Driver.Tap("Fast"); // nothing has begun yet
        Pass(2.1f);
        Assert.Equal("One\nlamp", Driver.Read("firstText"));
        Driver.Tap("Fast");
        Assert.Equal("king", Driver.Read("firstText"));
        Driver.Tap("Fast"); // the page begins to fade
        Assert.Equal(0, plot.CurrentIndex);
        Driver.Tap("Fast");
        Assert.Equal(1, plot.CurrentIndex);
    }

    [Fact]
    public void The_story_waits_while_the_player_is_in_another_window()
    {
        var window = (NoWindow)Driver.Runtime.Service<IWindow>();
        Pass(2.1f);
        window.HasFocus = false;
        Pass(10);
        Assert.Equal("One\nlamp", Driver.Read("firstText"));
        Assert.Equal(1, Opacity("lampNear"));
        window.HasFocus = true;
        Pass(2);
        Assert.Equal("king", Driver.Read("firstText"));
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(3)]
    public void A_skipped_story_is_over_for_good(float after)
    {
        Pass(after);
        Driver.Tap("Pass");
        Driver.Tap("Pass");
        Assert.Equal(1, villageLoads);
        Assert.Equal(1, Counted(UserData.EventType.OpeningPlot));
        Assert.Equal(1, Counted(UserData.EventType.Cg_completion));
    }
}
