using System.Text.Json;

public sealed class ProfileTests : PlayerTest
{
    [Fact]
    public void Experience_brings_levels_up_to_the_highest()
    {
        var levels = Heard(GEventKey.E_UPDATE_PLAYER_LEVEL);
        var profile = Player.DPlayer;
        Player.Data.Exp = 350;
        profile.CalculateLevel();
        Assert.Equal((3, 50), (profile.Level, profile.LevelExp));

        Assert.Equal(260, profile.AddExp(260, is_sync: true));
        Assert.Equal((4, 0, 260), (profile.Level, profile.LevelExp, profile.SyncExpTotal));
        Assert.Equal(0, profile.AddExp(10, is_sync: true));
        Assert.Equal(260, profile.SyncExpTotal);
        Assert.Equal([4], levels);
    }

    [Fact]
    public void Wishes_add_to_experience()
    {
        Player.DPlayer.CalculateLevel();
        Player.DGoddessWish.GWData.ExpScale = 100;
        Assert.Equal(16, Player.DPlayer.AddExp(15, is_sync: false));
    }

    [Fact]
    public void Countdowns_rest_when_they_are_over()
    {
        Player.DPlayer.CalculateLevel();
        Player.DPlayer.RenameCountdown = 2;
        Player.AdWatchCountdown = 2;
        Seconds(4);
        Assert.Equal((-1, 0), (Player.DPlayer.RenameCountdown, Player.AdWatchCountdown));
    }

    [Fact]
    public void Events_are_counted_and_signing_in_is_looked_up()
    {
        var profile = Player.DPlayer;
        profile.EventLog(UserData.EventType.GuideMap, 1);
        profile.EventLog(UserData.EventType.GuideMap, 1);
        profile.SetEvent(UserData.EventType.GuideTask, 5);
        Assert.Equal((2, 5, 0), (profile.EventNumber(UserData.EventType.GuideMap), profile.EventNumber(UserData.EventType.GuideTask),
            profile.EventNumber(UserData.EventType.Chat)));

        Assert.True(profile.GetIsSevenLoginFinish());
        Player.Data.SevenLogin =
            [new() { Day = 1, State = UserData.SevenLoginState.Get }, new() { Day = 2, State = UserData.SevenLoginState.GetIng }];
        Assert.Equal((false, true), (profile.GetIsSevenLoginFinish(), profile.IsSevenLoginGet()));
        Assert.Equal((2, -1), (profile.GetSevenLoginState(2), profile.GetSevenLoginState(3)));
    }

    [Fact]
    public void The_dead_stay_dead_until_their_time()
    {
        int now = ZRTool.TimeSecondInt();
        Player.ActorReviveTimeAdd(1, 2, now + 100);
        Player.ActorReviveTimeAdd(1, 3, now - 1);
        Player.ActorReviveTimeAdd(0, 4, now + 100);
        Assert.True(Player.ActorReviveTimeGet(1, 2, out int time));
        Assert.Equal(now + 100, time);
        Assert.False(Player.ActorReviveTimeGet(1, 3, out _));
        Assert.False(Player.ActorReviveTimeGet(1, 3, out time));
        Assert.Equal(0, time);
        Assert.False(Player.ActorReviveTimeGet(0, 4, out _));
    }

    [Theory]
    [InlineData("zh_CN.UTF-8", SystemLanguage.ChineseSimplified)]
    [InlineData("zh-Hant-HK", SystemLanguage.ChineseTraditional)]
    [InlineData("zh_TW", SystemLanguage.ChineseTraditional)]
    [InlineData("zh", SystemLanguage.Chinese)]
    [InlineData("de_DE@euro", SystemLanguage.English)]
    [InlineData("C", SystemLanguage.English)]
    [InlineData("", SystemLanguage.English)]
    public void Locales_have_a_language(string locale, int language) => Assert.Equal(language, SystemLanguage.Of(locale));

    [Fact]
    public void A_chosen_language_stays()
    {
        var changes = Heard(GEventKey.E_LANGUAGE_SET);
        Player.SetAppLanguage(SystemLanguage.ChineseTraditional);
        Player.AppLanguage = 0;
        Player.InitAppLanguage();
        Assert.Equal((SystemLanguage.ChineseTraditional, 1), (Player.AppLanguage, changes.Count));
    }

    [Fact]
    public void The_client_introduces_itself_with_a_text_inside_a_text()
    {
        Player.DTrack.InitHelloData();
        string header = JsonSerializer.Serialize(Player.DTrack.HelloHearder, MsgHelper.Json);
        Assert.StartsWith("""{"client_app_version":"1.2.0","client_device_model":""", header);
        Assert.EndsWith(""","client_platform":"Android","client_cv_sdk_version":"","client_cv_device_id":"","client_cv_channel_id":""}""", header);
        Assert.Contains("""{"header":"{\"client_app""", GUserDataTrack.Json(new GUserDataTrack.HelloData { header = header }));
        Assert.Equal("""{"dungeon_type":1,"dungeon_id":7,"result":"win"}""",
            GUserDataTrack.Json(new GUserDataTrack.DungeonData { dungeon_type = 1, dungeon_id = 7, result = "win" }));
    }
}
