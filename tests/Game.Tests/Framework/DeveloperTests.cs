using Mosslight.Engine;

public class DeveloperTests : GameWorld
{
    readonly GNetConfig net = new() { Net = { Env = NetEnv.Dev } };

    public DeveloperTests()
    {
        SettingsAssets.Add(net);
        SettingsAssets.Add(new GVersion { DeveloperWord = "ember", AndroidVersion = "1.0" });
        Files["BugLog"] = File.ReadAllText(Path.Combine(Repository.Content, "templates", "start", "BugLog.xml"));
        Files["PlainButton"] = File.ReadAllText(Path.Combine(Repository.Content, "templates", "start", "PlainButton.xml"));
    }

    void Press(string keys)
    {
        foreach (char c in keys)
        {
            var key = c switch
            {
                '+' => Key.Plus,
                '-' => Key.Minus,
                ' ' => Key.Space,
                '<' => Key.Backspace,
                >= '0' and <= '9' => Key.D0 + (c - '0'),
                _ => Key.A + (c - 'a'),
            };
            Host.Devices.Window.Events.Add(new(InputKind.KeyDown) { Key = key });
            Host.Step();
            Host.Devices.Window.Events.Clear();
        }
    }

    [Theory]
    [InlineData("emxber+", 1)]
    [InlineData("emember+", 2)]
    [InlineData("ember25+", 25)]
    [InlineData("ember250+", 100)]
    [InlineData("ember--", 0)]
    [InlineData("ember5+ ", 0)]
    [InlineData("ember5+  ", 5)]
    [InlineData("ember5+p", 1)]
    [InlineData("ember5+<9+", 5)]
    public void Keys_change_the_speed_of_play_once_the_word_is_typed(string keys, float speed)
    {
        GGameGloble.Instance.Initial();
        Runtime.StepOnce();
        Press(keys);
        Assert.Equal(speed, Runtime.Clock.Scale);
    }

    [Fact]
    public void Badge_tells_the_speed_in_every_scene()
    {
        Files["Badge"] = """
            <object name="Canvas_Cheat">
              <object name="SF">
                <object name="Img_Time_Scale" active="false" />
                <object name="Text_Time_Scale"><Text /></object>
              </object>
            </object>
            """;
        var badge = Runtime.Templates.Get("Badge").Copy();
        badge.KeepAcrossScenes();
        GGameGloble.Instance.Initial();
        Runtime.StepOnce();
        Press("ember5+");
        Assert.Equal("5倍速", badge.Find("SF/Text_Time_Scale")!.Get<Text>()!.Content);
        Assert.True(badge.Find("SF/Img_Time_Scale")!.Active);
        Press("p");
        Assert.False(badge.Find("SF/Img_Time_Scale")!.Active);
    }

    [Fact]
    public void Production_knows_no_developer_keys()
    {
        net.Net.Env = NetEnv.Prod;
        GGameGloble.Instance.Initial();
        Runtime.StepOnce();
        Press("ember9+");
        Assert.Equal(1, Runtime.Clock.Scale);
    }

    [Fact]
    public void Errors_are_shown_until_they_are_cleared()
    {
        var driver = new Driver(Host);
        var window = ZRBugLog.Instance;
        driver.Step();
        Log.Warning("only a warning");
        driver.Step();
        Assert.False(window.IsVisible);

        Log.Error("the well is dry");
        driver.Step(2);
        Assert.True(driver.Sees("the well is dry") && driver.Sees("请复制给开发|V:1.0_0"));
        driver.Tap("BugLog/Copy");
        Assert.Contains("the well is dry", Host.Devices.Window.Clipboard);
        driver.Tap("BugLog/Clear");
        Assert.Empty(window.Entries);
        Assert.True(window.IsVisible);
        driver.Tap("BugLog/Close");
        Assert.False(window.IsVisible);
        Log.Error("again");
        driver.Step(2);
        Assert.Single(window.Entries);
        Assert.True(window.IsVisible);
    }
}
