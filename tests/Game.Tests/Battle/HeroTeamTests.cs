using System.Numerics;
using Mosslight.Engine;

/// <summary>Heroes on the real map. One game serves all tests, in any order: each begins with a healthy team where the village lies.</summary>
public sealed class HeroTeamTests : IClassFixture<HeroTeamTests.Meadow>
{
    public sealed class Meadow : IDisposable
    {
        MainSceneGame? game;

        /// <summary>
        /// The game, which starts when the first test asks for it. If the content is missing, that test
        /// can say so; the fixture's constructor could not.
        /// </summary>
        public MainSceneGame Game => game ??= Begin();

        /// <summary>Starts the game without the village, where heroes would rest, and without relics, which would leave skills to chance.</summary>
        static MainSceneGame Begin()
        {
            var game = new MainSceneGame(MainSceneGame.Veterans);
            game.Driver.Find("Fernhollow")!.Active = false;
            Post(GEventKey.E_VILLAGE_OUT);
            GConfigData.Instance.DHallows.SetHallowsDatas(new() { hallows = [] });
            GUserData.Instance.DPop.IsBlockPop = true; // after some minutes an offer would open and stop the team
            game.Driver.Step(3 * Second);
            return game;
        }

        public void Dispose() => game?.Dispose();
    }

    const int Second = 60;
    static readonly Vector2 village = new(0, -1.9f);

    readonly MainSceneGame game;
    readonly RoleManager team;

    public HeroTeamTests(Meadow meadow)
    {
        game = meadow.Game;
        team = RoleManager.Instance;
        team.TransmitHeros(village, null, isHealed: true);
        game.Driver.Step(5 * Second);
    }

    static void Post(EventKey name) => ZREvents.Instance.PostEvent(name);
    static void Post<T>(EventKey<T> name, T value) => ZREvents.Instance.PostEvent(name, value);

    void Steer(Vector2 direction, float seconds, System.Action? look = null)
    {
        for (int i = 0; i < seconds * Second; i++)
        {
            Post(ZRJoyStick.M_JOY_DIRECTION, Aim.Unit(direction));
            game.Driver.Step();
            look?.Invoke();
        }
    }

