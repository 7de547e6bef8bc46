using System.Net;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Mosslight.LocalServer.Accounts;
using Mosslight.LocalServer.Features;
using Mosslight.LocalServer.Net;
using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Storage;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer;

/// <summary>
/// The account service and the game server in one, on this machine's loopback address only. It runs inside the client or
/// alone; either way clients speak to it through sockets, as they would to a distant one.
/// </summary>
public sealed class LocalGameServer : IAsyncDisposable
{
    const string SocketPath = "/game";

    readonly LocalServerOptions options;
    readonly Database database;
    readonly AccountBook accounts;
    readonly AccountService accountService;
    readonly GameService gameService;
    readonly Connections connections;
    readonly GameTables tables;
    readonly CancellationTokenSource stopping = new();
    readonly WebApplication web;

    LocalGameServer(LocalServerOptions options)
    {
        this.options = options;
        var folder = new TableFolder(options.TableFolder, options.TableKey, options.TableIv, options.Fault);
        tables = new GameTables(folder);
        var content = new ServerContent(options.ServerFolder, options.Fault);
        var features = new FeatureSet();
        var clocks = new Clocks(options.Clock);
        connections = new(options.Clock);
        var counters = new Counters();
        // Last, because from here on the file is locked: what can fail has been made before.
        database = Database.Open(options.PlayerFolder, options.Log);
        accounts = new AccountBook(database, options.HasOneGuest);
        accountService = new AccountService(options, database, accounts, folder, tables, content, clocks, counters, connections);
        gameService = new GameService(options, database, tables, content, clocks, features, counters, connections);
        web = Build();
    }

    internal GameService Games => gameService;
    internal Database Players => database;
    internal Connections Connections => connections;

    /// <summary>What the players have lost, if their file was damaged when the server started.</summary>
    public PlayerLoss Loss => database.Loss;

    /// <summary>The HTTP address under which the paths of the account service lie.</summary>
    public Uri Address { get; private set; } = null!;

    /// <summary>The address of the game connection; clients add "?token=…&amp;serverId=…".</summary>
    public Uri SocketAddress => new UriBuilder(Address) { Scheme = "ws", Path = options.BasePath + SocketPath }.Uri;

    /// <summary>Reads all tables now. Otherwise each is read when a rule first needs it.</summary>
    public void ReadTables() => tables.ReadAll();

    /// <exception cref="IOException">The port is taken, or another server uses the same player folder.</exception>
    public static async Task<LocalGameServer> Start(LocalServerOptions options)
    {
        var server = new LocalGameServer(options);
        try
        {
            await server.web.StartAsync();
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
        string place = server.web.Urls.First();
        server.Address = new Uri(place + options.BasePath + "/");
        server.accountService.Address = server.Address;
        options.Log($"The local server listens on {place}");
        return server;
    }

    public async ValueTask DisposeAsync()
    {
        await stopping.CancelAsync();
        await web.StopAsync();
        await web.DisposeAsync();
        database.Dispose();
        stopping.Dispose();
    }

    WebApplication Build()
    {
        // Without a folder of its own, it would ask for the current one, which may have been deleted.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Logging.ClearProviders();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, options.Port);
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = 64 * 1024;
        });
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));

        var application = builder.Build();
        application.Map(options.BasePath, Serve); // whatever is asked for elsewhere isn't found
        return application;
    }

    void Serve(IApplicationBuilder application)
    {
        if (options.AssetSpeed > 0) SlowDown(application, "/assets");
        ServeFiles(application, "/assets", options.AssetFolder);
        ServeFiles(application, "/pictures", options.ServerFolder is { } folder ? Path.Combine(folder, "pictures") : null);
        application.UseWebSockets(new WebSocketOptions { KeepAliveInterval = TimeSpan.FromSeconds(30) });
        var paths = accountService.Paths.ToHashSet();
        application.Run(context =>
        {
            if (context.Request.Path == SocketPath) return Connect(context);
            if (paths.Contains(context.Request.Path.Value ?? "")) return accountService.Handle(context);
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return Task.CompletedTask;
        });
    }

    async Task Connect(HttpContext context)
    {
        if (!context.WebSockets.IsWebSocketRequest || !int.TryParse(context.Request.Query["serverId"], out int serverId))
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        long account = accounts.AccountOf(context.Request.Query["token"]);
        var player = account == 0 ? null : database.Transaction(() => PlayerList.Find(database, account, serverId));
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        if (player == null)
        {
            // A refused connection would be tried again for ever. This way the client returns to its log-in.
            options.Log("A connection without a valid log-in was turned away.");
            await TurnAway(socket);
            return;
        }
        await new GameSocket(socket, player.Value, gameService, connections).Run(stopping.Token);
    }

    async Task TurnAway(WebSocket socket)
    {
        try
        {
            await socket.SendAsync(GameService.KickOut, WebSocketMessageType.Binary, true, stopping.Token);
            await socket.CloseOutputAsync(WebSocketCloseStatus.PolicyViolation, null, stopping.Token);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or IOException)
        {
            // The client has left by itself.
        }
    }

    void SlowDown(IApplicationBuilder application, string path) => application.Use((context, next) =>
    {
        if (context.Request.Path.StartsWithSegments(path))
            context.Response.Body = new SlowStream(context.Response.Body, options.AssetSpeed);
        return next(context);
    });

    static void ServeFiles(IApplicationBuilder application, string path, string? folder)
    {
        if (folder == null || !Directory.Exists(folder)) return;
        application.UseStaticFiles(new StaticFileOptions
        {
            RequestPath = path,
            FileProvider = new PhysicalFileProvider(Path.GetFullPath(folder)),
            ServeUnknownFileTypes = true,
        });
    }

    /// <summary>Leaves Ctrl+C and the like to the program around the server, which may be the game itself.</summary>
    sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
