namespace Mosslight.SelfPlay;

/// <summary>When a calm player who sees the game for the first time should have claimed a task, and at which level.</summary>
static class Plan
{
    /// <summary>
    /// By how many minutes of play, and at which level, a task of the first day should be claimed. Later tasks are planned by the day.
    /// </summary>
    static readonly (int Task, int Minute, int Level)[] firstDay =
    [
        (105, 8, 4), (108, 12, 5), (112, 18, 6), (115, 24, 7), (120, 33, 8), (123, 40, 9), (126, 50, 10), (129, 60, 10), (134, 72, 11),
        (138, 84, 12), (142, 97, 13), (150, 117, 13), (157, 137, 14), (161, 151, 15), (167, 180, 16), (170, 210, 17),
    ];

    static readonly (int Task, int Day, int Level)[] laterDays = [(175, 3, 21), (184, 5, 25), (190, 7, 28), (207, 10, 32), (229, 19, 40), (249, 28, 46), (250, 30, 46)];

    /// <summary>When and at which level a task should be claimed, in words; null for a task that the plan doesn't name.</summary>
    public static string? For(int task)
    {
        foreach (var (last, minute, level) in firstDay)
            if (last == task) return $"{minute} min, level {level}";
        foreach (var (last, day, level) in laterDays)
            if (last == task) return $"day {day}, level {level}";
        return null;
    }
}
