using System.Text.Json;
using Mosslight.Engine;

/// <summary>
/// Brings the list of the game's assets up to date and downloads the new ones. Until that has succeeded it remembers which
/// parts of the list were new, so that the next start can continue the download.
/// </summary>
public sealed class InitBundle : GameBehaviour
{
    const string PendingKey = "aa_last_catalogs";

    /// <summary>Seconds between two messages about the progress of the download.</summary>
    const float Report = 1;

    /// <summary>
    /// A list of names that is stored as JSON: of the catalogues whose download is unfinished, or of the bundles that came with the program.
    /// </summary>
    public sealed record KeyList(List<string> Keys);

    readonly List<string> _update_keys = [];
    long _download_pre_current_size;

    [Bound] InitSceneManager _initSceneManager = null!;

    /// <summary>Called with the share of the download that is done, 0 to 1.</summary>
    public Action<float>? ActionProgress;
    public Action<string>? ActionTip;

    /// <summary>What went wrong in the last download. The assets that were there before then stay in use.</summary>
    public UpdateFault Fault { get; private set; }

    ContentStore? Store => Runtime.FindService<Assets>()?.Store;
    ContentUpdates? Updates => Runtime.FindService<ContentUpdates>();

    /// <param name="bundleDir">The folder with the bundles that came with the program.</param>
    /// <param name="bundleKeys">The names of these bundles as JSON, see <see cref="KeyList"/>; empty if there are none.</param>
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

    /// <summary>
    /// Whether the program plays on the server that it has started itself. Assets that are missing on this device cannot be downloaded from there.
    /// </summary>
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
        ZRPrefsX.Save(); // the download may be cut short by the end of the program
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
