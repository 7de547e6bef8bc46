using Mosslight.Engine;

/// <summary>
/// Switches from one scene to another. The loading screen covers the old scene, which is then unloaded with all that
/// belonged to it; the next scene is loaded, and the loading screen uncovers it. The loading screen calls
/// <see cref="LoadingInEnd"/> when it covers everything, and <see cref="LoadingOutEnd"/> when it is gone.
/// </summary>
public class GSceneManager : ZRSingletonMono<GSceneManager>
{
    public const string SceneLogin = "LoginScene";
    public const string SceneLoading = "LoadingScene";
    public const string SceneMain = "MainScene";
    public const string SceneDungeon = "DungeonScene";
    public const string SceneDungeonTower = "TowerScene";
    public const string SceneDungeonTreasure = "CavernScene";
    public const string SceneDungeonAbyss = "AbyssScene";
    public const string SceneDungeonForest = "ThunderboltForestScene";
    public const string SceneDungeonMineCave = "MiningCaveScene";
    public const string SceneGoddessDefense = "GoddessDefenseScene";
    public const string SceneOpeningPlot = "OpeningPlotScene";
    public const string SceneGuid = "GuidScene";
    public const string StartLevel_1 = "StartLevel_1";
    public const string StartLevel_2 = "StartLevel_2";
    public const string SceneGuildTrial = "GuildTrialScene";
    public const string SceneArena = "ArenaScene";
    public const string GuildScene = "GuildScene";
    public const string ActivityTrialScene = "ActivityTrialScene";

    /// <summary>Seconds to wait after a scene has been loaded, so that all its components have started.</summary>
    const float Settling = 0.1f;

    readonly Dictionary<string, string> _dic_scenes_in_aa = [];
    string _next_scene = "", _current_scene = "";
    bool _is_in_load, isOpening;
    string? nextWish;

    /// <summary>Called with the progress of loading the next scene, 0 to 1, for the loading screen.</summary>
    public Action<float>? OnPercentComplete;

    /// <summary>Called when the next scene has been loaded, so that the loading screen uncovers it.</summary>
    public System.Action? NextLoadingAction;

    /// <summary>Called once, before the loading screen uncovers the new scene: to open a window there.</summary>
    public System.Action? NextLoadingActionOpenUI;

    /// <summary>Called once, when the switch to another scene is over.</summary>
    public System.Action? SceneSwitchEndAction;

    /// <summary>Called when a switch to the main scene begins, before anything else happens.</summary>
    public event System.Action? ReturningToMain;

    /// <summary>Called when the old scene has been unloaded, so that classes that still refer to its actors forget them.</summary>
    public event System.Action? Clearing;

    public bool IsInLoad => _is_in_load;

    /// <summary>The name of the scene to which the game is switching.</summary>
    public string NextScene => _next_scene;

    public bool IsCurrentScene(string name) => Runtime.Scenes.Active.Name == name;

    /// <summary>Reads from the settings under which keys the scenes are found. To be called once the settings are loaded.</summary>
    public void InitScenePath()
    {
        foreach (var info in GAAConfig.Instance.SceneInfos) _dic_scenes_in_aa[info.Name] = info.AAName;
    }

    /// <summary>Loads the log-in scene from the start-up scene, with no loading scene between.</summary>
    public SceneLoad LoadLoginScene() => GAAAssetUtil.Instance.LoadSceneAsync(_dic_scenes_in_aa[SceneLogin], additive: false);

    /// <summary>
    /// Starts a switch to another scene, unless it is the result of an answer that the player no longer waits for, see
    /// <see cref="LateAnswers"/>. While one switch is under way, further requests are dropped. But a request that comes while the
    /// new scene is already coming into view, as by a quick tap on its first button, is carried out when the switch is over.
    /// </summary>
    public void LoadSceneAsync(string name)
    {
        if (LateAnswers.Instance.AreBeingHandled && name != SceneLogin) return;
        if (_is_in_load)
        {
            if (isOpening && name != _next_scene) nextWish = name;
            return;
        }
        string loading = _dic_scenes_in_aa[SceneLoading];
        _current_scene = Runtime.Scenes.Active.Name;
        _next_scene = name;
        _is_in_load = true;
        LateAnswers.Instance.GoElsewhere();
        if (name == SceneMain)
        {
            ReturningToMain?.Invoke();
            ZRAudio.Instance.PlayBgm(GAudioKey.BGM_CITY); // so that it isn't silent while the village loads
        }
        GAAAssetUtil.Instance.LoadSceneAsync(loading, additive: true);
    }

