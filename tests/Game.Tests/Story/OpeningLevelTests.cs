using System.Numerics;
using Mosslight.Engine;

/// <summary>The opening levels, played by somebody who walks up the mountain, fights when he is not walking, and reads what comes up.</summary>
public sealed class OpeningLevelTests : IDisposable
{
    const int Second = 60;

    readonly MainSceneGame game = new(gameServer: 1, GSceneManager.StartLevel_1);

    /// <summary>What was said on the way, and what was pressed.</summary>
    readonly List<string> told = [];

    bool isSteering;

    static GUserData Player => GUserData.Instance;
    Driver Driver => game.Driver;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Both_levels_lead_to_the_village_and_leave_nothing_behind()
    {
        int level = Player.DPlayer.Level;
        Assert.Equal(4, Climb(GSceneManager.StartLevel_2));
        Assert.Equal(4, Climb(GSceneManager.SceneMain));
        Assert.Equal(1, Player.DPlayer.EventNumber(UserData.EventType.StartLevel));
        Assert.Equal(level, Player.DPlayer.Level);
        Assert.False(Player.DHero.IsHasHero(OpeningHero.All[0].ID));
        Written.Check("Game.Tests/Story/Opening.txt", told);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Foes_come_after_a_team_that_has_run_past_them_and_not_before()
    {
        MonsterCreator Group(int i) => Driver.Find($"Groups/Group{i}")!.Get<MonsterCreator>()!;
        Assert.True(Until(() => Driver.Find("Arrows/Arrow0") != null && !Speech.IsHeard));
        foreach (var foe in Group(0).Monsters.Values) foe.BeAttack(int.MaxValue / 2, false);
        Assert.True(Until(() => Driver.Find("Arrows/Arrow1") != null));
        Driver.Step(5 * Second); // the camera shows the seal and comes back
        foreach (var role in RoleManager.Instance.Roles) role.Pause(); // or they would go for the foes
        Assert.Equal((false, true), (AreHunted(-8.5f), AreHunted(12)));

        bool AreHunted(float above)
        {
            foreach (var role in RoleManager.Instance.Roles) role.SetPosition(Group(1).Object.WorldPosition + new Vector2(0, above));
            return Driver.Until(() => Group(1).Monsters.Values.Any(static foe => foe.MonsterState == MonsterCon.State.ATTACK), 2);
        }
    }

    [Fact]
    public void The_tutorials_valley_ends_at_a_portal()
    {
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneGuid);
        Climb(GSceneManager.SceneMain);
        Assert.Equal(1, Player.DPlayer.EventNumber(UserData.EventType.GuidScene));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// After the opening levels a second hero joins the player. If the team has no seat for him, he
    /// must not appear on the map, and the game goes on.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(1)]
    public void Who_skips_them_wakes_up_in_the_meadow_and_is_asked_for_a_name(int seats)
    {
        const int Piers = 3, Barnaby = 4;
        Player.Data.NickName = "";
        Player.DHero.TeamInfo(UserData.TeamType.World).TeamMax = seats;
        TouchBlocker.Instance.Block(RoleManager.Instance); // skipping works even while nobody can steer
        Driver.Tap("Skip");
        Assert.True(Until(() => Speech.IsHeard));
        var sleeper = RoleManager.Instance.GetRole(Piers)!;
        Assert.True(Until(() => sleeper.AnimationCon.SpineAnimation.Current == "sleep"));
        Assert.Null(Driver.Find("TaskMain"));
        Assert.True(Until(() => Driver.Find("NameWindow/NameField") != null));
        Assert.Equal(sleeper.HeroFullHP, sleeper.HeroHP);
        Assert.NotNull(Driver.Find("TaskMain"));
        game.Answered();
        Assert.True(Player.DHero.IsHasHero(Barnaby));
        Assert.Equal(seats > 1, RoleManager.Instance.GetRole(Barnaby) != null);
        var heroes = new List<RoleCon>();
        foreach (var root in Runtime.Current.Scenes.Active.Roots) root.GetAll(heroes);
        Assert.Equal(seats > 1 ? 1 : 0, heroes.Count(static hero => hero.HeroID == Barnaby)); // the one who knocked has made room for him

        Driver.Tap("NameWindow/CloseButton"); // he is asked again
        Driver.Step(Second);
        Driver.Tap("NameWindow/NameField");
        Driver.Type("Hazel");
        Driver.Tap("NameWindow/Confirm");
        game.Answered();
        Driver.Type("nut"); // a neighbour is called Hazel
        Driver.Tap("NameWindow/Confirm");
        game.Answered();
        Assert.Equal("Hazelnut", Player.Data.NickName);
        Assert.True(Until(() => !NameGuide.IsInitialized && !Speech.IsHeard));
        Assert.False(sleeper.IsPaused);
        Assert.Empty(game.Errors);
    }

    bool Until(Func<bool> holds)
    {
        for (int i = 0; i < 60 && !holds(); i++)
        {
            Answer();
            if (!Driver.Until(holds, 0.5f)) Thread.Sleep(5);
        }
        return holds();
    }

    /// <summary>Walks on until the next scene comes. Returns how many arrows have shown the way.</summary>
    int Climb(string next)
    {
        var arrows = new HashSet<int>();
        for (int second = 0; !(GSceneManager.Instance.IsCurrentScene(next) && !GSceneManager.Instance.IsInLoad); second++)
        {
            Assert.True(second < 300, "The climb does not end. " + string.Join('\n', game.Errors));
            Walk(!Answer() && !IsFighting);
            Driver.Step(Second);
            if (RoleManager.IsInitialized) Assert.Distinct(RoleManager.Instance.Roles); // whoever joins the team does so once
            arrows.UnionWith(Enumerable.Range(0, 4).Where(i => Driver.Find($"Arrows/Arrow{i}") != null));
            Thread.Sleep(1);
        }
        return arrows.Count;
    }

    static bool IsFighting => RoleManager.IsInitialized && RoleManager.Instance.Roles.Exists(static role => role.RoleState == RoleCon.State.ATTACK)
        || MonsterManager.IsInitialized && MonsterManager.Instance.ActiveCreator.Any(static group =>
            group.Monsters.Values.Any(static foe => foe.MonsterState == MonsterCon.State.ATTACK));

    bool Answer()
    {
        foreach (string name in (string[])["Dialogs/Cover", "HeroGetWindow/Close", "SwordFormation/Button/Face", "Chain/Button/Face", "Portal/Button/Face"])
            if (Driver.IsInReach(name))
            {
                if (name == "Dialogs/Cover") Spoken.Hear(Driver, name, told);
                else
                {
                    Spoken.Note(told, "press " + name);
                    Driver.Tap(name);
                }
                return true;
            }
        return false;
    }

    /// <summary>Holds the key that makes the team walk up, or lets it go.</summary>
    void Walk(bool isWalking)
    {
        // The key is pressed anew when the team has stopped, because of a window, a new scene or a hint.
        isWalking &= !isSteering || RoleManager.IsInitialized && RoleManager.Instance.Roles.Exists(static role => role.RoleState == RoleCon.State.IN_OPERATION);
        if (isWalking != isSteering) Driver.Runtime.Service<IWindow>().Events.Add(new(isWalking ? InputKind.KeyDown : InputKind.KeyUp) { Key = Key.W });
        isSteering = isWalking;
    }
}
