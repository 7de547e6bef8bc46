using Mosslight.Engine;

/// <summary>Tests the end of the story, when the Great Lamp is lit after the last main task.</summary>
public sealed class GreatLampTests : IDisposable
{
    const int LastTask = 250, Homecoming = 5701;
    const string Talk = "DialogWindow/Node/Cover", MainScreen = "MainUI/BG";

    MainSceneGame game = new(MainSceneGame.Veterans);

    static GUserData Player => GUserData.Instance;

    bool IsLit => game.Sees("GreatLamp/Whole");
    bool IsInView => Runtime.Current.Service<Cameras>().Main!.View.Bounds.Contains(game.Driver.Find("GreatLamp")!.WorldPosition);

    public void Dispose() => game.Dispose();

    /// <summary>Listens to everybody who speaks, and closes all other windows, until something has happened.</summary>
    bool Until(Func<bool> hasHappened) => game.Comes(() =>
    {
        if (UIManager.Instance.CurrentUI() is { } window and not DialogIconUI) window.Close(); // a new level, for instance
        else if (game.Driver.IsInReach(Talk))
        {
            Assert.InRange(Speakers, 0, 1);
            game.Driver.Tap(Talk);
        }
        return hasHappened();
    }, 20);

    /// <summary>How many figures stand behind the words.</summary>
    int Speakers
    {
        get
        {
            var figures = new List<Skeleton>();
            game.Driver.Find("DialogWindow/Node/Stage")!.GetAll(figures);
            return figures.Count;
        }
    }

    /// <summary>Claims the last task and opens a window at once.</summary>
    void Claim()
    {
        Player.DCheat.TestTaskMainCheat(LastTask, 1);
        game.Answered();
        Assert.True(Player.DTask.MainCon.IsDone(LastTask) && !TaskAftermath.IsAfter(LastTask)); // nobody thanks him for a light that doesn't burn yet
        Player.DTask.MainCon.TaskRewardGet(null);
        UIManager.Instance.OpenUI(UIManager.UIName.Map);
        game.Answered();
        Assert.True(Player.DTask.MainCon.IsClaimed(LastTask) && TaskAftermath.IsAfter(LastTask));
    }

    /// <summary>Sees how the lamp is lit, and hears the last words beside it.</summary>
    void Watch()
    {
        Assert.True(Until(() => IsLit));
        Assert.True(game.Comes(() => game.Driver.IsInReach(Talk), 20));
        Assert.True(game.Comes(() => Speakers == 1));
        Assert.True(IsInView);
        Assert.False(game.Sees(MainScreen));
    }

    [Fact]
    public void The_player_sees_how_it_is_lit()
    {
        RoleManager.Instance.TransmitHeros(new(9, -23), null, isHealed: true); // out of the village, where there are foes
        game.Driver.Step(360);
        Claim();
        game.Driver.Step(120);
        Assert.False(IsLit || IsInView);
        UIManager.Instance.BackMain();
        Assert.True(Until(() => IsLit));
        Assert.True(RoleManager.Instance.Roles[0].IsPaused); // nobody fights while the player looks elsewhere
        Watch();
        Assert.True(Until(() => !IsInView));
        Assert.True(game.Sees(MainScreen));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_leaves_before_the_last_word_sees_it_again_and_is_greeted_at_home()
    {
        Claim();
        game = game.StartAgain(isKilled: true);
        Watch();
        game = game.StartAgain(isKilled: true);
        Watch();
        Assert.True(Until(() => !IsInView));
        Assert.False(HeardDialogs.Contains(Homecoming));
        game = game.StartAgain(isKilled: true);
        Assert.True(IsLit);
        Assert.True(Until(static () => HeardDialogs.Contains(Homecoming)));
        Assert.False(IsInView);
        Assert.Empty(game.Errors);
    }
}
