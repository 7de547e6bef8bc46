using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Daily and weekly tasks: finished ones bring points, and points open boxes. What was in boxes that were not opened in time comes by letter.
/// </summary>
sealed class TaskFeature : Feature
{
    [Answers(Action.TaskDailyGet)]
    static Response.TaskDailyGet GetDaily(Call call) => new() { Data = Tell(call, Daily(call)) };

    [Answers(Action.TaskWeeklyGet)]
    static Response.TaskWeeklyGet GetWeekly(Call call)
    {
        // A client that plays on over midnight asks for new tasks; the day counts as one on which the player has come.
        Attend(call);
        var today = call.Player.Today<Visits>();
        today.Count = Math.Max(1, today.Count);
        return new() { Data = Tell(call, Weekly(call)) };
    }

    [Answers(Action.TaskDailyCurrentSet)]
    static void SetDaily(Call call, Request.TaskDailyCurrentSet request) => Report(Daily(call), request.ID, request.Current);

    [Answers(Action.TaskWeeklyCurrentSet)]
    static void SetWeekly(Call call, Request.TaskWeeklyCurrentSet request) => Report(Weekly(call), request.ID, request.Current);

    [Answers(Action.TaskDailyScoreGet)]
    static Response.TaskDailyScoreGet ClaimDaily(Call call, Request.TaskDailyScoreGet request)
    {
        var claimed = Claim(call, Daily(call), request.list.Contains);
        return new Response.TaskDailyScoreGet { result = claimed.Count > 0, successIds = claimed, Score = Daily(call).Score };
    }

    [Answers(Action.TaskWeeklyScoreGet)]
    static Response.TaskWeeklyScoreGet ClaimWeekly(Call call, Request.TaskWeeklyScoreGet request)
    {
        var claimed = Claim(call, Weekly(call), request.list.Contains);
        return new Response.TaskWeeklyScoreGet { result = claimed.Count > 0, successIds = claimed, Score = Weekly(call).Score };
    }

    [Answers(Action.TaskDailyRewardGet)]
    static Response.TaskDailyRewardGet OpenDaily(Call call, Request.TaskDailyRewardGet request)
    {
        var (opened, gifts, hasPassRisen) = Open(call, Daily(call), request.list.Contains);
        return new Response.TaskDailyRewardGet
        {
            result = opened.Count > 0, successIds = opened, list = gifts, TaskDaily = Data(call, Daily(call)),
            warOrderUpgrade = hasPassRisen,
        };
    }

