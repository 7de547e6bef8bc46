/// <summary>
/// A request on behalf of the player who is logged in. It hears of every end that the request may come to, so that no overlay
/// and no mark "on its way" outlives it. What arrives after that player has left belongs to nobody and is dropped; what he does not wait
/// for any more is dealt with, and opens nothing.
/// </summary>
sealed class PlayerRequest<T>(GUserData root, Action<T>? success, Action<ResponseError>? error, System.Action? done = null)
{
    readonly int session = root.Session, place = Openings.Instance.Place;
    readonly bool isForNobody = Openings.Instance.AreShut;

    /// <summary>Lets <c>done</c> run before <c>success</c> instead of after it.</summary>
    public bool IsDoneFirst { get; init; }

    /// <summary>What the player sees meanwhile. It ends when everything is done.</summary>
    public NetWait? Wait { get; init; }

    /// <summary>Runs after a success that has been dealt with, when everything else is over.</summary>
    public System.Action? Then { get; init; }

    bool IsAwaited => !isForNobody && place == Openings.Instance.Place && Wait is not { IsLeft: true };

    public void Succeeded(T reply) => TakeIn(() =>
    {
        if (IsDoneFirst) Done();
        try
        {
            if (session == root.Session) success?.Invoke(reply);
        }
        finally
        {
            if (!IsDoneFirst) Done();
        }
        if (session == root.Session) Then?.Invoke();
    });

    public void Failed(ResponseError failure) => TakeIn(() =>
    {
        Done();
        if (session == root.Session) error?.Invoke(failure);
    });

    void TakeIn(System.Action answer)
    {
        if (IsAwaited) answer();
        else Openings.Instance.Shut(answer);
    }

    void Done()
    {
        using (Wait) done?.Invoke();
    }
}
