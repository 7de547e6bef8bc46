/// <summary>
/// Whether windows and scenes may open at the moment. An answer opens them only where the player still waits for it: if he has gone on
/// without it, what it has brought is booked, and he is left in peace.
/// </summary>
public sealed class Openings : ZRSingleton<Openings>
{
    /// <summary>An answer is being taken in that nobody waits for any more.</summary>
    public bool AreShut { get; private set; }

    /// <summary>Changes whenever the player goes to another scene.</summary>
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
