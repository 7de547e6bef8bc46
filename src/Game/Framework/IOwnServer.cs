/// <summary>The server that the program starts for itself, when it does not play on a distant one.</summary>
public interface IOwnServer
{
    /// <summary>Why it could not start, as one of the reasons that the start scene can tell; null while nothing is wrong.</summary>
    string? Fault { get; }

    /// <summary>What the player has lost because the saved game was damaged, as the start scene can tell it; null if nothing.</summary>
    string? Loss { get; }

    void TryAgain();
}
