using Mosslight.Engine;

namespace Mosslight.SelfPlay.Rough;

/// <summary>
/// Somebody who has the whole game open before him, presses anything, and whose program ends again and again: by its window or by a
/// power cut, in the middle of whatever it does. Days and weeks pass in between. Afterwards all must be as it was.
/// </summary>
sealed class RoughPlay(string folder, Random dice, int longest, Distance distance)
{
    const int Veterans = 99;

    /// <summary>Minutes after which the server has heard of everything.</summary>
    const double Unreported = 0.3;

    /// <summary>Seconds after which a line that was broken has settled.</summary>
    const float Patience = 60;

    /// <summary>Things done until every part of the program has run, between two looks at its memory, and between two days.</summary>
    const int WarmUp = 2000, BetweenLooks = 500, Day = 100;

    /// <summary>Bytes that come and go with what was opened last.</summary>
    const int SmallChange = 30_000_000;

    readonly PlayClock clock = new(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero));
    readonly Diary diary = new(Console.WriteLine);
    readonly Dictionary<string, int> faults = [];

    /// <summary>How the player's things looked last. One of it must be found again; none when nobody can know.</summary>
    readonly Queue<(double Clock, Belongings Things)> looks = new();
    string end = "";
    int life;
    long usual;
    Fidget? fidget;

    /// <returns>False when something went wrong.</returns>
    public static bool Run(Options options)
    {
        int Number(int place, int other) => place < options.Rough!.Count ? options.Rough[place] : other;
        int lives = Number(0, 100), seed = Number(1, 1), longest = Number(2, 0);
        string folder = Directory.CreateTempSubdirectory("roughplay-").FullName;
        try { return new RoughPlay(folder, new Random(seed), longest, options.Distance).Live(lives); }
        finally { Directory.Delete(folder, recursive: true); }
    }

    bool Live(int lives)
    {
        Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Error) Blame($"{entry.Message} {entry.Stack}");
        };
        for (life = 1; life <= lives; life++)
        {
            LiveOnce();
            if (life % 50 == 0) Console.WriteLine($"{life,6} lives");
        }
        Console.WriteLine($"Pressed: {Fidget.Windows}");
        foreach (var (fault, times) in faults) Console.WriteLine($"{times,6} times {fault.Split('\n')[0]}");
        return faults.Count == 0;
    }

    /// <summary>A program that runs for weeks must not need more and more.</summary>
    void LookAtMemory(int acts)
    {
        if (UIManager.IsInitialized) UIManager.Instance.BackMain();
        long now = GC.GetTotalMemory(forceFullCollection: true);
        if (acts <= WarmUp) usual = Math.Max(usual, now);
        else if (now > usual + SmallChange) Blame($"{now / 1e6:0} MB in use instead of {usual / 1e6:0}");
        Console.WriteLine($"{acts,6} things done, {now / 1e6:0.0} MB");
    }

    /// <summary>Tells of each kind of fault once.</summary>
    void Blame(string fault)
    {
        string kind = string.Concat(fault.Where(letter => !char.IsDigit(letter)));
        faults[kind] = faults.GetValueOrDefault(kind) + 1;
        if (faults[kind] == 1) Console.WriteLine($"Life {life}: {fault}\n   after {fidget?.Trail}");
    }

    void LiveOnce()
    {
        var run = new GameRun(folder, clock, dice.Next(), diary, distance, static game => game.Open(GSceneManager.SceneMain, Veterans));
        run.Screen.Find("Canvas_Cheat")?.Destroy();
        if (!GUserData.Instance.IsLoadData) Blame("nobody is logged in");
        else if (looks.Count > 0 && Belongings.Now().NotIn([.. looks.Select(look => look.Things)]).ToList() is { Count: > 0 } changes)
            Blame($"changed by {end}: {string.Join("; ", changes)}");
        if (dice.Next(6) == 0) SleepLong();

        fidget = new Fidget(run, dice);
        looks.Clear();
        int length = longest > 0 ? longest : dice.Next(1, dice.Next(5) == 0 ? 120 : 25);
        for (int acts = 1; acts <= length; acts++)
        {
            fidget.Act();
            if (acts % Day == 0) SleepLong();
            if (acts % BetweenLooks == 0) LookAtMemory(acts);
            if (GUserData.Instance.IsLoadData) looks.Enqueue((diary.Clock, Belongings.Now()));
            while (looks.Count > 0 && looks.Peek().Clock < diary.Clock - Unreported) looks.Dequeue();
        }

        // What is on its way may arrive or not; else it is known what must be there the next time.
        bool isKilled = dice.Next(2) == 0;
        if (dice.Next(4) == 0 || !run.Screen.Until(IsSettled, Patience) || !HearOut(run)) looks.Clear();
        else
        {
            if (!isKilled)
            {
                looks.Clear();
                ZREvents.Instance.PostEvent(GEventKey.E_PLAYER_LEAVES); // the loot that still lies there goes with him
            }
            looks.Enqueue((diary.Clock, Belongings.Now()));
        }
        end = isKilled ? "a power cut" : "closing the window";
        if (isKilled) run.Kill();
        else run.Dispose();
    }

    /// <summary>Client and server have told each other everything, though answers may have been lost before.</summary>
    static bool IsSettled() =>
        GUserData.Instance.IsLoadData && ZRWss.Instance is { IsOpen: true, IsIdle: true } && !NetWaits.Instance.Any;

    /// <summary>The receipt for a purchase comes unasked.</summary>
    static bool HearOut(GameRun run)
    {
        for (int i = 0; i < 150; i++)
        {
            run.Screen.Step();
            Thread.Sleep(1);
        }
        return ZRWss.Instance.IsIdle;
    }

    /// <summary>The machine sleeps with the game open: a day, a week, a season.</summary>
    void SleepLong() => clock.Now += TimeSpan.FromDays(dice.Next(10) switch { < 6 => 1, < 9 => 7, _ => 40 });
}
