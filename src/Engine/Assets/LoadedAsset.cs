namespace Mosslight.Engine;

/// <summary>One asset in memory, or on its way there: decoded on a worker, finished on the main thread.</summary>
sealed class LoadedAsset
{
    readonly AssetLoader loader;

    /// <summary>The work of decoding. It is dropped when the asset is finished, since the graphics card then has the pixels.</summary>
    Task<object>? decode;
    bool started, finished;

    public LoadedAsset(AssetEntry entry, AssetLoader loader, LoadedAsset[] needs, ContentStore store)
    {
        Entry = entry;
        Needs = needs;
        this.loader = loader;
        decode = new(() => loader.DecodeAny(entry, store.Read(entry)));
        foreach (var need in needs) need.Holders++;
    }

    public AssetEntry Entry { get; }
    public LoadedAsset[] Needs { get; }

    /// <summary>How many handles and assets need this one.</summary>
    public int Holders { get; set; }

    /// <summary>The asset, or its stand-in.</summary>
    public object? Value { get; private set; }
    public string? Error { get; private set; }
    public bool IsStarted => started;

    /// <summary>Whether no worker is busy with the asset.</summary>
    public bool IsIdle => !started || decode is not { IsCompleted: false };

    /// <summary>Sets the workers going; the task ends when only <see cref="Finish"/> is left to do.</summary>
    public Task Start()
    {
        if (!started) decode!.Start(TaskScheduler.Default);
        started = true;
        var own = decode ?? Task.CompletedTask;
        return Needs.Length == 0 ? own : Task.WhenAll(Needs.Select(n => n.Start()).Append(own));
    }

    public void Finish()
    {
        if (finished) return;
        finished = true;
        foreach (var need in Needs) need.Finish();
        try
        {
            if (!started) decode!.RunSynchronously();
            started = true;
            Value = loader.FinishAny(Entry, decode!.GetAwaiter().GetResult(), Array.ConvertAll(Needs, Whole));
        }
        catch (Exception e)
        {
            Error = $"The asset '{Entry.Key}' cannot be loaded: {e.Message}";
            Log.Error(Error);
            Value = loader.StandInFor(Entry.Key);
        }
        decode = null;
    }

    public void Free()
    {
        if (Value != null && Error == null) loader.FreeAny(Value);
        foreach (var need in Needs) need.Holders--;
    }

    static object Whole(LoadedAsset need) => need.Value ?? throw new InvalidDataException(need.Error);
}
