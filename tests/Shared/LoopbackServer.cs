using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

/// <summary>A web server on this machine that answers as a test wants it.</summary>
public sealed class LoopbackServer : IDisposable
{
    readonly WebApplication web;

    /// <param name="port">0 for one that is free.</param>
    public LoopbackServer(RequestDelegate answer, int port = 0)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, port));
        builder.Services.AddSingleton<IHostLifetime, TestsLifetime>();
        web = builder.Build();
        web.UseWebSockets();
        web.Run(answer);
        web.Start();
        Address = new(web.Urls.First());
    }

    public Uri Address { get; }

    /// <summary>Stops the server and breaks off all its connections at once.</summary>
    public void Dispose() => ((IDisposable)web).Dispose();

    /// <summary>Leaves Ctrl+C to the program of the tests, so that it ends them and not only the server.</summary>
    sealed class TestsLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
