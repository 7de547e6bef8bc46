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
    }

    /// <summary>Goes back to the main screen, and checks that nothing has gone wrong until then.</summary>
    protected void Close()
    {
        UIManager.Instance.BackMain();
        game.Driver.Step();
        string[] errors = [.. game.Errors];
        game.Errors.Clear();        // the next test begins without them
        Assert.Empty(errors);
    }
}
