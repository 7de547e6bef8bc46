using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The player's data: the snapshot from the server, the parts that keep one feature each, the server's clock and the beat at
/// which the parts report their changes. It lives for the whole run.
/// </summary>
public partial class GUserData : ZRSingletonMono<GUserData>
{
    /// <summary>Seconds that the log-in waits at most for the data of the first screens, once the player's own data has come.</summary>
    const float FetchTime = 5;

    /// <summary>Seconds that the log-in waits at most for the answer to each request that was stored when the player last left.</summary>
    const float AnswerTime = 15;

    /// <summary>Seconds between two reports while the server can't take them. Each one is stored and sent later.</summary>
    const float OfflineSyncTime = 30;

    readonly MissedTime missedTime = new();

    /// <summary>The actions that wait for the server's time since this frame; null if nobody has asked for it yet.</summary>
    List<System.Action>? timeAsked;

    /// <summary>Whether the server could not take the last regular report, so that the next one is due later than usual.</summary>
    bool wasAiling;

    bool isReturning;
    int _seconds_to_next_day;

    public enum LogoutType
    {
        UserKickOut = 1,
        Manual = 2,
    }

    /// <summary>Whether the account service has been asked which servers to use, as it is once a run.</summary>
    public bool IsAppStateCheck { get; set; }

    /// <summary>The server's date in days since 1970; 0 until it is known.</summary>
    public int ServerToday { get; set; }

    public bool IsLogin { get; set; }

    /// <summary>Whether the player's data has come and been handed to every part.</summary>
    public bool IsLoadData { get; set; }

    /// <summary>Whether the parts are called every second, and report their changes.</summary>
    public bool IsSync { get; set; }

    /// <summary>Seconds until the next report to the server.</summary>
    public float SyncTime { get; set; } = 10;
    public float OneSecondTime { get; set; }

    /// <summary>Seconds since 1970 as the server last told them. They stand still between two replies.</summary>
    public int ServerTimestamp { get; set; }

    /// <summary>The server's time in milliseconds since 1970, running on with the frames.</summary>
    public long ServerMilliTimestamp { get; set; }

    /// <summary>The player's state. There is none before the first log-in to a server.</summary>
    public UserData Data { get; set; } = null!;

    /// <summary>Whether somebody was logged in before, in this run.</summary>
    public bool IsLoginAgain { get; set; }

