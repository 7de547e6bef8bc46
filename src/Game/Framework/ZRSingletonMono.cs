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

    /// <summary>The service, which is made if need be. Null once it was destroyed, which is to say while the game ends.</summary>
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

    /// <summary>Whether the service exists at the moment. Asking does not make it.</summary>
    public static bool Exists => Runtime.IsRunning && world == Runtime.Current && _instance.Alive();

    /// <summary>Does nothing by itself: calling it brings the service into existence early.</summary>
    public virtual void Initial() { }

    /// <summary>Replaces the service by a new one on the same object.</summary>
    public void Reset()
    {
        if (!_instance.Alive()) return;
        _is_reset = true;
        _instance.Object.Remove(_instance);
        _instance = Object.Add<T>();
    }

    /// <summary>Ends the service for the rest of the run. A service that may be made anew must override this without calling it.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        if (_is_reset || world != Runtime) return;
        _appIsQuitting = true;
        _instance = null;
    }

    /// <summary>Forgets the service if it belongs to another runtime, as each runtime has its own. Only tests ever start a second one.</summary>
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
