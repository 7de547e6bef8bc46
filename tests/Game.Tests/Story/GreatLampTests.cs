using Mosslight.Engine;

/// <summary>Tests the end of the story, when the Great Lamp is lit after the last main task.</summary>
public sealed class GreatLampTests : IDisposable
{
    const int LastTask = 250;

    MainSceneGame game = new(MainSceneGame.Veterans);

    static GUserData Player => GUserData.Instance;

    bool IsLit => game.Sees("GreatLamp/Whole");
    bool IsInView => Runtime.Current.Service<Cameras>().Main!.View.Bounds.Contains(game.Driver.Find("GreatLamp")!.WorldPosition);

    public void Dispose() => game.Dispose();

    /// <summary>Claims the last task and opens a window at once.</summary>
    void Claim()
    {
        Player.DCheat.TestTaskMainCheat(LastTask, 1);
        game.Answered();
        Player.DTask.MainCon.TaskRewardGet(null);
        UIManager.Instance.OpenUI(UIManager.UIName.Map);
        game.Answered();
        Assert.True(Player.Data.TaskMain.IsGet);
    }

    [Fact]
    public void The_player_sees_how_it_is_lit()
    {
        Claim();
        game.Driver.Step(120);
        Assert.False(IsLit || IsInView);
        UIManager.Instance.BackMain();
        Assert.True(game.Driver.Until(() =>
        {
            if (game.Driver.IsInReach("DialogWindow/Node/Cover")) game.Driver.Tap("DialogWindow/Node/Cover");      // somebody speaks first
            return IsLit;
        }, 20));
        Assert.True(IsInView);
        Assert.True(game.Driver.Until(() => !IsInView, 20));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_left_before_finds_it_burning()
    {
        Claim();
        game = game.StartAgain(isKilled: true);
        Assert.True(IsLit);
        game.Driver.Step(120);
        Assert.False(IsInView);
    }
}
