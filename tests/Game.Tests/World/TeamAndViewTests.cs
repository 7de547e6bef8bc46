using System.Numerics;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

/// <summary>Tests that the camera can look at one place while the team stands at another.</summary>
public sealed class TeamAndViewTests(MainSceneGame.Veteran veteran) : IClassFixture<MainSceneGame.Veteran>
{
    const int Second = 60;
    static readonly Vector2 home = new(0, -1.9f), byTheGate = new(0, -26);

    readonly MainSceneGame game = veteran.Game;
    readonly RoleManager team = RoleManager.Instance;

    void Turn(InputKind kind, Key key) => game.Driver.Runtime.Service<IWindow>().Events.Add(new(kind) { Key = key });

    void Travel(Vector2 place)
    {
        bool isThere = false;
        team.TransmitHeros(place, () => isThere = true, isHealed: true);
        Assert.True(game.Driver.Until(() => isThere, 10));
    }

    /// <summary>Steering moves the team and brings the camera back to it. The player may have been steering already when the camera left.</summary>
    [Theory]
    [InlineData(124, true, false)]
    [InlineData(131, false, false)]
    [InlineData(161, true, true)]
    [InlineData(211, false, true)]
    [InlineData(245, false, false)]
    public void Whoever_steers_while_he_looks_at_a_far_place_has_his_team_at_once(int path, bool isInVillage, bool isSteering)
    {
        Travel(isInVillage ? home : byTheGate);
        if (isSteering)
        {
            Turn(InputKind.KeyDown, Key.Left);
            game.Driver.Step(10);
        }
        var start = team.Roles[0].WorldPosition;
        var leader = team.Roles.First(role => role.IsLeader);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, path);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer"), 5));
        game.Driver.Step(2 * Second);
        Assert.True(Vector2.Distance(team.ScreenCenter, start) > 20);
        Assert.InRange(Vector2.Distance(team.MoveOrigin, start), 0, 4);

