namespace Mosslight.Engine;

/// <summary>
/// Everything the game loads, by key or label. Main thread only; workers read and decode, and answers come through the
/// <see cref="MainQueue"/>. An asset is loaded once, however often it is asked for.
/// </summary>
public sealed class Assets : IDisposable
{
    readonly MainQueue queue;
    readonly Dictionary<Type, AssetLoader> loaders = [];
    readonly Dictionary<(string Bundle, long Offset, AssetLoader), LoadedAsset> loaded = [];
    readonly Dictionary<(string Key, Type), object> onTheSpot = [];
    readonly List<LoadedAsset> expected = [];

    public Assets(ContentStore store, MainQueue queue, IGraphics? graphics = null, IAudio? audio = null)
    {
        Store = store;
        this.queue = queue;
        var textures = new TextureLoader(graphics);
        var sprites = new SpriteLoader(textures);
        Register<Texture>(textures);
        Register<Sprite>(sprites);
        Register<SpriteAtlas>(new AtlasLoader(sprites));
        Register<PuppetDrawings>(new PuppetDrawingsLoader(textures));
        Register<SoundClip>(new SoundLoader(audio));
        Register<string>(new PlainLoader<string>(AssetKinds.IsText, (_, data) => TextOf(data)));
        Register<byte[]>(new PlainLoader<byte[]>(_ => true, (_, data) => data));
        Register<RigFile>(new PlainLoader<RigFile>(kind => kind == AssetKinds.Rig, (entry, data) => RigFile.Read(TextOf(data), entry.Key)));
        Register<PuppetRecipe>(new PlainLoader<PuppetRecipe>(kind => kind == AssetKinds.Recipe,
            (entry, data) => PuppetRecipe.ReadAll(TextOf(data), entry.Key).GetAt(0).Value));
    }

    public ContentStore Store { get; }

    /// <summary>Called when a newer catalogue has come into use.</summary>
    public event Action? Updated;

    /// <summary>Sets the loader for assets that are asked for as a <typeparamref name="T"/>.</summary>
    public void Register<T>(AssetLoader loader) where T : class => loaders[typeof(T)] = loader;

    public bool Has<T>(string key) where T : class => Entries(key, LoaderOf<T>()).Any();

    /// <summary>Loads an asset at once, for the rest of the run. A missing or damaged picture is replaced by a visible stand-in.</summary>
    /// <exception cref="AssetException">Something other than a picture cannot be loaded.</exception>
    public T Load<T>(string key) where T : class
    {
        if (onTheSpot.TryGetValue((key, typeof(T)), out object? known)) return (T)known;
        var loader = LoaderOf<T>();
        object? value;
        string? error = null;
        if (Entries(key, loader).FirstOrDefault() is { } entry)
        {
            var asset = Open(entry, loader);
            asset.Holders++;
            asset.Finish();
            (value, error) = (asset.Value, asset.Error);
        }
        else
        {
            error = MissingText(key, typeof(T));
            Log.Error(error);
            value = loader.StandInFor(key);
        }
        if (value == null) throw new AssetException(error!);
        onTheSpot[(key, typeof(T))] = value;
        return (T)value;
    }

    /// <summary>
    /// Lets workers decode the pictures that an asset needs before it is asked for. A missing asset is reported only when it is
    /// asked for.
    /// </summary>
    public void Expect<T>(string key) where T : class
    {
        var loader = LoaderOf<T>();
        if (loader.ForNeeds is not { } forNeeds || Entries(key, loader).FirstOrDefault() is not { } entry) return;
        foreach (string need in entry.Needs)
            if (Entries(need, forNeeds).FirstOrDefault() is { } page && Open(page, forNeeds) is { IsStarted: false } unread)
            {
                unread.Start();
                expected.Add(unread);
            }
    }

    /// <summary>The decoding that <see cref="Expect"/> has begun since the last call, so that the caller can wait for it.</summary>
    public IProgress ExpectedWork()
    {
        var work = new DecodeWork([.. expected.Where(asset => !asset.IsIdle)]);
        expected.Clear();
        return work;
    }

