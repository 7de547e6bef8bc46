/// <summary>
/// A request to the server on behalf of the player who is logged in. Its overlay ends and <c>done</c> runs whether it succeeds or fails. An
/// answer that arrives after that player has logged out is dropped. An answer that he no longer waits for is handled, but opens no window.
/// </summary>
sealed class PlayerRequest<T>(GUserData root, Action<T>? success, Action<ResponseError>? error, System.Action? done = null)
{
    readonly int session = root.Session, place = LateAnswers.Instance.Place;
    readonly bool isForNobody = LateAnswers.Instance.AreBeingHandled;

    /// <summary>Lets <c>done</c> run before <c>success</c> instead of after it.</summary>
    public bool IsDoneFirst { get; init; }

    /// <summary>The overlay that is shown until the answer has come; null for a request that the player does not wait for.</summary>
    public NetWait? Wait { get; init; }

    /// <summary>Runs last, after the answer to a successful request has been handled.</summary>
    public System.Action? Then { get; init; }

    bool IsAwaited => !isForNobody && place == LateAnswers.Instance.Place && Wait is not { IsLeft: true };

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
        else LateAnswers.Instance.Handle(answer);
    }

    void Done()
    {
        using (Wait) done?.Invoke();
    }
}
