using System.Numerics;
using Mosslight.Engine;
using static MonsterPlaces;

public sealed class MonsterHomeTests
{
    [Fact]
    public void Whoever_was_led_away_walks_home_unless_it_has_fallen()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans); // the fog is gone there
        var heroes = new List<RoleCon>();
        foreach (var root in game.Driver.Runtime.Scenes.Active.Roots) root.GetAll(heroes);
        foreach (var hero in heroes) hero.Object.Active = false; // its way leads past them
        var place = MonsterPlaces.Make(game);
        var (led, fallen) = (place.Monsters[1], place.Monsters[2]);
        Vector2 home = led.WorldPosition;
        led.SetPosition(home + new Vector2(0, 21));
        game.Driver.Step(20);
        Assert.Equal(MonsterCon.State.BACK_ORIGIN, led.MonsterState);
        Assert.True(game.Driver.Until(() => led.MonsterState == MonsterCon.State.IDLE, 90));
        Assert.InRange(Vector2.Distance(led.WorldPosition, home), 0, 3);
        Kill(fallen);
        fallen.SetToOrigin();
        Assert.Equal(MonsterCon.State.DIE, fallen.MonsterState);
        place.Object.DestroyNow();
    }

    /// <summary>A fallen team that has no village yet wakes up at the same place, and would fall again at once.</summary>
    [Fact]
    public void New_players_begin_where_nobody_fights_or_gathers_unless_they_go_there()
    {
        using var game = new MainSceneGame(1);
        var start = game.Driver.Find("Heroes")!.Find("Start")!.WorldPosition;
        var monsters = game.Driver.Find("Monsters_101")!.Get<MonsterCreator>()!;
        Assert.True(game.Driver.Until(() => monsters.IsInit));
        const float stroll = 1.6f;
        float sight = MathF.Max(GConfigData.Instance.DMonster.DicData[101].SearchRadiu, RoleManager.Instance.RoleSearchRadiu());
        foreach (var info in monsters.Infos) Assert.True(Vector2.Distance(monsters.Object.WorldPosition + info.Position, start) > sight + stroll);
        var near = new List<GameActor>();
        RoleManager.Instance.InCheckRadiuResource(near);
        Assert.Empty(near);
    }

    [Fact]
    public void Every_monster_lives_where_heroes_can_walk()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var map = SceneContents.Of(game.Driver.Runtime.Scenes.Active);
        foreach (var fog in map.Fogs) fog.Open();
        game.Driver.Step(60);
        Assert.NotEmpty(map.Monsters);
        foreach (var camp in map.Monsters)
            foreach (var home in camp.Infos)
            {
                var at = camp.Object.WorldPosition + home.Position;
                Assert.True(game.Driver.Runtime.Navigation.Mesh.TryNearest(at, 0.5f, out _), $"{camp.Object.Name} at {at}");
            }
    }
}

static class MonsterPlaces
{
    /// <summary>Makes a spawn point with four monsters of the meadow, as another visit to the map would.</summary>
    public static MonsterCreator Make(MainSceneGame game, int kind = 102)
    {
        var place = Make<MonsterCreator>(game, $"Place{kind}", $"""<use template="MonsterGroup" kind="{kind}" at="-9 -25" />""");
        Assert.True(game.Driver.Until(() => place.IsInit));
        return place;
    }

    public static T Make<T>(MainSceneGame game, string name, string content) where T : Component
    {
        var templates = game.Driver.Runtime.Templates;
        if (templates.Source(name) == null)
        {
            var files = templates.Source;
            templates.Source = asked => asked == name ? (name, content) : files(asked);
        }
        return templates.Get(name).Copy<T>();
    }

    public static void Kill(MonsterCon monster) => monster.BeAttack(int.MaxValue / 2, false);
}
