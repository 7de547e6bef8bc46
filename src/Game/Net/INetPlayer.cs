/// <summary>The part of the player's data that the network code uses: the log-in state, and what the server reports right after log-in.</summary>
public interface INetPlayer
{
    bool IsLogin { get; }
    void LoginSuccess();

    /// <summary>Logs the player out because the account is in use elsewhere. Does nothing for one who is not logged in.</summary>
    void KickOut();

    void BackLoginScene();

    /// <summary>Stores the server on which the account played last.</summary>
    void SetServer(Response.ServerInfo? server);

    /// <summary>Introduces this client to the server; called each time the connection opens.</summary>
    void TrackHello();

    /// <summary>
    /// Stores the data on dungeons and equipment, which are kept apart from the rest of the game data. Called before the rest is stored.
    /// </summary>
    void SetData(Response.Dungeon? dungeon, List<Response.Equip>? equips);
}
