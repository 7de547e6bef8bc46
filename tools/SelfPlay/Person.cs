namespace Mosslight.SelfPlay;

/// <summary>Somebody who sits before the game: hands, eyes, feet and a diary. Errands are what he does with them.</summary>
sealed class Person
{
    /// <summary>Coins, food, blooms, ingots, mugs and hides.</summary>
    static readonly int[] purse = [2001, 2103, 2108, 2106, 2104, 2105];

    /// <summary>Seconds for the way from the title to the map. On a busy machine the server takes its time.</summary>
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

    /// <summary>How far he has come, in a few words.</summary>
    public string Describe()
    {
        var team = Data.DHero.TeamInfo(UserData.TeamType.World).Team
            .Select(hero => Data.DHero.UserHeroInfo(hero, out var record) ? $"hero {hero} level {record.Level} stars {record.StarLevel}" : $"hero {hero}");
        var gear = Data.DEquip.EquipEquiped.Select(piece => Data.DEquip.EquipInfo(piece)).Select(piece => $"{piece.ID}+{piece.StrengthenLv}");
        var goods = purse.Select(item => $"{Has(item)} {Name(item)}");
        return $"level {Data.DPlayer.Level}; {string.Join(", ", team)}; gear {string.Join(' ', gear)}; {string.Join(", ", goods)}";
    }

    /// <summary>From the title to the map. When the village has not answered, he presses again.</summary>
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

    /// <summary>Plays on until something holds; false when it doesn't in time.</summary>
    public bool Until(Func<bool> holds, float seconds) => Run.Screen.Until(holds, seconds);
}
