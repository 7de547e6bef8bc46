namespace Mosslight.LocalServer.Accounts;

/// <summary>
/// The game servers to choose from. An account has a player of its own on each. Their names are markers for texts of the language table, so that
/// every player reads them in his language.
/// </summary>
public static class GameServers
{
    public static readonly IReadOnlyList<Response.ServerInfo> All =
    [
        new() { id = 1, name = "{LANG:server_1}", isRecommend = true },
        new() { id = 2, name = "{LANG:server_2}" },
        new() { id = 3, name = "{LANG:server_3}" },
        new() { id = 4, name = "{LANG:server_4}" },
        new() { id = 5, name = "{LANG:server_5}" },
        new() { id = 6, name = "{LANG:server_6}", isNew = true },
    ];

    /// <summary>The game server whose players start near the end of the game. Only developers see it.</summary>
    public static readonly Response.ServerInfo Veterans = new() { id = 99, name = "Veterans" };

    public static Response.ServerInfo? Find(int id) =>
        id == Veterans.id ? Veterans : All.FirstOrDefault(server => server.id == id);
}
