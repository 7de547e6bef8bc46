using Mosslight.Engine;

namespace Mosslight.SelfPlay;

/// <summary>Somebody who sits before the game: hands, eyes, feet and a diary. Errands are what he does with them.</summary>
sealed class Person
{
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

    /// <summary>From the title to the map.</summary>
    public bool Begin()
    {
        if (!Hand.TapSoon("Start", 60) || !Until(() => Hand.CanTap("Skip") || Eyes.IsOnMap, 60)) return false;
        Hand.Tap("Skip");
        return Until(() => Eyes.IsOnMap, 60);
    }

    public static GUserData Data => GUserData.Instance;
    public static GConfigData Tables => GConfigData.Instance;

    public static int Has(int item) => Data.DItem.ItemValue(item);
    public static string Name(int item) => Tables.DLanguage.GetString(Tables.DItem.Info(item).Name);

    /// <summary>Plays on until something holds; false when it doesn't in time.</summary>
    public bool Until(Func<bool> holds, float seconds) => Run.Screen.Until(holds, seconds);
}
