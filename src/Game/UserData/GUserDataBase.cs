/// <summary>
/// One feature's share of the player's data. The root runs the hooks of all parts in one fixed order; a part that keeps
/// references into the snapshot takes them again in <see cref="DataLoad"/>.
/// </summary>
public abstract class GUserDataBase(GUserData root)
{
    protected GUserData Root => root;
    protected UserData Data => root.Data;

    bool isInSync;

    /// <summary>A batch of changes is on its way to the server. When the program ends, nothing waits for it any more.</summary>
    public bool IsInSync { get => isInSync && !root.IsLeaving; protected set => isInSync = value; }

    /// <summary>Before the snapshot is asked for. Runs again when a load is tried again.</summary>
    public virtual void Init() { }

    /// <summary>The snapshot is here.</summary>
    public virtual void DataLoad() { }

    /// <summary>Every part has loaded.</summary>
    public virtual void DataLoadLate() { }

    /// <summary>The player has left. What was not sent yet is dropped.</summary>
    public virtual void DataClear() { }

    /// <summary>Time to tell the server what has changed.</summary>
    public virtual void SyncServer() { }

    public virtual void UpdateSecond() { }

    /// <summary>
    /// The computer was asleep for so many seconds, in which nobody has called <see cref="UpdateSecond"/>. Whoever counts time there makes
    /// up for it. It runs in the background like <see cref="NewDay"/>.
    /// </summary>
    public virtual void Slept(int seconds) { }

    /// <summary>
    /// The server has begun a new day, perhaps after several: the moment to fetch anew whatever days, weeks and months change.
    /// It runs in the background, see <see cref="GUserData.InBackground"/>.
    /// </summary>
    public virtual void NewDay() { }

    /// <summary>
    /// The connection was lost and is back. Whatever the server tells unasked may have been missed, so it is to be fetched anew.
    /// It runs in the background like <see cref="NewDay"/>.
    /// </summary>
    public virtual void Reconnected() { }

    protected static void Post(EventKey eventName) => ZREvents.Instance.PostEvent(eventName);
    protected static void Post<T>(EventKey<T> eventName, T data) => ZREvents.Instance.PostEvent(eventName, data);

    /// <summary>Tells the player something.</summary>
    /// <param name="key">The text's.</param>
    protected static void Tip(string key) => Post(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString(key));

    /// <summary>
    /// A request that the player waits for: the overlay is up until the reply has been dealt with, and a failure is shown.
    /// In the background it comes and goes unnoticed.
    /// </summary>
    /// <param name="send">A request's wrapper, or what calls it with the two callbacks.</param>
    /// <param name="isOverlayFirst">Takes the overlay away before <paramref name="success"/> runs instead of after it.</param>
    /// <param name="then">Runs last, when the reply has been dealt with and the overlay is gone.</param>
    /// <param name="left">Runs when the player doesn't wait for the reply any longer, which may still come.</param>
    protected void Ask<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T> success, bool isOverlayFirst = false,
        System.Action? failed = null, System.Action? then = null, System.Action? left = null)
    {
        if (root.IsInBackground)
        {
            ZRWss.Instance.BesideQueue(() => Tell<T>(send, reply => root.InBackground(() =>
            {
                success(reply);
                then?.Invoke();
            }), _ => failed?.Invoke()));
            return;
        }
        var request = new PlayerRequest<T>(root, success, error =>
        {
            GUserData.NetErrorTip(error);
            failed?.Invoke();
        })
        {
            Wait = NetWait.Begin(left),
            IsDoneFirst = isOverlayFirst,
            Then = then,
        };
        send(request.Succeeded, request.Failed);
    }

    /// <summary>
    /// Like <see cref="Ask"/>, for all that costs something: see <see cref="Spending"/>. What was earned last reaches the server
    /// first.
    /// </summary>
    /// <param name="isStep">See <see cref="Spending.TryBegin"/>.</param>
    /// <param name="isBesideQueue">The request would overtake the reports in the queue, so it waits for their answers.</param>
    /// <returns>Whether it has begun. If not, none of the callbacks will be called.</returns>
    protected bool Spend<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T> success, bool isOverlayFirst = false,
        System.Action? failed = null, System.Action? then = null, bool isStep = false, bool isBesideQueue = false)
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
        }, isOverlayFirst, Failed, then);

        void Failed()
        {
            root.Spending.End();
            failed?.Invoke();
        }
    }

    /// <summary>
    /// Tells the server what was earned last. To be called before a queued request that asks for a level: the queue keeps the
    /// order.
    /// </summary>
    protected void ReportEarnings()
    {
        root.DItem.SyncServer();
        root.DPlayer.SyncServer();
    }

    /// <summary>A request that nobody waits for.</summary>
    protected void Tell<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T>? success = null, Action<ResponseError>? error = null)
    {
        var request = new PlayerRequest<T>(root, success, error);
        send(request.Succeeded, request.Failed);
    }
}
