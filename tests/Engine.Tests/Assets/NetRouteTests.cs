using System.Net;
using System.Net.Sockets;
using Mosslight.Engine;

namespace Engine.Tests;

public sealed class NetRouteTests
{
    [Fact]
    public async Task An_address_that_swallows_everything_does_not_hide_the_next_one()
    {
        using var answering = new TcpListener(IPAddress.Loopback, 0);
        answering.Start();
        int port = ((IPEndPoint)answering.LocalEndpoint).Port;
        using var swallowing = new TcpListener(IPAddress.Parse("127.0.0.2"), port);
        swallowing.Start(backlog: 0);
        var crowd = Enumerable.Range(0, 4).Select(_ => new TcpClient()).ToList(); // nobody lets them in, nor anybody after them
        foreach (var client in crowd) _ = client.ConnectAsync((IPEndPoint)swallowing.LocalEndpoint);

        using var stop = new CancellationTokenSource(TimeSpan.FromSeconds(15));
        await using var line = await NetRoute.Connect([IPAddress.Parse("127.0.0.2"), IPAddress.Loopback], port, stop.Token);
        Assert.True(answering.Pending());
        crowd.ForEach(static client => client.Dispose());
    }
}
