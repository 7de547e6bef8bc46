using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests that everybody stands still while a battle is paused, and who has won when much happens at once.</summary>
public sealed class PauseTests : ModeGame
{
    const int Stun = 5;

    static readonly List<BattleActor> fighters = [];

    static RoleManager Team => RoleManager.Instance;

    void Load(string scene)
    {
        GSceneManager.Instance.LoadSceneAsync(scene);
        Until(() => GSceneManager.Instance.IsInLoad, "the way there");
        Enter(scene);
    }

    static List<BattleActor> Fighters()
    {
        fighters.Clear();
        foreach (var actor in ActorManager.Instance.ActorInFarScreen(Team.MoveOrigin))
            if (actor is BattleActor fighter) fighters.Add(fighter);
        return fighters;
    }

    static void Fell(BattleActor actor)
    {
        while (!actor.IsDie) actor.BeAttack(int.MaxValue / 2, false); // he may evade
    }

    [Fact]
    public void Nobody_moves_while_the_player_has_stopped_the_battle()
    {
        Load(GSceneManager.SceneDungeonTreasure);
        Until(() => Team.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
        Assert.All(Fighters(), static fighter => Assert.True(fighter.IsPaused)); // they look around first
        Driver.Tap("AutoFight/Auto");
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("ui_the_fight_has_not_begun")], Game.Tips);
        Driver.Tap("Hud/Upper/Pause");
        Driver.Step(3 * Second); // by now it would have begun
        Assert.Contains(Fighters(), actor => actor is MonsterCon);
        foreach (var fighter in fighters) fighter.DoBuff(Stun, 0);
        Driver.Step(6 * Second);
        Assert.All(Fighters(), fighter => Assert.Equal((true, fighter.UI.FullHP), (fighter.IsPaused, fighter.UI.CurrentHP)));

