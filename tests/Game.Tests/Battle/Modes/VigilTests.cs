using System.Numerics;
using Mosslight.Engine;
using Window = UIManager.UIName;

public sealed class MonsterCrowdsTests
{
    static DataGoddessDefenseItem Wave(int wave) => new()
    {
        Wave = wave, CD = 10,
        Monsters = [new() { ID = wave, Num = 2, pos = [3, 1] }, new() { ID = 10 + wave, Num = 1, pos = [1] }],
    };

    [Theory]
    [InlineData(false, "0:1@3 0:1@3 3:1@1 3:1@1 3:11@1 10:2@3 10:2@3 13:2@1 13:2@1 13:12@1", 2, 1)]
    [InlineData(true, "0:1@3 0:1@3 3:1@1 3:1@1 3:11@1 10:2@3 10:2@3 13:2@1 13:2@1 13:12@1 20:1@3 20:1@3 23:1@1 23:1@1 23:11@1", 3, 2)]
    public void Places_send_their_groups_one_after_another_and_waves_follow(bool isEndless, string expected, int begun, int round)
    {
        var crowds = new MonsterCrowds(Wave, 2, isEndless);
        var come = new List<string>();
        for (int second = 0; second < 25; second++) crowds.Advance(second == 0 ? 0 : 1, (id, place) => come.Add($"{second}:{id}@{place}"));
        Assert.Equal(expected, string.Join(' ', come));
        Assert.Equal((begun, round, !isEndless), (crowds.Begun, crowds.Round, crowds.IsOver));
    }

    [Fact]
    public void The_last_wave_of_a_round_is_as_strong_as_the_next_round()
    {
        var crowds = new MonsterCrowds(Wave, 2, isEndless: true);
        var come = new List<string>();
        for (int second = 0; second < 45; second++)
            crowds.Advance(1, (id, _) => { if (id < 10) come.Add($"{id} in {crowds.Round}"); });
        Assert.Equal(["1 in 1", "2 in 2", "1 in 2", "2 in 3", "1 in 3"], come.Distinct());
    }

    [Fact]
    public void Nobody_offers_himself_twice_and_each_comes_as_often_as_he_weighs()
    {
        int[] weights = [10, 60, 5, 25], firsts = new int[weights.Length];
        var offer = new HeroOffer();
        for (int hero = 0; hero < weights.Length; hero++) offer.Add(hero, weights[hero]);
        for (int place = 0; place < weights.Sum(); place++)
        {
            var drawn = offer.Draw(3, new Lot(place));
            Assert.Equal(3, drawn.Distinct().Count());
            firsts[drawn[0]]++;
        }
        Assert.Equal(weights, firsts);
    }

    /// <summary>Always the same lot, as far as there are so many.</summary>
    sealed class Lot(int place) : Random
    {
        public override int Next(int lots) => Math.Min(place, lots - 1);
    }
}

public sealed class VigilTests : ModeGame
{
    const int Cragfall = 1018;

    static int[] Lives() => [.. RoleManager.Instance.Roles.Select(role => role.HeroHP)];

    [Fact]
    public void The_field_waits_for_the_players_choice_and_an_endless_night_counts_once()
    {
        Player.IsGoddessDefenseEndless = true;
        Player.CurrentTeamType = UserData.TeamType.GoddessDefense;
        Player.Data.GoddessDefense.MaxWave = 0;
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneGoddessDefense);
        Enter(GSceneManager.SceneGoddessDefense);
        Assert.Equal("Wave 1", Game.Read("Vigil/Wave")); // an endless vigil has no last one
        Until(() => RoleManager.Instance.Roles.Count > 0 && Game.Sees("Vigil/Next"), "the first wave");
        Assert.True(Game.Sees("AutoFight/Auto"));
        int heroes = RoleManager.Instance.Roles.Count;
        MonsterCon rain = null!;
        MonsterManager.Instance.CreateMonster(Cragfall, new(0, -6), Driver.Find("Positions")!.Parent!, monster => rain = monster);
        Until(() => rain?.ReturnName == "skill_1", "the rain of stones");
        Driver.Step(2 * Second);

