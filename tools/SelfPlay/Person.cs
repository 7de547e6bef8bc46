namespace Mosslight.SelfPlay;

/// <summary>The automatic player: hands, eyes and feet to play the game with, and a diary. The errands are what he does with them.</summary>
sealed class Person
{
    /// <summary>The items that <see cref="Describe"/> counts: coins, food, blooms, ingots, mugs and hides.</summary>
    static readonly int[] purse = [2001, 2103, 2108, 2106, 2104, 2105];

    /// <summary>Seconds that it may take from the title screen to the map. On a busy machine the server takes its time.</summary>
    const float Patience = 600;

    public Person(GameRun run, Diary diary)
    {
        (Run, Diary) = (run, diary);
        Hand = new(run, diary);
        Eyes = new(run);
        Feet = new(run, Hand, Eyes);
        Interruptions = new(run, Hand, diary);
    }

    public GameRun Run { get; }
    public Diary Diary { get; }
    public Hand Hand { get; }
    public Eyes Eyes { get; }
    public Feet Feet { get; }
    public Interruptions Interruptions { get; }

    /// <summary>How far the player has come, in a few words.</summary>
    public string Describe()
    {
        var team = Data.DHero.TeamInfo(UserData.TeamType.World).Team
            .Select(hero => Data.DHero.UserHeroInfo(hero, out var record) ? $"hero {hero} level {record.Level} stars {record.StarLevel}" : $"hero {hero}");
        var gear = Data.DEquip.EquipEquiped.Select(piece => Data.DEquip.EquipInfo(piece)).Select(piece => $"{piece.ID}+{piece.StrengthenLv}");
        var goods = purse.Select(item => $"{Has(item)} {Name(item)}");
        return $"level {Data.DPlayer.Level}; {string.Join(", ", team)}; gear {string.Join(' ', gear)}; {string.Join(", ", goods)}";
    }

    /// <summary>Presses "Start" on the title screen, again if the server does not answer, and waits for the map.</summary>
    public bool Begin()
    {
        if (!Until(() => !Hand.Tap("Start") && (Hand.CanTap("Skip") || Eyes.IsOnMap), Patience)) return false;
        Hand.Tap("Skip");
        return Until(() => Eyes.IsOnMap, Patience);
    }

    public static GUserData Data => GUserData.Instance;
    public static GConfigData Tables => GConfigData.Instance;

    public static int Has(int item) => Data.DItem.ItemValue(item);
    public static string Name(int item) => Tables.DLanguage.GetString(Tables.DItem.Info(item).Name);

    /// <summary>Lets the game run until a condition holds; false when it doesn't in time.</summary>
    public bool Until(Func<bool> holds, float seconds) => Run.Screen.Until(holds, seconds);
}
