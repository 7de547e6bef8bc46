using Mosslight.Engine;

namespace Engine.Tests;

/// <summary>Writes down which hooks were called, in order.</summary>
public class Probe : Component
{
    [Bound] public string Label = "";
    [Bound] public Signal Poked = new();
    [Bound] public Probe? Friend;
    public List<string> Calls = Shared;
    public static List<string> Shared { get; set; } = [];
    public Action<string>? On;

    void Note(string hook)
    {
        Calls.Add(Label + hook);
        On?.Invoke(hook);
    }

    protected override void Created() => Note("created");
    protected override void Shown() => Note("shown");
    protected override void Started() => Note("started");
    protected override void Step() => Note("step");
    protected override void LateStep() => Note("late");
    protected override void Hidden() => Note("hidden");
    protected override void Destroyed() => Note("destroyed");

    void OnPoke() => Note("poked");
    void OnPoke(int times) => Note("poked" + times);
}

public abstract class RuntimeTest : IDisposable
{
    protected Runtime Runtime { get; } = new();
    protected List<string> Errors { get; } = [];
    readonly Action<LogEntry> listener;

    protected RuntimeTest()
    {
        Probe.Shared = [];
        listener = e => { if (e.Level == LogLevel.Error) Errors.Add(e.Message); };
        Log.Written += listener;
    }

    public void Dispose()
    {
        Log.Written -= listener;
        Runtime.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Probe Make(string label, SceneObject? parent = null, bool active = true) =>
        (Probe)new SceneObject(label, parent, null, active).Add(new Probe { Label = label });

    protected static string Told() => string.Join(' ', Probe.Shared);
}
