using System.Numerics;
using Mosslight.Engine;

/// <summary>A new player's way through Lantern Meadow, with the real map and server.</summary>
public sealed class MeadowTests : IDisposable
{
    const int Second = 60, Coin = 2001, Ore = 2100, StoneBlock = 2101, Timber = 2102, BlueBerry = 2130, GoldMine = 5001, WoodPortal = 3012, WellCircle = 1001;
    const string BuildButton = "Building_1001/Label/Board/Panel/Open/Build";

    readonly MainSceneGame game = new(gameServer: 1);

    /// <summary>These tests jump from task to task, which no guide could follow.</summary>
    public MeadowTests() => game.Driver.Find("Guides")!.DestroyNow();

    public void Dispose() => game.Dispose();

    static GUserData Player => GUserData.Instance;

    T Find<T>(string name) where T : Component => game.Driver.Find(name)!.Get<T>()!;

    void Go(Vector2 place)
    {
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, place);
        game.Driver.Step(6 * Second);
    }

    static void BeAtTask(int id)
    {
        Player.Data.TaskMain.ID = id;
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_UPDATE);
    }

    /// <summary>Gives the player an item and reports it to the server, which would take it back otherwise.</summary>
    static void Give(int item, int number) => Player.DItem.AddItem(item, number, is_max_limit: false, is_event: true, is_tip_get: false);

    [Fact]
    public void A_circle_paid_with_timber_lifts_the_fog()
    {
        var circle = Find<BuildingMagicCircle>("Building_1001");
        var portal = Find<BuildingTransmit>("Building_3011");
        bool IsWayOpen() => Runtime.Current.Navigation.TryPathLength(circle.RoleMovePosition, portal.RoleMovePosition, out _);
        foreach (string busy in new[] { "Monsters_101", "Nodes" }) game.Driver.Find(busy)!.Active = false; // the hero stays where he is sent
        Go(circle.RoleMovePosition);
        Assert.Equal("Tasks until it opens: 3", game.Read("TaskLock/Task")); // 101 to 103
        Assert.False(portal.IsAreaUnlock || IsWayOpen() || portal.UI.Object.ActiveInTree);
        Assert.True(circle.UI.IsOnBuilding(circle.UI.Object.WorldPosition - new Vector2(0, 0.6f))); // a tap on its lower stones counts, too

        BeAtTask(104);
        Give(Timber, -Player.DItem.ItemValue(Timber));
        game.Driver.Tap(BuildButton);
        Assert.True(game.Driver.Until(() => game.Tips.Contains("Timber: you need more."), 5));
        Give(Timber, 15 - Player.DItem.ItemValue(Timber));
        Assert.True(BuildUntil(() => circle.UI.ConsumeItems[0].Number == 5));
        Assert.Equal(5, circle.UI.ConsumeItems[0].Number);
        Assert.Equal(5, Player.DBuilding.GetUnlockConsumes(WellCircle)!.Consumes[0].Value);
        Assert.False(circle.IsHas);
        Assert.True(game.Sees("PathLine/Line")); // the way to a tree

        Give(Timber, 30 - Player.DItem.ItemValue(Timber));
        Assert.True(BuildUntil(() => circle.IsHas));
        Assert.InRange(Player.DItem.ItemValue(Timber), 25, 45); // nothing is paid twice; what he felled before may still come in
        Assert.True(game.Driver.Until(IsWayOpen, 20));
        Assert.True(portal.IsAreaUnlock && portal.UI.Object.ActiveInTree);
        game.Driver.Step(2 * Second);
        Assert.False(circle.Object.Active);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_has_been_thrown_is_kept_when_the_team_walks_away()
    {
        var circle = Find<BuildingMagicCircle>("Building_1001");
        foreach (string busy in new[] { "Monsters_101", "Nodes" }) game.Driver.Find(busy)!.Active = false;
        Go(circle.RoleMovePosition);
        BeAtTask(104);
        Give(Timber, 40 - Player.DItem.ItemValue(Timber));
        circle.ClickButton();
        Assert.True(game.Driver.Until(() => Player.DItem.ItemValue(Timber) < 35));
        var away = circle.RoleMovePosition + new Vector2(10, -4);
        RoleManager.Instance.Roles[0].SetPosition(away);
        Go(away);
        int paid = 40 - Player.DItem.ItemValue(Timber);
        Assert.InRange(paid, 6, 19);
        Assert.Equal(20 - paid, Player.DBuilding.GetUnlockConsumes(WellCircle)!.Consumes[0].Value);

        int sent = 0;
        ZREvents.Instance.AddAction(GEventKey.E_HERO_MOVE_TARGET, _ => sent++);
        game.Driver.Tap(game.Driver.OnDesign(540, 1250)); // on the ground, where no building stands
        Assert.Equal(0, sent);
        circle.ClickButton();
        Assert.Equal(1, sent);
        Assert.True(game.Driver.Until(() => circle.IsHas, 20));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Beaten monsters and felled trees are remembered by the number of their spawn point, so no two may share one. In villages nobody gathers.
    /// </summary>
    [Fact]
    public void Places_of_monsters_and_nodes_have_numbers_of_their_own_and_nodes_stand_outside_of_villages()
    {
        const float Bounds = 13;
        List<MonsterCreator> monsters = [];
        List<MapResourceCreator> nodes = [];
        List<MapVillageItem> villages = [];
        foreach (var root in game.Driver.Find("Nodes")!.Scene.Roots)
        {
            root.GetAll(monsters, inactive: true);
            root.GetAll(nodes, inactive: true);
            root.GetAll(villages, inactive: true);
        }
        int[] numbers = [.. monsters.Select(place => place.InstanceIndex), .. nodes.Select(place => place.InstanceIndex)];
        Assert.True(numbers.Length > 100 && villages.Count == 6);
        Assert.Empty(numbers.GroupBy(number => number).Where(same => same.Count() > 1).Select(same => same.Key));
        Assert.Empty(nodes.Where(place => villages.Any(village =>
            Vector2.Distance(village.Object.WorldPosition, place.Object.WorldPosition) < Bounds)).Select(place => place.InstanceIndex));
    }

    [Fact]
    public void Who_is_no_longer_steered_comes_to_a_soft_stand()
    {
        foreach (string busy in new[] { "Monsters_101", "Nodes" }) game.Driver.Find(busy)!.Active = false;
        ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_DIRECTION, new Vector2(1, 0));
        game.Driver.Step(Second);
        var feet = RoleManager.Instance.Roles[0].MoveCon;
        float speed = feet.Velocity.Length();
        Assert.InRange(speed, 2, 5);
        ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_END);
        for (int i = 0; i < Second / 2; i++)
        {
            game.Driver.Step();
            float next = feet.Velocity.Length();
            Assert.InRange(next, speed - 0.5f, speed);
            speed = next;
        }
        Assert.Equal(0, speed);
    }

    [Fact]
    public void Chests_come_where_one_can_go_and_no_faster_for_being_left_behind()
    {
        var parameter = GConfigData.Instance.DParameter.Data;
        (parameter.TreasureWorldTime, parameter.TreasureShowDistance, parameter.TreasureHideDistance) = (2, 1000, 1000);
        var chest = game.Driver.Find("Treasures")!.GetInChildren<BuildingTreasure>(inactive: true)!;
        chest.HideTreasure(); // begins anew, with the short wait
        for (int i = 0; i < 4; i++)
        {
            Assert.True(game.Comes(() => chest.Object.Active));
            Assert.True(Runtime.Current.Navigation.TryPathLength(RoleManager.Instance.TeamPosition, chest.Object.WorldPosition, out _));
            chest.HideTreasure();
            Assert.False(game.Driver.Until(() => chest.Object.Active, 1.9f));
        }
        Assert.True(game.Comes(() => chest.Object.Active));
        parameter.TreasureHideDistance = 0; // the team has gone too far
        game.Driver.Step();
        Assert.False(chest.Object.Active);
        parameter.TreasureHideDistance = 1000;
        game.Heard.Clear();
        Assert.True(game.Comes(() => chest.Object.Active));
        Assert.True(game.Driver.Until(() => chest.Object.GetInChildren<BuildingUI>() != null)); // it has opened its eyes
        Assert.Contains(GAudioKey.E_HIT_WOOD, game.Heard);
        chest.Object.GetInChildren<BuildingUI>()!.Tap();
        Assert.Equal((true, false), (UIManager.Instance.IsUIOnShowing(UIManager.UIName.Treasure), chest.Object.Active));
    }

    /// <summary>
    /// Presses the button that builds a moss circle, and again if a passing monster has kept the team from it.
    /// Returns whether the condition holds in the end.
    /// </summary>
    bool BuildUntil(Func<bool> isDone)
    {
        for (int tries = 0; tries < 4 && !isDone(); tries++)
        {
            game.Driver.Tap(BuildButton);
            game.Driver.Until(isDone, 15);
        }
        return isDone();
    }

    void Build(int id, int task)
    {
        BeAtTask(task);
        foreach (int item in new[] { Timber, Ore, Coin }) Give(item, 500);
        var building = Find<BuildingCon>($"Building_{id}");
        Go(building.RoleMovePosition);
        building.UI.Tap();
        Assert.True(game.Driver.Until(() => building.IsHas, 20), $"{id} is not built");
        game.Driver.Step(4 * Second);
    }

    void LightWell()
    {
        foreach (string? monsters in new[] { "Monsters_101", "Monsters_102", "Monsters_103" }) game.Driver.Find(monsters)!.Active = false;
        Build(WellCircle, 104);
        game.Driver.Step(6 * Second);
        UIManager.Instance.BackMain(); // somebody speaks of the light
    }

    /// <summary>The Wishing Tree stands where the nearest vein of all is still under the fog.</summary>
    [Fact]
    public void Who_lacks_ore_is_led_to_a_vein_outside_the_fog()
    {
        LightWell();
        var tree = Find<BuildingCon>("Building_2007").RoleMovePosition;
        var vein = ActorManager.Instance.NearestActorRes(tree, 100, GameActor.Type.MAP_RESOURCE, DataMapResourceType.Ore)!;
        Assert.False(vein.IsInFog);
    }

    [Fact]
    public void Who_wakes_the_village_is_in_it()
    {
        LightWell();
        var hall = Find<BuildingVillageSpirit>("Building_3001");
        RoleManager.Instance.TransmitHeros(hall.RoleMovePosition, null, isHealed: true);
        game.Driver.Step(6 * Second);
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, hall.ID);
        Assert.True(game.Driver.Until(() => RoleManager.Instance.IsInVillage, 20));
        Assert.False(game.Sees("Building_3001/Spirit/Moss")); // the spirit that has woken it is gone
        Go(Find<BuildingCon>("Building_8003").RoleMovePosition);
        Assert.True(game.Driver.Until(() => !RoleManager.Instance.IsInVillage, 20), "nobody can walk out of it");
    }

    [Fact]
    public void The_first_portal_wakes_the_village_where_houses_are_built_and_upgraded()
    {
        LightWell();
        Build(8003, 102);
        game.Answered();
        game.Driver.Step(3 * Second);
        game.Answered();
        UIManager.Instance.BackMain();
        Assert.NotNull(RoleManager.Instance.GetRole(2)); // she was asleep in the camp

        Build(3011, 107);
        Find<BuildingCon>("Building_3011").UI.Tap();
        game.Driver.Step(12 * Second);
        Assert.True(Player.DBuilding.IsVillageUnLock() && RoleManager.Instance.IsInVillage);

        Build(4001, 120);
        Assert.True(Player.DItem.ItemMaxLimit(Timber, out int room));
        var storehouse = Find<BuildingStorage>("Building_4001");
        Player.DItem.ConsumeItem(Timber, Player.DItem.ItemValue(Timber));
        Player.DPlayer.AddExp(20000, is_sync: false);
        game.Driver.Step(30);
        UIManager.Instance.BackMain();
        storehouse.UI.Tap();
        game.Driver.Step(30);
        Assert.True(game.Sees("BuildingUpgradeWindow/Node"));
        Assert.False(game.Sees("JoyStick/Base") || game.Sees("Lower/ChatTicker")); // beside the window, they would look as if they could be used
        var costs = storehouse.UI.Object.Find("Board/Panel/Open")!;
        Assert.False(costs.Active); // the window shows them
        bool IsMarked() => storehouse.Object.Find("News/Mark")!.ActiveInTree;
        Assert.False(IsMarked());
        var upgrade = game.Driver.Find("BuildingUpgradeWindow/Upgrade")!.Get<Button>()!;
        Assert.True(upgrade.LooksOff);
        Give(Timber, 350);
        Give(Ore, 230);
        Assert.True(IsMarked()); // the next level can be paid
        Assert.False(upgrade.LooksOff);
        game.Driver.Tap("BuildingUpgradeWindow/Upgrade");
        Assert.Equal(2, Player.DBuilding.GetBuildingData(4001).Level);
        Assert.True(Player.DItem.ItemMaxLimit(Timber, out int more) && more == room + 325, $"{room} {more}");
        UIManager.Instance.BackMain();
        Assert.True(costs.Active);

        foreach (int building in new[] { GoldMine, WoodPortal }) ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, building);
        int coins = Player.DItem.ItemValue(Coin);
        game.Heard.Clear();
        var stepFromDoor = Find<BuildingGlod>("Building_5001").RoleMovePosition - new Vector2(0, 1.2f);
        RoleManager.Instance.TransmitHeros(stepFromDoor, null, isHealed: false);
        game.Driver.Step(20 * Second);
        Assert.InRange(Player.DItem.ItemValue(Coin), coins + 240, coins + 260); // a new gold mine is full
        Assert.Equal(0, Player.DBuilding.GetBuildingData(GoldMine).Value1);
        Assert.True(game.Heard.Count(static sound => sound == GAudioKey.E_PICK_COIN) > 20); // one for each portion
        Assert.Contains("The portal to the Whispering Wood is open!", game.Tips);

        Find<BuildingCon>("Building_5001").UI.Tap();
        game.Driver.Step(30);
        foreach (int item in new[] { Timber, Ore }) Give(item, 500);
        game.Driver.Tap("BuildingUpgradeWindow/Upgrade");
        Assert.Equal(2, Player.DBuilding.GetBuildingData(GoldMine).Level);
        Assert.Equal("0/336", Find<BuildingCon>("Building_5001").UI.Object.Find("Board/Panel/Counter/Number")!.Get<Text>()!.Content);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Berries_are_gathered_for_energy()
    {
        LightWell();
        var herb = Find<BuildingHerb>("Herb_1");
        Assert.True(game.Driver.Until(() => herb.IsShow));
        Assert.Equal("5", herb.UI.Object.Find("Board/Panel/Counter/Number")!.Get<Text>()!.Content);
        int free = FreeSpots();
        game.Heard.Clear();
        herb.ClickButton();
        game.Answered();
        Assert.Contains(GAudioKey.E_PICK_ITEM, game.Heard);
        Assert.InRange(Player.DItem.ItemValue(BlueBerry), 2, 4);
        var vein = Find<BuildingOre>("Ore_1");
        Assert.True(game.Driver.Until(() => vein.IsShow));
        int blocks = Player.DItem.ItemValue(StoneBlock);
        vein.ClickButton();
        game.Answered();
        Assert.InRange(Player.DItem.ItemValue(StoneBlock), blocks + 4, blocks + 6);
        Assert.True(game.Driver.Until(() => !herb.IsShow));
        Assert.Equal(free + 1, FreeSpots());
        Runtime.Current.Clock.Scale = 50;
        Assert.True(game.Driver.Until(() => herb.IsShow));
        Assert.Equal(free, FreeSpots());
        Assert.Equal(255, herb.Object.Find("Plant")!.Get<SpriteRenderer>()!.Colour.A);
        Assert.Empty(game.Errors);

        int FreeSpots()
        {
            var group = herb.Object.GetInParents<BuildingHerbGroup>()!;
            var spots = new List<Vector2>();
            while (group.GetRandomPosition() is { } spot) spots.Add(spot);
            spots.ForEach(group.ReturnPosition);
            return spots.Count;
        }
    }

    [Fact]
    public void Archers_shoot_from_their_tower_at_whoever_is_near()
    {
        Vector2 nearby = new(1, -27);
        RoleManager.Instance.Roles[0].SetPosition(nearby);
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, nearby);
        game.Driver.Step(Second); // not long enough for him to win alone
        var shots = new List<BulletManager.BulletInfo>();
        ZREvents.Instance.AddAction(BulletManager.ADD_BULLET, shot => shots.Add((BulletManager.BulletInfo)shot!));
        ZREvents.Instance.PostEvent(GEventKey.E_ARCHER_TOWER_START);
        game.Driver.Step(4 * Second);
        Assert.NotEmpty(shots);
        Assert.All(shots, shot => Assert.Equal((600, GameActor.Type.MONSTER), (shot.Damage, shot.TargetType)));
        ZREvents.Instance.PostEvent(GEventKey.E_ARCHER_TOWER_END, 0);
        Assert.False(game.Sees("ArcherTower"));
        Assert.Empty(game.Errors);
    }
}
