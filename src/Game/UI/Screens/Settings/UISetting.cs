using Mosslight.Engine;

/// <summary>The settings: the player's card, sound and music, gift codes, language, and the way to account, notices, terms and help, and out of the game.</summary>
public sealed class UISetting : UIBase
{
    [Bound] Text _text_version = null!;
    [Bound] SceneObject _node_music_on = null!;
    [Bound] SceneObject _node_music_off = null!;
    [Bound] SceneObject _node_sound_on = null!;
    [Bound] SceneObject _node_sound_off = null!;
    [Bound] Text _text_uid = null!;
    [Bound] Text _text_name = null!;
    [Bound] Text _text_power = null!;
    [Bound] UIImageAdjust _image_player_icon = null!;
    [Bound] Colour _color_name_normal;
    [Bound] Colour _color_name_none;

    [Bound] Button _btn_gift_code = null!;
    [Bound] SceneObject _node_gift_code = null!;
    [Bound] TextField _input_gift_code = null!;
    [Bound] Button _btn_gift_code_confirm = null!;
    [Bound] Button _btn_gift_code_cancel = null!;

    static GUserData Player => GUserData.Instance;
    static bool HasName => !string.IsNullOrEmpty(Player.Data.NickName);
    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    protected override void Started()
    {
        _btn_gift_code.Clicked.Add(_node_gift_code.Appear);
        _btn_gift_code_cancel.Clicked.Add(_node_gift_code.Vanish);
        _btn_gift_code_confirm.Clicked.Add(OnClickRedemption);
        UpdateMusicNode();
        UpdateSoundNode();
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _node_gift_code.Active = false; // a defeat or a guide may have taken the player away from it
        Init();
        Listen(GEventKey.REFRESH_THE_NAME, RefName);
        Listen(GEventKey.E_LANGUAGE_SET, Init);
        if (SDKMgr.Instance.sdk is LocalSDK local) local.AccountPage = AskLogout;
    }

    protected override void DoClose()
    {
        StopListening(GEventKey.REFRESH_THE_NAME, RefName);
        StopListening(GEventKey.E_LANGUAGE_SET, Init);
    }

    void Init()
    {
        _image_player_icon.UpdateSprite(GConfigData.Instance.DItem.IconSprite(Player.Data.TeamLeader));
        _text_power.Content = Player.DHero.TeamPower.Grouped();
        _text_uid.Content = ZRString.Format("UID: {0}", GUserData.Instance.DPlayer.UserID);
        _text_version.Content = GConfigData.Instance.VersionInfo();
        RefName();
    }

    void RefName()
    {
        bool hasName = HasName;
        _text_name.Content = hasName ? PlayerWords.Plain(Player.Data.NickName) : Language.GetString("set_name");
        _text_name.Colour = hasName ? _color_name_normal : _color_name_none;
    }

    void UpdateMusicNode() => ShowSwitch(_node_music_on, _node_music_off, ZRAudio.Instance.IsMusicOn);
    void UpdateSoundNode() => ShowSwitch(_node_sound_on, _node_sound_off, ZRAudio.Instance.IsSoundOn);
    static void ShowSwitch(SceneObject on, SceneObject off, bool isOn) => (on.Active, off.Active) = (isOn, !isOn);

    void OnClickMusic()
    {
        ZRAudio.Instance.OnOffMusic(!ZRAudio.Instance.IsMusicOn);
        UpdateMusicNode();
    }

    void OnClickSound()
    {
        ZRAudio.Instance.OnOffSound(!ZRAudio.Instance.IsSoundOn);
        UpdateSoundNode();
    }

    void OnClickName()
    {
        if (HasName) UIManager.Instance.OpenUI(UIManager.UIName.Name);
    }

    void OnClickAccount() => PVManager.Instance.ShowAccountCenter();

    /// <summary>Asks whether to log out, as another account can only be chosen at the log-in.</summary>
    static void AskLogout() => Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
    {
        Title = Language.GetString("ui_your_account"),
        Content = Language.GetString(LocalSDK.HasAccount ? "account_leave_named" : "account_leave"),
        Icon = "ui/sign_door",
        ActionConfirm = UIConfirm.IfYes(SDKMgr.Instance.Logout),
    });

    void OnClickUserAgreement() => PVManager.Instance.ShowUserAgreement();
    void OnClickPrivacyPolicy() => PVManager.Instance.ShowPrivacyPolicy();
    void OnClickSevice() => PVManager.Instance.ShowCustomerService();
    void OnClickQuit() => Runtime.Quit();
    void OnClickNotice() => FeatureAccess.Open(UIManager.UIName.Notice);
    void OnClickLanguage() => UIManager.Instance.OpenUI(UIManager.UIName.LanguageSet, null, UIManager.UIOpenMode.Add);

    void OnClickRedemption() => Player.DPlayer.RedeemCodeExchange(_input_gift_code.Value, rewards =>
    {
        if (this.Alive()) _input_gift_code.Value = "";
        int hero = Gifts.NewHero(rewards);
        Gifts.Show(Player.DoReward(rewards), hero);
    });
}
