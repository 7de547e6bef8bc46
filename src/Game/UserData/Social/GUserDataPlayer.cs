/// <summary>
/// The player's level, experience and name, the counters of what he has done and seen, the seven days of sign-in, and his portal on the map.
/// </summary>
public class GUserDataPlayer(GUserData root) : GUserDataBase(root)
{
    const int NoCountdown = -1;

    readonly Dictionary<UserData.EventType, int> _dic_events = [];

    /// <summary>
    /// Whether the player's energy has to be fetched once the current report of experience is answered, as he has gained a level since.
    /// </summary>
    bool isEnergyDue;

    /// <summary>The player's user id, by which other players know him too.</summary>
    public long UserID => ServerLogin.Instance.uid;

    // What identity verification says of the account's owner.
    public bool IsVerified { get; set; }
    public bool IsAdult { get; set; }
    public int Age { get; set; }
    public bool IsPlayTime { get; set; }

    public int Level { get; set; }

    /// <summary>Experience gathered since the last level.</summary>
    public int LevelExp { get; set; }

    /// <summary>Seconds until the player may choose another name; -1 once that is possible.</summary>
    public int RenameCountdown { get; set; }

    /// <summary>Experience that the server does not know of yet.</summary>
    public int SyncExpTotal { get; set; }
    int expUnderWay;

    static GConfigData Config => GConfigData.Instance;

    public override void DataLoad()
    {
        CalculateLevel();
        UserRenameTimeGet(null);
        SevenLoginData(null);
        _dic_events.Clear();
        foreach (var info in Data.Events) _dic_events[info.Type] = info.Number;
    }

    public override void DataClear()
    {
        Level = 0;
        LevelExp = 0;
        SyncExpTotal = expUnderWay = 0;
        IsInSync = isEnergyDue = false;
        _dic_events.Clear();
    }

    public override void NewDay() => SevenLoginData(null);

    public override void UpdateSecond()
    {
        if (RenameCountdown != NoCountdown) RenameCountdown--;
    }

    public override void Slept(int seconds)
    {
        if (RenameCountdown != NoCountdown) RenameCountdown = Math.Max(0, RenameCountdown - seconds);
    }

    public override void SyncServer()
    {
        if (!IsInSync && SyncExpTotal > expUnderWay) ReportExp(SyncExpTotal - expUnderWay);
    }

    void ReportExp(int add)
    {
        IsInSync = true;
        expUnderWay += add;
        Tell<Response.GameExpAdd>((success, error) => ServerUser.Instance.AddExp(add, success, error), reply =>
        {
            Data.Exp = reply.Exp;
            IsInSync = false;
            expUnderWay -= add;
            SyncExpTotal -= add;
            if (isEnergyDue) AskEnergy();
        }, failure =>
        {
            IsInSync = false;
            expUnderWay -= add;
            if (failure.errCode == StatusCode.NetError) SyncExpTotal -= add; // the server has booked it
        });
    }

    /// <summary>Works the level out of all the experience ever gained.</summary>
    public void CalculateLevel()
    {
        Level = 1;
        LevelExp = Data.Exp;
        Rise();
    }

    /// <summary>Adds experience, increased by the bonus from wishes, and returns how much was added in all.</summary>
    /// <param name="is_sync">Whether the server still has to be told of it.</param>
    public int AddExp(int n, bool is_sync)
    {
        if (Level >= Config.DPlayerLevel.MaxLevel) n = 0;
        else
        {
            n += Config.DParameter.IntByPecent(n, Root.DGoddessWish.GWData.ExpScale);
            if (is_sync) SyncExpTotal += n;
            LevelExp += n;
            bool isRisen = Rise();
            if (Level >= Config.DPlayerLevel.MaxLevel) LevelExp = 0;
            if (isRisen) LevelUp();
        }
        Post(GEventKey.E_UPDATE_EXP);
        return n;
    }

    bool Rise()
    {
        var levels = Config.DPlayerLevel;
        int before = Level;
        while (Level < levels.MaxLevel && levels.Info(Level + 1).Exp is var needed && LevelExp >= needed)
        {
            LevelExp -= needed;
            Level++;
        }
        return Level > before;
    }

