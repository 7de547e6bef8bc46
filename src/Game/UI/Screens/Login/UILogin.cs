using Mosslight.Engine;

/// <summary>
/// The log-in screen. It starts the game's services, loads assets and tables, and logs the player in. The start button then leads him into the game.
/// </summary>
public sealed partial class UILogin : GameBehaviour
{
    [Bound] Text _text_version = null!;
    [Bound] SceneObject _notouch = null!;

    /// <summary>The buttons, which appear once the game is ready to start.</summary>
    [Bound] SceneObject _node_ready = null!;
    [Bound] Text _text_agreement = null!;

    /// <summary>The health notice, which covers the screen at first. The buttons come after it.</summary>
    [Bound] SceneObject _node_health = null!;
    [Bound] UICheckVersion _check_version = null!;
    [Bound] UIChooseServer _ui_choose_server = null!;
    [Bound] SceneObject _node_load_tip = null!;
    [Bound] Image _image_load_progress = null!;
    [Bound] Text _text_net_load_tip = null!;
    [Bound] Button _btn_server = null!;
    [Bound] Text _text_server = null!;
    [Bound] Text _text_account = null!;

    /// <summary>A panel for developers, opened with a key on the keyboard.</summary>
    [Bound] SceneObject _node_test = null!;

    // For developers: always the opening story, or straight to a scene.
    [Bound] bool IsTestOpeningPlot;
    [Bound] bool IsTestOpeningPlot2;
    [Bound] int _test_opening_index;

    bool _is_starting;
    Response.ServerInfo? _picked;
    Routine? _load_data;

    static GUserData Player => GUserData.Instance;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    protected override void Created()
    {
        Listen<string>(GEventKey.E_LOGIN_AGAIN_TIP, LoginAgain);
        Listen(GEventKey.E_LEFT_BEHIND_STUCK, () => AskToGiveUp(static () => ServerLogin.Instance.AcceptsLoss = true));
        MsgHelper.RegisterMessagepack();
        PVManager.Instance.Initial();
        PVManager.Instance.Login.ActionLoginSuccess = LoginSuccess;
        GGameGloble.Instance.SetTestUI(_node_test);
        GSpriteAtlas.Instance.Initial();
        if (GVersion.Instance.BuildVersionType == GVersion.BuildType.Debug) ZRBugLog.Instance.Initial();
        ZRAudio.Instance.Initial();
        GConfigData.Instance.Initial();
        Player.DTrack.InitHelloData();

        _text_server.Content = "";
        _ui_choose_server.Close();
        _ui_choose_server.OnServerChoose = server =>
        {
            _picked = server;
            ShowServer();
        };
        _btn_server.Clicked.Add(_ui_choose_server.Open);
    }

    protected override void Started() => Run(Begin());

    /// <summary>Called after a log-in. Shows the player's server, and enters it if he has pressed the start button.</summary>
    void LoginSuccess(Response.ApiLogin reply)
    {
        if (_is_starting && _picked != null) Player.DServer.SetServerInfo(_picked);
        ShowServer();
        if (_is_starting) EnterServer();
    }

    void OnClickStart()
    {
        _is_starting = true;
        if (Player.IsLogin) EnterServer();
        else ShowLogin();
    }

    void EnterServer() => Player.DServer.ApiServerLogin(() =>
    {
        _load_data?.Stop();
        _load_data = Run(LoadData());
    });

    static void ShowLogin()
    {
        if (!SDKMgr.Instance.IsLogining) PVManager.Instance.Login.ShowLoginUI();
    }

    void ShowServer()
    {
        Player.DServer.ChooseLast();
        _text_server.Content = Player.DServer.ServerName is { Length: > 0 } name ? name : Language.GetString("ui_choose_a_server");
        _text_account.Content = LocalSDK.HasAccount // also after a log-out: the start button leads him back, once he has given the password
            ? Language.GetStringFormat("playing_as", PlayerWords.Plain(ZRPrefsX.GetString(UILoginAccount.KEY_SAVE_USERNAME)))
            : Language.GetString("playing_as_guest");
    }

    /// <summary>Tells the player why he was logged out or lost the connection, and lets him log in again.</summary>
    void LoginAgain(string text)
    {
        // Whoever is on his way into the game already is told there. A log-in from here would never fetch his data.
        if (GSceneManager.Instance is { IsInLoad: true, NextScene: not GSceneManager.SceneLogin }) return;
        Post(GEventKey.E_UI_TIP_SHOW, text);
        _load_data?.Stop();
        _is_starting = false;
        _check_version.IsCheckVersion = false;
        if (GConfigData.Instance.IsInit) ShowButtons();
        ShowLogin();
    }

    void TMPLinkEvent(string link)
    {
        if (link == "UserAgreement") PVManager.Instance.ShowUserAgreement();
        if (link == "PrivacyPolicy") PVManager.Instance.ShowPrivacyPolicy();
    }

    void OnClickChangeAccount() => SDKMgr.Instance.ShowSetting();
    void OnClickHelp() => PVManager.Instance.ShowCustomerService();
    void OnClickNotice() => FeatureAccess.Open(UIManager.UIName.Notice);
    void OnClickRealName() => UIManager.Instance.OpenUI(UIManager.UIName.RealNameRegistration);

    // Buttons of the developers' panel.
    void ClearUserData() => ZRPrefsX.DeleteAll();
    void CloseSocket() => ZRWss.Instance.Close();
}