    [Answers(Action.TaskWeeklyRewardGet)]
    static Response.TaskWeeklyRewardGet OpenWeekly(Call call, Request.TaskWeeklyRewardGet request)
    {
        var (opened, gifts, hasPassRisen) = Open(call, Weekly(call), request.list.Contains);
        return new Response.TaskWeeklyRewardGet
        {
            result = opened.Count > 0, successIds = opened, list = gifts, TaskWeekly = Data(call, Weekly(call)),
            warOrderUpgrade = hasPassRisen,
        };
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        data.TaskDaily = Tell(call, Daily(call));
        data.TaskWeekly = Tell(call, Weekly(call));
        Attend(call); // the client adds this log-in by itself, once the tasks are open
    }

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<DailyTasks>().Period != 0) Daily(call);
        if (call.Player.Get<WeeklyTasks>().Period != 0) Weekly(call);
    }

    static DailyTasks Daily(Call call) => Current(call, call.Player.Get<DailyTasks>(), call.Player.Today<DailyTasks>());
    static WeeklyTasks Weekly(Call call) => Current(call, call.Player.Get<WeeklyTasks>(), call.Player.ThisWeek<WeeklyTasks>());

    /// <summary>The tasks of this day or week. The first call in a new one sends what the boxes of the last one still hold.</summary>
    static T Current<T>(Call call, T last, T book) where T : TaskBook
    {
        if (!last.IsTold || last.Period >= book.Period) return book;
        // Until the tasks are unlocked, the player knows nothing of them.
        if (call.Player.Get<MainTask>().Id <= MainTaskFeature.Unlocking(call, DataUnlockInfoID.DailyTasks)) return book;
        Claim(call, last, _ => true);
        MailFeature.SendLeftovers(call, "letter_unclaimed", Earned(call, last, _ => true).Boxes.SelectMany(box => box.Reward).Items());
        return book;
    }

    /// <summary>Counts the day as one on which the player has played, also when the tasks are not open yet.</summary>
    static void Attend(Call call)
    {
        var week = Weekly(call);
        if (!week.Days.Add(call.Clock.Day)) return;
        foreach (var task in Tasks(call, week).Where(task => task.TargetType == DataTaskTargetType.Login))
            week.Progress[task.ID] = week.Progress.GetValueOrDefault(task.ID) + 1;
    }

    static Response.TaskData Tell(Call call, TaskBook book)
    {
        book.IsTold = true;
        return Data(call, book);
    }

    // Until the client has heard of the new tasks, it goes on counting for those of the day before.
    static void Report(TaskBook book, int task, int progress)
    {
        if (book.IsTold) book.Progress[task] = progress;
    }

    // Every task and every box is listed: what the client has not heard of can never be claimed.
    static Response.TaskData Data(Call call, TaskBook book) => new()
    {
        Score = book.Score,
        TaskItems = [.. Tasks(call, book).Select(task => new Response.TaskItem
        {
            ID = task.ID, Current = Reached(book, task), IsGet = book.Claimed.Contains(task.ID),
        })],
        TaskBox = [.. Boxes(call, book).Select(box => new Response.TaskBox
        {
            ID = box.ID,
            IsGet = book.Opened.Contains(box.ID),
        })],
    };

    // Whoever asks for the tasks of a day has logged in on it, also when the day began later or the tasks were not open yet.
    static int Reached(TaskBook book, DataTaskDailyItem task) => Math.Max(
        book.Progress.GetValueOrDefault(task.ID),
        task is { Type: DataTaskDailyType.Daily, TargetType: DataTaskTargetType.Login } ? 1 : 0);

    static List<int> Claim(Call call, TaskBook book, Predicate<int> isAsked)
    {
        var claimed = new List<int>();
        foreach (var task in Tasks(call, book))
        {
            bool isFinished = Reached(book, task) >= task.TargetValue;
            if (!isAsked(task.ID) || !isFinished || !book.Claimed.Add(task.ID)) continue;
            book.Score += task.Score;
            claimed.Add(task.ID);
        }
        return claimed;
    }

    static (List<int> Opened, List<Response.Item> Gifts, bool HasPassRisen) Open(Call call, TaskBook book, Predicate<int> isAsked)
    {
        var (boxes, hasPassRisen) = Earned(call, book, isAsked);
        return (boxes.ConvertAll(box => box.ID), call.Ledger.Give(boxes.SelectMany(box => box.Reward).Items()).Lines(), hasPassRisen);
    }

    /// <summary>Opens all of these boxes that the player has the points for. They also raise the season pass.</summary>
    static (List<DataTaskScoreItem> Boxes, bool HasPassRisen) Earned(Call call, TaskBook book, Predicate<int> isAsked)
    {
        var boxes = Boxes(call, book).Where(box => isAsked(box.ID) && book.Score >= box.Target && book.Opened.Add(box.ID)).ToList();
        return (boxes, boxes.Count > 0 && SeasonPassFeature.AddExperience(call, boxes.Sum(box => box.Target)));
    }

    static IEnumerable<DataTaskDailyItem> Tasks(Call call, TaskBook book) =>
        call.Tables.Rows<DataTaskDailyItem>().Where(task => task.Type == book.Type);

    static IEnumerable<DataTaskScoreItem> Boxes(Call call, TaskBook book) =>
        call.Tables.Rows<DataTaskScoreItem>().Where(box => box.Type == book.Type);
}

abstract class TaskBook(DataTaskDailyType type) : PeriodRecord
{
    internal DataTaskDailyType Type => type;

    /// <summary>Whether the client has been sent these tasks.</summary>
    public bool IsTold;

    public int Score;
    public Dictionary<int, int> Progress = [];
    public HashSet<int> Claimed = [];
    public HashSet<int> Opened = [];
}

sealed class DailyTasks() : TaskBook(DataTaskDailyType.Daily);

sealed class WeeklyTasks() : TaskBook(DataTaskDailyType.Week)
{
    /// <summary>The days on which the player has played, each in days since 1970.</summary>
    public HashSet<int> Days = [];

    /// <summary>The last day on which the player has played, in days since 1970. Older player files hold only this one day.</summary>
    public int AttendedOn { set => Days.Add(value); }
}
