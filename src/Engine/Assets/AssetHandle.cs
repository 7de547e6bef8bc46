namespace Mosslight.Engine;

/// <summary>An asset that has arrived, with the key it lies under.</summary>
public readonly record struct Asset<T>(string Key, T Value)
{
    /// <summary>The key without its folders.</summary>
    public string Name => Key[(Key.LastIndexOf('/') + 1)..];
}

/// <summary>
/// A request for one or many assets. They stay in memory until <see cref="Release"/>, whether all could be loaded or not.
/// </summary>
public sealed class AssetHandle<T> : LoadHandle where T : class
{
    readonly LoadedAsset[] items;
    readonly bool[] arrived;
    readonly List<Asset<T>> results = [];
    readonly Action<Asset<T>>? each;
    readonly Action<AssetHandle<T>>? done;
    readonly string? missing;
    readonly Component? owner;
    long loadedBytes;
    int open;
    bool released;

    internal AssetHandle(LoadedAsset[] items, string? missing, Action<Asset<T>>? each, Action<AssetHandle<T>>? done, Component? owner)
    {
        this.owner = owner;
        this.items = items;
        this.missing = missing;
        this.each = each;
        this.done = done;
        arrived = new bool[items.Length];
        open = items.Length;
        foreach (var item in items)
        {
            item.Holders++;
            TotalBytes += item.Entry.Length;
        }
    }

    public override long LoadedBytes => loadedBytes;
    public override long TotalBytes { get; }

    /// <summary>The assets that have arrived so far, in order of arrival.</summary>
    public IReadOnlyList<Asset<T>> Results => results;

    /// <summary>The first asset; none while it loads and where it failed, except for a damaged picture, which has a stand-in.</summary>
    public T? Result => results.Count > 0 ? results[0].Value : null;

    /// <summary>Lets go of the assets. Callbacks that have not been called yet never will be.</summary>
    public void Release()
    {
        if (released) return;
        released = true;
        foreach (var item in items) item.Holders--;
    }

    public override void Complete()
    {
        for (int i = 0; i < items.Length; i++) Arrive(i);
        End();
    }

    internal void Start(MainQueue queue)
    {
        for (int i = 0; i < items.Length; i++)
        {
            int index = i;
            items[i].Start().ContinueWith(_ => queue.Post(() => Arrive(index)), TaskScheduler.Default);
        }
        if (items.Length == 0) queue.Post(End);
    }

    void Arrive(int index)
    {
        if (IsDropped() || arrived[index]) return;
        arrived[index] = true;
        var item = items[index];
        item.Finish();
        loadedBytes += item.Entry.Length;
        Error ??= item.Error;
        if (item.Value is T value)
        {
            var asset = new Asset<T>(item.Entry.Key, value);
            results.Add(asset);
            Call(each, asset);
        }
        if (--open == 0) End();
    }

    void End()
    {
        if (IsDropped() || IsDone) return;
        Error ??= missing;
        Status = Error == null ? LoadStatus.Succeeded : LoadStatus.Failed;
        Call(done, this);
    }

    /// <summary>Whether the request was released. One whose owner is gone is released here, so that its callbacks are not called.</summary>
    bool IsDropped()
    {
        if (owner is { IsDestroyed: true }) Release();
        return released;
    }

    static void Call<TArgument>(Action<TArgument>? callback, TArgument argument)
    {
        try { callback?.Invoke(argument); }
        catch (Exception e) { Log.Error("A callback for a loaded asset failed", e); }
    }
}
