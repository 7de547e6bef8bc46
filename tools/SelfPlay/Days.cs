using Mosslight.Client;

namespace Mosslight.SelfPlay;

/// <summary>Lets the automatic player play day after day: he begins in the morning, plays for some hours and closes the program.</summary>
sealed class Days(Options options, Diary diary)
{
    const int FirstDay = 210, LaterDay = 90;

    /// <summary>Minutes after which a task of the first day counts as one that can't be done.</summary>
    const int Patience = 45;

    /// <summary>
    /// Minutes after which any other task counts as one that can't be done: one of later days, or one that asks for a level. From the third region
    /// on, growing strong enough can take days. A simulated power cut can also cost the keys for a dungeon, and there are new ones only the next
    /// morning.
    /// </summary>
    const int LongPatience = 1500;

    static readonly DateTimeOffset firstMorning = new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero);

    readonly Random dice = new(options.Seed);
    readonly PlayClock clock = new(firstMorning);

    /// <summary>Plays until the task named by --until is done. False when a task could not be done, or the days were not enough.</summary>
    public bool Live()
    {
        string folder = options.PlayerFolder ?? Directory.CreateTempSubdirectory("selfplay-").FullName;
        try
        {
            // A player who was stopped in the middle of a day goes on with that day.
            if (diary.TakeUp(folder) is { } now) clock.Now = now;
            else WakeUp();
            while (diary.Day <= options.Days)
            {
                try
                {
                    if (Play(folder) is { } isDone) return isDone;
                    diary.Day++;
                    WakeUp();
                }
                catch (PowerCut)
                {
                    diary.Tell("the power fails");
                }
            }
            return false;
        }
        finally
        {
            if (options.PlayerFolder == null) Directory.Delete(folder, recursive: true);
        }
    }

    void Begin(GameProgram game)
    {
        if (options.Language is { } language)
        {
            ZRPrefsX.SetInt(GLocalDataKey.AppLanguage, language);
            ZRPrefsX.Save(); // the game reads the settings anew as soon as its server has started
        }
        game.Begin();
    }

    void WakeUp()
    {
        clock.Now = firstMorning.AddDays(diary.Day - 1);
        diary.Begin(diary.Day == 1 ? FirstDay : LaterDay);
    }

    /// <summary>
    /// Plays one day, or what is left of it. True when the task named by --until is done, false when a task can't be
    /// done, null when there is more to do tomorrow.
    /// </summary>
    bool? Play(string folder)
    {
        using var run = new GameRun(folder, clock, dice.Next(), diary, options.Distance, Begin)
        {
            PowerCutAt = options.Cuts is { } often ? diary.Clock + 2 * often * dice.NextDouble() : double.PositiveInfinity,
        };
        var me = new Person(run, diary);
        if (!me.Begin()) throw new InvalidOperationException("The game does not begin");
        var income = new Income();
        if (!Person.Tables.DTask.TryGetInfo(options.Until, out _)) throw new FormatException($"'{options.Until}' is no main task for --until");
        if (Head.Claimed >= options.Until)
        {
            diary.HadDone(options.Until, Head.Title(options.Until));
            return true;
        }
        me.Interruptions.Clear();
        income.From("the night");
        var head = new Head(me);
        while (diary.Clock < diary.Bedtime)
        {
            income.From(head.Act());
            diary.Keep(folder, clock.Now);
            if (Head.Claimed >= options.Until) return true;
            if (diary.Spent < (Head.IsForLevel || diary.Day > 1 || options.Cuts != null ? LongPatience : Patience)) continue;
            diary.GaveUp(Head.Task.ID, Head.Title(Head.Task.ID), me.Describe());
            return false;
        }
        diary.Tell($"day {diary.Day} has brought\n{income}");
        return null;
    }
}
