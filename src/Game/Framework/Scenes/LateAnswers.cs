/// <summary>
/// The server's answers that come when the player has gone on without them. The player gets what they bring, but no window or scene opens.
/// </summary>
public sealed class LateAnswers : ZRSingleton<LateAnswers>
{
    /// <summary>Whether windows and scenes must stay shut, because the game is handling an answer that the player no longer waits for.</summary>
    public bool AreBeingHandled { get; private set; }

    /// <summary>
    /// A number that changes whenever the player goes to another scene. It tells whether he has left the place where he sent a request.
    /// </summary>
    public int Place { get; private set; }

    public void GoElsewhere() => Place++;

    /// <summary>Runs an action that handles a late answer, and keeps windows and scenes shut meanwhile.</summary>
    public void Handle(System.Action action)
    {
        bool before = AreBeingHandled;
        AreBeingHandled = true;
        try { action(); }
        finally { AreBeingHandled = before; }
    }
}
