/// <summary>
/// Decides when which monsters come. A wave's monsters gather at their places, and one place after another sends its group. The next wave
/// comes when the time of the last one is up.
/// </summary>
public sealed class MonsterCrowds(Func<int, DataGoddessDefenseItem> wave, int waves, bool isEndless)
{
    /// <summary>Seconds between the groups of a wave.</summary>
    const float TimeDelta = 3;

    readonly record struct Crowd(int Place, List<(int ID, int Number)> Monsters, float Time);

    readonly List<Crowd> waiting = [];

    /// <summary>The number of the wave within its round, from 1 on.</summary>
    public int Wave { get; private set; }

    /// <summary>
    /// The round, from 1 on. Endless battles begin the waves anew in each, with stronger monsters. The last wave of a round already counts
    /// as part of the next.
    /// </summary>
    public int Round { get; private set; } = 1;

    /// <summary>How many waves have begun in all rounds.</summary>
    public int Begun { get; private set; }

    /// <summary>Seconds until the next wave.</summary>
    public float Countdown { get; private set; }

    public bool IsLast => !isEndless && Wave >= waves;

    /// <summary>Whether all monsters of the battle have come.</summary>
    public bool IsOver => IsLast && waiting.Count == 0;

    /// <summary>Lets time pass, and sends the monsters that are due.</summary>
    /// <param name="come">Called with the id of each monster that comes, and the number of its place.</param>
    /// <returns>Whether a new wave has begun.</returns>
    public bool Advance(float seconds, Action<int, int> come)
    {
        Countdown = MathF.Max(0, Countdown - seconds);
        Send(seconds, come);
        if (Countdown > 0 || IsLast) return false;
        Begin();
        Send(0, come);
        return true;
    }

    void Send(float seconds, Action<int, int> come)
    {
        for (int i = 0; i < waiting.Count;)
        {
            var crowd = waiting[i] with { Time = waiting[i].Time - seconds };
            if (crowd.Time > 0)
            {
                waiting[i++] = crowd;
                continue;
            }
            waiting.RemoveAt(i);
            foreach (var (id, number) in crowd.Monsters)
                for (int n = 0; n < number; n++) come(id, crowd.Place);
        }
    }

    void Begin()
    {
        if (Wave >= waves) Wave = 0;
        Wave++;
        Begun++;
        var row = wave(Wave);
        Countdown = row.CD;
        int first = waiting.Count;
        foreach (var monster in row.Monsters)
            foreach (int place in monster.pos)
            {
                int known = waiting.FindIndex(first, crowd => crowd.Place == place);
                if (known < 0)
                {
                    known = waiting.Count;
                    waiting.Add(new(place, [], (known - first) * TimeDelta));
                }
                waiting[known].Monsters.Add((monster.ID, monster.Num));
            }
        if (isEndless && Wave >= waves) Round++;
    }
}
