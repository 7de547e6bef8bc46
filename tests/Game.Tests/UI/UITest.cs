using Mosslight.Engine;

/// <summary>The base of tests of windows and widgets: an engine that draws nothing, with templates that each test defines.</summary>
public abstract class UITest : IDisposable
{
    readonly Action<LogEntry> listener;

    protected Dictionary<string, string> Templates { get; } = [];
    protected List<LogEntry> Logged { get; } = [];
    protected EngineHost Host { get; }
    protected Driver Driver { get; }
    protected Runtime Runtime => Host.Runtime;

    protected UITest()
    {
        listener = Logged.Add;
        Log.Written += listener;
        Singletons.Reset();
        SettingsAssets.Add(new GConfig());
        SettingsAssets.Add(new GConfigLanguage());
        SettingsAssets.Add(new GNetConfig());
        SettingsAssets.Add(new UIConfig());
        Host = new EngineHost(Devices.None());
        Driver = new Driver(Host);
        Runtime.Templates.Source = name => Templates.TryGetValue(name, out string? text) ? (name, text) : null;
    }

    /// <summary>Makes settings with these windows, and with texts for some keys: the key followed by "-zh", "-tw" and "-en".</summary>
    protected static void Configure(UIConfig.InterfacePath[] windows, params string[] texts)
    {
        SettingsAssets.Add(new UIConfig { InterfacePaths = windows });
        GConfigData.Instance.Initial();
        string rows = string.Join(',', texts.Select(t => $$"""{"Key":"{{t}}","Zh":"{{t}}-zh","Tw":"{{t}}-tw","En":"{{t}}-en"}"""));
        GConfigData.Instance.DLanguage.Load($$"""{"Items":[{{rows}}]}""");
    }

    /// <summary>Lets the test use the game's own templates. Pictures are stand-ins.</summary>
    protected void UseWrittenTemplates()
    {
        string content = Repository.Content;
        var files = Directory.GetFiles(Path.Combine(content, "templates"), "*.xml", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file)!);
        var ownTemplates = Runtime.Templates.Source;
        Runtime.Templates.Source = name =>
            ownTemplates(name) ?? (files.TryGetValue(name, out string? file) ? (name, File.ReadAllText(file)) : null);
        var picture = new Sprite { Name = "", Page = new Texture(1, 1), Size = new(100), UvMin = default, UvMax = new(1) };
        Runtime.Templates.AssetTypes[typeof(Sprite)] = _ => picture;
        Runtime.Templates.AssetTypes[typeof(ClipSet)] = name =>
            ClipSet.Read(File.ReadAllText(Path.Combine(content, "clips", name + ".json")), name);
    }

    protected SceneObject Make(string template, SceneObject? parent = null)
    {
        string name = "t" + Templates.Count;
        Templates[name] = template;
        return Runtime.Templates.Get(name).Copy(parent);
    }

    protected static void Post(EventKey name) => ZREvents.Instance.PostEvent(name);
    protected static void Post<T>(EventKey<T> name, T value) => ZREvents.Instance.PostEvent(name, value);

    /// <summary>Collects the values of an event for the rest of the test.</summary>
    protected static List<object?> Hear(EventName name)
    {
        var heard = new List<object?>();
        ZREvents.Instance.AddAction(name, heard.Add);
        return heard;
    }

    public void Dispose()
    {
        Log.Written -= listener;
        Host.Dispose();
        Singletons.Reset();
        GC.SuppressFinalize(this);
    }
}
