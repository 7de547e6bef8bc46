using System.Text.Json;
using Mosslight.Engine;

// The loader brings this device's copy of the tables up to date, keeps it in the stored settings, still enciphered, and fills
// the tables from it. A document that cannot be read is fetched once more; after that the player decides when to try again.
public partial class GConfigData
{
    readonly Dictionary<string, Response.ConfigData> _dic_config_file = [];
    readonly HashSet<string> unreadable = [];
    bool isLoading, hasFailed;

    /// <summary>Whether every table has been loaded. The player may not enter the game before.</summary>
    public bool IsInit { get; private set; }

    /// <summary>The names and checksums of the server's tables. To be set before <see cref="LoadConfigFile"/>.</summary>
    public List<Response.ConfigInfo> ServerConfigMD5 { get; set; } = [];

    public LocalConfig LocalData { get; private set; } = new();

    /// <summary>Called with the progress of downloading the tables, 0 to 1.</summary>
    public Action<float>? ActionLoad;

    /// <summary>
    /// Called with the names of the tables that could not be read, even after they were fetched again; with none if the server has failed twice.
    /// <see cref="LoadConfigFile"/> makes another try.
    /// </summary>
    public Action<IReadOnlyCollection<string>>? ActionLoadFailed;

    public IConfigSource? Source { get; set; }

    /// <summary>Where this device stores the tables, so that the next start need not download them again.</summary>
    public StoredSettings Settings { get; set; } = new();

    /// <summary>The tables as this device stores them, still enciphered.</summary>
    public class LocalConfig
    {
        public List<Response.ConfigData> Configs = [];
    }

    /// <summary>
    /// Fetches the tables that are missing or out of date, then fills all of them. Does nothing if that has been done or is under way.
    /// </summary>
    public void LoadConfigFile()
    {
        if (IsInit || isLoading) return;
        isLoading = true;
        unreadable.Clear();
        ReadCache();
        Continue();
    }

    /// <summary>Deciphers the text of a table and unpacks it.</summary>
    public string DecryptConfigString(string name) => _dic_config_file.TryGetValue(name, out var entry)
        ? ZRString.GZipDecrypt(entry.value, GNetConfig.Instance.AESKey, GNetConfig.Instance.AESIV)
        : throw new KeyNotFoundException($"The table {name} did not arrive");

    void Continue()
    {
        var names = ListOutdated();
        if (names.Count > 0) Fetch([.. names]);
        else Finish();
    }

    List<string> ListOutdated()
    {
        var names = new List<string>();
        foreach (var info in ServerConfigMD5)
            if (!_dic_config_file.TryGetValue(info.name, out var known)
                || known.md5 != info.md5 && GNetConfig.Instance.IsUpdateConfigTable) names.Add(info.name);
        foreach (string name in unreadable)
            if (!names.Contains(name)) names.Add(name);
        return names;
    }

    void Fetch(string[] names)
    {
        ActionLoad?.Invoke(0);
        Source!.GetTables(names, progress => ActionLoad?.Invoke(progress), Received, Failed);
    }

    void Received(Response.ApiConfigDataGet reply)
    {
        foreach (var entry in reply.list ?? []) _dic_config_file[entry.name] = entry;
        WriteCache();
        Finish();
    }

    void Failed(ResponseError error)
    {
        Log.Error($"vdk:load config:{error.errCode} : {error.errMsg}");
        ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, error.errMsg ?? "");
        if (hasFailed && ActionLoadFailed != null)
        {
            isLoading = false;
            ActionLoadFailed([]); // a server that is too busy would have all its players ask again with every frame
            return;
        }
        hasFailed = true;
        Runtime.Current.MainQueue.Post(Continue); // tries again with the next frame, so that a dead connection cannot hold up this one
    }

    void Finish()
    {
        isLoading = false;
        var damaged = InitData();
        IsInit = damaged.Count == 0;
        if (IsInit) return;

        foreach (string name in damaged) _dic_config_file.Remove(name);
        WriteCache();
        if (unreadable.Count > 0)
        {
            ActionLoadFailed?.Invoke(damaged);
            return;
        }
        unreadable.UnionWith(damaged);
        isLoading = true;
        Continue();
    }

    /// <summary>Fills all tables and returns the names of the documents that could not be read.</summary>
    List<string> InitData()
    {
        Log.Info("!!  InitData ");
        var damaged = new List<string>();
        foreach (var step in loadOrder)
            try
            {
                step.Load(this, Array.ConvertAll(step.Entries, DecryptConfigString));
            }
            catch (Exception e) when (step.Entries.Length > 0)
            {
                Log.Error($"The table {string.Join(", ", step.Entries)} cannot be read", e);
                damaged.AddRange(step.Entries);
            }
        return damaged;
    }

    void ReadCache()
    {
        if (!Settings.Has(GLocalDataKey.CONFIG_DATA)) return;
        try
        {
            LocalData = RecordReader.Read<LocalConfig>(Settings.GetText(GLocalDataKey.CONFIG_DATA));
            foreach (var entry in LocalData.Configs) _dic_config_file[entry.name] = entry;
        }
        catch (Exception e) when (e is JsonException or ArgumentNullException)
        {
            Log.Warning($"The stored tables cannot be read and are fetched again: {e.Message}");
            LocalData = new();
            _dic_config_file.Clear();
            Settings.Remove(GLocalDataKey.CONFIG_DATA);
        }
    }

    void WriteCache()
    {
        LocalData.Configs = [.. _dic_config_file.Values];
        Settings.Set(GLocalDataKey.CONFIG_DATA, RecordWriter.Write(LocalData));
        Settings.Flush();
    }
}
