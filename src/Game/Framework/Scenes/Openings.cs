/// <summary>
/// Knows whether windows and scenes may open at the moment. A server's answer may open them only while the player still
/// waits for it. If he has gone on without it, what it brings is booked, but nothing opens.
/// </summary>
public sealed class Openings : ZRSingleton<Openings>
{
    /// <summary>Whether windows and scenes must stay shut, because the game is handling an answer that the player no longer waits for.</summary>
    public bool AreShut { get; private set; }

    /// <summary>
    /// A number that changes whenever the player goes to another scene. It tells whether he has left the place where he sent a request.
    /// </summary>
    public int Place { get; private set; }

    public void GoElsewhere() => Place++;

    public void Shut(System.Action action)
    {
        bool before = AreShut;
        AreShut = true;
        try { action(); }
        finally { AreShut = before; }
    }
}
