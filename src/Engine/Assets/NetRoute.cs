using System.Net;
using System.Net.Sockets;

namespace Mosslight.Engine;

/// <summary>
/// Connects to the first address of a host that answers. One that swallows everything, such as the IPv6 address on a line where IPv6 is broken, would
/// use up the time for all if the next had to wait for its end.
/// </summary>
public static class NetRoute
{
    /// <summary>How long each address is tried before the next is tried as well.</summary>
    static readonly TimeSpan headStart = TimeSpan.FromSeconds(0.3);

    public static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken stop) =>
        await Connect(await Dns.GetHostAddressesAsync(context.DnsEndPoint.Host, stop), context.DnsEndPoint.Port, stop);

    internal static async Task<Stream> Connect(IPAddress[] addresses, int port, CancellationToken stop)
    {
        using var others = CancellationTokenSource.CreateLinkedTokenSource(stop);
        var attempts = addresses.Select((address, i) => Connect(new IPEndPoint(address, port), headStart * i, others.Token)).ToArray();
        Socket? first = null;
        await foreach (var attempt in Task.WhenEach(attempts))
        {
            if (!attempt.IsCompletedSuccessfully) continue;
            if (first != null) attempt.Result.Dispose(); // two have answered at once
            first ??= attempt.Result;
            others.Cancel();
        }
        return new NetworkStream(first ?? await attempts[^1], ownsSocket: true);
    }

    static async Task<Socket> Connect(IPEndPoint address, TimeSpan pause, CancellationToken stop)
    {
        await Task.Delay(pause, stop);
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, stop);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
