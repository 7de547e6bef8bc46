using System.Text.Json;
using Mosslight.Engine;

namespace Mosslight.SelfPlay;

/// <summary>Writes a table of how long each task took, how often the team was beaten, and which goods it had to fetch first.</summary>
sealed class Diary(Action<string> write)
{
    /// <summary>Minutes that fetching an item must have taken to be mentioned in the table.</summary>
    const double Notable = 0.3;

    const string FileName = "diary.json";
    const string Columns = "| {0,-44} | {1,7} | {2,6} | {3,3} | {4,5} | {5,6} | {6,4} | {7,-16} | {8}";

    /// <summary>The content of the saved diary, from which a later run can go on.</summary>
    sealed record Page(int Day, double Clock, double Begun, double Bedtime, int Falls, DateTimeOffset Now, double Looked, double WentRound, HashSet<string> Beaten,
        double TrainsUntil, float WantedPower, int Caution, int CautionLevel);

    /// <summary>How many of the latest things are written down when the player gives up.</summary>
    const int Recalled = 12;

    readonly Queue<string> latest = [];
    readonly Dictionary<string, double> missing = [];
    readonly List<string> notes = [];
    int falls;
    double begun;
    bool hasHead;

    /// <summary>Minutes of play since the player first started the game.</summary>
    public double Clock { get; set; }
    public int Day { get; set; } = 1;
    /// <summary>What <see cref="Clock"/> will say when the day ends.</summary>
    public double Bedtime { get; private set; }

    /// <summary>The <see cref="Clock"/> when the player last made the team stronger.</summary>
    public double Looked { get; set; }

    /// <summary>The <see cref="Clock"/> when the player last went round the village.</summary>
    public double WentRound { get; set; }

    /// <summary>
    /// The <see cref="Clock"/> until which a beaten player trains before he tries again, if the team
    /// doesn't reach <see cref="WantedPower"/> earlier.
    /// </summary>
    public double TrainsUntil { get; set; }
    public float WantedPower { get; set; }

    /// <summary>
    /// How many of the latest monster tasks the player skips when he hunts for coins and food, because their monsters are too strong.
    /// </summary>
    public int Caution { get; set; }

    /// <summary>The player's level when he last hunted for coins and food.</summary>
    public int CautionLevel { get; set; }

    /// <summary>The kinds of fight in which the player has failed today, and which he leaves alone until tomorrow.</summary>
    public HashSet<string> Beaten { get; private set; } = [];

    /// <summary>Begins a day of so many minutes. From the second day on, it starts with a round through the village.</summary>
    public void Begin(double length)
    {
        Bedtime = Clock + length;
        if (Day > 1) WentRound = double.MinValue;
        Beaten.Clear();
    }

    /// <summary>Minutes since the last task was claimed.</summary>
    public double Spent => Clock - begun;

    /// <summary>Called with every single thing that the player does, to see why a task takes so long.</summary>
    public Action<string>? Listener { get; init; }

    public void Tell(string what)
    {
        string line = $"{Clock,7:F2} {what}";
        Listener?.Invoke(line);
        latest.Enqueue(line);
        if (latest.Count > Recalled) latest.Dequeue();
    }

    /// <summary>How often the team has been beaten since the last task was claimed.</summary>
    public int Falls => falls;
    public void Fell() => falls++;
    public void Lacked(string what, double minutes) => missing[what] = missing.GetValueOrDefault(what) + minutes;

    public void Note(string text)
    {
        if (!notes.Contains(text)) notes.Add(text);
    }

    /// <summary>Writes a line of the table: which task has been claimed, and how it went.</summary>
    public void Finish(int task, string title, int level, int heroLevel)
    {
        if (!hasHead)
        {
            write(string.Format(Columns, "task", "minutes", "clock", "day", "level", "heroes", "fell", "plan", "short"));
            hasHead = true;
        }
        var words = missing.Where(lack => lack.Value > Notable).Select(lack => $"{lack.Key} {lack.Value:F1}").Concat(notes);
        write(string.Format(Columns, $"{task} {title}", Spent.ToString("F1"), Clock.ToString("F1"), Day, level, heroLevel, falls, Plan.For(task), string.Join(", ", words)));
        (begun, falls, TrainsUntil) = (Clock, 0, 0);
        missing.Clear();
        notes.Clear();
    }

    /// <summary>Saves the diary, so that a later run can go on from here.</summary>
    public void Keep(string folder, DateTimeOffset now) =>
        SafeFile.Write(Path.Combine(folder, FileName), JsonSerializer.SerializeToUtf8Bytes(new Page(Day, Clock, begun, Bedtime, falls, now, Looked, WentRound, Beaten,
            TrainsUntil, WantedPower, Caution, CautionLevel)));

    /// <summary>Goes on with the diary that was saved in this folder, if there is one.</summary>
    /// <returns>The time in the game when it was saved; null when the folder holds none.</returns>
    public DateTimeOffset? TakeUp(string folder)
    {
        string file = Path.Combine(folder, FileName);
        if (!File.Exists(file) || JsonSerializer.Deserialize<Page>(File.ReadAllText(file)) is not { } page) return null;
        (Day, Clock, begun, Bedtime, falls) = (page.Day, page.Clock, page.Begun, page.Bedtime, page.Falls);
        (Looked, WentRound, Beaten) = (page.Looked, page.WentRound, page.Beaten ?? []);
        (TrainsUntil, WantedPower, Caution, CautionLevel) = (page.TrainsUntil, page.WantedPower, page.Caution, page.CautionLevel);
        return page.Now;
    }

    public void HadDone(int task, string title) => write($"Task {task}, \"{title}\", had been claimed before.");

    /// <summary>Writes that a task could not be done, the state in which the player gave up, and what he did last.</summary>
    public void GaveUp(int task, string title, string state) =>
        write($"Task {task}, \"{title}\", has not been done after {Spent:F0} minutes; fell {falls} times; {string.Join(", ", notes)}; {state}\n{string.Join('\n', latest)}");
}