    void LetGo(float seconds)
    {
        Post(ZRJoyStick.M_JOY_END);
        game.Driver.Step((int)(seconds * Second));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skill_that_has_risen_is_better_at_once(bool isFirst)
    {
        var (hero, heroes) = (team.Roles[0], GUserData.Instance.DHero);
        int level = heroes.HeroSkillLevel(hero.HeroID, isFirst), risen = level == 1 ? 2 : 1;
        heroes.HeroSkillUpgrade(hero.HeroID, risen, isFirst);
        Assert.Equal(risen, (isFirst ? hero.SkillCon.First : hero.SkillCon.Second).Level);
        heroes.HeroSkillUpgrade(hero.HeroID, level, isFirst);
    }

    [Fact]
    public void The_team_walks_round_things_and_never_into_water_and_the_eye_goes_smoothly_with_it()
    {
        var ground = game.Driver.Find("Ground")!.Get<Ground>()!;
        var eye = game.Driver.Runtime.Service<Cameras>().Main!;
        Vector2 last = eye.Object.WorldPosition, pace = default;
        float jerk = 0;
        Steer(Vector2.UnitY, 3, Look); // the statue stands in the way
        Assert.True(team.RolesPosition(out var at) && at.Y > 4, $"the team has come to {at} only");
        Steer(new(1, -0.1f), 7, Look);
        Assert.InRange(jerk, 0, 0.04f); // a few pixels from one picture to the next; most when the team stood beside the eye

        void Look()
        {
            foreach (var role in team.Roles) Assert.NotEqual("water", ground.KindAt(role.WorldPosition));
            var next = eye.Object.WorldPosition - last;
            jerk = MathF.Max(jerk, Vector2.Distance(next, pace));
            (last, pace) = (eye.Object.WorldPosition, next);
        }

        LetGo(1.5f);
        Assert.All(team.Roles, role => Assert.NotEqual(RoleCon.State.IN_OPERATION, role.RoleState)); // by the lake there is something to fight
        var kept = GUserData.Instance.PlayerPosition;
        Assert.InRange(Vector2.Distance(new(kept.X, kept.Y), team.TeamPosition), 0, 3); // there the game begins the next time

        team.TransmitHeros(village, null, isHealed: true);
        game.Driver.Step(5 * Second);
        Assert.All(team.Roles, role => Assert.InRange(Vector2.Distance(role.WorldPosition, village), 0, 3));
    }

    [Fact]
    public void The_whole_team_stops_once_and_nobody_makes_room_for_others_afterwards()
    {
        Steer(-Vector2.UnitY, 1.5f);
        LetGo(0.25f); // they brake, and touch one another
        var standing = new Dictionary<RoleCon, Vector2>(); // one who was held up on the way may come a little later
        for (int i = 0; i < 2 * Second; i++)
        {
            foreach (var role in team.Roles)
                if (standing.TryGetValue(role, out var place)) Assert.InRange(Vector2.Distance(place, role.WorldPosition), 0, 0.3f); // a nudge is no step
                else if (role.MoveCon.Velocity.Length() <= 0.2f) standing[role] = role.WorldPosition;
            game.Driver.Step();
        }
        Assert.Equal(team.Roles.Count, standing.Count);
    }

    /// <summary>The way to the other bank leads over a bridge far away.</summary>
    [Fact]
    public void A_team_that_is_steered_towards_a_river_stops_there_instead_of_walking_to_and_fro()
    {
        float walked = 0;
        for (float aside = -0.5f; aside < 0; aside += 0.1f)
        {
            team.TransmitHeros(new(-72, 90.2f), null, isHealed: true);
            game.Driver.Step(5 * Second);
            Steer(new(aside, -1), 2);
            var last = team.TeamPosition;
            Steer(new(aside, -1), 3, () =>
            {
                walked += Vector2.Distance(team.TeamPosition, last);
                last = team.TeamPosition;
            });
            LetGo(0.5f);
        }
        Assert.InRange(walked, 0, 20); // from place to place it still finds a little way along the bank
    }

    /// <summary>A bridge is so near that some heroes, if each chose for himself, would take it and leave the others on the bank.</summary>
    [Theory]
    [InlineData(-47.3f, 66.4f, 0, 1)]
    [InlineData(-48.1f, 59.2f, 0, -1)]
    public void A_team_that_is_steered_towards_water_near_a_bridge_stays_together(float x, float y, float right, float up)
    {
        team.TransmitHeros(new(x, y), null, isHealed: true);
        game.Driver.Step(4 * Second);
        for (int i = 0; i < 8; i++)
        {
            Steer(new(right, up), 1);
            var places = team.Roles.ConvertAll(hero => hero.WorldPosition);
            Assert.InRange(places.Max(from => places.Max(to => Way(from, to))), 0, 12);
        }
        LetGo(0.5f);

        static float Way(Vector2 from, Vector2 to) => NavigationManager.Instance.PathDistance(from, to, out float way) ? way : 0;
    }

    /// <summary>The heroes crowd before narrow stairs: two shoulder to shoulder, and the others behind and beside them.</summary>
    [Fact]
    public void A_steered_team_goes_through_a_way_one_hero_wide()
    {
        Vector2[] crowd = [new(-27.55f, 126.5f), new(-26.35f, 126.5f), new(-26.95f, 125.45f), new(-28.16f, 125.46f), new(-25.74f, 125.45f), new(-25.15f, 126.5f)];
        game.Driver.Find("Heroes/Eye")!.WorldPosition = new(-26.7f, 126);
        Assert.Equal(crowd.Length, team.Roles.Count);
        for (int i = 0; i < crowd.Length; i++) team.Roles[i].SetPosition(crowd[i]);
        Steer(new(-0.4f, 0.9f), 5);
        Assert.All(team.Roles, role => Assert.True(role.WorldPosition.Y > 128, $"{role.WorldPosition} lies before the stairs"));
        LetGo(0);
    }

    /// <summary>The first hero shoots from narrow stairs, and two stand shoulder to shoulder behind him.</summary>
    [Fact]
    public void Heroes_get_past_one_who_strikes_on_the_stairs()
    {
        const int shooter = 302;
        Vector2[] crowd = [new(-24, 148.7f), new(-24.6f, 150.2f), new(-23.4f, 150.2f), new(-24, 151.2f), new(-25.2f, 151.2f), new(-22.9f, 151.8f)];
        var foes = game.Driver.Find("Monsters_505")!.Get<MonsterCreator>()!;
        team.TransmitHeros(new(-24.3f, 146.4f), null, isHealed: true);
        game.Driver.Step(3 * Second);
        RoleCon[] heroes = [.. team.Roles.OrderBy(static role => role.HeroID != shooter)];
        for (int i = 0; i < crowd.Length; i++) heroes[i].SetPosition(crowd[i]);
        int[] before = [.. heroes.Select(static role => role.AttackCount)];
        for (int i = 0; i < 8; i++)
        {
            foreach (var foe in foes.Monsters.Values) foe.AddHP(10_000_000);
            game.Driver.Step(Second);
        }
        Assert.All(heroes.Zip(before), static hero => Assert.True(hero.First.AttackCount > hero.Second, $"{hero.First.HeroID} has done nothing"));
    }

    /// <summary>The shooter sees further than the window is wide, and the team stands still.</summary>
    [Theory]
    [InlineData(8, 0)]
    [InlineData(-8, 0)]
    [InlineData(0, 8)]
    [InlineData(0, -8)]
    public void Whoever_shoots_at_the_team_is_in_the_picture_and_fought_back(float x, float y)
    {
        var (view, halfBody) = (game.Driver.Runtime.Service<Cameras>().Main!.View.Bounds, new Vector2(0.5f));
        view = Rect.Between(view.Min - halfBody, view.Max + halfBody);
        var foe = team.CreateRole(2, team.MoveOrigin + new Vector2(x, y), team.Object)!;
        foe.AsMonster(60, 12);
        foe.SetHP(10_000_000);
        int shots = 0, unseen = 0, unanswered = 0;
        foe.AnimationCon.SpineAnimation.Event += e =>
        {
            if (e.Name == "AttackStart" && !view.Contains(foe.WorldPosition)) unseen++;
            if (e.Name != "AttackEffect") return;
            shots++;
            if (!team.Roles.Exists(role => role.RoleState == RoleCon.State.ATTACK)) unanswered++;
        };
        game.Driver.Step(8 * Second);
        int lost = foe.HeroFullHP - foe.HeroHP;
        foe.Destroy();
        Assert.Equal((true, 0, 0, true), (shots > 0, unseen, unanswered, lost > 0));
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(2560, 1080)]
    public void Heroes_begin_their_fights_at_the_same_distance_in_every_window(int width, int height)
    {
        var window = (NoWindow)game.Driver.Runtime.Service<IWindow>();
        window.Size = new(width, height);
        game.Driver.Runtime.Service<Cameras>().Main!.Nearest = 0.75f; // as in the rooms of the battle modes
        bool IsFought(float aside)
        {
            var foe = team.CreateRole(2, team.CheckCenter + new Vector2(aside, 0), team.Object)!;
            foe.AsMonster(60, 12);
            foe.Pause();
            game.Driver.Step(Second);
            bool isFought = team.Roles.Exists(role => role.SkillCon.AttackTarget == foe);
            foe.Destroy();
            game.Driver.Step(Second);
            return isFought;
        }
        var fought = (IsFought(4.5f), IsFought(5.2f));
        window.Size = new(1080, 1920);
        Assert.Equal((true, false), fought);
    }

    /// <summary>Some heroes leap at their foe, who can come no nearer then.</summary>
    [Theory]
    [InlineData(5.8f, 0)] // outside the picture
    [InlineData(0, 6.5f)] // farther away than heroes go for a new foe
    public void A_foe_who_was_thrown_away_and_the_hero_who_has_followed_him_fight_on(float x, float y)
    {
        const int boar = 1074;
        MonsterCon foe = null!;
        MonsterManager.Instance.CreateMonster(boar, village + new Vector2(2, 0), team.Object, made => foe = made);
        Assert.True(game.Driver.Until(() => team.Roles.Exists(role => role.SkillCon.AttackTarget == foe), 8));
        foe.DropList.Clear();
        foe.UI.SetHp(100_000_000, 100_000_000);
        foe.SkillCon.Interrupt();
        var hero = team.Roles.MinBy(role => role.SkillCon.AttackDistance)!;
        int before = hero.AttackCount;
        bool isStriking = false;
        for (int i = 0; i < 4 * Second; i++)
        {
            foe.SetPosition(village + new Vector2(x, y));
            hero.SetPosition(foe.WorldPosition);
            game.Driver.Step();
            isStriking |= foe.AnimationCon.IsInAttack;
        }
        foe.Object.Destroy();
        Assert.Equal((true, true), (isStriking, hero.AttackCount > before));
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(860, 2000)]
    public void The_head_of_a_great_foe_is_seen_and_the_picture_comes_back_after_the_fight(int width, int height)
    {
        const int wolf = 1501;
        var window = (NoWindow)game.Driver.Runtime.Service<IWindow>();
        window.Size = new(width, height);
        game.Driver.Step();
        var camera = game.Driver.Runtime.Service<Cameras>().Main!;
        var (lens, eye) = (camera.Object, camera.Object.Parent!.WorldPosition);
        MonsterCon foe = null!;
        MonsterManager.Instance.CreateMonster(wolf, team.CheckCenter + new Vector2(-2, 5.4f), team.Object, monster => foe = monster);
        Assert.True(game.Comes(() => foe != null));
        foe.IsCanMove = false;
        foe.DropList.Clear();
        foe.UI.InitHP(int.MaxValue, isBoss: false);
        bool IsSeen()
        {
            var plates = new List<Rect>();
            SignPlacer.Instance.AddTaken(plates, camera.View);
            var bar = foe.WorldPosition + foe.HeadTopOffset + new Vector2(0, 0.2f);
            return camera.View.Bounds.Contains(bar) && !plates.Exists(plate => plate.Contains(bar));
        }
        Assert.False(IsSeen());
        Assert.True(game.Driver.Until(IsSeen, 6));
        game.Driver.Step(Second);
        var seenFrom = lens.Position;
        foreach (var role in team.Roles) role.Pause();
        game.Driver.Step(4 * Second);
        Assert.InRange(Vector2.Distance(seenFrom, lens.Position), 0, 0.05f);
        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(eye + new Vector2(0, 40), null, 150));
        game.Driver.Step(3 * Second);
        Assert.Equal(eye + new Vector2(0, 40), team.ScreenCenter);

        foreach (var role in team.Roles) role.Resume();
        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(team.TeamPosition, null, 150));
        Assert.True(game.Driver.Until(IsSeen, 6));
        foe.Object.Destroy();
        game.Driver.Step(5 * Second);
        window.Size = new(1080, 1920);
        Assert.Equal(Vector2.Zero, lens.Position);
    }

    [Fact]
    public void Arrow_keys_steer_but_not_in_a_window()
    {
        var events = game.Driver.Runtime.Service<IWindow>().Events;
        events.Add(new(InputKind.KeyDown) { Key = Key.Right });
        game.Driver.Step(5);
        Assert.True(team.IsInOperation);
        UIManager.Instance.OpenUI(UIManager.UIName.Setting);
        game.Answered();
        Assert.False(team.IsInOperation);
        events.Add(new(InputKind.KeyUp) { Key = Key.Right });
        UIManager.Instance.BackMain();
        game.Driver.Step(30);
    }

    [Fact]
    public void The_view_gets_its_usual_size_back_when_the_player_steers_as_soon_as_he_leaves_a_building()
    {
        var camera = game.Driver.Runtime.Service<Cameras>().Main!;
        float usual = camera.HalfHeight;
        Post(GEventKey.E_CAMERA_BUILDING, new CameraFollow.Building(village, usual / 2));
        game.Driver.Step(Second);
        Assert.Equal(usual / 2, camera.HalfHeight);
        Post(GEventKey.E_CAMERA_BUILDING_CLOSE);
        Steer(Vector2.UnitX, 1);
        Assert.Equal(usual, camera.HalfHeight);
        LetGo(0.5f);
    }

    /// <summary>While the team travels, the player still holds a key, presses one on the way, or lets go of it at the end.</summary>
    [Theory]
    [InlineData(-10, 10)]
    [InlineData(5, 10)]
    [InlineData(60, 300)]
    public void Keys_do_not_stop_a_journey(int down, int up)
    {
        var window = game.Driver.Runtime.Service<IWindow>();
        void Turn(InputKind kind) => window.Events.Add(new(kind) { Key = Key.Right });
        bool isThere = false;
        for (int frame = -10; frame < 6 * Second; frame++)
        {
            if (frame == down) Turn(InputKind.KeyDown);
            if (frame == up) Turn(InputKind.KeyUp);
            if (frame == 0) team.TransmitHeros(village, () => isThere = true, isHealed: true);
            game.Driver.Step();
        }
        Assert.True(isThere);
        Assert.False(game.Sees("NoTouch"));
        Assert.All(team.Roles, role => Assert.False(role.IsPaused));
        Steer(Vector2.UnitX, 1);
        Assert.All(team.Roles, role => Assert.Equal(RoleCon.State.IN_OPERATION, role.RoleState));
        LetGo(0.5f);
    }

    [Fact]
    public void The_fallen_arrive_on_their_feet_and_the_wounded_healed()
    {
        var (fallen, wounded) = (team.Roles[^1], team.Roles[0]);
        fallen.Die();
        Post(GEventKey.E_VILLAGE_IN, team.Village!);
        Assert.False(fallen.IsDie);
        Post(GEventKey.E_VILLAGE_OUT);
        fallen.Die();
        wounded.UI.SetHp(1, wounded.HeroFullHP);
        game.Driver.Step(Second);
        team.TransmitHeros(village + new Vector2(0, 4), null, isHealed: true);
        game.Driver.Step(5 * Second);
        Assert.Equal((false, fallen.HeroFullHP, wounded.HeroFullHP), (fallen.IsDie, fallen.HeroHP, wounded.HeroHP));
        Steer(-Vector2.UnitY, 1);
        Assert.Equal(RoleCon.State.IN_OPERATION, fallen.RoleState);
        Assert.InRange(Vector2.Distance(fallen.WorldPosition, team.TeamPosition), 0, 3);
        LetGo(0.5f);
    }

    [Fact]
    public void A_team_that_fights_by_itself_goes_out_to_look_for_foes()
    {
        bool IsBusy() => team.Roles.Exists(static role => role.RoleState is RoleCon.State.ATTACK or RoleCon.State.GATHER);
        Assert.False(IsBusy());
        team.StartAutoFight();
        bool isBusy = game.Driver.Until(IsBusy, 20);
        team.EndAutoFight();
        Assert.True(isBusy);
    }

    [Fact]
    public void A_boss_goes_for_the_nearest_whom_he_reaches_by_a_short_way_and_for_nobody_in_a_village()
    {
        const int boss = 30019;
        var at = village - new Vector2(0, 3);
        var heroes = team.Roles.ToList();
        foreach (var role in heroes) role.Pause();
        var (foe, ally) = (Make(at), Make(at + Vector2.UnitX));
        var wall = new SceneObject("Wall");
        try
        {
            Place(new(0, 9), new(0, 10)); // he sees farther than the heroes
            Assert.Same(heroes[0], Target(foe));

            Place(new(0, -3), new(0, 5));
            Assert.Same(heroes[0], Target(foe));
            wall.WorldPosition = at - new Vector2(0, 1.5f);
            wall.Add<NavObstacle>().Size = new(16, 0.5f);
            game.Driver.Step();
            Assert.True(game.Driver.Until(() => !game.Driver.Runtime.Navigation.IsBuilding));
            Assert.Same(heroes[1], Target(foe));

            ally.JoinHeroes(); // as those do whom a relic calls
            game.Driver.Step();
            Assert.Equal((ally, foe), (Target(foe), Target(ally)));

            Post(GEventKey.E_VILLAGE_IN, team.Village!);
            Assert.Null(Target(foe));
            Post(GEventKey.E_VILLAGE_OUT);
        }
        finally
        {
            foreach (var thing in new[] { foe.Object, ally.Object, wall }) thing.Destroy();
            foreach (var role in heroes) role.Resume();
        }

        static GameActor? Target(MonsterCon monster) => monster.SkillCon.SearchAttackTarget() ? monster.SkillCon.AttackTarget : null;

        MonsterCon Make(Vector2 place)
        {
            MonsterCon made = null!;
            MonsterManager.Instance.CreateMonster(boss, place, team.Object, monster => made = monster);
            Assert.True(game.Comes(() => made != null));
            made.Pause();
            return made;
        }

        void Place(params Vector2[] places)
        {
            for (int i = 0; i < heroes.Count; i++) heroes[i].SetPosition(at + (i < places.Length ? places[i] : new(0, 20)));
            game.Driver.Step();
        }
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(6, false)] // the player may have stopped at a building, whose button vanishes when all heroes leave
    public void Heroes_fell_a_tree_that_is_near_and_leave_others_alone(float away, bool isNear)
    {
        const string grove = """<object><MapResourceCreator><mapResourceInfo ID="11" /></MapResourceCreator></object>""";
        var trees = MonsterPlaces.Make<MapResourceCreator>(game, "Grove", grove);
        trees.Object.WorldPosition = team.CheckCenter + new Vector2(-1.5f, away);
        Assert.True(game.Driver.Until(() => trees.IsInit));
        var tree = trees.Object.GetInChildren<MapResourceCon>()!;
        bool isFelled = game.Driver.Until(() => tree.IsDie, 20);
        trees.Object.DestroyNow();
        Assert.Equal(isNear, isFelled);
    }

    [Fact]
    public void Whatever_gear_promises_helps_a_hero_in_a_fight()
    {
        var (equipment, role) = (GUserData.Instance.DEquip, team.Roles[0]);
        DataAttributeType[] others = // no piece has these
            [DataAttributeType.None, DataAttributeType.AttackInterval, DataAttributeType.CoolingTime, DataAttributeType.HitRate];
        foreach (var attribute in Enum.GetValues<DataAttributeType>().Except(others))
        {
            float before = Force();
            equipment.EquipAttributeAdd(attribute, 1000);
            Assert.True(Force() > before, $"{attribute}");
        }
        equipment.EquipAttributeUpdate();
        role.UpdateAttribute();

        float Force()
        {
            role.UpdateAttribute();
            var force = role.RoleAttribute;
            return 10_000 * (force.MoveSpeed + force.AttackSpeed) + force.Atk + force.Life + force.CriticalHitRate + force.CriticalDamage + force.Evade
                + force.Bloodsucking + force.ReduceDamage + force.ReduceDamagePecent + force.TakeDamagePecent;
        }
    }

    [Fact]
    public void A_hero_who_is_lent_keeps_the_level_that_he_came_with()
    {
        const int level = 7;
        var lent = team.CreateRole(team.Roles[0].HeroID, village, team.Object)!; // the player has him too
        lent.SetLevel(level);
        lent.UpdateAttribute();
        int kept = lent.RoleAttribute.Level;
        lent.Destroy();
        Assert.Equal(level, kept);
    }

    [Fact]
    public void Nobody_is_pushed_over_the_edge_of_the_map()
    {
        var role = team.Roles[0];
        for (int i = 0; i < 8; i++)
        {
            role.SetPosition(village); // the eye may hang over a wall or the lake
            var far = role.WorldPosition + Aim.Turn(new(100, 0), i * 45);
            role.Push(far);
            Assert.True(game.Driver.Runtime.Navigation.Mesh.Contains(role.WorldPosition));
            role.SetPosition(role.WorldPosition + 0.1f * Aim.Direction(role.WorldPosition, far)); // a little over the edge
            role.Push(far);
            Assert.True(game.Driver.Runtime.Navigation.Mesh.Contains(role.WorldPosition));
        }
        role.SetPosition(village);
    }

    [Fact]
    public void An_archer_shoots_a_volley_after_every_few_shots()
    {
        RoleCon archer = null!, foe = null!;
        var others = team.Roles.ToList();
        foreach (var role in others) role.Pause(); // they would thrust the foe about
        team.AddHeroSupport(2, 30, 1, 0, isAppearing: false, role => archer = role);
        foe = team.CreateRole(1, team.MoveOrigin + new Vector2(0, 3), team.Object)!;
        archer.SetPosition(foe.WorldPosition - new Vector2(0, 2)); // before the others, who would push him out of reach
        foe.AsMonster(60, 0);
        foe.SetHP(10_000_000);
        var told = new List<string>();
        archer.AnimationCon.SpineAnimation.Event += e => told.Add(e.Name);
        game.Driver.Step(14 * Second);
        var strikes = told.Where(name => name.EndsWith("ffect", StringComparison.Ordinal)).Take(10);
        string[] round = ["AttackEffect", "AttackEffect", "AttackEffect", "AttackEffect", "skill_1_effect"];
        Assert.Equal([.. round, .. round], strikes);
        Assert.True(foe.HeroHP < foe.HeroFullHP);
        foe.Destroy();
        team.ClearHeroSupport();
        archer.Destroy();
        foreach (var role in others) role.Resume();
        game.Driver.Step();
    }

    [Fact]
    public void A_woodcutters_company_strengthens_the_team_until_he_leaves()
    {
        var friend = team.Roles[0];
        int life = friend.RoleAttribute.Life;
        RoleCon cutter = null!;
        team.AddHeroSupport(4, 30, 2, 1, isAppearing: false, role => cutter = role);
        Assert.True(friend.RoleAttribute.Life > life);
        Assert.Equal(3, cutter.SkillCon.TreeDamage);
        cutter.SkillCon.SetSkillLevel(2, 1); // the same level once more changes nothing
        int helped = friend.RoleAttribute.Life;
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
        Assert.Equal((helped, helped), (friend.RoleAttribute.Life, friend.HeroFullHP));
        friend.UI.SetCurrentHp(helped / 2);
        team.ClearHeroSupport();
        Assert.Equal((life, life), (friend.RoleAttribute.Life, friend.HeroFullHP));
        Assert.InRange(friend.HeroHP, life / 2 - 1, life / 2 + 1); // who is hurt stays as badly hurt
        friend.UpdateForTransmit();
        cutter.Destroy();
        game.Driver.Step();
    }

    [Fact]
    public void Whoever_joins_the_team_joins_once_whatever_news_arrive_meanwhile()
    {
        int[] heroes = [.. GUserData.Instance.DHero.TeamInfo(UserData.TeamType.World).Team];
        team.ClearHeroTeam([]);
        var coming = team.InitHero(UserData.TeamType.World);
        while (coming.MoveNext()) Post(GEventKey.E_UPDATE_TEAM_POWER); // as when the server answers about the gems
        Assert.Equal(heroes.Order(), team.Roles.Select(role => role.HeroID).Order());
        game.Driver.Step(3 * Second);
    }

    [Fact]
    public void A_woodcutters_company_ends_with_the_scene()
    {
        var friend = team.Roles[0];
        int life = friend.RoleAttribute.Life;
        RoleCon cutter = null!;
        team.AddHeroSupport(4, 30, 2, 1, isAppearing: false, role => cutter = role);
        team.Roles.Remove(cutter);
        cutter.Object.Destroy(); // without a farewell
        game.Driver.Step();
        team.InitHero(UserData.TeamType.World).MoveNext();
        Assert.Equal(life, friend.RoleAttribute.Life);
    }

    [Fact]
    public void The_fallen_stand_up_again_but_not_those_who_fought_for_the_other_side()
    {
        const int draught = 2604;
        var role = team.Roles[0];
        var foe = team.CreateRole(1, team.MoveOrigin + new Vector2(0, 3), team.Object)!;
        foe.AsMonster(60, 0);
        foe.Die();
        var (config, life) = (GConfigData.Instance, role.HeroFullHP);
        var potion = config.DPotion.Info(draught);
        team.UsePotion(new(potion, config.DBuff.Info(potion.BuffID), potion.Time), null);
        game.Answered();
        int more = role.HeroFullHP;
        Assert.True(more > life);
        while (!role.IsDie) role.BeAttack(int.MaxValue / 2, false); // he may evade
        Assert.Equal((true, 0, RoleCon.State.DIE), (role.IsDie, role.HeroHP, role.RoleState));
        role.OperationState(true);
        Assert.Equal(RoleCon.State.DIE, role.RoleState);
        role.OperationState(false);
        int wait = GConfigData.Instance.DParameter.HeroRevive;
        game.Driver.Step((wait - 1) * Second);
        Assert.True(role.IsDie);
        game.Driver.Step(2 * Second);
        Assert.Equal((false, false, more, more, true), (role.IsDie, role.AnimationCon.IsDie, role.HeroFullHP, role.HeroHP, foe.IsDie));
        foe.Destroy();
        foreach (var working in GUserData.Instance.DPotion.CurrentPotionBuff.Values) working.Timer = 1;
        Assert.True(game.Driver.Until(() => role.HeroFullHP == life));
    }

    /// <summary>The former leader must not stay behind among the heroes who stroll about, whom foes leave alone.</summary>
    [Fact]
    public void A_leader_chosen_while_the_others_catch_up_leads_the_whole_team()
    {
        int former = GUserData.Instance.Data.TeamLeader;
        int size = team.Roles.Count;
        var next = team.Roles.First(role => !role.IsLeader);
        Post(GEventKey.E_VILLAGE_IN, team.Village!);
        Post(GEventKey.E_VILLAGE_OUT);
        GUserData.Instance.Data.TeamLeader = next.HeroID;
        Post(GEventKey.E_TEAM_LEADER_CHANGE);
        Assert.Equal((next, 2), (team.Roles[0], team.Roles.Count));
        game.Driver.Step(5 * Second);
        Assert.Equal(size, team.Roles.Count);
        GUserData.Instance.Data.TeamLeader = former;
    }

    [Fact]
    public void Who_runs_after_the_team_from_a_village_still_runs_after_a_pause()
    {
        RoleCon[] all = [.. team.Roles];
        Post(GEventKey.E_VILLAGE_IN, team.Village!);
        foreach (var role in all)
            if (!role.IsLeader) role.SetRandomPosition(village + new Vector2(0, 9));
        Post(GEventKey.E_VILLAGE_OUT);
        ActorManager.Instance.PauseActorInFarScreen(village, team);
        game.Driver.Step();
        ActorManager.Instance.ResumeActorInFarScreen(team);
        Steer(-Vector2.UnitY, 4);
        bool areTogether = game.Driver.Until(() => team.Roles.Count == all.Length, 5); // some had farther to run
        LetGo(1);
        Assert.True(areTogether);
    }

    [Fact]
    public void Nobody_treads_on_the_spot_or_stays_hurt_while_the_team_rests_in_a_village()
    {
        const int walking = 4;
        team.TransmitHeros(new(-75, 50), null, isHealed: true);
        game.Driver.Step(8 * Second);
        Assert.True(team.IsInVillage);
        foreach (var role in team.AliveRoles) role.BeAttackFullLifePecent(5000);
        var steps = new Dictionary<RoleCon, (Vector2 At, int Since)>();
        for (int i = 0; i < 90 * Second; i++)
        {
            game.Driver.Step();
            foreach (var role in team.AliveRoles)
            {
                bool isOnSpot = role.Model!.CurrentIndex == walking && steps.TryGetValue(role, out var last) && Vector2.Distance(role.WorldPosition, last.At) < 0.2f;
                if (!isOnSpot) steps[role] = (role.WorldPosition, i);
                Assert.InRange(i - steps[role].Since, 0, 4 * Second);
            }
        }
        Assert.All(team.Roles, static role => Assert.Equal(role.HeroFullHP, role.HeroHP));
    }

    [Fact]
    public void Whoever_is_transformed_does_not_strike()
    {
        const int transformed = 11;
        RoleCon archer = null!;
        var others = team.Roles.ToList();
        foreach (var role in others) role.Pause(); // the song of one of them removes buffs
        team.AddHeroSupport(2, 30, 1, 0, isAppearing: false, role => archer = role);
        var foe = team.CreateRole(1, team.MoveOrigin + new Vector2(0, 3), team.Object)!;
        archer.SetPosition(foe.WorldPosition - new Vector2(0, 2)); // before the others, who would stand in his way
        foe.AsMonster(60, 0);
        foe.SetHP(10_000_000);
        RunUntil(() => archer.RoleState == RoleCon.State.ATTACK);
        archer.DoBuff(transformed, 0);
        int strikes = archer.AttackCount;
        game.Driver.Step(2 * Second);
        Assert.Equal((RoleCon.State.IDLE, strikes), (archer.RoleState, archer.AttackCount));
        RunUntil(() => archer.AttackCount > strikes);
        foe.Destroy();
        team.ClearHeroSupport();
        archer.Destroy();
        foreach (var role in others) role.Resume();
        game.Driver.Step();

        void RunUntil(Func<bool> isDone)
        {
            for (int i = 0; i < 5 * Second && !isDone(); i++) game.Driver.Step();
            Assert.True(isDone());
        }
    }

    [Fact]
    public void Scrolls_and_allies_strike_heroes_of_the_other_side()
    {
        const int meteors = 2501, wolf = 201;
        var others = team.Roles.ToList();
        foreach (var role in others) role.Pause();
        var foe = team.CreateRole(1, team.MoveOrigin + new Vector2(0, 3), team.Object)!;
        foe.AsMonster(60, 0);
        foe.SetHP(10_000_000);
        UIMagicScroll.UseMagicScroll(meteors);
        int left = foe.HeroHP;
        Assert.True(left < foe.HeroFullHP);

        MonsterCon ally = null!;
        MonsterManager.Instance.CreateMonster(wolf, foe.WorldPosition, team.Object, monster => (ally = monster).JoinHeroes());
        game.Driver.Step(5 * Second);
        Assert.True(foe.HeroHP < left);
        Assert.Equal(GConfig.Instance.RoleColor, ally.Object.GetInChildren<HealthBar>(inactive: true)!.Colour); // he looks like one of ours
        ally.Object.Destroy();
        foe.Destroy();
        foreach (var role in others) role.Resume();
        game.Driver.Step();
    }

    [Fact]
    public void A_relic_calls_an_ally_who_goes_with_the_team_until_it_comes_home()
    {
        Steer(Vector2.UnitY, 3);
        LetGo(0.1f);
        const int dragonHorn = (int)DataHallowsType.MagicDragonHorn;
        GConfigData.Instance.DHallows.SetHallowsDatas(new() { hallows = [new() { id = dragonHorn, starLevel = 5 }] });
        GameActor? ally = null;
        for (int seconds = 0; ally == null && seconds < 45; seconds++)
        {
            game.Driver.Step(Second);
            ally = ActorManager.Instance.ActorInCircle(team.CheckCenter, 12).Find(actor => actor.IsSummon);
        }
        Assert.Equal((GameActor.Type.ROLE, GameActor.Type.MONSTER), (ally!.ActorType, ally.AttackType));

        ((MonsterCon)ally).InitMove(2, 1, 1); // or it would hardly stroll before it leaves
        float start = ally.WorldPosition.Y;
        Steer(-Vector2.UnitY, 4);
        Assert.True(ally.WorldPosition.Y < start - 3);
        LetGo(5);
        Assert.InRange(Vector2.Distance(ally.WorldPosition, team.TeamPosition), 0, 8);

        team.TransmitHeros(village, null, isHealed: true);
        game.Driver.Step(5 * Second);
        Assert.False(ally.Alive());
        GConfigData.Instance.DHallows.SetHallowsDatas(new() { hallows = [] });
    }
}
