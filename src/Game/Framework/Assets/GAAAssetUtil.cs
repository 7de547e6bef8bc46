using System.Diagnostics.CodeAnalysis;
using Mosslight.Engine;

/// <summary>
/// Loads the game's assets: the settings first, then the sounds, pictures and templates that are always needed, and further
/// templates when they are asked for. Everything stays loaded until the program ends.
/// </summary>
public class GAAAssetUtil : ZRSingletonMono<GAAAssetUtil>, IConfigAssets
{
    readonly Dictionary<string, SoundClip> _dic_audio_clips = [];
    readonly Dictionary<string, SpriteAtlas> _dic_sprite_atlas = [];
    readonly Dictionary<string, Template> _dic_prefabs = [];
    readonly Dictionary<string, List<Action<Template>?>> _dic_loading_prefab = [];
    readonly PrefabNames _dic_prefab_name_path = new();

    AssetHandle<string>? _hand_settings;
    AssetHandle<SoundClip>? _hand_clip;
    AssetHandle<SpriteAtlas>? _hand_spriteatlas;
    int _load_number, _load_total;

    Assets Assets => Runtime.Service<Assets>();

    /// <summary>Called with the number of assets that have arrived, and with the number of all.</summary>
    public Action<int, int>? OnLoadProgress;

    /// <summary>Whether the sounds, pictures and templates that are always needed have been loaded.</summary>
    public bool IsLoad { get; private set; }

    /// <summary>Loads the settings files. They must be loaded before any other part of the game is used.</summary>
    public AssetHandle<string> LoadSettingsAssets() =>
        _hand_settings = LoadAssetsAsync<string>(GAAInitConfig.Instance.ConfigAAName, TakeSettings);

    /// <summary>Loads the sounds, pictures and templates that are always needed. Does nothing the second time.</summary>
    public IEnumerator<Wait> Load()
    {
        if (IsLoad) yield break;
        GConfigData.Instance.Assets = this;
        _dic_prefab_name_path.Serve(Runtime.Templates);
        foreach (var info in GAAConfig.Instance.ResourcesPrefabs) _dic_prefab_name_path.Add(info.Name, info.Path);
        (_load_number, _load_total) = (0, 0);
        OnLoadProgress?.Invoke(0, 0);
        var clips = LoadAudioClip();
        var atlases = LoadSpriteAtlas();
        var templates = LoadPrePrefabs();
        yield return Wait.For(clips);
        yield return Wait.For(atlases);
        yield return Wait.For(templates);
        IsLoad = true;
    }

    public AssetHandle<SoundClip> LoadAudioClip() =>
        _hand_clip = Fill(_dic_audio_clips, GAAConfig.Instance.ClipsAAName, AssetKinds.Sound);

    public AssetHandle<SpriteAtlas> LoadSpriteAtlas() =>
        _hand_spriteatlas = Fill(_dic_sprite_atlas, GAAConfig.Instance.SpriteAtlas, AssetKinds.Atlas);

    public Routine LoadPrePrefabs()
    {
        _dic_prefabs.Clear();
        _load_total += GAAConfig.Instance.PrePrefabs.Count;
        return Run(LoadTemplates(GAAConfig.Instance.PrePrefabs));
    }

    public object SettingsAsset(string name) => SettingsAssets.Find(name);
    public bool AudioClip(string key, [NotNullWhen(true)] out SoundClip? clip) => _dic_audio_clips.TryGetValue(key, out clip);
    public bool SpriteAtlas(string key, [NotNullWhen(true)] out SpriteAtlas? atlas) => _dic_sprite_atlas.TryGetValue(key, out atlas);
    public bool IsHasPrefab(string key) => _dic_prefabs.ContainsKey(key);
    public Sprite? Icon(string name) => GSpriteAtlas.Instance.Icon(name);

