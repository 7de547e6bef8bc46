using System.Collections;
using System.Reflection;

/// <summary>Tests what happens when the player logs out in the middle of something, or his account is used elsewhere.</summary>
public sealed class LogoutTests
{
    [Fact]
    public void Who_is_sent_away_in_a_battle_hears_of_it_and_gets_back_to_the_log_in_and_to_his_team()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans, "TowerScene");
        GUserData.Instance.CurrentTeamType = UserData.TeamType.Tower_Trial;
        GUserData.Instance.DUnlock.Announce(DataUnlockInfoID.Forge);
        GUserData.Instance.DTask.DailyCon.DailyItemGet(DataTaskDailyType.Daily, [1001], null);
        Assert.Equal((true, false), (NetWaits.Instance.Any, ActorManager.Instance.IsHeld));
        GUserData.Instance.Logout(GUserData.LogoutType.UserKickOut);
        Assert.False(NetWaits.Instance.Any); // the answer will never come
        game.Driver.Step(30);
        Assert.True(game.Sees("LoginAgainTip/Node") && ActorManager.Instance.IsHeld); // nobody falls behind the notice
        game.Driver.Tap("LogInAgain");
        Assert.True(game.Comes(() => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneLogin)));
        game.Driver.Step(30);
        Assert.False(game.Sees("LoginAgainTip/Node"));

        Assert.True(game.Comes(() => game.Driver.IsInReach("Start")));
        game.Driver.Tap("Start");
        Assert.True(game.Comes(() => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneMain) && !GSceneManager.Instance.IsInLoad));
        var team = GUserData.Instance.DHero.TeamInfo(UserData.TeamType.World).Team;
        Assert.True(game.Comes(() => RoleManager.Instance.AliveRoles.Select(role => role.HeroID).Order().SequenceEqual(team.Order()), 5));
        Assert.True(game.Comes(() => UIManager.Instance.IsUIOnShowing(UIManager.UIName.FeatureUnlock))); // here, not while he logged in
    }

    [Fact]
    public void Who_is_sent_away_on_the_way_into_the_game_hears_of_it_there()
    {
        using var game = new MainSceneGame(1, GSceneManager.SceneLogin);
        Assert.True(game.Comes(() => game.Driver.IsInReach("Start")));
        game.Driver.Tap("Start");
        Assert.True(game.Comes(() => GSceneManager.Instance.IsInLoad));
        GUserData.Instance.Logout(GUserData.LogoutType.UserKickOut);
        Assert.True(game.Comes(() => game.Driver.IsInReach("LogInAgain"), 10));
    }

    public enum Way { LogOut, Quit, CloseWindow }

    [Theory]
    [InlineData(Way.LogOut)]
    [InlineData(Way.Quit)]
    [InlineData(Way.CloseWindow)]
    public void Loot_that_still_lies_there_goes_with_the_player_and_his_door_stays(Way way)
    {
        const int coin = 2001, amount = 70;
        var game = new MainSceneGame(MainSceneGame.Veterans);
        int coins = GUserData.Instance.DItem.ItemValue(coin);
        DropManager.Instance.AddItem(coin, amount, RoleManager.Instance.MoveOrigin, RoleManager.Instance.MoveOrigin);
        ZREvents.Instance.PostEvent(GEventKey.E_TRANSMIT_DOOR_SHOW);
        var door = BuildManager.Instance.DoorTarget!.GetPosition();
        game.Driver.Step(10);
        Assert.Equal(coins, GUserData.Instance.DItem.ItemValue(coin));
        if (way == Way.LogOut)
        {
            GUserData.Instance.DChatting.PrivateDialogs[1] = new();
            GUserData.Instance.Logout(GUserData.LogoutType.Manual);
            Assert.True(game.Comes(() => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneLogin)));
            AssertIsForgotten();
        }
        if (way == Way.Quit)
        {
            game.Driver.Tap("Goods/Menu");
            game.Driver.Step(60);
            var settings = game.Driver.PlaceOf(game.Driver.Find("Sidebar/Settings")!); // "Quit" comes up there
            game.Driver.Tap(settings);
            game.Driver.Step(18);
            game.Driver.Tap(settings);
            Assert.False(game.Driver.Runtime.IsQuitting);
            game.Driver.Step(60);
            game.Driver.Tap("Quit");
            Assert.True(game.Driver.Runtime.IsQuitting);
        }
        game = game.StartAgain(isKilled: way != Way.CloseWindow);
        Assert.Equal(coins + amount, GUserData.Instance.DItem.ItemValue(coin));
        Assert.Equal((true, door), (BuildManager.Instance.DoorTarget!.IsShow, BuildManager.Instance.DoorTarget.GetPosition()));
        game.Dispose();
    }

    [Fact]
    public void The_notice_stands_before_whatever_is_said_or_asked()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(1020, UserData.EventType.GuideMap));
        ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data());
        game.Driver.Step(30);
        Assert.True(game.Sees("DialogUI/Node") && game.Sees("Confirm/Window"));
        GUserData.Instance.Logout(GUserData.LogoutType.UserKickOut);
        game.Driver.Step(30);
        Assert.True(game.Driver.IsInReach("LogInAgain"));
    }

    /// <summary>Checks that nothing of a player is left for the next one who logs in.</summary>
    static void AssertIsForgotten()
    {
        // The one holds empty teams, the other is worked out anew each time.
        string[] harmless = ["_dic_team_datas", "powers"];
        var parts = GUserData.Instance.UserDatas;
        var all = parts.Concat(parts.SelectMany(static part => Fields(part).Select(field => field.GetValue(part)).OfType<GUserDataBase>()));
        Assert.Empty(from part in all
                     from field in Fields(part)
                     where !harmless.Contains(field.Name) && field.GetValue(part) is ICollection { Count: > 0 } and not Array
                     select $"{part.GetType().Name}.{field.Name}");

        static FieldInfo[] Fields(GUserDataBase part) => part.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
    }
}
