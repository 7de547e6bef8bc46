using System.Net.WebSockets;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Mosslight.LocalServer;

namespace Mosslight.Bench;

/// <summary>
/// Measures how long a client waits for the answer to its report while other clients report once a second each. Every report changes items, so
/// each answer includes a transaction in the player file. The answer should take a few milliseconds at most.
/// </summary>
[SimpleJob(RunStrategy.Monitoring, launchCount: 1, warmupCount: 50, iterationCount: 500, invocationCount: 1)]
[MedianColumn, MaxColumn]
public class ServerBenchmarks
{
    const string Secret = "secret";

    readonly string folder = Directory.CreateTempSubdirectory("server-bench-").FullName;
    readonly CancellationTokenSource finished = new();
    LocalGameServer server = null!;
    Client client = null!;

    [Params(0, 99)]
    public int OtherClients { get; set; }

    [GlobalSetup]
    public async Task Setup()
    {
        server = await LocalGameServer.Start(new LocalServerOptions
        {
            ClientSecret = Secret, TableKey = "0123456789abcdef", TableIv = "0123456789abcdef", PlayerFolder = folder,
        });
        client = await Client.Connect(server, "measured");
        for (int i = 0; i < OtherClients; i++) _ = SyncEverySecond(await Client.Connect(server, $"other {i}"));
    }

    [GlobalCleanup]
    public async Task Cleanup()
    {
        await finished.CancelAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    // Between two measurements some of the others have their turn.
    [IterationSetup]
    public void Pause() => Thread.Sleep(7);

    [Benchmark]
    public Task Sync() => client.Sync();

    async Task SyncEverySecond(Client other)
    {
        using var second = new PeriodicTimer(TimeSpan.FromSeconds(1));
        while (await second.WaitForNextTickAsync(finished.Token)) await other.Sync();
    }

    sealed class Client
    {
        readonly ClientWebSocket socket = new();
        readonly byte[] buffer = new byte[64 * 1024];
        long timestamp;

        public static async Task<Client> Connect(LocalGameServer server, string device)
        {
            var client = new Client();
            using var http = new HttpClient();
            var login = await client.Ask<Response.ApiLogin>(http, server, "/kvrt/api/guest/login",
                new Request.ApiGuestLogin { deviceid = device });
            http.DefaultRequestHeaders.Add("access-token", login.token);
            await client.Ask<Response.ApiServerLogin>(http, server, "/kvrt/api/server/login",
                new Request.ApiServerLogin { serverId = 1 });
            await client.socket.ConnectAsync(new Uri($"{server.SocketAddress}?token={login.token}&serverId=1"), default);
            return client;
        }

        public async Task Sync()
        {
            var changes = new Request.GamePackItemsAdd
            {
                list = [new() { ID = 2001, Value = 12 }, new() { ID = 2103, Value = 9 }],
            };
            byte[] frame = MsgHelper.Serialize(Action.GamePackItemsAdd, changes, ++timestamp, Secret);
            await socket.SendAsync(frame, WebSocketMessageType.Binary, true, default);
            var reply = await socket.ReceiveAsync(buffer.AsMemory(), default);
            MsgHelper.Parse(buffer.AsMemory(0, reply.Count), out var error, out _);
            if (error != null) throw new InvalidOperationException($"The server refused the sync: {error.errCode}");
        }

        async Task<T> Ask<T>(HttpClient http, LocalGameServer server, string path, object request) where T : class
        {
            string value = System.Text.Json.JsonSerializer.Serialize(request, MsgHelper.Json);
            string number = (++timestamp).ToString();
            using var message = new HttpRequestMessage(HttpMethod.Post, new Uri(server.Address, path));
            message.Content = new FormUrlEncodedContent([new("signValue", value)]);
            message.Headers.Add("client-tz", "8");
            message.Headers.Add("timestamp", number);
            message.Headers.Add("sign", Signature.OfCall(path, "8", number, Secret, value));
            using var reply = await http.SendAsync(message);
            return MsgHelper.Deserialize<T>(MsgHelper.Parse(await reply.Content.ReadAsStringAsync(), out _)!)!;
        }
    }
}
