using System.Collections.Concurrent;
using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Net;

/// <summary>Which players are connected. A player has one connection; a new one takes the place of the old.</summary>
sealed class Connections(TimeProvider clock)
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

    public void Send(GameService.Delivery delivery, int serverId)
    {
        if (delivery.Seconds > 0) _ = SendLater();
        else if (delivery.Player != Push.ToAll) Find(delivery.Player)?.Send(delivery.Frame);
        else
            foreach (var socket in sockets.Values)
                if (socket.Player.ServerId == serverId) socket.Send(delivery.Frame);

        async Task SendLater()
        {
            await Task.Delay(TimeSpan.FromSeconds(delivery.Seconds), clock);
            Send(delivery with { Seconds = 0 }, serverId);
        }
    }

    public bool IsConnected(long player) => sockets.ContainsKey(player);

    GameSocket? Find(long player) => sockets.GetValueOrDefault(player);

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
