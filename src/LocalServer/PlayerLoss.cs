namespace Mosslight.LocalServer;

/// <summary>What the players have lost because their file was damaged.</summary>
public enum PlayerLoss
{
    None,

    /// <summary>What came after the last good start.</summary>
    Recent,
    All,
}
