using Mosslight.Engine;

/// <summary>Shows errors on the screen of debug builds, so that testers can copy them for the developers.</summary>
public class ZRBugLog : ZRSingletonMono<ZRBugLog>
{
    /// <summary>
    /// How many errors are kept at most. Then each new one replaces the oldest, so that an error in every frame does not fill the memory.
    /// </summary>
    const int Longest = 200;

    readonly List<string> m_log = [];
    BugLogWindow? window;

    public IReadOnlyList<string> Entries => m_log;
    public bool IsVisible => window.Alive() && window.Object.Active;

    protected override void Started()
    {
        if (GVersion.Instance.BuildVersionType == GVersion.BuildType.Debug) Log.Written += Hear;
    }

    protected override void Destroyed()
    {
        Log.Written -= Hear;
        base.Destroyed();
    }

    public void Clear()
    {
        m_log.Clear();
        window?.Show(m_log);
    }

    public static void LogMemory(string key) => Log.Info($"总内存::{key}||||{Environment.WorkingSet >> 20}");

    /// <summary>Raises an error, to see whether it is shown.</summary>
    public static void TestError() => throw new InvalidOperationException("An error on purpose");

    // Lines may come from any thread.
    void Hear(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error) Runtime.MainQueue.Post(() => OnLogCallback(entry.Message, entry.Stack ?? ""));
    }

    void OnLogCallback(string condition, string stackTrace)
    {
        if (IsDestroyed) return;
        if (m_log.Count == Longest) m_log.RemoveAt(0);
        m_log.Add($"请复制给开发|{GConfigData.Instance.VersionInfo()}\n{condition}\n{stackTrace}");
        if (!window.Alive())
        {
            var o = Runtime.Templates.Get("BugLog").Copy();
            o.KeepAcrossScenes();
            window = o.Get<BugLogWindow>()!;
        }
        window.Object.Active = true;
        window.Show(m_log);
    }
}