    sealed class DecodeWork(LoadedAsset[] assets) : IProgress
    {
        public bool IsDone => Array.TrueForAll(assets, asset => asset.IsIdle);
        public float Progress => assets.Length == 0 ? 1 : (float)assets.Count(asset => asset.IsIdle) / assets.Length;
    }

    /// <summary>Starts loading the assets of a key or label.</summary>
    /// <param name="done">Called on the main thread in a later frame, when all have arrived or failed.</param>
    /// <param name="owner">When this component is destroyed before the asset arrives, the request is dropped.</param>
    public AssetHandle<T> Request<T>(string key, Action<AssetHandle<T>>? done = null, Component? owner = null) where T : class =>
        RequestAll([key], null, done, owner);

    /// <summary>Starts loading every asset that matches any of the keys and labels, each of them once.</summary>
    /// <param name="each">Called for every asset as it arrives.</param>
    /// <param name="done">Called when all have arrived or failed.</param>
    public AssetHandle<T> RequestAll<T>(
        IEnumerable<string> keys, Action<Asset<T>>? each = null, Action<AssetHandle<T>>? done = null, Component? owner = null) where T : class
    {
        var loader = LoaderOf<T>();
        var items = new OrderedDictionary<AssetEntry, LoadedAsset>();
        string? missing = null;
        foreach (string key in keys)
        {
            bool any = false;
            foreach (var entry in Entries(key, loader))
            {
                any = true;
                if (!items.ContainsKey(entry)) items.Add(entry, Open(entry, loader));
            }
            if (any) continue;
            Log.Error(MissingText(key, typeof(T)));
            missing ??= MissingText(key, typeof(T));
        }
        var handle = new AssetHandle<T>([.. items.Values], missing, each, done, owner);
        handle.Start(queue);
        return handle;
    }

    /// <summary>Frees what no handle holds any more and nothing loaded needs.</summary>
    /// <returns>How many assets went.</returns>
    public int ReleaseUnused()
    {
        int freed = 0;
        while (loaded.Where(pair => pair.Value.Holders == 0 && pair.Value.IsIdle).ToList() is { Count: > 0 } unused)
            foreach (var (place, asset) in unused)
            {
                loaded.Remove(place);
                asset.Free();
                freed++;
            }
        return freed;
    }

    public void Dispose() => Store.Dispose();

    /// <summary>Makes later loads look into the store's new catalogue; what is in memory stays.</summary>
    internal void CatalogueChanged()
    {
        onTheSpot.Clear();
        Updated?.Invoke();
    }

    IEnumerable<AssetEntry> Entries(string key, AssetLoader loader) => Store.Catalogue.Find(key).Where(e => loader.Reads(e.Kind));

    LoadedAsset Open(AssetEntry entry, AssetLoader loader)
    {
        var place = (entry.Bundle.Name, entry.Offset, loader);
        if (loaded.TryGetValue(place, out var asset)) return asset;
        var needs = Array.ConvertAll(entry.Needs, key => Open(
            Entries(key, loader.ForNeeds!).FirstOrDefault() ?? throw new AssetException($"'{entry.Key}' needs '{key}', which is missing"),
            loader.ForNeeds!));
        return loaded[place] = new(entry, loader, needs, Store);
    }

    AssetLoader LoaderOf<T>() => loaders.TryGetValue(typeof(T), out var loader)
        ? loader
        : throw new InvalidOperationException($"No loader is registered for {typeof(T).Name}");

    static string MissingText(string key, Type type) => $"There is no {type.Name} '{key}' among the assets";
    static string TextOf(byte[] data) => new StreamReader(new MemoryStream(data)).ReadToEnd();
}

/// <summary>An asset is missing or damaged, and nothing can stand in for it.</summary>
public sealed class AssetException(string message) : Exception(message);
