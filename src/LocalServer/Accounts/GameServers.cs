namespace Mosslight.LocalServer.Accounts;

/// <summary>The game servers to choose from. An account has a player of its own on each.</summary>
public static class GameServers
{
    public static readonly IReadOnlyList<Response.ServerInfo> All =
    [
        new() { id = 1, name = "Fernhollow", isRecommend = true },
        new() { id = 2, name = "Owlgate" },
        new() { id = 3, name = "Stiltwick" },
        new() { id = 4, name = "Caravan Rest" },
        new() { id = 5, name = "Woolcot" },
        new() { id = 6, name = "Lampwright Town", isNew = true },
    ];

    /// <summary>The game server whose players start near the end of the game. Only developers see it.</summary>
    public static readonly Response.ServerInfo Veterans = new() { id = 99, name = "Veterans" };

    public static Response.ServerInfo? Find(int id) =>
        id == Veterans.id ? Veterans : All.FirstOrDefault(server => server.id == id);
}
