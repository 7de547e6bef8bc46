/// <summary>What the connection asks of the player's data, and what it tells it.</summary>
public interface INetPlayer
{
    bool IsLogin { get; }
    void LoginSuccess();

    /// <summary>Logs the player out because the account is in use elsewhere. Does nothing for one who is not logged in.</summary>
    void KickOut();

    void BackLoginScene();

    /// <summary>The server on which the account played last.</summary>
    void SetServer(Response.ServerInfo? server);

    /// <summary>Introduces this client to the server; called each time the connection opens.</summary>
    void TrackHello();

    /// <summary>These two parts of the game data have their own owners, who take them before the snapshot is made.</summary>
    void SetData(Response.Dungeon? dungeon, List<Response.Equip>? equips);
}