        var hero = Team.Roles[0];
        hero.DoBuff(Stun, 0);
        Driver.Tap("FightOn");
        Assert.Equal(RoleCon.State.CONTROLLED, hero.RoleState); // the pause has not woken him
        Until(() => Fighters().Exists(fighter => fighter.UI.CurrentHP < fighter.UI.FullHP), "the fight", 20);

        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        foreach (var fighter in Fighters().ToArray())
            if (fighter is MonsterCon) Fell(fighter);
        Driver.Step(2);
        Assert.All(Team.Roles, static role => Assert.True(role.IsPaused));
        foreach (var role in Team.Roles.ToArray()) Fell(role); // by a last arrow, while the loot falls
        Until(() => results.Count > 0, "the result");
        Driver.Step(Second);
        Assert.True(Assert.Single(results).IsWin);
        Assert.Empty(Game.Errors);
    }

    /// <summary>Thorns, falling stones, beams, charges, poison: whatever a boss has begun waits with him.</summary>
    [Fact]
    public void Nothing_that_a_boss_has_begun_hurts_in_a_pause()
    {
        const int pauses = 5;
        var abyss = UserData.TeamType.AfissureAbyss;
        foreach (int hero in HeroRoster.ByPower(abyss).Take(6).ToArray())
            if (Player.DHero.TeamHeroNumber(abyss) < 6) Player.DHero.JoinTeam(abyss, hero, null);
        var (seen, hurt) = (new HashSet<string>(), new List<string>());
        for (int level = 60; level > 0; level--)
        {
            var bosses = GConfigData.Instance.DAbyss.Info(level).Boss.ConvertAll(id => GConfigData.Instance.DMonster.Info(id).PrefabPath);
            if (bosses.FindAll(seen.Add).Count == 0) continue;
            Player.DAbyss.SetLevel(level);
            Player.CurrentTeamType = abyss;
            Load(GSceneManager.SceneDungeonAbyss);
            Until(() => Team.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
            for (int i = 0; i < pauses; i++)
            {
                for (int frame = 0; frame < 130; frame++)
                {
                    Driver.Step();
                    foreach (var fighter in Fighters())
                        if (fighter.IsDie) fighter.Revive();
                        else fighter.UI.InitHP(fighter.UI.FullHP, false);
                }
                Driver.Tap("Hud/Upper/Pause");
                int[] before = [.. Fighters().Select(fighter => fighter.UI.CurrentHP)];
                Driver.Step(4 * Second);
                if (!before.SequenceEqual(Fighters().Select(fighter => fighter.UI.CurrentHP))) hurt.Add($"{level}: {string.Join('+', bosses)}");
                Driver.Tap("FightOn");
            }
        }
        Assert.Empty(hurt);
        Assert.True(seen.Count > 20);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_ring_of_fire_waits_in_a_pause()
    {
        const int ember = 308;
        Load(GSceneManager.SceneDungeonAbyss);
        Until(() => Team.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
        Team.AddHero(ember);
        Until(() =>
        {
            foreach (var fighter in Fighters()) fighter.UI.InitHP(fighter.UI.FullHP, false);
            return Team.GetRole(ember)?.Shadow.GetInChildren<RoleSkillZone>() != null;
        }, "the fire");
        Driver.Tap("Hud/Upper/Pause");
        int[] before = [.. Fighters().Select(fighter => fighter.UI.CurrentHP)];
        Driver.Step(6 * Second);
        Assert.Equal(before, Fighters().Select(fighter => fighter.UI.CurrentHP));
        Assert.NotNull(Team.GetRole(ember)!.Shadow.GetInChildren<RoleSkillZone>());
    }

    /// <summary>The wait for the next scroll does not go on in a pause either.</summary>
    [Fact]
    public void An_ally_whom_a_relic_has_called_stays_no_shorter_for_a_pause()
    {
        Player.CurrentDailyChallenge = new(DataDailyChallengeType.Treasure, 1);
        Load(GSceneManager.SceneDungeonTreasure);
        MonsterCon[] Allies() => [.. Fighters().OfType<MonsterCon>().Where(fighter => fighter.IsSummon)];
        void Fight(Func<bool> isOver, int seconds)
        {
            for (int i = 0; i < seconds * Second && !isOver(); i++)
            {
                Driver.Step();
                foreach (var fighter in Fighters()) fighter.UI.InitHP(fighter.UI.FullHP, false);
            }
            Assert.True(isOver());
        }
        Fight(() => Allies().Length > 0, 60);
        Driver.Tap("Scrolls/Bar/Scroll");
        Driver.Step(Second);
        var (allies, wait) = (Allies(), Game.Read("Scrolls/Bar/Scroll/Seconds"));
        Driver.Tap("Hud/Upper/Pause");
        Driver.Step(90 * Second);
        Assert.Equal(allies, Allies());
        Assert.Equal(wait, Game.Read("Scrolls/Bar/Scroll/Seconds"));
        Driver.Tap("FightOn");
        Fight(() => !allies[0].Alive(), 60);
    }

    /// <summary>Heroes who fight by themselves need nobody who looks on.</summary>
    [Theory]
    [InlineData(GSceneManager.SceneDungeon)]
    [InlineData(GSceneManager.SceneDungeonTreasure)]
    [InlineData(GSceneManager.SceneDungeonAbyss)]
    [InlineData(GSceneManager.SceneDungeonTower)]
    [InlineData(GSceneManager.SceneGoddessDefense)]
    public void The_fight_waits_for_a_player_who_has_put_the_window_away(string scene)
    {
        var window = (NoWindow)Driver.Runtime.Service<IWindow>();
        Player.CurrentDailyChallenge = new(DataDailyChallengeType.Treasure, 1);
        window.IsMinimised = true; // while the battle is loading
        Load(scene);
        Until(() => Game.Sees("PausePanel/FightOn"), "the pause");
        Assert.All(Team.Roles, static role => Assert.True(role.IsPaused));
        window.IsMinimised = false;
        Driver.Tap("FightOn");
        Driver.Step(2);
        Assert.Contains(Team.Roles, static role => !role.IsPaused);
        Team.StartAutoFight();
        window.IsMinimised = true;
        Driver.Step(2 * Second);
        Assert.False(Game.Sees("PausePanel/FightOn"));
        Assert.Empty(Game.Errors);
    }

    [Theory]
    [InlineData(GSceneManager.SceneDungeonTreasure, UIManager.UIName.ChallengeInfo)]
    [InlineData(GSceneManager.SceneDungeonAbyss, UIManager.UIName.Abyss)]
    [InlineData(GSceneManager.SceneDungeonTower, UIManager.UIName.TowerInfo)]
    public void Who_leaves_is_back_at_once_and_hears_of_no_defeat(string scene, UIManager.UIName window)
    {
        Player.CurrentDailyChallenge = new(DataDailyChallengeType.Treasure, 1);
        Load(scene);
        Until(() => Team.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        Driver.Tap("Hud/Upper/Pause");
        Driver.Tap("PausePanel/Leave");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(window), "the window that the player came from");
        Assert.Empty(results);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void The_clock_of_a_challenge_starts_once()
    {
        Load(GSceneManager.SceneDungeonTreasure);
        Until(() => Game.Sees("BossPanel/Time"), "the clock");
        var shown = new List<string> { Game.Read("BossPanel/Time") };
        for (int i = 0; i < 6 * Second; i++)
        {
            Driver.Step();
            if (Game.Read("BossPanel/Time") is var time && time != shown[^1]) shown.Add(time);
        }
        Assert.Equal(shown.OrderDescending(), shown);
        Assert.True(shown.Count > 2);
    }

    [Fact]
    public void The_fight_waits_while_the_player_is_offered_more_auto_fight()
    {
        Load(GSceneManager.SceneDungeonTreasure);
        Until(() => Game.Sees("AutoFight/Auto") && Fighters().Exists(fighter => fighter.UI.CurrentHP < fighter.UI.FullHP), "the fight");
        Driver.Tap("AutoFight/Auto");
        Driver.Step(30);
        Assert.All(Fighters(), fighter => Assert.True(fighter.IsPaused));
        string left = Game.Read("BossPanel/Time");
        Driver.Step(3 * Second);
        Assert.Equal(left, Game.Read("BossPanel/Time"));
        Driver.Tap("AutoFightOffer/Panel/NotNow");
        Assert.All(Fighters(), fighter => Assert.Equal(fighter.IsDie && fighter is MonsterCon, fighter.IsPaused));

        Driver.Tap("AutoFight/Auto");
        Driver.Step(30);
        Driver.Tap("AutoFightOffer/Panel/Start");
        Until(() => Team.IsAutoFight, "auto fight");
        foreach (bool isOn in (bool[])[false, true])
        {
            Driver.Tap("AutoFight/Auto");
            Driver.Step(2 * Second);
            Assert.Equal((isOn, isOn), (Team.IsAutoFight, Game.Read("AutoFight/Auto/Left") != ""));
        }
        Player.Data.AutoFightDeadline = 0; // his minutes are over
        Driver.Step(2 * Second);
        Assert.False(Team.IsAutoFight);
    }

    [Fact]
    public void The_leader_obeys_after_defeats_near_a_village()
    {
        void Steer(Vector2 way, int seconds)
        {
            for (int i = 0; i < seconds * Second; i++)
            {
                ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_DIRECTION, way);
                Driver.Step();
            }
        }

        Until(() => Team.IsInVillage, "the village");
        for (int defeat = 0; defeat < 2; defeat++)
        {
            foreach (var role in Team.AliveRoles) Fell(role);
            Until(() => Game.Sees("DefeatWindow/Node/Back"), "the defeat");
            bool isHome = false;
            ZREvents.Instance.AddAction(GEventKey.E_TRANSMIT_END, _ => isHome = true);
            Driver.Tap("DefeatWindow/Node/Back");
            Until(() => isHome, "the way home");
            Driver.Step(Second);
            Steer(-Vector2.UnitY, 1);
            Assert.All(Team.Roles, role => Assert.True(role.IsLeader && role.RoleState == RoleCon.State.IN_OPERATION, $"{role.RoleState}"));
            ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_END);
        }
    }

    [Fact]
    public void The_piggy_bank_gives_coins_and_the_holy_cross_saves_a_fallen_team_but_only_once()
    {
        Load(GSceneManager.SceneDungeon);
        Until(() => Team.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
        GConfigData.Instance.DHallows.SetHallowsDatas(new()
        {
            hallows = [new() { id = (int)DataHallowsType.HolyCross, starLevel = 1 }, new() { id = (int)DataHallowsType.PiggyBank, starLevel = 1 }],
        });
        ZREvents.Instance.PostEvent(GEventKey.E_HALLOWS_DATA_REFRESH);
        Driver.Step(2);
        Assert.All(Team.Roles, static role => Assert.False(role.IsCanRevive)); // by himself, as on the map
        var coins = Hear(DropManager.DROP_INFO);
        for (int fallen = (int)HallowsManager.ParameArry(17)[0]; fallen > 0; fallen--)
        {
            Assert.Empty(coins);
            ZREvents.Instance.PostEvent(GEventKey.E_HALLOWS_PIGGY_BANK, new Vector2[] { Team.TeamPosition });
        }
        Assert.Equal(2, coins.Count);
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        foreach (var role in Team.Roles.ToArray()) Fell(role);
        Driver.Step(5);
        Assert.Empty(results);
        var saved = Assert.Single(Team.Roles, role => !role.IsDie);
        Assert.InRange(saved.HeroHP, 1, saved.HeroFullHP - 1);
        Fell(saved);
        Driver.Step(5);
        Assert.False(Assert.Single(results).IsWin);
    }
}
