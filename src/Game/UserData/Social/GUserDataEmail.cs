/// <summary>The player's letters, as the server keeps them.</summary>
public class GUserDataEmail(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, UserData.EmailInfo> _dic_emails = [];

    public override void Init()
    {
        ServerEmail.Instance.OnMail -= OnEmailReceive; // a load may be tried twice
        ServerEmail.Instance.OnMail += OnEmailReceive;
    }

    public override void DataLoad() => InitEmailData();

    public override void Reconnected() => ServerUpdateData(TellList);

    /// <summary>Fetches the letters again, as each stays for so many days only.</summary>
    public override void NewDay() => ServerUpdateData(TellList);

    public override void Slept(int seconds) => ServerUpdateData(TellList);

    /// <summary>Takes a second off all letters, and drops those whose time is over.</summary>
    public override void UpdateSecond()
    {
        foreach (var mail in Data.EmailInfos) mail.Time--;
        if (Data.EmailInfos.RemoveAll(static mail => mail.Time <= 0) == 0) return;
        InitEmailData();
        TellScreen();
    }

    public override void DataClear()
    {
        _dic_emails.Clear();
        ServerEmail.Instance.OnMail -= OnEmailReceive;
    }

    public void InitEmailData()
    {
        _dic_emails.Clear();
        foreach (var mail in Data.EmailInfos) _dic_emails[mail.ID] = mail;
    }

    /// <summary>Puts new letters at the top of the list.</summary>
    public void OnEmailReceive(object? sender, Response.MailReceive push)
    {
        var mails = UserData.EmailInfo.FromNetList(push.list?.FindAll(static mail => mail.Time > 0));
        mails.AddRange(Data.EmailInfos);
        Take(mails);
        TellList();
    }

    public bool IsHasEmail(int id) => _dic_emails.ContainsKey(id);
    public UserData.EmailInfo EmailInfo(int id) => _dic_emails[id];
    public int EmailCount() => Data.EmailInfos.Count;

    /// <summary>Whether any letter is unread or still holds items.</summary>
    public bool IsCanGet()
    {
        foreach (var mail in _dic_emails.Values)
            if (mail.Type == UserData.EmailType.Unread || mail is { Type: UserData.EmailType.Readalready, RewardNodes.Count: > 0 })
                return true;
        return false;
    }

    public void ServerUpdateData(System.Action? callback) => Ask<Response.EmailGet>(ServerEmail.Instance.EmailData, reply =>
    {
        Take(UserData.EmailInfo.FromNetList(reply.list));
        callback?.Invoke();
    }, then: TellScreen);

    /// <summary>Marks a letter as read or deleted, or claims its items.</summary>
    public void ServerEmailState(int id, UserData.EmailType state, System.Action? callback) => Ask<Response.EmailStatusSet>(
        (ok, error) => ServerEmail.Instance.EmailState(id, state, ok, error), reply =>
        {
            if (!reply.result) return;
            foreach (var mail in Data.EmailInfos)
                if (mail.ID == reply.data.ID) mail.Type = (UserData.EmailType)reply.data.Type;
            InitEmailData();
            Root.DoReward(reply.items ?? []);
            callback?.Invoke();
            TellScreen();
        });

    /// <summary>Deletes all letters that have been read and hold no items.</summary>
    public void ServerEmaliClear(System.Action? callback) => Ask<Response.EmailAllDelete>(ServerEmail.Instance.EmailClear, reply =>
    {
        if (!reply.result) return;
        Take(UserData.EmailInfo.FromNetList(reply.list));
        callback?.Invoke();
        TellScreen();
    });

    /// <summary>Claims the items of all letters.</summary>
    public void ServerEmailGetAll(Action<List<UserData.Item>>? callback) => Ask<Response.EmailAllReceive>(
        ServerEmail.Instance.EmailGetAll, reply =>
        {
            if (!reply.result) return;
            Take(UserData.EmailInfo.FromNetList(reply.list));
            Root.DoReward(reply.items ?? []);
            callback?.Invoke(UserData.Item.FromNetList(reply.items));
            TellScreen();
        });

    void Take(List<UserData.EmailInfo> mails)
    {
        Data.EmailInfos = mails;
        InitEmailData();
    }

    /// <summary>Lets an open mail window show the list anew, which closes the letter that is being read.</summary>
    static void TellList() => Post(GEventKey.E_EMAIL_DATA_SYNC);

    /// <summary>Tells the main screen that the letters may have changed.</summary>
    static void TellScreen() => Post(GEventKey.E_EMAIL_UI_UPDATE);
}
