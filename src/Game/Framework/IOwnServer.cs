/// <summary>The server that the program starts for itself, when it does not play on a distant one.</summary>
public interface IOwnServer
{
    /// <summary>Why the server could not start: one of the reasons for which the start scene has a text; null while nothing is wrong.</summary>
    string? Fault { get; }

    /// <summary>
    /// What the player has lost because the saved game was damaged: one of the losses for which the start scene has a text; null if nothing.
    /// </summary>
    string? Loss { get; }

    /// <summary>Where the saved games lie.</summary>
    string Folder { get; }

    void TryAgain();
}