        Driver.Tap("Scrolls/Bar/Scroll");
        foreach (int level in (int[])[0, 1])
            ZREvents.Instance.PostEvent(GEventKey.E_DROP_ITEM_2115, GConfigData.Instance.DParameter.Data.GoddessDefenseExp[level]);
        Driver.Step(Second);
        var (next, scroll, lives) = (Game.Read("Vigil/Next"), Game.Read("Scrolls/Bar/Scroll/Seconds"), Lives());
        Driver.Step(5 * Second);
        Assert.Equal((next, scroll), (Game.Read("Vigil/Next"), Game.Read("Scrolls/Bar/Scroll/Seconds")));
        Assert.Equal(lives, Lives());
        rain.Object.Destroy();
        for (int press = 0; press < 2; press++) Driver.Tap("VigilCard/Choose");
        Driver.Step(Second);
        Driver.Tap("VigilCard/Choose"); // a double click has not chosen the second hero, too
        Driver.Step(2 * Second);
        Assert.Equal(heroes + 2, RoleManager.Instance.Roles.Count);
        Assert.NotEqual(next, Game.Read("Vigil/Next"));

        Until(() => Game.Read("Vigil/Wave").Contains('2'), "the second wave");
        var statue = Driver.Find("Statue")!.Get<RoleGoddess>()!;
        statue.BeAttack(int.MaxValue, false);
        statue.BeAttack(1, false);
        Until(() => Game.Sees("EndlessEnd"), "the end");
        Assert.Equal(1, Player.Data.GoddessDefense.MaxWave);
        Driver.Step(Second);
        Driver.Tap("EndlessEnd/Stage/Back");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(Window.GoddessDefense), "the way back");
        Assert.Empty(Game.Errors);
    }

    /// <summary>The last loot still comes in while the vigil is paused, and raises the goddess's level.</summary>
    [Theory]
    [InlineData(false, "Your heroes need a little more strength.")]
    [InlineData(true, "Waves held: 0")]
    public void Who_leaves_is_told_how_it_went_and_offered_no_more_help(bool isEndless, string told)
    {
        Player.IsGoddessDefenseEndless = isEndless;
        Player.CurrentTeamType = UserData.TeamType.GoddessDefense;
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneGoddessDefense);
        Enter(GSceneManager.SceneGoddessDefense);
        Until(() => RoleManager.Instance.Roles.Count > 0 && Game.Sees("Vigil/Next"), "the first wave");
        Driver.Tap("Hud/Upper/Pause");
        ZREvents.Instance.PostEvent(GEventKey.E_DROP_ITEM_2115, GConfigData.Instance.DParameter.Data.GoddessDefenseExp[0]);
        Until(() => Game.Sees("VigilCard/Choose"), "the offer");
        Until(() => Driver.IsInReach("PausePanel/Leave"), "the way out");
        Driver.Tap("PausePanel/Leave");
        Until(() => Game.Sees("DungeonFinish/Node"), "the result");
        Assert.False(Game.Sees("VigilCard/Choose"));
        Until(() => Game.Sees("Ways/Advice"), "the words");
        Assert.Equal(told, Game.Read("Ways/Advice"));
        Assert.Empty(Game.Errors);
    }

    /// <summary>Vipers shoot at the statue from the edge of the screen, and nobody steers the heroes there.</summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(800, 2000)]
    public void The_statue_is_defended_on_all_sides(int width, int height)
    {
        const int viper = 803;
        Player.IsGoddessDefenseEndless = false;
        Player.CurrentTeamType = UserData.TeamType.GoddessDefense;
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneGoddessDefense);
        Enter(GSceneManager.SceneGoddessDefense);
        Until(() => RoleManager.Instance.Roles.Count > 0 && Game.Sees("Vigil/Next"), "the first wave");
        ((NoWindow)Driver.Runtime.Service<IWindow>()).Size = new(width, height);
        Driver.Step();
        FightFast();
        var places = Driver.Find("Positions")!;
        var view = Driver.Runtime.Service<Cameras>().Main!.View.Bounds;
        int unseen = 0;
        for (int i = 0; i < places.ChildCount; i++)
        {
            foreach (var role in RoleManager.Instance.Roles) role.SetPosition(-places.Child(i).WorldPosition); // the statue is nearer
            MonsterCon shooter = null!;
            MonsterManager.Instance.CreateMonster(viper, places.Child(i).WorldPosition, places.Parent!, monster => shooter = monster);
            shooter.DropList.Clear(); // no hero is to be chosen meanwhile
            shooter.AnimationCon.SpineAnimation.Event += e => unseen += e.Name == "AttackStart" && !view.Contains(shooter.WorldPosition) ? 1 : 0;
            Until(() => shooter.IsDie, $"the fall of whoever stands at {places.Child(i).Name}", 10);
        }
        Assert.Equal(0, unseen);

        // A team that walks away leaves it to them, also when it still has the statue at the edge of the view.
        var life = Driver.Find("Statue")!.GetInChildren<HealthBar>()!;
        float before = life.Share;
        for (int i = 0; i < 7 * Second; i++)
        {
            ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_DIRECTION, -Vector2.UnitY);
            Driver.Step();
        }
        MonsterManager.Instance.CreateMonster(viper, places.Child(0).WorldPosition, places.Parent!);
        Until(() => life.Share < before, "a blow at the statue");
        Driver.Find("Statue")!.Get<RoleGoddess>()!.BeAttack(int.MaxValue, false);
        Until(() => Game.Sees("Ways/Advice"), "the reason for the defeat");
        Assert.Equal("Aurora's statue has fallen. Stay close to it.", Game.Read("Ways/Advice"));
    }

    [Fact]
    public void To_stand_by_the_goddess_is_a_task_of_the_day_which_help_that_is_called_can_win()
    {
        const int task = 1011;
        Player.IsGoddessDefenseEndless = false;
        Player.CurrentTeamType = UserData.TeamType.GoddessDefense;
        Player.DGoddessDefense.SetLevel(Player.Data.GoddessDefense.MaxLevel = 1);
        Assert.NotEqual(TaskItemBase.State.Finish, Player.DTask.DailyCon.TaskDaily.GetTask(task).TaskState);
        Player.Data.Heros.Clear(); // the player has won all his heroes since he logged in
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneGoddessDefense);
        Enter(GSceneManager.SceneGoddessDefense);
        Until(() => Player.DTask.DailyCon.TaskDaily.GetTask(task).TaskState == TaskItemBase.State.Finish, "the task");

        var (team, results) = (RoleManager.Instance, Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH));
        Until(() => team.Roles.Count > 0 && Game.Sees("Vigil/Next"), "the first wave");
        ZREvents.Instance.PostEvent(GEventKey.E_DROP_ITEM_2115, GConfigData.Instance.DParameter.Data.GoddessDefenseExp[0]);
        RoleCon[] fallen = [.. team.Roles];
        foreach (var hero in fallen)
            while (!hero.IsDie) hero.BeAttack(int.MaxValue / 2, false); // he may evade
        Driver.Step(Second);
        Driver.Tap("VigilCard/Choose");
        Driver.Step(Second);
        Assert.Single(team.Roles);
        Assert.Empty(results);

        var waves = GConfigData.Instance.DGoddessDefense;
        for (int wave = 1; wave <= waves.MaxWave; wave++) waves.Info(wave)!.CD = 1;
        FightFast();
        team.StartAutoFight();
        int helpers = 0;
        Until(() =>
        {
            if (Driver.IsInReach("VigilCard/Choose"))
            {
                Driver.Tap("VigilCard/Choose");
                helpers++;
            }
            return results.Count > 0;
        }, "the end", 120);
        Assert.True(helpers > 0); // called with what the fallen have left
        Assert.True(Assert.Single(results).IsWin);
        Assert.NotEmpty(results[0].Rewards!);
        Assert.Equal(2, Player.Data.GoddessDefense.MaxLevel);
        Assert.DoesNotContain(fallen, static hero => hero.Alive()); // they do not lie about for ever
    }

    [Fact]
    public void Who_had_no_place_last_week_is_told_once()
    {
        string news = GConfigData.Instance.DLanguage.GetString("no_rank_no_reward");
        UIManager.Instance.OpenUI(Window.GoddessDefense);
        Until(() => Game.Tips.Contains(news), "the news");
        UIManager.Instance.BackMain();
        UIManager.Instance.OpenUI(Window.GoddessDefense);
        Driver.Step(Second);
        Game.Answered();
        Assert.Single(Game.Tips, news);
    }
}