    /// <summary>Returns a template, and loads it at once if need be; null, with a line in the log, if there is none.</summary>
    public Template? PrefabSync(string key)
    {
        if (_dic_prefabs.TryGetValue(key, out var known)) return known;
        if (_dic_prefab_name_path.Find(key, Runtime.Templates) is { } path) return Read(key, path);
        Log.Info("AA no config object:" + key);
        return null;
    }

    /// <summary>
    /// Calls <paramref name="action"/> with a template as soon as it is loaded, or at once if it was loaded before. If there is
    /// no such template, the action is never called.
    /// </summary>
    public void Prefab(string key, Action<Template>? action)
    {
        if (_dic_prefabs.TryGetValue(key, out var known))
        {
            action?.Invoke(known);
            return;
        }
        if (_dic_prefab_name_path.Find(key, Runtime.Templates) is not { } path)
        {
            Log.Error("prefab no found in resource::" + key);
            return;
        }
        if (_dic_loading_prefab.TryGetValue(key, out var waiting))
        {
            waiting.Add(action);
            return;
        }
        _dic_loading_prefab[key] = [];
        Runtime.MainQueue.Post(() => FinishPrefab(key, path, action));
    }

    void IConfigAssets.Prefab(string name, Action<Template?> action) => Prefab(name, action);

    /// <summary>
    /// Starts loading a scene. Unless <paramref name="activateOnLoad"/> is set, the scene opens only when <see cref="SceneLoad.Activate"/> is set.
    /// </summary>
    public SceneLoad LoadSceneAsync(string key, bool additive, bool activateOnLoad = true)
    {
        var load = Runtime.Scenes.Load(key, additive);
        load.Activate = activateOnLoad;
        return load;
    }

    public AssetHandle<T> LoadAssetAsync<T>(string name) where T : class => Assets.Request<T>(name);

    /// <summary>Loads every asset of these keys and labels, each once.</summary>
    public AssetHandle<T> LoadAssetsAsync<T>(IEnumerable<string> names, Action<Asset<T>>? callback) where T : class =>
        Assets.RequestAll(names, callback);

    /// <summary>Called with every scene switch. Does nothing, because all that was loaded stays.</summary>
    public void Clear() { }

    // Does not call the base method, which would end the service for good: a destroyed loader may be made anew.
    protected override void Destroyed()
    {
        _hand_settings?.Release();
        _hand_clip?.Release();
        _hand_spriteatlas?.Release();
    }

    static void TakeSettings(Asset<string> file) => SettingsAssets.Add(SettingsFile.Read(file.Name, file.Value));

    AssetHandle<T> Fill<T>(Dictionary<string, T> cache, List<string> keys, string kind) where T : class
    {
        cache.Clear();
        _load_total += keys.SelectMany(Assets.Store.Catalogue.Find).Distinct().Count(entry => entry.Kind == kind);
        return LoadAssetsAsync<T>(keys, asset =>
        {
            cache[asset.Name] = asset.Value;
            CountOne();
        });
    }

    IEnumerator<Wait> LoadTemplates(List<string> names)
    {
        foreach (string name in names)
        {
            yield return Wait.Frame;
            PrefabSync(name);
            CountOne();
        }
    }

    void CountOne() => OnLoadProgress?.Invoke(++_load_number, _load_total);

    void FinishPrefab(string key, string path, Action<Template>? first)
    {
        _dic_loading_prefab.Remove(key, out var waiting);
        if (Read(key, path) is not { } template) return;
        foreach (var action in waiting ?? []) action?.Invoke(template);
        first?.Invoke(template);
    }

    /// <summary>Loads a template; null if it can't be loaded. A failure is not remembered, so that a later request tries again.</summary>
    Template? Read(string key, string path)
    {
        try { return _dic_prefabs[key] = Runtime.Templates.Get(path); }
        catch (Exception e) when (e is TemplateException or AssetException or IOException)
        {
            Log.Error($"prefab load failure::{key}|{LoadStatus.Failed}", e);
            return null;
        }
    }
}
