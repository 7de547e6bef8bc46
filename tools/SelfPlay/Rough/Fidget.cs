using Mosslight.Engine;

namespace Mosslight.SelfPlay.Rough;

/// <summary>Presses anything, often twice, and never waits for an answer. What has been pressed least comes first.</summary>
sealed class Fidget(GameRun run, Random dice)
{
    const int Remembered = 14;

    /// <summary>Parts of the screen in which nothing is pressed: they would change the player's account or the rules.</summary>
    static readonly HashSet<string> forbidden = ["Account", "Canvas_Cheat"];

    /// <summary>Windows that are opened at once, without the building or the buttons that lead there.</summary>
    static readonly UIManager.UIName[] houses =
    [
        UIManager.UIName.Pub, UIManager.UIName.Treasure, UIManager.UIName.Dungeon, UIManager.UIName.Forge, UIManager.UIName.Abyss, UIManager.UIName.Tower,
        UIManager.UIName.GoddessWish, UIManager.UIName.GoddessDefense, UIManager.UIName.Challenge, UIManager.UIName.Arena, UIManager.UIName.AlchemicPot,
        UIManager.UIName.FishPond, UIManager.UIName.FishShop, UIManager.UIName.HeroSell, UIManager.UIName.Equip,
    ];

    static readonly Dictionary<string, int> pressed = [];

    readonly List<ITappable> targets = [];
    readonly Queue<string> trail = [];

    /// <summary>How many different things have been pressed in each window.</summary>
    public static string Windows => string.Join(", ", pressed.Keys.GroupBy(static name => name.Split('/')[0]).OrderBy(static window => window.Key)
        .Select(static window => $"{(window.Key.Length > 0 ? window.Key : "elsewhere")} {window.Count()}"));

    /// <summary>What was done last, for whoever looks for the cause of a fault.</summary>
    public string Trail => string.Join(", ", trail);

    public void Act()
    {
        switch (dice.Next(20))
        {
            case 0: Drag(); break;
            case 1: Wait(dice.Next(300)); break;
            case 2 when Hurry(): break;
            case 3 when dice.Next(3) == 0: LoseLine(); break;
            case 4 when IsOnMap: Visit(); break;
            default: Press(); break;
        }
    }

    /// <summary>Closes up to four windows in a hurry, by their buttons or by the Escape key.</summary>
    bool Hurry()
    {
        if (!UIManager.IsInitialized) return false;
        bool byKey = dice.Next(2) == 0;
        for (int i = 0; i < 4 && run.Screen.Find("CloseButton") is { } close; i++)
            if (byKey) run.Screen.Key(Key.Escape);
            else run.Screen.Tap(run.Screen.PlaceOf(close));
        Remember("closes all");
        return true;
    }

    bool IsOnMap => run.Screen.Runtime.Scenes.Active.Name == GSceneManager.SceneMain && RoleManager.IsInitialized && UIManager.IsInitialized;

    /// <summary>Opens one of the windows of <see cref="houses"/>, or goes to a building on the map and taps it.</summary>
    public void Visit()
    {
        UIManager.Instance.BackMain();
        if (dice.Next(2) == 0)
        {
            var house = houses[dice.Next(houses.Length)];
            Remember($"visits {house}");
            UIManager.Instance.OpenUI(house);
        }
        else GoTo(RandomBuilding());
        Wait(60);
    }

    /// <summary>A building of any kind: a jetty or a portal is as likely as a house.</summary>
    BuildingCon RandomBuilding()
    {
        var all = new List<BuildingCon>();
        foreach (var root in run.Screen.Runtime.Scenes.Active.Roots) root.GetAll(all);
        var kinds = all.GroupBy(static building => building.GetType()).ToList();
        var kind = kinds[dice.Next(kinds.Count)].ToList();
        return kind[dice.Next(kind.Count)];
    }

    void GoTo(BuildingCon building)
    {
        Remember($"goes to {building.Object.Name}");
        RoleManager.Instance.TransmitHeros(building.RoleMovePosition, null, isHealed: false);
        run.Screen.Until(() => run.Screen.Find("NoTouch") == null, 20);
        if (building.Alive()) building.ClickButton();
        Wait(dice.Next(600));
    }

    /// <summary>Goes on pressing while the line is broken: the server hears what is pressed next, but its answers come late or never.</summary>
    void LoseLine()
    {
        Remember("loses the line");
        run.Line.BreakWithAnswer(seconds: dice.Next(20));
        for (int i = dice.Next(8); i >= 0; i--) Press();
        Wait(dice.Next(1200));
    }

    void Press()
    {
        targets.Clear();
        var scenes = run.Screen.Runtime.Scenes;
        foreach (var scene in scenes.Loaded.Append(scenes.Lasting))
            foreach (var root in scene.Roots) root.GetAll(targets);
        SceneObject? best = null;
        int least = int.MaxValue;
        foreach (var target in targets)
        {
            var o = ((Component)target).Object;
            if (o.GetInParents<Canvas>() == null || Count(o) is var times && times >= least || !IsInReach(o)) continue;
            (best, least) = (o, times);
        }
        if (best == null)
        {
            Wait(10);
            return;
        }
        string name = Name(best);
        pressed[name] = pressed.GetValueOrDefault(name) + 1;
        bool isTwice = dice.Next(3) == 0;
        Remember(name + (isTwice ? " twice" : ""));
        var place = run.Screen.PlaceOf(best);
        run.Screen.Tap(place);
        if (isTwice) run.Screen.Tap(place);
        if (run.Screen.Runtime.Service<Typing>().Field != null) run.Screen.Type($"{dice.Next(1000)}");
        Wait(dice.Next(40));
    }

    /// <summary>How often the object has been pressed, and a little more by chance, so that the others get their turn.</summary>
    int Count(SceneObject o) => pressed.GetValueOrDefault(Name(o)) + dice.Next(4);

    bool IsInReach(SceneObject o)
    {
        for (var above = o; above != null; above = above.Parent)
            if (forbidden.Contains(above.Name)) return false;
        var canvases = run.Screen.Runtime.Service<Canvases>();
        for (var hit = canvases.At(run.Screen.PlaceOf(o), out bool usable); usable && hit != null; hit = hit.Parent)
            if (hit == o) return true;
        return false;
    }

    void Drag()
    {
        var size = run.Window.Size;
        System.Numerics.Vector2 Anywhere() => new(dice.NextSingle() * size.X, dice.NextSingle() * size.Y);
        run.Screen.Drag(Anywhere(), Anywhere(), dice.Next(1, 90));
        Remember("drags");
    }

    void Wait(int steps) => run.Screen.Step(steps);

    void Remember(string what)
    {
        trail.Enqueue(what);
        if (trail.Count > Remembered) trail.Dequeue();
    }

    static string Name(SceneObject o)
    {
        var window = o.GetInParents<UIBase>()?.Object;
        return $"{window?.Name}/{o.Parent?.Name}/{o.Name}";
    }
}
