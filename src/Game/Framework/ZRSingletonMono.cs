using Mosslight.Engine;

/// <summary>
/// A service that is a component: the one found in the loaded scenes, or one made when first asked for, which then outlives
/// all scene switches.
/// </summary>
public abstract class ZRSingletonMono<T> : GameBehaviour where T : ZRSingletonMono<T>, new()
{
    static Runtime? world;
    static T? _instance;
    static bool _appIsQuitting;

    bool _is_reset;

    /// <summary>Null once the service was destroyed, which is to say while the game ends.</summary>
    public static T Instance
    {
        get
        {
            EnterWorld(Runtime.Current);
            if (_appIsQuitting) return null!;
            if (_instance.Alive()) return _instance;
            _instance = Find();
            return _instance ?? Make();
        }
    }

    /// <summary>Whether the service is there, without making it.</summary>
    public static bool Exists => Runtime.IsRunning && world == Runtime.Current && _instance.Alive();

    /// <summary>Does nothing by itself: calling it brings the service into existence early.</summary>
    public virtual void Initial() { }

    /// <summary>Begins again with a fresh component on the same object.</summary>
    public void Reset()
    {
        if (!_instance.Alive()) return;
        _is_reset = true;
        _instance.Object.Remove(_instance);
        _instance = Object.Add<T>();
    }

    /// <summary>The end of the service for the rest of the run. A service that may come back does not call it.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        if (_is_reset || world != Runtime) return;
        _appIsQuitting = true;
        _instance = null;
    }

    /// <summary>Each runtime has its own services; only tests ever start a second one.</summary>
    static void EnterWorld(Runtime current)
    {
        if (world != current) (world, _instance, _appIsQuitting) = (current, null, false);
    }

    static T? Find()
    {
        var scenes = Runtime.Current.Scenes;
        foreach (var scene in scenes.Loaded)
            if (FindIn(scene) is { } found) return found;
        return FindIn(scenes.Lasting);
    }

    static T? FindIn(Scene scene)
    {
        foreach (var root in scene.Roots)
            if (root.GetInChildren<T>() is { Enabled: true } found) return found;
        return null;
    }

    static T Make()
    {
        var o = new SceneObject("");
        _instance = o.Add<T>();
        o.Name = typeof(T).FullName!;
        o.KeepAcrossScenes();
        return _instance;
    }
}
