/// <summary>
/// The part of the player's data that belongs to one feature. <see cref="GUserData"/> calls the methods of all parts in one
/// fixed order. A part that keeps references into <see cref="Data"/> takes them anew in <see cref="DataLoad"/>.
/// </summary>
public abstract class GUserDataBase(GUserData root)
{
    protected GUserData Root => root;
    protected UserData Data => root.Data;

    bool isInSync;

    /// <summary>
    /// Whether a batch of changes is on its way to the server. Always false during <see cref="GUserData.IsReportingAll"/>, because then
    /// no report waits for the answer to the one before it.
    /// </summary>
    public bool IsInSync { get => isInSync && !root.IsReportingAll; protected set => isInSync = value; }

    /// <summary>Called before the player's data is fetched, and again when the fetching is repeated after a failure.</summary>
    public virtual void Init() { }

    /// <summary>Called when the player's data has arrived.</summary>
    public virtual void DataLoad() { }

    /// <summary>Called when <see cref="DataLoad"/> has run for every part.</summary>
    public virtual void DataLoadLate() { }

    /// <summary>Called when the player has logged out, and again before a log-in. Changes that were not sent yet are dropped.</summary>
    public virtual void DataClear() { }

    /// <summary>Called every few seconds, to tell the server what has changed.</summary>
    public virtual void SyncServer() { }

    public virtual void UpdateSecond() { }

    /// <summary>
    /// Called when the computer has slept, with the seconds for which <see cref="UpdateSecond"/> was not called. Parts that
    /// count time in that method catch up here. It runs in the background like <see cref="NewDay"/>.
    /// </summary>
    public virtual void Slept(int seconds) { }

    /// <summary>
    /// Called when a new day has begun on the server, to fetch anew what changes by the day, week or month. Several days may
    /// have passed since the last call. It runs in the background, see <see cref="GUserData.InBackground"/>.
    /// </summary>
    public virtual void NewDay() { }

    /// <summary>
    /// Called when the connection is back after it was lost, to fetch what the server may have sent in between. It runs in the
    /// background like <see cref="NewDay"/>.
    /// </summary>
    public virtual void Reconnected() { }

    protected static void Post(EventKey eventName) => ZREvents.Instance.PostEvent(eventName);
    protected static void Post<T>(EventKey<T> eventName, T data) => ZREvents.Instance.PostEvent(eventName, data);

    /// <summary>Shows the player a short message.</summary>
    /// <param name="key">The message's key in the language table.</param>
    protected static void Tip(string key) => Post(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString(key));

    /// <summary>
    /// Sends a request that the player waits for: an overlay is up until the reply has been dealt with, and a failure is shown. In
    /// the background there is neither.
    /// </summary>
    /// <param name="send">Sends the request. It gets the callbacks for success and failure.</param>
    /// <param name="isOverlayFirst">Takes the overlay away before <paramref name="success"/> runs instead of after it.</param>
    /// <param name="then">Runs last, when the reply has been dealt with and the overlay is gone.</param>
    /// <param name="left">Runs when the player doesn't wait for the reply any longer, which may still come.</param>
    protected void Ask<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T> success, bool isOverlayFirst = false,
        System.Action? failed = null, System.Action? then = null, System.Action? left = null)
    {
        if (root.IsSentAway) return; // a window that still wants news would keep him from the way back
        if (root.IsInBackground)
        {
            ZRWss.Instance.BesideQueue(() => Tell<T>(send, reply => root.InBackground(() =>
            {
                success(reply);
                then?.Invoke();
            }), _ => failed?.Invoke()));
            return;
        }
        root.Unbooked.SyncForQuestion();
        var request = new PlayerRequest<T>(root, success, error =>
        {
            failed?.Invoke();
            GUserData.NetErrorTip(error); // last, because the player reads only the last message: it tells why
        })
        {
            Wait = NetWait.Begin(left),
            IsDoneFirst = isOverlayFirst,
            Then = then,
        };
        send(request.Succeeded, request.Failed);
    }

    /// <summary>
    /// Like <see cref="Ask"/>, for requests that cost something. Only one of them is under way at a time, see
    /// <see cref="Spending"/>. The server is told first what the player has just earned.
    /// </summary>
    /// <param name="isStep">See <see cref="Spending.TryBegin"/>.</param>
    /// <param name="isBesideQueue">
    /// Whether the request is sent without queueing, and so could reach the server before the report of what was earned. It
    /// then waits until that report has been answered.
    /// </param>
    /// <returns>Whether the request has begun. If not, none of the callbacks will be called.</returns>
    protected bool Spend<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T> success, bool isOverlayFirst = false,
        System.Action? failed = null, System.Action? then = null, bool isStep = false, bool isBesideQueue = false, System.Action? left = null)
    {
        if (!root.Spending.TryBegin(isStep)) return false;
        if (isBesideQueue) root.DItem.SyncServer(Pay, Failed);
        else
        {
            ReportEarnings();
            Pay();
        }
        return true;

        void Pay() => Ask<T>(send, reply =>
        {
            root.Spending.End();
            success(reply);
        }, isOverlayFirst, Failed, then, left);

        void Failed()
        {
            root.Spending.End();
            root.SyncTime = 0; // after the next report the payment is no longer stored, so that no crash brings it back
            failed?.Invoke();
        }
    }

    /// <summary>
    /// Like <see cref="Ask"/>, for the report of a fight that is over. After a fault of the server it is made again later: the player can't end the
    /// fight twice.
    /// </summary>
    /// <param name="failed">Called when the report has failed, or when the player has stopped waiting for the answer.</param>
    protected void Conclude<T>(Action<Action<T>, Action<ResponseError>> send, Action<T> success, System.Action? failed = null)
    {
        object fight = new();
        Ask<T>(Send, success, isOverlayFirst: true, failed, left: failed);

        void Send(Action<T> ok, Action<ResponseError> error) =>
            send(ok, root.Unbooked.Watch(fight, () => Tell<T>(Send, success), error));
    }

    /// <summary>
    /// Tells the server which items and how much experience the player has gained since the last report. To be called before a
    /// queued request that depends on them: the queue keeps the order.
    /// </summary>
    protected void ReportEarnings()
    {
        root.DItem.SyncServer();
        root.DPlayer.SyncServer();
    }

    /// <summary>Sends a request that the player does not wait for.</summary>
    protected void Tell<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T>? success = null, Action<ResponseError>? error = null)
    {
        var request = new PlayerRequest<T>(root, success, error);
        send(request.Succeeded, request.Failed);
    }
}