        Turn(InputKind.KeyDown, Key.Up);
        game.Driver.Step(Second / 2);
        Assert.True(game.Driver.Runtime.Service<Cameras>().Main!.View.Bounds.Contains(leader.WorldPosition));
        Assert.False(game.Sees("GuideWay/Pointer") || game.Sees("GuideWay/Back"));
        game.Driver.Step(Second / 2);
        Turn(InputKind.KeyUp, Key.Up);
        Turn(InputKind.KeyUp, Key.Left);
        game.Driver.Step(3 * Second);
        Assert.InRange(Vector2.Distance(leader.WorldPosition, start), 0, 8);
        Assert.Equal((isInVillage, !isInVillage), (team.IsInVillage, game.Driver.Find("Return")!.Get<Button>()!.Usable));
        Assert.All(team.AliveRoles, role => Assert.InRange(Vector2.Distance(role.WorldPosition, leader.WorldPosition), 0, isInVillage ? 20 : 12));
    }

    [Fact]
    public void Whoever_holds_a_key_while_he_looks_at_a_far_place_walks_on_when_he_comes_back()
    {
        Travel(byTheGate);
        Turn(InputKind.KeyDown, Key.Down);
        game.Driver.Step(10);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, 124);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer"), 5));
        var start = team.TeamPosition;
        game.Driver.Tap("GuideWay/Back");
        game.Driver.Step(2 * Second);
        Turn(InputKind.KeyUp, Key.Down);
        game.Driver.Step();
        Assert.True(Vector2.Distance(team.TeamPosition, start) > 3);
    }

    [Fact]
    public void Whoever_calls_the_door_home_while_he_looks_at_a_far_place_sees_it_open()
    {
        Travel(byTheGate);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, 124);
        Assert.True(game.Driver.Until(() => game.Sees("GuideWay/Pointer"), 5));
        game.Driver.Tap("Return");
        game.Driver.Step(Second);
        Assert.True(game.Driver.Runtime.Service<Cameras>().Main!.View.Bounds.Contains(BuildManager.Instance.DoorTarget!.GetPosition()));
        Assert.False(game.Sees("GuideWay/Pointer") || game.Sees("GuideWay/Back"));
    }

    /// <summary>The server may answer a press on "Best team" when the team is on its way already.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(150)]
    public void Heroes_who_are_replaced_while_they_travel_arrive_first(int frames)
    {
        Travel(home);
        var best = GUserData.Instance.DHero.TeamInfo(UserData.TeamType.World).Team.ToList();
        var (before, isThere) = (team.Roles[0], false);
        team.TransmitHeros(byTheGate, () => isThere = true, isHealed: true);
        game.Driver.Step(frames);
        GUserData.Instance.DHero.OneClickDeployment(new() { memberList = best, leaderId = best[0], teamType = (int)UserData.TeamType.World });
        Assert.True(game.Driver.Until(() => isThere, 10));
        Assert.True(game.Driver.Until(() => !before.Alive()));
        Assert.Equal(best.Order(), team.Roles.Select(role => role.HeroID).Order());
        Assert.All(team.Roles, role => Assert.InRange(Vector2.Distance(role.WorldPosition, byTheGate), 0, 5));
    }

    [Fact]
    public void A_door_leads_home_and_another_one_back_once()
    {
        Travel(byTheGate);
        game.Driver.Tap("Return");
        game.Driver.Step();
        var door = BuildManager.Instance.DoorTarget!;
        ActorManager.Instance.NearestActor(byTheGate, 50, BattleLayers.Mask(BattleLayers.Monster), GameActor.Type.MONSTER)!.SetPosition(door.GetPosition());
        Assert.True(game.Driver.Until(() => door.MonsterNumber > 0));
        game.Driver.Tap("DoorAway");
        Assert.Equal((false, GConfigData.Instance.DLanguage.GetString("kill_nearby_monsters")), (team.IsTravelling, game.Tips[^1]));
        Assert.True(game.Driver.Until(() =>
        {
            foreach (var foe in ActorManager.Instance.ActorInCircle(byTheGate, 9, BattleLayers.Mask(BattleLayers.Monster))) foe.BeAttack(int.MaxValue / 2, false);
            return door.MonsterNumber == 0; // or it would stay shut
        }));
        Take("DoorAway");
        Assert.InRange(Vector2.Distance(team.TeamPosition, BuildManager.Instance.DoorOrigin!.GetPosition()), 0, 4);
        Assert.True(team.IsInVillage);
        var seen = game.Driver.Find("DoorHome")!.GetInChildren<SpriteRenderer>()!.Object.WorldPosition;
        var statue = game.Driver.Find("Building_2006")!.WorldPosition;
        foreach (var place in team.AliveRoles.Select(static hero => hero.WorldPosition).Append(statue))
            Assert.True(MathF.Abs(place.X - seen.X) > 1, $"{place} is behind or before the door at {seen}");
        UIManager.Instance.OpenUI(UIManager.UIName.Map);
        game.Driver.Step(Second);
        game.Driver.Wheel(game.Driver.PlaceOf(game.Driver.Find("MapWindow/Team")!), -3); // the other end of the door lies south
        Take("MapWindow/DoorHome");
        Assert.InRange(Vector2.Distance(team.TeamPosition, byTheGate), 0, 4);
        Assert.False(game.Sees("DoorAway") || game.Sees("DoorHome"));

        void Take(string door)
        {
            game.Driver.Step(Second);
            game.Driver.Tap(door);
            Assert.True(team.IsTravelling);
            Assert.True(game.Driver.Until(() => !team.IsTravelling));
        }
    }

    [Fact]
    public void No_door_home_comes_up_behind_a_tree()
    {
        Travel(byTheGate);
        var tree = ActorManager.Instance.NearestActor(byTheGate, 50, GConfig.Instance.GatherLayer, GameActor.Type.MAP_RESOURCE)!.WorldPosition;
        Travel(tree - new Vector2(0, 0.8f));
        game.Driver.Tap("Return");
        var fromTree = BuildManager.Instance.DoorTarget!.GetPosition() - tree;
        Assert.True(fromTree.Y < 0 || MathF.Abs(fromTree.X) > 1, $"{fromTree}");
    }

    [Fact]
    public void Scrolls_heal_free_and_protect_all_heroes_and_freeze_their_foes()
    {
        const int frozen = 30101, boar = 1074;
        Travel(home);
        foreach (var hero in team.AliveRoles)
        {
            hero.UI.DeductHP(hero.UI.CurrentHP / 2); // a blow he might evade
            hero.DoBuff(frozen, 0);
        }
        int[] wounded = [.. team.AliveRoles.Select(static hero => hero.UI.CurrentHP)];
        new UIMagicScrollSkillFrom2503().Effect();
        new UIMagicScrollSkillFrom2505().Effect();
        new UIMagicScrollSkillFrom2502().Effect();
        new UIMagicScrollSkillFrom2504().Effect();
        game.Driver.Step();
        Assert.All(team.AliveRoles.Zip(wounded), static hero => Assert.True(hero.First.UI.CurrentHP > hero.Second));
        Assert.All(team.AliveRoles, static hero => Assert.Equal((false, true, true, true), (hero.IsHasBuff(DataBuffType.Frozen),
            hero.IsHasBuff(DataBuffType.Immune), hero.IsHasBuff(DataBuffType.AttributeChanges), hero.IsHasBuff(DataBuffType.ReduceDamageHalo))));

        MonsterCon? foe = null;
        Travel(byTheGate);
        MonsterManager.Instance.CreateMonster(boar, byTheGate, team.Object, made => foe = made);
        game.Driver.Step();
        new UIMagicScrollSkillFrom2500().Effect();
        Assert.True(foe!.IsHasBuff(DataBuffType.Frozen));
    }

    [Fact]
    public void Only_who_travels_to_another_region_is_told_its_name_at_once()
    {
        Travel(byTheGate);
        var names = new List<string>();
        ZREvents.Instance.AddAction(GEventKey.E_UI_TIP_NAME, name => names.Add((string)name!));
        Travel(home);
        Assert.True(team.IsInVillage);
        Assert.Empty(names);
        Assert.True(game.Sees("FernhollowLife") && !game.Sees("OwlgateLife"));
        Travel(new(-70, 0));
        game.Driver.Step(10);
        Assert.Equal(2, GUserData.Instance.CurrentMapID);
        Assert.Contains("Whispering Wood", names);
        Assert.True(game.Sees("OwlgateLife") && !game.Sees("FernhollowLife"));
    }

    /// <summary>The settings and the scene tell in numbers of their own how far that is.</summary>
    [Fact]
    public void Regions_are_shown_and_fights_pause_as_far_as_the_widest_window_sees()
    {
        const float highest = 24; // while the team travels
        float widest = highest * GameWindow.Widest;
        Assert.InRange(game.Driver.Find("Map/Eye")!.Get<BoxCollider>()!.Size.X, widest, float.MaxValue);
        Assert.InRange(GConfig.Instance.ScreenSizeFar.X, widest, float.MaxValue);
    }

    [Fact]
    public void Villagers_walk_to_and_fro_and_look_where_they_go()
    {
        Travel(home);
        var all = new List<Stroller>();
        game.Driver.Find("FernhollowLife")!.GetAll(all);
        var places = all.ConvertAll(static somebody => somebody.Object.Position);
        int walks = 0, stands = 0;
        for (int look = 0; look < 40; look++)
        {
            game.Driver.Step(Second / 2);
            var before = all.ConvertAll(static somebody => somebody.Object.Position);
            game.Driver.Step();
            var now = all.ConvertAll(static somebody => (somebody.Object.Position, Body: somebody.Object.GetInChildren<Skeleton>()!));
            var seen = now.ConvertAll(static somebody => (somebody.Body.Current, somebody.Body.ScaleX));
            game.Driver.Step();
            for (int i = 0; i < all.Count; i++)
            {
                var (place, way, next) = (now[i].Position, now[i].Position - before[i], all[i].Object.Position - now[i].Position);
                Assert.InRange(Vector2.Distance(place, places[i]), 0, 12);
                if (way == Vector2.Zero && next == Vector2.Zero)
                {
                    stands++;
                    Assert.Equal("idle", seen[i].Current);
                }
                else if (way != Vector2.Zero && next != Vector2.Zero)
                {
                    walks++;
                    Assert.Equal(("move", way.X < 0 ? -1 : 1), seen[i]);
                }
            }
        }
        Assert.True(walks > 20 && stands > 20, $"{walks} {stands}");
    }

    [Fact]
    public void First_portal_asks_where_to_go_when_other_regions_are_open()
    {
        Travel(byTheGate);
        game.Driver.Find("Building_3011")!.Get<BuildingTransmit>()!.UI.Tap();
        Assert.True(game.Driver.Until(() => game.Sees("TravelWindow"), 5));
        UIManager.Instance.BackMain();
    }
}