    void LevelUp()
    {
        Post(GEventKey.E_UPDATE_PLAYER_LEVEL, Level);
        AskEnergy();
        Root.DTask.TaskEvent(DataTaskTargetType.PlayerLevel, -1, 0, 1);
        Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.PlayerLevel);
        SDKMgr.Instance.RoleInfoCallBack(SDKMgr.EventName.LEVELE_UP);
    }

    /// <summary>Fetches the player's energy, whose limit has risen with his level. The server is told of the new level first.</summary>
    void AskEnergy()
    {
        isEnergyDue = IsInSync;
        if (IsInSync) return;
        ReportEarnings();
        Root.DEnergy.Refresh();
    }

    /// <summary>How often an event has happened to the player, such as the end of a guide.</summary>
    public int EventNumber(UserData.EventType type) => _dic_events.GetValueOrDefault(type);

    public void EventLog(UserData.EventType type, int num)
    {
        _dic_events[type] = EventNumber(type) + num;
        ReportEvent(type, num);
    }

    void ReportEvent(UserData.EventType type, int change, Action<ResponseError>? failed = null) => Tell<Response.WorldEventLogSave>(
        (success, error) => ServerUser.Instance.LogEvent(type, change, success, error),
        error: Root.Unbooked.Watch(new object(), () => ReportEvent(type, change), failed)); // changes add up, so none takes the place of another

    /// <summary>Sets how often an event has happened to the player. The server is told the difference.</summary>
    public void SetEvent(UserData.EventType type, int num)
    {
        int change = num - EventNumber(type);
        _dic_events[type] = num;
        ReportEvent(type, change, GUserData.NetErrorTip);
    }

    public bool GetIsSevenLoginFinish() => Data.SevenLogin.TrueForAll(static day => day.State == UserData.SevenLoginState.Get);

    /// <summary>The <see cref="UserData.SevenLoginState"/> of one of the seven days of sign-in; -1 for any other day.</summary>
    public int GetSevenLoginState(int day) => (int?)Data.SevenLogin.Find(info => info.Day == day)?.State ?? -1;

    public bool IsSevenLoginGet() => Data.SevenLogin.Exists(static day => day.State == UserData.SevenLoginState.GetIng);

    public void UserRenameTimeGet(System.Action? success) => Ask<int>(ServerUser.Instance.UserRenameTimeGet, remainTime =>
    {
        RenameCountdown = remainTime;
        success?.Invoke();
    });

    public void SetNickname(string str, System.Action? success, System.Action? failed = null)
    {
        Spend<Response.AccountScreenNameUpdate>((ok, error) => ServerUser.Instance.UpdateScreenName(str, ok, error), _ =>
        {
            if (Data.NickName != "" && Config.DParameter.Data.RenameConsume is [var price, ..])
                Root.DItem.SetItemValueDelta(price.ID, -price.Value, is_max_limit: false, is_event: true);
            Data.NickName = str;
            RenameCountdown = Config.DParameter.Data.RenameCycleTime;
            success?.Invoke();
        }, failed: failed, isBesideQueue: true);
    }

    public void SetTeamLeader(int id, System.Action? ac) => Ask<Response.GameWorldLeaderSet>(
        (ok, error) => ServerUser.Instance.SetLeader(id, ok, error), _ =>
        {
            Data.TeamLeader = id;
            Post(GEventKey.E_TEAM_LEADER_CHANGE);
            ac?.Invoke();
        }, isOverlayFirst: true);

    public void SevenLoginData(System.Action? success) => Ask<Response.ActivitySignIn7DayDataGet>(
        ServerUser.Instance.SevenLoginData, reply =>
        {
            if (!reply.result) return;
            Data.SevenLogin = UserData.SevenLoginInfo.FromNetList(reply.Items);
            success?.Invoke();
            Post(GEventKey.E_SEVEN_LOGIN_GET);
        });

    /// <summary>Signs in for today's reward, one of seven. The caller grants it.</summary>
    public void SevenLogin(Action<List<UserData.Item>>? success) => Ask<Response.ActivitySignIn7DaySign>(
        ServerUser.Instance.SevenLogin, reply =>
        {
            if (!reply.result) return;
            Data.SevenLogin = UserData.SevenLoginInfo.FromNetList(reply.Items);
            success?.Invoke(UserData.Item.FromNetList(reply.list));
            Post(GEventKey.E_SEVEN_LOGIN_GET);
        });

    /// <summary>Redeems a gift code. The caller grants the rewards.</summary>
    public void RedeemCodeExchange(string code, Action<List<UserData.Item>>? success) => Ask<Response.RedeemCodeExchange>(
        (ok, error) => ServerUser.Instance.RedeemCodeExchange(code, ok, error),
        reply => success?.Invoke(GUserData.FromDetails(reply.rewards)));

    /// <summary>Asks whether a text may be shown to others, and for its allowed form.</summary>
    public void GetSensitiveWords(string text, Action<bool, string>? success) => Ask<Response.CheckSensitiveWords>(
        (ok, error) => ServerLogin.Instance.GetSensitiveWords(text, ok, error),
        reply => success?.Invoke(reply.result, reply.text ?? ""));

    public void UpdateCardInfo(string idcard, string name, System.Action? success) => Ask<ZRNetwork.ResponseCardInfo>(
        (ok, error) => ServerLogin.Instance.UpdateCardInfo(idcard, name, ok, error), reply =>
        {
            IsAdult = reply.isAdult;
            IsVerified = reply.isVerified;
            Age = reply.age;
            IsPlayTime = reply.isPlayTime;
            success?.Invoke();
        });

    /// <summary>Fetches the items that each player gets once a day. If he has had today's already, the callback is not called.</summary>
    public void GetDailyItems(Action<List<UserData.Item>>? ac) => Tell<Response.WorldDailyRewardsGet>(
        ServerUser.Instance.GetDailyItems, reply =>
        {
            if (reply.result) ac?.Invoke(UserData.Item.FromNetList(reply.list));
        });

    public void AdsResurrection() => Tell<Response.WorldResurrectionByAds>(
        ServerUser.Instance.TryResurrection, reply => Data.ResurrectionAdsCount = reply.ResurrectionAdsCount, GUserData.NetErrorTip);

    /// <summary>Stores where the player's portal stands.</summary>
    public void SaveTransmitDoorInfo() => ServerUser.Instance.SetTransmitDoorInfo(Data.WorldTransmitDoor, null, null);
}
