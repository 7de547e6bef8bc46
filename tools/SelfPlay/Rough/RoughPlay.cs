using Mosslight.Engine;

namespace Mosslight.SelfPlay.Rough;

/// <summary>
/// Plays roughly: a player who has unlocked the whole game presses anything, and the program ends again and again, by its window or by a power cut,
/// in the middle of whatever it does. Days and weeks pass in between. Each time the player must find everything as it was.
/// </summary>
sealed class RoughPlay(string folder, Random dice, int longest, Distance distance)
{
    const int Veterans = 99;

    /// <summary>Minutes of play after which the client has reported every change to the server.</summary>
    const double Unreported = 0.3;

    /// <summary>Seconds to wait at most until client and server have told each other everything. A failure of the line can delay it.</summary>
    const float Patience = 60;

    /// <summary>
    /// How many presses it takes until every part of the program has run, from one check of its
    /// memory to the next, and from one day to the next.
    /// </summary>
    const int WarmUp = 2000, BetweenLooks = 500, Day = 100;

    /// <summary>By how many bytes the memory in use may change, depending on what was opened last.</summary>
    const int ToleratedBytes = 30_000_000;

    readonly PlayClock clock = new(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero));
    readonly Diary diary = new(Console.WriteLine);
    readonly Dictionary<string, int> faults = [];

    /// <summary>
    /// What the player owned at several moments before the program ended. After the next start he must own no more than the most and no less than the
    /// least of it. Empty when requests were still on their way, so that nobody can know.
    /// </summary>
    readonly Queue<(double Clock, Belongings Things)> looks = new();
    string end = "";
    int life;
    long usual;
    Fidget? fidget;

    /// <summary>Starts and ends the game as often as the command line asks for. False when a fault was found.</summary>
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

    /// <summary>Notes a fault when the program uses much more memory than at the beginning: it must be able to run for weeks.</summary>
    void LookAtMemory(int acts)
    {
        if (UIManager.IsInitialized) UIManager.Instance.BackMain();
        long now = GC.GetTotalMemory(forceFullCollection: true);
        if (acts <= WarmUp) usual = Math.Max(usual, now);
        else if (now > usual + ToleratedBytes) Blame($"{now / 1e6:0} MB in use instead of {usual / 1e6:0}");
        Console.WriteLine($"{acts,6} things done, {now / 1e6:0.0} MB");
    }

    /// <summary>Counts a fault, and writes it down when it is the first of its kind.</summary>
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

        // Some lives end while requests are on their way, so that nobody can know what the player will own. After the others it is known.
        bool isKilled = dice.Next(2) == 0;
        if (dice.Next(4) == 0 || !run.Screen.Until(IsSettled, Patience) || !HearOut(run)) looks.Clear();
        else
        {
            if (!isKilled)
            {
                looks.Clear();
                ZREvents.Instance.PostEvent(GEventKey.E_PLAYER_LEAVES); // the player takes along the loot that still lies there
            }
            looks.Enqueue((diary.Clock, Belongings.Now()));
        }
        end = isKilled ? "a power cut" : "closing the window";
        if (isKilled) run.Kill();
        else run.Dispose();
    }

    /// <summary>Whether the client is logged in, connected and waits for no answer.</summary>
    static bool IsSettled() =>
        GUserData.Instance.IsLoadData && ZRWss.Instance is { IsOpen: true, IsIdle: true } && !NetWaits.Instance.Any;

    /// <summary>
    /// Waits a moment for what the server sends by itself, such as the receipt for a purchase. False when the client is busy again.
    /// </summary>
    static bool HearOut(GameRun run)
    {
        for (int i = 0; i < 150; i++)
        {
            run.Screen.Step();
            Thread.Sleep(1);
        }
        return ZRWss.Instance.IsIdle;
    }

    /// <summary>Lets the machine sleep with the game open: for a day, a week or a season.</summary>
    void SleepLong() => clock.Now += TimeSpan.FromDays(dice.Next(10) switch { < 6 => 1, < 9 => 7, _ => 40 });
}
