/// <summary>The account is opened elsewhere while the player is in the middle of something.</summary>
public sealed class LogoutTests
{
    [Fact]
    public void Who_is_sent_away_in_a_battle_hears_of_it_and_gets_back_to_the_log_in()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans, "TowerScene");
        GUserData.Instance.Logout(GUserData.LogoutType.UserKickOut);
        game.Driver.Step(30);
        Assert.True(game.Sees("LoginAgainTip/Node"));
        game.Driver.Tap("LogInAgain");
        Assert.True(game.Comes(() => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneLogin)));
        game.Driver.Step(30);
        Assert.False(game.Sees("LoginAgainTip/Node"));
    }
}
