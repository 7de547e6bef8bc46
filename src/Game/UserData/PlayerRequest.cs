/// <summary>
/// A request on behalf of the player who is logged in. It hears of every end that the request may come to, so that no overlay
/// and no mark "on its way" outlives it. What arrives after that player has left belongs to nobody and is dropped.
/// </summary>
sealed class PlayerRequest<T>(GUserData root, Action<T>? success, Action<ResponseError>? error, System.Action? done = null)
    : IHearsEveryError
{
    readonly int session = root.Session;

    /// <summary>Lets <paramref name="done"/> run before the callbacks instead of after them.</summary>
    public bool IsDoneFirst { get; init; }

    public void Succeeded(T reply) => End(success, reply);
    public void Failed(ResponseError failure) => End(error, failure);

    void End<TValue>(Action<TValue>? callback, TValue value)
    {
        if (IsDoneFirst) done?.Invoke();
        try
        {
            if (session == root.Session) callback?.Invoke(value);
        }
        finally
        {
            if (!IsDoneFirst) done?.Invoke();
        }
    }
}
