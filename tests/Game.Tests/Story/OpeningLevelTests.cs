using System.Numerics;
using Mosslight.Engine;

/// <summary>The opening levels, played by somebody who walks up the mountain, fights when he is not walking, and reads what comes up.</summary>
public sealed class OpeningLevelTests : IDisposable
{
    const int Second = 60;

    readonly MainSceneGame game = new(gameServer: 1, GSceneManager.StartLevel_1);

    bool isSteering;

    static GUserData Player => GUserData.Instance;
    Driver Driver => game.Driver;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Both_levels_lead_to_the_village_and_leave_nothing_behind()
    {
        int level = Player.DPlayer.Level;
        Climb(GSceneManager.StartLevel_2);
        Climb(GSceneManager.SceneMain);
        Assert.Equal(1, Player.DPlayer.EventNumber(UserData.EventType.StartLevel));
        Assert.Equal(level, Player.DPlayer.Level);
        Assert.False(Player.DHero.IsHasHero(OpeningHero.All[0].ID));
        Assert.Empty(game.Errors);
    }

    void Climb(string next)
    {
        for (int second = 0; !(GSceneManager.Instance.IsCurrentScene(next) && !GSceneManager.Instance.IsInLoad); second++)
        {
            Assert.True(second < 300, "The climb does not end. " + string.Join('\n', game.Errors));
            Walk(!Answer() && !IsFighting);
            Driver.Step(Second);
            Thread.Sleep(1);
        }
    }

    static bool IsFighting => RoleManager.IsInitialized && RoleManager.Instance.Roles.Exists(static role => role.RoleState == RoleCon.State.ATTACK)
        || MonsterManager.IsInitialized && MonsterManager.Instance.ActiveCreator.Any(static group =>
            group.Monsters.Values.Any(static foe => foe.MonsterState == MonsterCon.State.ATTACK));

    bool Answer()
    {
        foreach (string name in (string[])["Dialogs/Cover", "HeroGetWindow/Close", "SwordFormation/Button/Face", "Chain/Button/Face"])
            if (Driver.IsInReach(name))
            {
                Driver.Tap(name);
                return true;
            }
        return false;
    }

    /// <summary>Holds the key, or lets it go.</summary>
    void Walk(bool isWalking)
    {
        if (isWalking != isSteering) Driver.Runtime.Service<IWindow>().Events.Add(new(isWalking ? InputKind.KeyDown : InputKind.KeyUp) { Key = Key.W });
        isSteering = isWalking;
    }
}
