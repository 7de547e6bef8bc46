namespace Mosslight.Engine;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Message, string? Stack);

/// <summary>The one stream of log lines. An error inside a subscriber is not told to subscribers again.</summary>
public static class Log
{
    [ThreadStatic] static bool telling;
    [ThreadStatic] static string? place;

    public static event Action<LogEntry>? Written;

    public static void Info(string message) => Write(new(LogLevel.Info, message, null));
    public static void Warning(string message) => Write(new(LogLevel.Warning, message, null));
    public static void Error(string message, Exception? cause = null) =>
        Write(new(LogLevel.Error, cause == null ? message : $"{message}: {cause.GetType().Name}: {cause.Message}", cause?.StackTrace));

    /// <summary>Makes log lines begin with a place such as "Window.xml(12)" until the returned object is disposed.</summary>
    internal static Placed At(string where)
    {
        string? before = place;
        place = where;
        return new(before);
    }

    internal readonly struct Placed(string? before) : IDisposable
    {
        public void Dispose() => place = before;
    }

    static void Write(LogEntry entry)
    {
        if (place != null) entry = entry with { Message = $"{place}: {entry.Message}" };
        if (telling || Written is not { } subscribers) return;
        telling = true;
        try
        {
            foreach (Action<LogEntry> subscriber in subscribers.GetInvocationList())
                try { subscriber(entry); }
                catch (Exception e) { Print($"A log subscriber failed: {e}"); }
        }
        finally { telling = false; }
    }

    /// <summary>Writes a line to the terminal. It is lost if the terminal has been closed, or is kept in a file on a full disk.</summary>
    public static void Print(string line)
    {
        try { Console.Error.WriteLine(line); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* nobody can read it */ }
    }
}
