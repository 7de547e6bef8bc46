/// <summary>
/// One feature's share of the player's data. The root runs the hooks of all parts in one fixed order; a part that keeps
/// references into the snapshot takes them again in <see cref="DataLoad"/>.
/// </summary>
public abstract class GUserDataBase(GUserData root)
{
    protected GUserData Root => root;
    protected UserData Data => root.Data;

    /// <summary>A batch of changes is on its way to the server.</summary>
    public bool IsInSync { get; protected set; }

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
    /// The server has begun a new day, perhaps after several: the moment to fetch anew whatever days, weeks and months change.
    /// It runs in the background, see <see cref="GUserData.InBackground"/>.
    /// </summary>
    public virtual void NewDay() { }

    protected static void Post(EventKey eventName) => ZREvents.Instance.PostEvent(eventName);
    protected static void Post<T>(EventKey<T> eventName, T data) => ZREvents.Instance.PostEvent(eventName, data);

    /// <summary>Tells the player something.</summary>
    /// <param name="key">The text's.</param>
    protected static void Tip(string key) => Post(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString(key));

    protected static void Wait(bool isWaiting) => Post(GEventKey.E_NET_WAIT_UI, isWaiting);

    /// <summary>
    /// A request that the player waits for: the overlay is up until the reply has been dealt with, and a failure is shown.
    /// In the background it comes and goes unnoticed.
    /// </summary>
    /// <param name="send">A request's wrapper, or what calls it with the two callbacks.</param>
    /// <param name="isOverlayFirst">Takes the overlay away before <paramref name="success"/> runs instead of after it.</param>
    /// <param name="then">Runs last, when the reply has been dealt with and the overlay is gone.</param>
    protected void Ask<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T> success, bool isOverlayFirst = false,
        System.Action? failed = null, System.Action? then = null)
    {
        if (root.IsInBackground)
        {
            Tell<T>(send, reply => root.InBackground(() =>
            {
                success(reply);
                then?.Invoke();
            }), _ => failed?.Invoke());
            return;
        }
        var request = new PlayerRequest<T>(root, success, error =>
        {
            GUserData.NetErrorTip(error);
            failed?.Invoke();
        }, static () => Wait(false)) { IsDoneFirst = isOverlayFirst, Then = then };
        Wait(true);
        send(request.Succeeded, request.Failed);
    }

    /// <summary>
    /// Tells the server what was earned last. To be called before a queued request that spends it or asks for a level: the queue
    /// keeps the order.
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
