namespace Mosslight.Engine;

/// <summary>Loads and unloads scenes. One is the active one: new objects go there.</summary>
public sealed class Scenes
{
    readonly Runtime runtime;
    readonly List<Scene> loaded = [];
    readonly List<SceneLoad> loading = [];

    internal Scenes(Runtime runtime)
    {
        this.runtime = runtime;
        Active = new Scene("");
        loaded.Add(Active);
    }

    public Scene Active { get; private set; }

    /// <summary>The scene that holds the objects which outlive scene switches.</summary>
    public Scene Lasting { get; } = new("lasting");
    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Whether a scene is on its way.</summary>
    public bool IsLoading => loading.Count > 0;

    /// <summary>Where new root objects go: the active scene, or the one being filled.</summary>
    internal Scene Home => filling ?? Active;
    Scene? filling;

    internal Filling BuildIn(Scene scene)
    {
        var before = filling;
        filling = scene;
        return new Filling(this, before);
    }

    internal readonly struct Filling(Scenes scenes, Scene? before) : IDisposable
    {
        public void Dispose() => scenes.filling = before;
    }

    public Scene? Find(string name) => loaded.Find(s => s.Name == name);

    public void SetActive(Scene scene)
    {
        if (!loaded.Contains(scene)) throw new InvalidOperationException($"The scene '{scene.Name}' is not loaded");
        Active = scene;
    }

    /// <summary>Starts loading a scene. Unless it is additive, it replaces all others when it is activated.</summary>
    public SceneLoad Load(string key, bool additive = false)
    {
        var load = new SceneLoad(key, additive);
        loading.Add(load);
        return load;
    }

    /// <summary>Destroys a scene's objects at once. The last scene leaves an empty one behind.</summary>
    public void Unload(Scene scene)
    {
        if (!loaded.Remove(scene)) return;
        scene.IsLoaded = false;
        Clear(scene);
        if (loaded.Count == 0) loaded.Add(new Scene(""));
        if (Active == scene) Active = loaded[^1];
    }

    internal void Advance()
    {
        for (int i = 0; i < loading.Count; i++)
        {
            var load = loading[i];
            if (!load.Activate) continue;
            try
            {
                load.Build ??= Begin(load);
                if (!load.Build.Advance()) continue;
                loading.RemoveAt(i--);
                Enter(load, load.Build);
            }
            catch (Exception e)
            {
                loading.Remove(load);
                Fail(load, e);
            }
        }
    }

    SceneBuild Begin(SceneLoad load) =>
        new(runtime.Templates.Get(load.Key), new Scene(System.IO.Path.GetFileName(load.Key)) { IsBuilding = true }, runtime);

    void Enter(SceneLoad load, SceneBuild build)
    {
        var scene = build.Scene;
        if (!load.Additive) foreach (var old in loaded.ToArray()) Unload(old);
        loaded.Add(scene);
        if (!load.Additive || loaded.Count == 1)
        {
            Active = scene;
            loaded.RemoveAll(s => s != scene && s.Name == "" && s.RootList.Count == 0);
        }
        build.Open();
        load.Scene = scene;
        load.IsDone = true;
    }

    static void Fail(SceneLoad load, Exception e)
    {
        load.Failure = e.Message;
        load.IsDone = true;
        Log.Error($"The scene '{load.Key}' could not be loaded", e);
    }

    internal void DestroyAll()
    {
        foreach (var scene in loaded) Clear(scene);
        Clear(Lasting);
    }

    static void Clear(Scene scene)
    {
        for (int left = scene.RootList.Count + 100; left > 0 && scene.RootList.Count > 0; left--) // hooks may add a few more
            scene.RootList[^1].DestroyNow();
    }
}
