namespace Mosslight.SelfPlay;

/// <summary>Day after day: sits down in the morning, plays, closes the program and goes to bed.</summary>
sealed class Days(Options options, Diary diary)
{
    const int FirstDay = 210, LaterDay = 90;

    /// <summary>Minutes after which a task of the first day counts as one that can't be done.</summary>
    const int Patience = 45;

    /// <summary>The same for a level and for all that comes later: from the fen on, growing up to a task can take days.</summary>
    const int LongPatience = 600;

    static readonly DateTimeOffset firstMorning = new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero);

    /// <returns>False when a task could not be done, or the days were not enough.</returns>
    public bool Live()
    {
        string folder = options.PlayerFolder ?? Directory.CreateTempSubdirectory("selfplay-").FullName;
        try
        {
            // Somebody who was stopped in the middle of a day goes on with it.
            for (var now = diary.TakeUp(folder); diary.Day <= options.Days; diary.Day++, now = null)
            {
                if (now == null) diary.Bedtime = diary.Clock + (diary.Day == 1 ? FirstDay : LaterDay);
                if (Play(folder, now ?? firstMorning.AddDays(diary.Day - 1)) is { } isDone) return isDone;
            }
            return false;
        }
        finally
        {
            if (options.PlayerFolder == null) Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>One day. Null when there is more to do tomorrow.</summary>
    bool? Play(string folder, DateTimeOffset now)
    {
        var clock = new PlayClock(now);
        using var run = new GameRun(folder, clock, options.Seed + diary.Day, diary);
        var me = new Person(run, diary);
        if (!me.Begin()) throw new InvalidOperationException("The game does not begin");
        var head = new Head(me);
        while (diary.Clock < diary.Bedtime)
        {
            head.Act();
            diary.Keep(folder, clock.Now);
            if (Head.Claimed >= options.Until) return true;
            if (diary.Spent < (Head.IsForLevel || diary.Day > 1 ? LongPatience : Patience)) continue;
            diary.GaveUp(Head.Task.ID, Head.Title(Head.Task.ID), me.Describe());
            return false;
        }
        return null;
    }
}