    /// <summary>Whether the player was logged out in the middle of the game, so that he can only go back to the log-in.</summary>
    public bool IsSentAway => IsLoginAgain && !IsLogin && !GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneLogin);

    /// <summary>Whether the player need not wait for the requests that are made at the moment.</summary>
    public bool IsInBackground { get; private set; }

    /// <summary>Whether reports are made without waiting for earlier answers, because nothing may be left to a later one.</summary>
    public bool IsReportingAll { get; private set; }

    public Spending Spending { get; } = new();
    public UnbookedReports Unbooked { get; } = new();

    /// <summary>A number that changes whenever a player leaves, so that late replies to him can be recognised.</summary>
    public int Session { get; private set; }

    // What screens tell the scene that they open.
    public UserData.TeamType CurrentTeamType { get; set; }
    public DataTowerType CurrentTowerType { get; set; }
    public int CurrentTowerFloor { get; set; }
    public string? CurrentDungeonName { get; set; }
    public GDataDailyChallenge.DataKey CurrentDailyChallenge { get; set; }
    public int CurrentDungeonID { get; set; }
    public bool IsDungeonByBuilding { get; set; }
    public int DungeonByBuildingID { get; set; }
    public bool IsGoddessDefenseEndless { get; set; }
    public int CurrentMapID { get; set; }

    /// <summary>Where the team stood last on the world map.</summary>
    public Vector3 PlayerPosition { get; set; }
    public bool IsHasPlayerPosition { get; set; }

    // "No rank, no reward" is said once a run.
    public bool GoddessRankReward { get; set; }
    public bool AbyssRankReward { get; set; }

    protected override void Created()
    {
        InitAppLanguage();
        GConfigData.Instance.Player = new ConfigPlayer(this);
        ZRNet.Player = new NetPlayer(this);
    }

    protected override void Started()
    {
        DTrack.AppStart();
        ZRWss.Instance.OnPush += OnPush;
        ZRWss.Instance.Reopened += Reconnected;
        ZRWss.Instance.Leaving += ReportAll;
        GSceneManager.Instance.ReturningToMain += ReturnToMain;
    }

    protected override void Step()
    {
        float elapsed = Runtime.Clock.RealDelta;
        ServerMilliTimestamp += (long)(elapsed * 1000);
        if (!IsSync) return;

        // What is left of a long frame is dropped: at most one tick and one report a frame.
        OneSecondTime -= elapsed;
        if (OneSecondTime < 0)
        {
            OneSecondTime = 1;
            UpdateSecond();
        }
        var server = ZRWss.Instance;
        if (wasAiling && server is { IsHeard: true, IsFailing: false })
        {
            wasAiling = false;
            SyncTime = Math.Min(SyncTime, GNetConfig.Instance.SyncTime);
        }
        SyncTime -= elapsed;
        if (SyncTime >= 0) return;
        if (server is { IsHeard: true, IsFailing: false }) ReportChanges();
        else
        {
            ReportAll();
            server.Keep(isAll: true);
            SyncTime = OfflineSyncTime;
            wasAiling = true;
        }
        if (server.IsHeard) CheckToday();
    }

    protected override void Destroyed()
    {
        if (ZRWss.Exists)
        {
            ZRWss.Instance.OnPush -= OnPush;
            ZRWss.Instance.Reopened -= Reconnected;
            ZRWss.Instance.Leaving -= ReportAll;
        }
        if (GSceneManager.Exists) GSceneManager.Instance.ReturningToMain -= ReturnToMain;
        DTrack.AppEnd();
        base.Destroyed();
    }

    public void LoginSuccess() => IsLogin = true;

    /// <summary>Creates the player's data with only his name, once he has logged in to the chosen server.</summary>
    public void LoginServerSuccess(string nickname) => Data = new UserData { NickName = nickname };

    /// <summary>Fetches the player's data from the server and fills all <see cref="UserDatas"/> with it, unless that has been done already.</summary>
    /// <param name="done">Called when the fetch has ended; <see cref="IsLoadData"/> tells whether it has succeeded.</param>
    public void LoadData(System.Action? done = null)
    {
        if (IsLoadData) return;
        var wait = NetWait.Begin();
        var request = new PlayerRequest<UserData>(this, Load, failure =>
        {
            if (failure.errCode == StatusCode.NotSaved) NetErrorTip(failure);
            TellLoadFailed();
        }, () => Run(Arrive()));
        foreach (var part in UserDatas) part.Init();
        Run(Fetch());

        // The requests that were stored when the player last left come first, so that the data already holds what they have changed.
        IEnumerator<Wait> Fetch()
        {
            var server = ZRWss.Instance;
            for (int before = int.MaxValue; server.Queued is > 0 and var left && left < before; before = left)
            {
                double latest = Runtime.Clock.RealTime + AnswerTime;
                yield return Wait.Until(() => server.Queued < left || !server.IsOpen || Runtime.Clock.RealTime > latest);
            }
            if (server.Queued == 0) ServerUser.Instance.GetUserData(request.Succeeded, request.Failed);
            else request.Failed(new());
        }

        // What the first screens need is there when they open.
        IEnumerator<Wait> Arrive()
        {
            double latest = Runtime.Clock.RealTime + FetchTime;
            yield return Wait.Until(() => !ZRWss.Instance.IsFetching || Runtime.Clock.RealTime > latest);
            wait.End();
            done?.Invoke();
        }
    }

    void Load(UserData data)
    {
        if (IsLoadData) return; // a second load was started while the first one waited
        data.NickName = Data.NickName; // not part of the reply
        data.LeaveOutUnknown(GConfigData.Instance);
        Data = data;
        try
        {
            InBackground(() =>
            {
                foreach (var part in UserDatas) part.DataLoad();
                foreach (var part in UserDatas) part.DataLoadLate();
            });
            DHero.TeamPowerCalculate();
        }
        catch (Exception e)
        {
            Log.Error("The player's data cannot be taken in", e);
            TellLoadFailed();
            return;
        }
        IsLoadData = true;
        IsSync = true;
        SyncTime = GNetConfig.Instance.SyncTime;

        if (Data.IsFirstLogin) DTask.TaskEvent(DataTaskTargetType.Login, 1, 0, 1);
        DTask.TaskUpdateData(); // now it is known which features are unlocked
        UpdateServerTimestamp(() => ServerToday = Today);

        PVManager.Instance.Report.Login();
        if (DServer.IsNew)
        {
            PVManager.Instance.Report.CreateRole();
            SDKMgr.Instance.RoleInfoCallBack(SDKMgr.EventName.CREATE);
        }
    }

    static void TellLoadFailed() =>
        Post(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString("player_data_error"));

    /// <summary>Runs an action. The player can go on while its requests, and those that follow from the answers, are under way.</summary>
    public void InBackground(System.Action action)
    {
        bool before = IsInBackground;
        IsInBackground = true;
        try { action(); }
        finally { IsInBackground = before; }
    }

    public void UpdateSecond()
    {
        CallParts(static part => part.UpdateSecond(), "failed in its second");
        if (AdWatchCountdown > 0) AdWatchCountdown--;

        // Countdowns to midnight end now; the next report would be some seconds late.
        bool isMidnight = SecondsToNextDay > _seconds_to_next_day + ZRTool.Day / 2;
        _seconds_to_next_day = SecondsToNextDay;
        if (isMidnight) CheckToday();
    }

    /// <summary>Lets every part report all its changes now, because something has been paid or won. No crash can tear them apart.</summary>
    public void SyncServer()
    {
        IsReportingAll = true;
        ReportChanges();
        IsReportingAll = false;
        ZRWss.Instance.KeepTogether();
    }

    /// <summary>Lets every part report its changes; the next regular report comes a whole period later.</summary>
    void ReportChanges()
    {
        SyncTime = GNetConfig.Instance.SyncTime;
        CallParts(static part => part.SyncServer(), "cannot report its changes");
        Unbooked.Sync();
    }

    /// <summary>Calls every part of the player's data. One that fails does not hold up the others.</summary>
    /// <param name="fault">What the log says of one that fails.</param>
    void CallParts(Action<GUserDataBase> call, string fault)
    {
        foreach (var part in UserDatas)
            try { call(part); }
            catch (Exception e) { Log.Error($"{part.GetType().Name} {fault}", e); }
    }

    /// <summary>
    /// Asks the server for the time, once for all who want to know it in the same frame, such as the buildings of a village that opens. Without an
    /// answer the clock stays as it is and nothing is called.
    /// </summary>
    public void UpdateServerTimestamp(System.Action action)
    {
        if (timeAsked != null)
        {
            timeAsked.Add(action);
            return;
        }
        List<System.Action> all = timeAsked = [action];
        Runtime.MainQueue.Post(() => timeAsked = null);
        ServerConfig.Instance.GetServerTimestamp(reply =>
        {
            ServerMilliTimestamp = reply.ts;
            ServerTimestamp = (int)(reply.ts / 1000);
            if (IsLoadData && missedTime.Missed(ServerTimestamp, Runtime.Clock.RealTime) is > 0 and var missed) InBackground(() => WakeUp(missed));
            all.ForEach(Runtime.MainQueue.Post); // one that fails does not hold up the others
        }, null);
    }

    /// <summary>Begins a new day when the server's date has changed, even to an earlier one, as after its clock was ahead.</summary>
    public void CheckToday()
    {
        if (!IsLoadData) return;
        int session = Session;
        UpdateServerTimestamp(() =>
        {
            if (session != Session || !IsLoadData || Today == ServerToday) return;
            bool isFirstKnown = ServerToday == 0; // the data is from this very day
            ServerToday = Today;
            if (!isFirstKnown) InBackground(NewDay);
        });
    }

    void Reconnected()
    {
        if (!IsLoadData) return;
        SyncServer(); // the next report may be half a minute away, and the line may be back for a moment only
        InBackground(() => ZRWss.Instance.CatchUp(() => CallParts(static part => part.Reconnected(), "cannot catch up")));
    }

    void WakeUp(int missed)
    {
        CallParts(part => part.Slept(missed), "cannot make up for lost time");
        Post(GEventKey.E_TIME_HAS_PASSED);
    }

    void NewDay()
    {
        Data.IsFirstLogin = false;
        Data.ResurrectionAdsCount = GConfigData.Instance.DParameter.Data.DadilyAdvertisementRevive;
        CallParts(static part => part.NewDay(), "cannot begin a new day");
        CheckDailyItem();
        Post(GEventKey.E_TIME_HAS_PASSED);
    }

    /// <summary>Seconds until the server's next day begins, wherever on earth the player is.</summary>
    public int SecondsToNextDay => ZRTool.NextDayTimeRemind(ServerMilliTimestamp / 1000);

    /// <summary>The server's day of the week. Sunday is 0.</summary>
    public int DayOfWeek() => ZRTool.GetDayOfWeek(ServerTimestamp);

    int Today => ServerTimestamp / ZRTool.Day;

    public void Logout(LogoutType type)
    {
        if (!IsLogin) return;
        ReportAll(); // also when the player is sent away: nobody has played elsewhere yet, or the server does not listen any more
        IsLogin = false;
        IsLoginAgain = true;
        ClearData();
        ZRNet.LoginOut();
        PVManager.Instance.Report.Logout(type);
        if (type == LogoutType.Manual) BackLoginScene();
        else Post(GEventKey.E_LOGIN_AGAIN_TIP, GConfigData.Instance.DLanguage.GetString("user_off_line"));
    }

    public void ClearData()
    {
        Log.Info("清理玩家数据~~~~~~~~~~~~~~~~~~~~");
        Session++;
        IsLoadData = false;
        IsSync = false;
        missedTime.Clear();
        foreach (var part in UserDatas) part.DataClear();
        Unbooked.Clear();
        PVManager.Instance.IAP.Clear();
        Spending.End();
        _dic_actor_revive_time.Clear();
        PlayerPosition = default;
        IsHasPlayerPosition = false;
    }

    /// <summary>Leads to the log-in, if need be after the scene switch that is under way.</summary>
    public void BackLoginScene()
    {
        var scenes = GSceneManager.Instance;
        if (!scenes.IsInLoad)
        {
            if (!scenes.IsCurrentScene(GSceneManager.SceneLogin)) scenes.LoadSceneAsync(GSceneManager.SceneLogin);
        }
        else if (scenes.NextScene != GSceneManager.SceneLogin && !isReturning) Run(ReturnAfterSwitch());
    }

    IEnumerator<Wait> ReturnAfterSwitch()
    {
        isReturning = true;
        while (GSceneManager.Instance.IsInLoad) yield return Wait.Frame;
        isReturning = false;
        BackLoginScene();
    }

    void OnPush(object? sender, PushArgs push)
    {
        if (push.action != Action.UserKickOutReceive) return;
        Log.Info("踢用户下线======================");
        Logout(LogoutType.UserKickOut);
    }

    /// <summary>
    /// Called on the way to the main scene: makes the team for the world map the current one, and queues the windows that open there by themselves.
    /// </summary>
    void ReturnToMain()
    {
        CurrentTeamType = UserData.TeamType.World;
        DHero.Remove401();
        DPop.SetPopListOfMainScene();
    }

    /// <summary>
    /// Reports all changes of the player's data at once, so that none is lost. Called when he leaves, and now and then while the server can't be
    /// reached: the reports are then stored.
    /// </summary>
    void ReportAll()
    {
        if (!IsSync) return;
        Post(GEventKey.E_PLAYER_LEAVES);
        SyncServer();
    }
}
