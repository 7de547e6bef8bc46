using System.Net.NetworkInformation;
using Mosslight.Engine;

/// <summary>The first thing that runs: brings the content up to date, loads the settings and leads to the log-in.</summary>
public sealed class InitSceneManager : GameBehaviour
{
    readonly Dictionary<string, DataLanguageItemInit> _dic_data = [];

    [Bound] List<DataLanguageItemInit> _list_language_mul = [];
    [Bound] InitSceneUI _ui = null!;
    [Bound] InitBundle _init_bundle = null!;
    [Bound] Image _logo = null!;

    /// <summary>Whether there is a network. Replaced by tests.</summary>
    public static Func<bool> IsNetworkReachable { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    IOwnServer? OwnServer => Runtime.FindService<IOwnServer>();

    protected override void Created()
    {
        foreach (var row in _list_language_mul) _dic_data[row.Key] = row;
        foreach (var row in _list_language_mul)
            if (row.Target != null) row.Target.Content = GetString(row.Key);
        _logo.Sprite = Runtime.Service<Assets>().Load<Sprite>(GetString("logo"));
        _init_bundle.ActionProgress = _ui.UpdateProgress;
        _init_bundle.ActionTip = _ui.UpdateText;
    }

    protected override void Started() => Run(Begin());

    /// <summary>A text in the player's language, or in that of the device when the player has chosen none.</summary>
    public string GetString(string key)
    {
        if (!_dic_data.TryGetValue(key, out var row)) return key;
        return ZRPrefsX.GetInt(GLocalDataKey.AppLanguage, SystemLanguage.OfDevice()) switch
        {
            SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => row.Zh,
            SystemLanguage.ChineseTraditional => row.Tw,
            _ => row.En,
        };
    }

    IEnumerator<Wait> Begin()
    {
        _ui.UpdateProgress(0);
        _ui.UpdateText(GetString("WaitingForNetworkConnection"));
        yield return Wait.Until(() => IsNetworkReachable() || OwnServer?.Fault != null);
        while (OwnServer is { Fault: { } fault } server)
        {
            _ui.ShowFault(GetString("ServerFault"), string.Format(GetString("Server" + fault), server.Folder), GetString("close"), GetString("retry"));
            yield return Wait.Until(() => _ui.IsAnswered);
            if (_ui.GoesOn)
            {
                Runtime.Quit();
                yield break;
            }
            server.TryAgain();
            yield return Wait.Until(() => IsNetworkReachable() || server.Fault != null);
        }
        if (OwnServer is { Loss: { } loss, Folder: var folder })
        {
            _ui.ShowFault(GetString("Loss"), string.Format(GetString("Loss" + loss), folder), GetString("close"), GetString("play"));
            yield return Wait.Until(() => _ui.IsAnswered);
            if (_ui.GoesOn)
            {
                Runtime.Quit();
                yield break;
            }
        }

        do
        {
            yield return Wait.For(Run(DoBundle()));
            if (_init_bundle.Fault == UpdateFault.None) break;
            _ui.ShowFault(GetString("fault"), GetString("Fault" + _init_bundle.Fault), GetString("go_on"), GetString("retry"));
            yield return Wait.Until(() => _ui.IsAnswered);
        }
        while (!_ui.GoesOn);

        _ui.UpdateProgress(1);
        _ui.UpdateText(GetString("LoadResourceConfigurationFile"));
        var settings = GAAAssetUtil.Instance.LoadSettingsAssets();
        yield return Wait.For(settings);

        GSceneManager.Instance.InitScenePath();
        _ui.UpdateText(GetString("LoadLoginScene"));
        GSceneManager.Instance.LoadLoginScene();
    }

    IEnumerator<Wait> DoBundle()
    {
        string folder = Path.Combine(GLoad.PackagedAssetsPath, "aa"), list = Path.Combine(folder, "bunldekeys");
        yield return Wait.For(Run(_init_bundle.InitBundles(folder, File.Exists(list) ? File.ReadAllText(list) : "")));
    }
}
