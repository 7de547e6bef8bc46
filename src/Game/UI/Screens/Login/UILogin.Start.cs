using Mosslight.Engine;

// What happens between the first picture and the log-in, and between the log-in and the village. A step that fails is tried again or
// skipped, or the player can repeat it, so that nobody is left before a screen that waits for ever.
public sealed partial class UILogin
{
    const float LongestPause = 30;

    /// <summary>
    /// Seconds until the tables are asked for again. They grow with each failure, as tables that cannot be read are downloaded each time.
    /// </summary>
    float retryPause = 3;

    IEnumerator<Wait> Begin()
    {
        _text_version.Content = $"V:{GVersion.Instance.AndroidVersion}_{GVersion.Instance.Build}";
        // Who plays without a network has no use for the name of his own server.
        if (GNetConfig.Instance.Net.Env is not NetEnv.Local and var env) _text_version.Content += $"  env:{env}";
        _text_net_load_tip.Object.Active = false;
        _node_ready.Active = false;
        _notouch.Active = true;
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_LOGIN);
        yield return Wait.For(Run(CheckAppState()));

        var assets = GAAAssetUtil.Instance;
        if (!assets.IsLoad)
        {
            _node_load_tip.Active = true;
            _image_load_progress.Share = 0;
            assets.OnLoadProgress = (loaded, total) => _image_load_progress.Share = total > 0 ? (float)loaded / total : 0;
            assets.Run(assets.Load());
        }
        if (!GConfigData.Instance.IsInit) yield return Wait.For(Run(LoadTables()));
        yield return Wait.Until(() => assets.IsLoad);
        assets.OnLoadProgress = null;
        _node_load_tip.Active = false;

        _check_version.CheckVersion();
        yield return Wait.Until(() => !_check_version.IsCheckVersion);
        yield return Wait.Until(() => PVManager.Instance.IsInit);
        yield return Wait.Until(() => !GSceneManager.Instance.IsInLoad && GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneLogin));
        if (!Player.IsLoginAgain) ShowLogin();
        yield return Wait.Until(() => !_node_health.Active && !SDKMgr.Instance.IsLogining && !NetWaits.Instance.Any);
        ShowButtons();
    }

    /// <summary>Asks once after each start of the game which servers to use. Without an answer the known addresses are kept.</summary>
    IEnumerator<Wait> CheckAppState()
    {
        if (Player.IsAppStateCheck) yield break;
        ServerConfig.Instance.AppCheck(reply =>
        {
            ServerConfig.Instance.UseHosts(reply);
            Player.IsAppStateCheck = true;
        }, AppCheckFailed);
        yield return Wait.Until(() => Player.IsAppStateCheck);
    }

    void AppCheckFailed(ResponseError error) => Player.IsAppStateCheck = true;

    IEnumerator<Wait> LoadTables()
    {
        var tables = GConfigData.Instance;
        tables.Source = ServerConfig.Instance;
        tables.Settings = Runtime.Service<StoredSettings>();
        tables.ActionLoad = progress => _text_net_load_tip.Content = GetString() + ZRString.Format(":{0:F1}%", progress * 100);
        tables.ActionLoadFailed = _ => TablesFailed(null);
        ShowLine(GetString() + ".");
        using (NetWait.Begin())
        {
            AskForTables();
            yield return Wait.Until(() => tables.IsInit);
        }
        _text_net_load_tip.Object.Active = false;
    }

    void AskForTables() => ServerConfig.Instance.GetTablesMD5(reply =>
    {
        GConfigData.Instance.ServerConfigMD5 = reply.list ?? [];
        GConfigData.Instance.LoadConfigFile();
    }, TablesFailed);

    void TablesFailed(ResponseError? error)
    {
        Post(GEventKey.E_UI_TIP_SHOW, EarlyText.TablesFailed);
        Run(AskAgain());
    }

    IEnumerator<Wait> AskAgain()
    {
        yield return Wait.RealSeconds(retryPause);
        retryPause = MathF.Min(2 * retryPause, LongestPause);
        AskForTables();
    }

    /// <summary>Fetches the player's data and opens the game, when the server has let the player in.</summary>
    IEnumerator<Wait> LoadData()
    {
        if (Player.IsLoadData) yield break;
        _notouch.Active = true;
        _node_ready.Active = false;
        ShowLine(Language.GetString("update_user_data") + "...");
        yield return Wait.Until(() => ZRWss.Instance.IsOpen);
        yield return Wait.Until(() => Player.DTrack.IsSendHello);
        bool isDone = false;
        Player.LoadData(() => isDone = true);
        yield return Wait.Until(() => isDone);
        if (Player.IsLoadData)
        {
            StartGame();
            yield break;
        }
        ShowButtons();
        if (ZRWss.Instance is { IsOpen: true, Queued: > 0 }) AskToGiveUp(() =>
        {
            LeftBehind.GiveUp();
            OnClickStart();
        });
    }

    /// <summary>Asks the player whether to give up earlier progress that can't be saved now, and perhaps never.</summary>
    static void AskToGiveUp(System.Action giveUp) => Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
    {
        Content = Language.GetString("left_behind_stuck"),
        ActionConfirm = UIConfirm.IfYes(giveUp),
    });

    void ShowButtons()
    {
        _text_agreement.Content = $"{Language.GetString("ui_by_starting_you_accept_the")} {Link("UserAgreement", "ui_user_agreement")} "
            + $"{Language.GetString("ui_and_the")} {Link("PrivacyPolicy", "ui_privacy_policy")}";
        ShowServer();
        _notouch.Active = false;
        _text_net_load_tip.Object.Active = false;
        _node_ready.Active = true;
    }

    static string Link(string target, string key) => $"<link={target}><color=#FFE27A>{Language.GetString(key)}</color></link>";

    void StartGame()
    {
        _notouch.Active = true;
        if (NextScene() is { } scene) GSceneManager.Instance.LoadSceneAsync(scene);
    }

    string? NextScene()
    {
        if (IsTestOpeningPlot2)
            return _test_opening_index switch
            {
                0 => GSceneManager.StartLevel_1,
                1 => GSceneManager.StartLevel_2,
                2 => GSceneManager.SceneMain,
                _ => null,
            };
        bool isKnown = Player.DPlayer.EventNumber(UserData.EventType.OpeningPlot) > 0;
        return isKnown && !IsTestOpeningPlot ? GSceneManager.SceneMain : GSceneManager.SceneOpeningPlot;
    }

    static string GetString() => EarlyText.UpdatingTables;

    void ShowLine(string text)
    {
        _text_net_load_tip.Content = text;
        _text_net_load_tip.Object.Active = true;
    }
}
