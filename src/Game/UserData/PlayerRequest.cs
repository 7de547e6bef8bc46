/// <summary>
/// A request on behalf of the player who is logged in. It hears of every end that the request may come to, so that no overlay
/// and no mark "on its way" outlives it. What arrives after that player has left belongs to nobody and is dropped.
/// </summary>
sealed class PlayerRequest<T>(GUserData root, Action<T>? success, Action<ResponseError>? error, System.Action? done = null)
{
    readonly int session = root.Session;

    /// <summary>Lets <paramref name="done"/> run before <paramref name="success"/> instead of after it.</summary>
    public bool IsDoneFirst { get; init; }

    /// <summary>Runs after a success that has been dealt with, when everything else is over.</summary>
    public System.Action? Then { get; init; }

    public void Succeeded(T reply)
    {
        if (IsDoneFirst) done?.Invoke();
        try
        {
            if (session == root.Session) success?.Invoke(reply);
        }
        finally
        {
            if (!IsDoneFirst) done?.Invoke();
        }
        if (session == root.Session) Then?.Invoke();
    }

    public void Failed(ResponseError failure)
    {
        done?.Invoke();
        if (session == root.Session) error?.Invoke(failure);
    }
}
