using Mosslight.Engine;

/// <summary>Passes on every error that is logged, so that the makers of the game can learn of it.</summary>
public class PVCrash : PVBase
{
    ICrashReports? _ajc;

    public override void InitData()
    {
        _ajc = Runtime.Current.FindService<ICrashReports>();
        if (_ajc == null) return;
        Log.Written += OnLogCallback;
        Log.Info("crash reports are on");
        _ajc.InitCrashReport(GVersion.Instance.CrashReportID, false);
    }

    /// <summary>Stops passing errors on, as the program ends.</summary>
    public void Stop() => Log.Written -= OnLogCallback;

    public void TestJavaCrash() => _ajc?.TestJavaCrash();
    public void TestNativeCrash() => _ajc?.TestNativeCrash();

    void OnLogCallback(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
            _ajc?.PostException(entry.Stack == null ? "Error" : "Exception", entry.Message, entry.Stack ?? "");
    }
}
