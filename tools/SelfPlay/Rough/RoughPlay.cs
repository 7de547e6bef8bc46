using System.Globalization;
using Mosslight.Engine;

namespace Mosslight.SelfPlay.Rough;

/// <summary>
/// Somebody who has the whole game open before him, presses anything, and whose program ends again and again: by its window or by a
/// power cut, in the middle of whatever it does. Days and weeks pass in between. Afterwards all must be as it was.
/// </summary>
static class RoughPlay
{
    const int Veterans = 99;

    /// <summary>Minutes after which the server has heard of everything.</summary>
    const double Unreported = 0.3;

    /// <summary>Lives until every part of the program has run, and bytes that come and go with caches.</summary>
    const int WarmUp = 30, SmallChange = 8_000_000;

    /// <returns>False when something went wrong.</returns>
    public static bool Run(string[] args)
    {
        int lives = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 100;
        int seed = args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 1;
        string folder = Directory.CreateTempSubdirectory("roughplay-").FullName;
        try { return Live(folder, lives, new Random(seed)); }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static bool Live(string folder, int lives, Random dice)
    {
        var clock = new PlayClock(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero));
        var diary = new Diary(Console.WriteLine);
        var faults = new Dictionary<string, int>();
        string life = "";
        Fidget? fidget = null;
        void Blame(string fault)
        {
            string kind = string.Concat(fault.Where(letter => !char.IsDigit(letter)));
            faults[kind] = faults.GetValueOrDefault(kind) + 1;
            if (faults[kind] == 1) Console.WriteLine($"{life}: {fault}\n   after {fidget?.Trail}");
        }
        Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Error) Blame($"{entry.Message} {entry.Stack}");
        };

        var looks = new Queue<(double Clock, Belongings Belongings)>();
        string end = "";
        long first = 0, last = 0;
        for (int i = 1; i <= lives; i++)
        {
            life = $"Life {i}";
            using var line = new Line();
            var run = new GameRun(folder, clock, dice.Next(), diary, game =>
            {
                SettingsAssets.Adjust<GNetConfig>(net => net.Net.LocalWss = line.To(net.Net.LocalWss));
                game.Open(GSceneManager.SceneMain, Veterans);
            });
            run.Screen.Find("DeveloperTools")?.Destroy();
            if (!GUserData.Instance.IsLoadData) Blame("nobody is logged in");
            else if (looks.Count > 0)
                foreach (string change in Belongings.Now().NotIn([.. looks.Select(look => look.Belongings)])) Blame($"changed by {end}: {change}");
            if (dice.Next(6) == 0) clock.Now += TimeSpan.FromDays(dice.Next(10) switch { < 6 => 1, < 9 => 7, _ => 40 });

            bool isWaiting = false;
            ZREvents.Instance.AddAction(GEventKey.E_NET_WAIT_UI, waits => isWaiting = (bool)waits!);
            fidget = new Fidget(run, line, dice);
            looks.Clear();
            for (int acts = dice.Next(1, 30); acts > 0; acts--)
            {
                fidget.Act();
                if (GUserData.Instance.IsLoadData) looks.Enqueue((diary.Clock, Belongings.Now()));
                while (looks.Count > 0 && looks.Peek().Clock < diary.Clock - Unreported) looks.Dequeue();
            }

            // What is on its way may arrive or not; else it is known what must be there the next time.
            bool isKilled = dice.Next(2) == 0;
            if (dice.Next(4) == 0 || fidget.HasLostLine || !run.Screen.Until(() => GUserData.Instance.IsLoadData && ZRWss.Instance.IsIdle && !isWaiting, 10)) looks.Clear();
            else
            {
                if (!isKilled) looks.Clear();
                looks.Enqueue((diary.Clock, Belongings.Now()));
            }
            end = isKilled ? "a power cut" : "closing the window";
            if (isKilled) run.Kill();
            else run.Dispose();

            if (i % 10 != 0) continue;
            Singletons.Reset();     // else they keep the last game
            last = GC.GetTotalMemory(forceFullCollection: true);
            if (i == WarmUp) first = last;
            Console.WriteLine($"{i,6} lives {last / 1e6,9:0.0} MB, {Fidget.Things} things pressed");
        }
        foreach (var (fault, times) in faults) Console.WriteLine($"{times,6} times {fault.Split('\n')[0]}");
        return faults.Count == 0 && (lives <= WarmUp || last - first < SmallChange);
    }
}
