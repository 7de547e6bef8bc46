using System.Collections.Concurrent;

namespace Mosslight.LocalServer.Net;

/// <summary>Which players are connected. A player has one connection; a new one takes the place of the old.</summary>
sealed class Connections
{
    readonly ConcurrentDictionary<long, GameSocket> sockets = [];

    public void Add(GameSocket socket)
    {
        GameSocket? replaced = null;
        sockets.AddOrUpdate(socket.Player.Id, socket, (_, old) =>
        {
            replaced = old;
            return socket;
        });
        replaced?.End();
    }

    public void Remove(GameSocket socket) => sockets.TryRemove(new(socket.Player.Id, socket));

    public void Send(long player, byte[] frame)
    {
        if (sockets.TryGetValue(player, out var socket)) socket.Send(frame);
    }

    /// <summary>Tells every client of this account that its log-in no longer counts, and ends the connections.</summary>
    public void KickOut(long account)
    {
        foreach (var socket in sockets.Values.Where(socket => socket.Player.Account == account))
        {
            socket.Send(GameService.KickOut);
            socket.End();
        }
    }
}
