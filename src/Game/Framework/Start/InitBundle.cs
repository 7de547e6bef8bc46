using System.Text.Json;
using Mosslight.Engine;

/// <summary>
/// Brings the asset catalogue up to date and downloads what it needs. Until that has succeeded it remembers which catalogues were
/// new, so that the next start goes on where this one ended.
/// </summary>
public sealed class InitBundle : GameBehaviour
{
    const string PendingKey = "aa_last_catalogs";

    /// <summary>Seconds between two reports.</summary>
    const float Report = 1;

    /// <summary>The stored form of both lists that the start knows.</summary>
    public sealed record KeyList(List<string> Keys);

    readonly List<string> _update_keys = [];
    long _download_pre_current_size;

    [Bound] InitSceneManager _initSceneManager = null!;

    /// <summary>Is told the share of the download that is done, 0 to 1.</summary>
    public Action<float>? ActionProgress;
    public Action<string>? ActionTip;

    /// <summary>What went wrong in the last run. The catalogue that was there before is still in use then.</summary>
    public UpdateFault Fault { get; private set; }

    ContentStore? Store => Runtime.FindService<Assets>()?.Store;
    ContentUpdates? Updates => Runtime.FindService<ContentUpdates>();

    /// <param name="bundleDir">Where the bundles lie that came with the program.</param>
    /// <param name="bundleKeys">A list of their names as JSON, or nothing.</param>
    public IEnumerator<Wait> InitBundles(string bundleDir, string bundleKeys)
    {
        Fault = UpdateFault.None;
        if (Store != null && ReadKeys(bundleKeys) is { Count: > 0 } shipped)
            Store.Redirect = (name, path) => shipped.Contains(name) ? Path.Combine(bundleDir, name) : path;
        ActionTip?.Invoke(_initSceneManager.GetString("check_resources_packge"));
        if (Updates is not { } updates) yield break;
        yield return Wait.For(Run(CheckCatalog(updates)));
        if (Fault == UpdateFault.None) yield return Wait.For(Run(DownloadAA(updates)));
        if (Fault != UpdateFault.None && Store is { IsComplete: false } && IsOnItsOwn) Fault = UpdateFault.Incomplete;
    }

    /// <summary>The program's own server has no files but those that are missing here.</summary>
    bool IsOnItsOwn => Runtime.FindService<IOwnServer>() != null;

    static HashSet<string> ReadKeys(string list)
    {
        try { return list == "" ? [] : [.. JsonSerializer.Deserialize<KeyList>(list)?.Keys ?? []]; }
        catch (JsonException e)
        {
            Log.Warning($"The list of shipped bundles is damaged and not used: {e.Message}");
            return [];
        }
    }

    IEnumerator<Wait> CheckCatalog(ContentUpdates updates)
    {
        _update_keys.Clear();
        var check = updates.CheckCatalogues();
        yield return Wait.For(check);
        if (Failed(check)) yield break;

        var catalogs = check.Result!.ToList();
        GetPreCatalogs(catalogs);
        if (catalogs.Count == 0)
        {
            Log.Info("AA do not need update catalogs.");
            if (Store is { IsComplete: false } store) _update_keys.AddRange(store.Catalogue.Keys);
            yield break;
        }
        var update = updates.UpdateCatalogues(catalogs);
        yield return Wait.For(update);
        if (Failed(update)) yield break;
        foreach (var catalogue in update.Result!) _update_keys.AddRange(catalogue.Keys);
        SavePreCatalogs(catalogs);
    }

    IEnumerator<Wait> DownloadAA(ContentUpdates updates)
    {
        if (_update_keys.Count == 0) yield break;
        var size = updates.DownloadSize(_update_keys);
        yield return Wait.For(size);
        if (Failed(size)) yield break;

        if (size.Result > 0)
        {
            var download = updates.Download(_update_keys);
            string total = DownloadSizeString(size.Result);
            _download_pre_current_size = 0;
            while (!download.IsDone)
            {
                Tell(download, total);
                double next = Runtime.Clock.RealTime + Report;
                yield return Wait.Until(() => download.IsDone || Runtime.Clock.RealTime >= next);
            }
            if (Failed(download)) yield break;
        }
        DeletePreCatalogs();
    }

    void Tell(LoadHandle download, string total)
    {
        long current = download.LoadedBytes, speed = current - _download_pre_current_size;
        _download_pre_current_size = current;
        ActionProgress?.Invoke(download.Progress);
        ActionTip?.Invoke($"{_initSceneManager.GetString("Downloading")}{DownloadSizeString(current)}/{total} "
            + $"{_initSceneManager.GetString("Speed")}{DownloadSizeString(speed)}/S");
    }

    bool Failed(LoadHandle work) => (Fault = UpdateFaults.Of(work)) != UpdateFault.None;

    static void SavePreCatalogs(List<string> catalogs)
    {
        ZRPrefsX.SetString(PendingKey, JsonSerializer.Serialize(new KeyList(catalogs)));
        ZRPrefsX.Save();        // the download may be cut short by the end of the program
    }

    static void GetPreCatalogs(List<string> catalogs)
    {
        if (!ZRPrefsX.HasKey(PendingKey)) return;
        try
        {
            foreach (string id in JsonSerializer.Deserialize<KeyList>(ZRPrefsX.GetString(PendingKey))?.Keys ?? [])
                if (!catalogs.Contains(id)) catalogs.Add(id);
        }
        catch (JsonException) { DeletePreCatalogs(); }
    }

    static void DeletePreCatalogs() => ZRPrefsX.DeleteKey(PendingKey);

    public static string DownloadSizeString(long size) =>
        size >= 1 << 20 ? $"{(float)size / (1 << 20):F2}MB" : $"{(float)size / (1 << 10):F2}KB";
}