    /// <summary>Puts the next scene in place of the old one. To be called when the loading screen covers everything.</summary>
    public void LoadingInEnd()
    {
        if (_is_in_load) Run(Replace());
    }

    /// <summary>Ends the switch. To be called when the loading screen is gone.</summary>
    public void LoadingOutEnd()
    {
        if (_is_in_load) Run(Finish());
    }

    /// <summary>Forgets all that belonged to the old scene.</summary>
    public void Clear()
    {
        Clearing?.Invoke();
        ZREvents.Instance.ClearAllEvent();
        GSpriteAtlas.Instance.Clear();
        GAAAssetUtil.Instance.Clear();
        Runtime.FindService<GlyphAtlas>()?.Clear();
        Runtime.FindService<Assets>()?.ReleaseUnused();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false); // while the game goes on, and only where it is worth it
        ZRPrefsX.Save();
    }

    IEnumerator<Wait> Replace()
    {
        if (Runtime.Scenes.Find(_current_scene) is { } old) Runtime.Scenes.Unload(old);
        Clear();

        SceneLoad load;
        do
        {
            // Pictures are decoded by workers first, so that the screen goes on moving.
            var pictures = ExpectPictures(_next_scene);
            float share = pictures is { IsDone: false } ? 0.5f : 0;
            while (pictures is { IsDone: false })
            {
                OnPercentComplete?.Invoke(share * pictures.Progress);
                yield return Wait.Frame;
            }
            load = LoadNext();
            while (!load.IsDone)
            {
                OnPercentComplete?.Invoke(share + (1 - share) * load.Progress);
                yield return Wait.Frame;
            }
        }
        while (load.Scene == null && TurnBack());
        OnPercentComplete?.Invoke(1);
        if (load.Scene is { } next)
        {
            Runtime.Scenes.SetActive(next);
            Log.Info("激活场景:" + _next_scene);
        }

        yield return Wait.RealSeconds(Settling);
        isOpening = true;
        try { Take(ref NextLoadingActionOpenUI)?.Invoke(); }
        finally { NextLoadingAction?.Invoke(); } // a window that fails must not leave the player behind the loading screen
    }

    /// <summary>
    /// Prepares the pictures that a scene will need, and returns the progress of that work; null if the scene cannot be read,
    /// which is reported when it is loaded.
    /// </summary>
    IProgress? ExpectPictures(string scene)
    {
        try { Runtime.Templates.Get(_dic_scenes_in_aa.GetValueOrDefault(scene, scene)); }
        catch (TemplateException) { return null; }
        return Runtime.FindService<Assets>()?.ExpectedWork();
    }

    SceneLoad LoadNext()
    {
        bool isListed = _dic_scenes_in_aa.TryGetValue(_next_scene, out string? key);
        Log.Info((isListed ? "加载AA包里的场景:" : "加载非AA包里的场景:") + _next_scene);
        return GAAAssetUtil.Instance.LoadSceneAsync(key ?? _next_scene, additive: true);
    }

    /// <summary>Leads the player back to the log-in, because the scene cannot be loaded; false if it was the log-in itself.</summary>
    bool TurnBack()
    {
        if (_next_scene == SceneLogin) return false;
        _next_scene = SceneLogin;
        return true;
    }

    IEnumerator<Wait> Finish()
    {
        if (Runtime.Scenes.Find(SceneLoading) is { } loading)
        {
            Log.Info("释放场景:" + loading.Name);
            Runtime.Scenes.Unload(loading);
        }
        yield return Wait.Frame;
        _is_in_load = isOpening = false;
        try { Take(ref SceneSwitchEndAction)?.Invoke(); }
        finally
        {
            if (IsCurrentScene(SceneMain)) ZREvents.Instance.PostEvent(GEventKey.E_NEW_HAND_START_ACTION);
            string? wish = nextWish;
            nextWish = null;
            if (wish != null) LoadSceneAsync(wish);
        }
    }

    static System.Action? Take(ref System.Action? action)
    {
        var taken = action;
        action = null;
        return taken;
    }
}
