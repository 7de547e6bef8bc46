using Mosslight.Engine;

/// <summary>The windows in which the player chooses a name and a language.</summary>
public sealed class SettingsTests : UITest
{
    public SettingsTests()
    {
        UseWrittenTemplates();
        SettingsAssets.Add(new GConfigLanguage { ConfigLanguages = [10, 40, 41] });
        Configure([new() { Name = UIManager.UIName.Name, Path = "NameWindow" }, new() { Name = UIManager.UIName.LanguageSet, Path = "LanguageWindow" }],
            "input_cannot_be_empty", "set_name", "invalid_input", "ui_take_this_name", "setting_language_title");
        GConfigData.Instance.DParameter.Load("""{"NameLengthLimit":12,"RenameCycleTime":604800,"RenameConsume":[{"ID":1,"Value":200}]}""");
        GConfigData.Instance.DItem.Load("""{"Items":[{"ID":1,"Icon":"coin"}]}""");
        GUserData.Instance.LoginServerSuccess("");
        GUserData.Instance.Data.TeamLeader = 1;
        GUserData.Instance.DPlayer.RenameCountdown = -1;
        GUserData.Instance.AppLanguage = SystemLanguage.English;
        new SceneObject("UIManager").Add<UIManager>();
        Driver.Step(3);
    }

    [Theory]
    [InlineData(-1, "7")]
    [InlineData(90061, "1d 1h 1m 1s left")]
    [InlineData(86400, "1d 0h 0m 0s left")]
    [InlineData(3600, "1h 0m 0s left")]
    [InlineData(61, "1m 1s left")]
    [InlineData(5, "5s left")]
    public void Rename_text_begins_with_the_largest_unit_that_counts(int countdown, string shown)
    {
        GConfigData.Instance.DLanguage.Load("""
            {"Items":[{"Key":"time_1","En":"{0}d "},{"Key":"time_2","En":"{0}h "},{"Key":"time_3","En":"{0}m "},{"Key":"time_4","En":"{0}s"},
            {"Key":"rename_countdown_tip_1","En":"{0}"},{"Key":"rename_countdown_tip_2","En":" left"}]}
            """);
        Assert.Equal(shown, RenameText.Tip(GConfigData.Instance.DLanguage, countdown, 604800));
    }

    [Fact]
    public void Nobody_leaves_without_a_name_and_blanks_are_none()
    {
        var tips = Hear(GEventKey.E_UI_TIP_SHOW);
        UIManager.Instance.OpenUI(UIManager.UIName.Name);
        Driver.Step(40);
        Assert.Null(Driver.Find("NameWindow/Cost/Text"));
        Driver.Key(Key.Enter); // he can write at once, and go on after each refusal
        Driver.Key(Key.Enter);
        Driver.Tap("NameWindow/Confirm");
        Driver.Type("  \U0001F344");
        Driver.Key(Key.Enter);
        Driver.Tap("NameWindow/Confirm");
        Driver.Tap("NameWindow/CloseButton");
        Assert.Equal([.. Enumerable.Repeat("input_cannot_be_empty-en", 3), "invalid_input-en", "invalid_input-en", "set_name-en"], tips);
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.Name));

        GUserData.Instance.Data.NickName = "Fern";
        Driver.Tap("NameWindow/CloseButton");
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.Name));
    }

    [Fact]
    public void Whoever_wants_another_name_can_write_it_at_once()
    {
        GUserData.Instance.Data.NickName = "Fern";
        UIManager.Instance.OpenUI(UIManager.UIName.Name);
        Driver.Step(40);
        Driver.Type("Moss");
        Assert.Equal("Moss", Driver.Read("NameField/View/Text"));
    }

    [Fact]
    public void Name_can_be_taken_as_soon_as_the_countdown_ends()
    {
        GUserData.Instance.Data.NickName = "Fern";
        GUserData.Instance.DPlayer.RenameCountdown = 2;
        UIManager.Instance.OpenUI(UIManager.UIName.Name);
        Driver.Step(40);
        Assert.Null(Driver.Find("NameWindow/Confirm"));
        GUserData.Instance.DPlayer.RenameCountdown = -1;
        Assert.True(Driver.Until(() => Driver.Find("NameWindow/Confirm") != null, seconds: 2));
    }

    [Fact]
    public void Choosing_a_language_changes_the_texts_at_once()
    {
        GUserData.Instance.Data.NickName = "Fern";
        UIManager.Instance.OpenUI(UIManager.UIName.Name);
        UIManager.Instance.OpenUI(UIManager.UIName.LanguageSet, null, UIManager.UIOpenMode.Add);
        Driver.Step(40);
        Assert.Equal("ui_take_this_name-en", Driver.Read("Confirm"));
        Assert.Equal("setting_language_title-tw", Driver.Read("Row/Text#2"));
        Driver.Tap("Row#2");
        Assert.Equal("ui_take_this_name-tw", Driver.Read("Confirm"));
        Assert.Equal(SystemLanguage.ChineseTraditional, GUserData.Instance.AppLanguage);
        Assert.NotNull(Driver.Find("Row/Selected"));
    }
}
