using System.Numerics;
using Mosslight.Engine;

public sealed class DialogTests : UITest
{
    readonly List<string> told = [];

    public DialogTests()
    {
        UseWrittenTemplates();
        Configure([new() { Name = UIManager.UIName.DialogIcon, Path = "DialogWindow" }], "hi", "well", "bye", "empty", "long");
        GUserData.Instance.AppLanguage = SystemLanguage.English;
        GConfigData.Instance.DStory.Load("""
            {"Items":[{"ID":1,"Next":2,"Speaker":"well","Content":"hi"},{"ID":2,"Next":3,"Position":1,"Content":"well"},{"ID":3,"Content":"bye"},
                      {"ID":7,"Next":99,"Content":"hi"}]}
            """);
        _ = new SceneObject("UIManager").Add<UIManager>();
        Runtime.Templates.Get("DialogViews").Copy();
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, key => told.Add($"end {key}"));
        Driver.Step(2);
    }

    void Act() => told.Add("action");

    [Fact]
    public void A_dialogue_goes_on_with_each_tap_and_ends_once()
    {
        Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(1, UserData.EventType.GuideMap, Act));
        Assert.Equal("well-en", Driver.Read("Teller/Name"));
        Assert.Equal("hi-en", Driver.Read("Teller/Box"));
        Driver.Tap("DialogUI/Node/Cover");
        Driver.Tap("DialogUI/Node/Cover");
        Assert.Equal("bye-en", Driver.Read("Teller/Box"));
        Assert.Empty(told);
        Driver.Tap("DialogUI/Node/Cover");
        Assert.Equal(["action", "end GuideMap"], told);
        Assert.Null(Driver.Find("Teller"));
    }

    [Fact]
    public void The_end_of_one_dialogue_may_begin_the_next()
    {
        Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(3, UserData.EventType.GuideMap,
            () => Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(2, UserData.EventType.GuideTask, Act))));
        Driver.Step(30);
        Driver.Tap("DialogUI/Node/Cover");
        Assert.Equal(1, Driver.Find("DialogUI/Node/Cover")!.Get<Group>()!.Opacity); // the dark cover stays between the two dialogues
        Assert.Equal(["end GuideMap"], told);
        Assert.Equal("well-en", Driver.Read("Teller/Box"));
    }

    [Fact]
    public void A_missing_line_ends_the_dialogue()
    {
        Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(7, Act));
        Driver.Tap("DialogVPUI/Node/Cover");
        Assert.Equal(["action"], told);
        Assert.Null(Driver.Find("DialogVPUI/Node"));
    }

    [Fact]
    public void The_window_shows_the_side_that_speaks()
    {
        UIManager.Instance.OpenUI(UIManager.UIName.DialogIcon, new DialogIconUI.DialogData(1, UserData.EventType.GuideMap, Act));
        Driver.Step();
        Assert.Equal("hi-en", Driver.Read("DialogWindow/Node/Stage/Left/Box"));
        Assert.Null(Driver.Find("DialogWindow/Node/Stage/Right"));
        Driver.Tap("DialogWindow/Node/Cover");
        Assert.Equal("well-en", Driver.Read("DialogWindow/Node/Stage/Right/Box"));
        Driver.Tap("DialogWindow/Node/Cover");
        Driver.Tap("DialogWindow/Node/Cover");
        Assert.Equal(["action", "end GuideMap"], told);
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.DialogIcon));
    }

    [Fact]
    public void Bubbles_follow_their_speakers_and_go_on_by_themselves()
    {
        new SceneObject("Eye").Add<Camera>();
        var speakers = new[] { new SceneObject("a"), new SceneObject("b") };
        speakers[1].Position = new Vector2(2, 0);
        Post(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, new DialogSceneUI.DialogScene(1, speakers, Act));
        var bubble = Driver.Find("Bubble")!;
        float first = bubble.Position.X;
        Assert.True(bubble.Position.Y > 0); // over his head
        Driver.Step(60);
        Driver.Tap("Bubble"); // the next line has some seconds of its own
        Assert.Equal(200, bubble.Position.X - first, 0.5f);
        Driver.Step(190);
        Assert.Equal("well-en", Driver.Read("Bubble/Text"));
        Driver.Step(30);
        Assert.Equal("bye-en", Driver.Read("Bubble/Text"));
        Assert.Equal(200, bubble.Position.X - first, 0.5f);
        Driver.Step(220);
        Assert.Equal(["action"], told);
        Assert.Null(Driver.Find("Bubble"));

        Post(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, new DialogSceneUI.DialogScene(2, speakers));
        Assert.Equal(first, bubble.Position.X, 0.5f); // the next dialogue begins with its own first speaker
    }

    [Theory]
    [InlineData(SystemLanguage.English, 0.6f)]
    [InlineData(SystemLanguage.ChineseSimplified, 2)]
    [InlineData(SystemLanguage.ChineseTraditional, 2)]
    public void Forty_characters_are_written_in(int language, float seconds)
    {
        GUserData.Instance.AppLanguage = language;
        var text = Make("""<object size="900 100"><Text /><UITMPTypeWritter /></object>""");
        var writer = text.Get<UITMPTypeWritter>()!;
        writer.StartAni("<color=#FF0000>" + new string('x', 40) + "</color>");
        Driver.Step((int)(seconds * 60) - 2);
        Assert.False(writer.IsComplete);
        Assert.InRange(text.Get<Text>()!.VisibleCharacters, 36, 39);
        Driver.Step(4);
        Assert.True(writer.IsComplete);
        writer.StartAni("");
        Driver.Step();
        Assert.True(writer.IsComplete);
    }
}
