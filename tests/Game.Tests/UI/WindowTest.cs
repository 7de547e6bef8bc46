/// <summary>The base of tests that go through the windows of the game as a player does, with the real server behind them.</summary>
public abstract class WindowTest(MainSceneGame game)
{
    protected MainSceneGame Game => game;
    protected static GUserData Player => GUserData.Instance;

    protected static int Owned(int item) => Player.DItem.ItemValue(item);

    /// <summary>Opens a window within a frame, as a tap does: between two frames the server could answer before the window listens.</summary>
    protected void Open(UIManager.UIName window, object? value = null)
    {
        game.Driver.Runtime.MainQueue.Post(() => UIManager.Instance.OpenUI(window, value));
        game.Answered();
    }

    protected void Tap(string name)
    {
        game.Driver.Tap(name);
        game.Answered();
        AssertIsTeamUpToDate();
    }

    /// <summary>Goes back to the main screen, and checks that nothing has gone wrong until then.</summary>
    protected void Close()
    {
        UIManager.Instance.BackMain();
        game.Driver.Step();
        string[] errors = [.. game.Errors];
        game.Errors.Clear(); // the next test begins without them
        Assert.Empty(errors);
        AssertIsTeamUpToDate();
    }

    /// <summary>Checks that whatever strengthens heroes has strengthened those on the map as well.</summary>
    static void AssertIsTeamUpToDate()
    {
        foreach (var role in RoleManager.IsInitialized ? RoleManager.Instance.Roles : [])
        {
            var hero = role.RoleAttribute;
            var before = (hero.ID, hero.Level, hero.StarLevel, hero.Atk, hero.Life);
            hero.UpdateLevel();
            hero.RefreshAttribute();
            Assert.Equal(before, (hero.ID, hero.Level, hero.StarLevel, hero.Atk, hero.Life));
        }
    }
}
