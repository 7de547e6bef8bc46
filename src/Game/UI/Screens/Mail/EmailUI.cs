using Mosslight.Engine;

/// <summary>The window with the letters that the player has received.</summary>
public class EmailUI : UIBase
{
    [Bound] EmailNode _email_content = null!;

    static GUserDataEmail Mail => GUserData.Instance.DEmail;

    protected override void Started() => Listen(GEventKey.E_EMAIL_DATA_SYNC, () =>
    {
        if (IsSelf) _email_content.UpdateData();
    });

    public override void Open(object? value)
    {
        base.Open(value);
        _email_content.UpdateData();
        CancelLater(CheckEmailTime);
        Every(CheckEmailTime, 1, 1);
    }

    public override void Close()
    {
        base.Close();
        CancelLater(CheckEmailTime);
    }

    void CheckEmailTime() => _email_content.CheckEmailTime();
    void OnClickGetAll() => Mail.ServerEmailGetAll(_ => _email_content.UpdateData());
    void ClearAll() => Mail.ServerEmaliClear(_email_content.UpdateData);
}
