using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// Plays the files in "Walks" line by line for a new player, and compares what has changed on the map after each step with what stands below it: buildings
/// and their labels, trees and fogs, and what was heard.
/// </summary>
public sealed class WalkTests : IDisposable
{
    const int Second = 60;

    readonly StoppedClock clock = new(new(2026, 6, 17, 10, 0, 0, TimeSpan.Zero));
    MainSceneGame game;

    public WalkTests() => game = Alone(new(gameServer: 1, clock: clock));

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Meadow")]
    public void A_player_sees_the_map_change(string walk)
    {
        game.News(); // what greeted him is no part of it
        Description.Play($"Game.Tests/World/Walks/{walk}.txt", step =>
        {
            Take(Written.Words(step));
            return game.News();
        }, Map);
        Assert.Empty(game.Errors);
    }

    /// <summary>Leaves the player alone on the map: no guide or story holds him up, and neither monster nor tree calls the team away.</summary>
    static MainSceneGame Alone(MainSceneGame game)
    {
        foreach (string speakers in new[] { "Guides", "RegionStories" }) game.Driver.Find(speakers)?.DestroyNow();
        foreach (var monsters in All.Monsters) monsters.Object.Active = false;
        foreach (var trees in All.Resources) trees.Object.Active = false;
        game.Driver.Step(Second);
        game.Heard.Clear();
        return game;
    }

    static SceneContents All => SceneContents.Of(Runtime.Current.Scenes.Active);

    void Take(string[] step)
    {
        int number = step.Length > 1 && int.TryParse(step[1], out int value) ? value : 0;
        switch (step[0])
        {
            case "return": game = Alone(game.StartAgain(isKilled: false)); break;
            case "stand":
                var place = Building(step[1]).RoleMovePosition;
                foreach (var role in RoleManager.Instance.Roles) role.SetPosition(place);
                ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, place);
                Wait(step.Length > 2 ? int.Parse(step[2], CultureInfo.InvariantCulture) : 2);
                break;
            case "task":
                GUserData.Instance.Data.TaskMain.ID = number;
                ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_UPDATE);
                Wait(1);
                game.PutWindowsAway();
                break;
            case "have":
                int more = int.Parse(step[2], CultureInfo.InvariantCulture) - GUserData.Instance.DItem.ItemValue(number);
                GUserData.Instance.DItem.AddItem(number, more, is_max_limit: false, is_event: true, is_tip_get: false);
                break;
            case "tap":
                game.Driver.Tap(step[1]);
                Wait(int.Parse(step[2], CultureInfo.InvariantCulture));
                break;
            case "build":
                ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, Building(step[1]).ID);
                Wait(1);
                break;
            case "upgrade": Building(step[1]).DoUpgrade(); break;
            case "grow": Trees(number).Object.Active = true; break;
            case "hit":
                var each = new List<MapResourceCon>();
                Trees(number).Object.GetAll(each);
                foreach (var tree in each) tree.BeAttack(int.Parse(step[2], CultureInfo.InvariantCulture), isCritical: false);
                game.Driver.Step(Second / 3);
                break;
            case "wait": Wait(number); break;
            default: throw new FormatException(step[0]);
        }
    }

    BuildingCon Building(string name) => game.Driver.Find(name)!.Get<BuildingCon>()!;
    static MapResourceCreator Trees(int number) => All.Resources.Find(trees => trees.InstanceIndex == number)!;

    void Wait(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            clock.Now = clock.Now.AddSeconds(1);
            game.Driver.Step(Second);
        }
    }

    static List<string> Map()
    {
        var rows = new List<string>();
        // Chance decides where a plant grows, and so whether somebody is near enough for its label.
        foreach (var building in All.Buildings)
        {
            Add(rows, building.Object.Name, building is GatheringNode ? building.Object.Find("Plant")! : building.Object);
            if (building.Object.Parent?.Find("Awake") is { } circle) Add(rows, $"Lit {building.ID}", circle);
        }
        foreach (var trees in All.Resources) Add(rows, $"Trees {trees.InstanceIndex}", trees.Object);
        rows.AddRange(All.Fogs.Where(static fog => fog.Object.ActiveInTree).Select(static fog => $"Fog at {fog.Land[0]}: thick"));
        return rows;
    }

    static void Add(List<string> rows, string name, SceneObject shown)
    {
        if (!shown.ActiveInTree) return;
        var parts = new List<Component>();
        shown.GetAll(parts);
        string[] words = [.. parts.Select(Tell).Where(static word => word.Length > 0)];
        if (words.Length > 0) rows.Add($"{name}: {string.Join(' ', words)}");
    }

    static string Tell(Component part) => part switch
    {
        SpriteRenderer { Colour.A: > 0, Sprite: { } picture } => Path.GetFileName(picture.Name),
        Skeleton { Puppet: { } figure } skeleton => $"{Path.GetFileName(figure.Name)} ({skeleton.Current})",
        Graphic graphic => Description.Tell(graphic),
        _ => "",
    };
}
