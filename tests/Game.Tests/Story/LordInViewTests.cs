using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests what a player sees of a region's lord who speaks to him while his finger is on the stick.</summary>
public sealed class LordInViewTests(MainSceneGame.Newcomer newcomer) : IClassFixture<MainSceneGame.Newcomer>
{
    /// <summary>Frames in which the camera comes from the lord before, a region away.</summary>
    const int CameraComes = 300;

    readonly MainSceneGame game = newcomer.Game;

    Vector2 Stick => game.Driver.OnDesign(200, 1520);

    [Theory]
    [InlineData(128, "read")]
    [InlineData(160, "closed with all windows")]
    [InlineData(183, "covered by another window")]
    [InlineData(206, "forgotten with its region")]
    [InlineData(228, "left with the scene")]
    public void He_stays_in_view_and_the_stick_is_free_again_however_his_dialogue_ends(int task, string end)
    {
        var row = GConfigData.Instance.DTask.InfoMain(task);
        var lord = MonsterManager.Instance.DicTaskBossForRevie[row.TargetKey];
        foreach (var role in RoleManager.Instance.Roles) role.SetPosition(lord.WorldPosition - new Vector2(0, 4));
        Finger(InputKind.PointerDown, Vector2.Zero);
        Assert.True(game.Driver.Until(() => Steers(-1), 1));
        GUserData.Instance.Data.TaskMain.ID = task; // now he has a reason to speak
        Assert.True(game.Driver.Until(() => !Steers(-1) && Speech.IsHeard, 1));
        for (int i = 0; i < CameraComes; i++) Assert.False(Steers(-1));
        var view = Runtime.Current.Service<Cameras>().Main!.View.Bounds;
        Assert.InRange(lord.WorldPosition.Y, view.Centre.Y, view.Max.Y); // the dialogue's box covers what is below

        switch (end)
        {
            case "closed with all windows": UIManager.Instance.BackMain(); break;
            case "covered by another window":
                UIManager.Instance.OpenUI(UIManager.UIName.Map);
                game.Driver.Step();
                UIManager.Instance.CloseUI(UIManager.UIName.Map);
                break;
            case "forgotten with its region": game.Driver.Find("RegionStories/CaravanRest")!.Destroy(); break;
            case "left with the scene":
                GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
                Assert.True(game.Comes(static () => !GSceneManager.Instance.IsInLoad));
                break;
        }
        Assert.True(game.Driver.Until(() =>
        {
            if (game.Driver.IsInReach("DialogWindow/Node/Cover")) game.Driver.Tap("DialogWindow/Node/Cover"); // in a new scene he speaks again
            Finger(InputKind.PointerUp, Vector2.Zero);
            Finger(InputKind.PointerDown, Vector2.Zero);
            return Steers(1);
        }));
        Finger(InputKind.PointerUp, Vector2.Zero);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void He_fights_when_he_has_spoken_though_the_player_was_being_shown_a_place()
    {
        var row = GConfigData.Instance.DTask.InfoMain(250);
        var lord = MonsterManager.Instance.DicTaskBossForRevie[row.TargetKey];
        foreach (var role in RoleManager.Instance.Roles) role.SetPosition(lord.WorldPosition - new Vector2(0, 4));
        GUserData.Instance.Data.TaskMain.ID = row.ID;
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, row.Path);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer"))); // he waits until the camera has arrived
        Assert.True(game.Driver.Until(static () => Speech.IsHeard));
        Assert.True(game.Driver.Until(() =>
        {
            if (game.Driver.IsInReach("DialogWindow/Node/Cover")) game.Driver.Tap("DialogWindow/Node/Cover");
            return !Speech.IsHeard;
        }));
        Assert.True(game.Driver.Until(() => !lord.IsPaused && !game.Sees("GuideWay/Back"), 5));
    }

    /// <summary>Pushes the stick to and fro on one side, and tells whether the team is steered by it.</summary>
    bool Steers(int side)
    {
        Finger(InputKind.PointerMove, new Vector2(side * (game.Driver.Runtime.Clock.Frame % 2 == 0 ? 60 : 80), 0));
        return RoleManager.Instance.IsInOperation;
    }

    void Finger(InputKind kind, Vector2 pushed)
    {
        game.Driver.Runtime.Service<IWindow>().Events.Add(new(kind) { Position = Stick + pushed });
        game.Driver.Step();
    }
}
