using System.Net;
using System.Net.Sockets;

namespace Mosslight.SelfPlay.Rough;

/// <summary>A bad line between the game and its server: it can be cut, and before that it can swallow the answers.</summary>
sealed class Line : IDisposable
{
    readonly TcpListener entrance = new(IPAddress.Loopback, 0);
    readonly List<Socket> ends = [];
    volatile bool isDown, isDeaf;

    /// <summary>Leads to an address, and returns the one to be called instead.</summary>
    public string To(string address)
    {
        var server = new UriBuilder(address);
        int port = server.Port;
        entrance.Start();
        _ = Accept(port);
        server.Port = ((IPEndPoint)entrance.LocalEndpoint).Port;
        return server.Uri.ToString();
    }

    /// <summary>From now on requests arrive and answers don't.</summary>
    public void SwallowAnswers() => isDeaf = true;

    public void Cut()
    {
        isDown = true;
        lock (ends)
        {
            foreach (var end in ends) end.Dispose();
            ends.Clear();
        }
    }

    public void Mend() => isDown = isDeaf = false;

    async Task Accept(int port)
    {
        try
        {
            while (true)
            {
                var caller = await entrance.AcceptSocketAsync();
                var server = new Socket(SocketType.Stream, ProtocolType.Tcp);
                lock (ends) ends.AddRange([caller, server]);
                if (isDown) Cut();
                else
                {
                    await server.ConnectAsync(IPAddress.Loopback, port);
                    _ = Carry(caller, server, isAnswer: false);
                    _ = Carry(server, caller, isAnswer: true);
                }
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { /* the game is over */ }
    }

    async Task Carry(Socket from, Socket to, bool isAnswer)
    {
        try
        {
            var bytes = new byte[16384];
            while (await from.ReceiveAsync(bytes) is > 0 and var count)
                if (!(isAnswer && isDeaf)) await to.SendAsync(bytes.AsMemory(0, count));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { /* cut */ }
        to.Dispose();
        from.Dispose();
    }

    public void Dispose()
    {
        entrance.Dispose();
        Cut();
    }
}
