using System.Numerics;
using Mosslight.Engine;

/// <summary>The page on which the player logs in with a name and a password, makes a new account, or goes on as a guest of this device.</summary>
public sealed class UILoginAccount : GameBehaviour
{
    public const string KEY_SAVE_USERNAME = nameof(KEY_SAVE_USERNAME);

    [Bound] SceneObject _node = null!;
    [Bound] TextField _input_account = null!;
    [Bound] TextField _input_pass = null!;
    [Bound] SceneObject _account_text_rect = null!;
    [Bound] SceneObject _account_content_rect = null!;
    [Bound] SceneObject _pass_word_text_rect = null!;
    [Bound] SceneObject _pass_word_content_rect = null!;

    static PVLogin Login => PVManager.Instance.Login;

    protected override void Started()
    {
        _input_account.Value = ZRPrefsX.GetString(KEY_SAVE_USERNAME);
        if (SDKMgr.Instance.sdk is LocalSDK local) local.AccountPage = ShowPage;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (SDKMgr.Exists && SDKMgr.Instance.sdk is LocalSDK local && local.AccountPage == ShowPage) local.AccountPage = null;
    }

    void ShowPage()
    {
        _input_pass.Value = ""; // somebody else may sit here now
        EnableShow(true);
        (_input_account.Value == "" ? _input_account : _input_pass).Focus();
    }

    void OnClickClose() => EnableShow(false);

    public void EnableShow(bool isShow)
    {
        if (isShow) _node.Appear();
        else _node.Vanish();
        bool isEnglish = ZRPrefsX.HasKey(GLocalDataKey.AppLanguage) && ZRPrefsX.GetInt(GLocalDataKey.AppLanguage) == SystemLanguage.English;
        PlaceRow(_account_text_rect, _account_content_rect, 155, isEnglish);
        PlaceRow(_pass_word_text_rect, _pass_word_content_rect, 0, isEnglish);
    }

    /// <summary>Places a label and its text field. English words are longer, so they take some of the field's room.</summary>
    static void PlaceRow(SceneObject label, SceneObject field, float y, bool isEnglish)
    {
        (label.Rect!.Offset, label.Rect.Size) = (new(isEnglish ? -375 : -395, y), new Vector2(isEnglish ? 235 : 195, 90));
        (field.Rect!.Offset, field.Rect.Size) = (new(isEnglish ? 110 : 85, y), new Vector2(isEnglish ? 720 : 750, 110));
    }

    /// <summary>
    /// Makes an account. The log-in then asks for the password once more, so that a mistyped one is noticed before a village is built on it.
    /// </summary>
    void OnClickRegister()
    {
        if (!IsFilled()) return;
        Login.RegisterByAccount(_input_account.Value, _input_pass.Value, (isDone, error) =>
        {
            if (isDone)
            {
                PlayerTip.Show("register_success");
                _input_pass.Value = "";
                _input_pass.Focus();
            }
            else Tell(error);
        });
    }

    void OnClickSure()
    {
        if (IsFilled()) DoLoginByPassword(_input_account.Value, _input_pass.Value);
    }

    void OnClickDefult() => DoLogin();

    /// <summary>
    /// Logs in with a name and a password. The name is remembered for the next time, but not the password: there is no safe place for it
    /// here.
    /// </summary>
    void DoLoginByPassword(string account, string password)
    {
        string former = ZRPrefsX.GetString(KEY_SAVE_USERNAME);
        ZRPrefsX.SetString(KEY_SAVE_USERNAME, account);
        PlayerTip.Show("signing_in");
        Login.LoginByPassword(account, password, (isDone, error) =>
        {
            if (!isDone && LocalSDK.HasAccount) ZRPrefsX.SetString(KEY_SAVE_USERNAME, former); // the former account is still in use
            Answered(isDone, error);
        });
    }

    void DoLogin()
    {
        PlayerTip.Show("signing_in");
        Login.LoginByDeviceId(Answered);
    }

    void Answered(bool isDone, ResponseError? error)
    {
        if (isDone)
        {
            PlayerTip.Show("signing_in_suggest");
            EnableShow(false);
        }
        else Tell(error);
    }

    bool IsFilled()
    {
        bool isFilled = _input_account.Value != "" && _input_pass.Value != "";
        if (!isFilled) PlayerTip.Show("register_error_tips");
        return isFilled;
    }

    static void Tell(ResponseError? error)
    {
        if (error != null && !ZRNet.IsShown(error)) GUserData.NetErrorTip(error);
    }
}
