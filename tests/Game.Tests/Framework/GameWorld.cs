using Mosslight.Engine;

/// <summary>A world without a window for one test, with the scenes and templates that the test defines.</summary>
public abstract class GameWorld : IDisposable
{
    protected readonly Dictionary<string, string> Files = [];
    protected readonly EngineHost Host = new(Devices.None());
    readonly List<LogEntry> log = [];

    protected GameWorld()
    {
        Runtime.Templates.Source = name => Files.TryGetValue(name, out string? text) ? (name, text) : null;
        Log.Written += log.Add;
    }

    protected Runtime Runtime => Host.Runtime;
    protected IEnumerable<string> Errors => log.Where(e => e.Level == LogLevel.Error).Select(e => e.Message);

    protected static T Make<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    protected static void Language(params (string Key, string Text)[] texts) => GConfigData.Instance.DLanguage.Load(
        System.Text.Json.JsonSerializer.Serialize(new { Items = texts.Select(t => new { t.Key, Zh = t.Text, Tw = t.Text, En = t.Text }) }));

    public virtual void Dispose()
    {
        Host.Dispose();
        Log.Written -= log.Add;
        Singletons.Reset();
        GC.SuppressFinalize(this);
    }
}
