namespace Mosslight.LocalServer;

/// <summary>What the players have lost because their file was damaged.</summary>
public enum PlayerLoss
{
    None,

    /// <summary>All that was done since the last start with an undamaged file.</summary>
    Recent,
    All,
}
