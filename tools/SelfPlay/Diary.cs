using System.Text.Json;
using Mosslight.Engine;

namespace Mosslight.SelfPlay;

/// <summary>Writes down how long each task took, how often the team fell, and what it had to fetch first.</summary>
sealed class Diary(Action<string> write)
{
    /// <summary>Minutes spent on fetching something that are worth a word.</summary>
    const double Notable = 0.3;

    const string FileName = "diary.json";
    const string Columns = "| {0,-44} | {1,7} | {2,6} | {3,3} | {4,5} | {5,6} | {6,4} | {7,-16} | {8}";

    /// <summary>What is kept for whoever goes on later.</summary>
    sealed record Page(int Day, double Clock, double Begun, double Bedtime, int Falls, DateTimeOffset Now, double Looked, double WentRound, HashSet<string> Beaten,
        double TrainsUntil, float WantedPower, int Caution, int CautionLevel);

    readonly Dictionary<string, double> missing = [];
    readonly List<string> notes = [];
    int falls;
    double begun;
    bool hasHead;

    /// <summary>Minutes of play since the first picture.</summary>
    public double Clock { get; set; }
    public int Day { get; set; } = 1;
    /// <summary>What the clock will say then.</summary>
    public double Bedtime { get; private set; }

    /// <summary>When somebody last looked what could be made stronger.</summary>
    public double Looked { get; set; }

    /// <summary>When the village was last looked after.</summary>
    public double WentRound { get; set; }

    /// <summary>Until when somebody who was beaten looks for strength first, if he hasn't found so much before.</summary>
    public double TrainsUntil { get; set; }
    public float WantedPower { get; set; }

    /// <summary>How many sorts of monsters have proved too strong to live on, and the player's level at which that was so.</summary>
    public int Caution { get; set; }
    public int CautionLevel { get; set; }

    /// <summary>What has proved too hard today.</summary>
    public HashSet<string> Beaten { get; private set; } = [];

    /// <summary>A new morning, which begins in the village.</summary>
    public void Begin(double length)
    {
        Bedtime = Clock + length;
        if (Day > 1) WentRound = double.MinValue;
        Beaten.Clear();
    }

    /// <summary>Minutes since the last task was claimed.</summary>
    public double Spent => Clock - begun;

    /// <summary>Hears every single thing that is done, for whoever wants to know why it takes so long.</summary>
    public Action<string>? Listener { get; init; }

    public void Tell(string what) => Listener?.Invoke($"{Clock,7:F2} {what}");
    /// <summary>How often the team fell since then.</summary>
    public int Falls => falls;
    public void Fell() => falls++;
    public void Lacked(string what, double minutes) => missing[what] = missing.GetValueOrDefault(what) + minutes;

    public void Note(string text)
    {
        if (!notes.Contains(text)) notes.Add(text);
    }

    /// <summary>One line of the table: what the task was, and how it went.</summary>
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

    /// <summary>Writes down where the day stands.</summary>
    public void Keep(string folder, DateTimeOffset now) =>
        SafeFile.Write(Path.Combine(folder, FileName), JsonSerializer.SerializeToUtf8Bytes(new Page(Day, Clock, begun, Bedtime, falls, now, Looked, WentRound, Beaten,
            TrainsUntil, WantedPower, Caution, CautionLevel)));

    /// <summary>Takes up a diary that has been kept.</summary>
    /// <returns>The time of its last page; null for a new one.</returns>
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

    /// <summary>What it looked like when nothing went on any more.</summary>
    public void GaveUp(int task, string title, string state) =>
        write($"Task {task}, \"{title}\", has not been done after {Spent:F0} minutes; fell {falls} times; {string.Join(", ", notes)}; {state}");
}
