using System.Reflection;
using MessagePack;

/// <summary>
/// Sends every request of the game once to a recording server. The server first holds back its answer to the first queued request, so that only
/// direct requests can reach it; then it lets the rest follow.
/// </summary>
public sealed class Conversation : IDisposable
{
    const Action Held = Action.EquipDataGet, Last = Action.HeroDataGet; // no feature asks for these

    readonly RecordingServer server = new();
    readonly GameClient game;
    readonly int overtook;

    public Conversation()
    {
        game = new GameClient(wss: server.Socket);
        GConfigData.Instance.DEquip.Load("""{"Items":[{"ID":700,"Score":100,"GrowScore":10}]}""", """{"Items":[]}""");
        server.Answer = request => request.action == Held ? [] : [RecordingServer.Yes(request.action)];
        game.Connect();

        ZRWss.Instance.SendQ(Held, new RequestEmpty(), null, null);
        foreach (var request in RequestTable.Cases) request.Call(request.Caller);
        bool isEnd = false;
        ZRWss.Instance.Send(Last, new RequestEmpty(), _ => isEnd = true, null);
        game.Until(() => isEnd);
        overtook = server.Requests.FindIndex(r => r.action == Last);

        server.Push(RecordingServer.Yes(Held));
        server.Answer = request => [RecordingServer.Yes(request.action)];
        bool isQueueEmpty = false;
        ZRWss.Instance.SendQ(Held, new RequestEmpty(), _ => isQueueEmpty = true, null);
        game.Until(() => isQueueEmpty);
        Requests = server.Requests;
    }

    public List<WsRequest> Requests { get; }

    public bool Overtook(WsRequest request) => Requests.IndexOf(request) < overtook;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }
}

public class RequestTests(Conversation conversation) : IClassFixture<Conversation>
{
    public static TheoryData<string> Methods => [.. RequestTable.Cases.Select(c => c.Method)];

    [Theory]
    [MemberData(nameof(Methods))]
    public void Request_goes_out_as_agreed(string method)
    {
        var expected = RequestTable.Cases.Single(c => c.Method == method);
        // After a lost connection, which a busy machine may bring about, the same request goes out once more.
        var sent = Assert.Single(conversation.Requests.Where(r => r.action == expected.Action).DistinctBy(static r => r.timestamp));
        Assert.Equal(Words(MsgHelper.SerializeData(expected.Body)), Words(sent.body!));
        Assert.Equal(expected.Channel, conversation.Overtook(sent) ? Channel.Direct : Channel.Queued);
        Assert.Equal(Signature.OfFrame(sent.body, sent.action, sent.timestamp, GameClient.Secret), sent.sign);
        Assert.Equal(method == "ServerTrack.Track" ? 0 : 1, expected.Caller.Successes);
        Assert.Empty(expected.Caller.Errors);

        static string Words(byte[] body) => MessagePackSerializer.ConvertToJson(body);
    }

    [Fact]
    public void No_request_is_left_out()
    {
        var methods =
            from type in typeof(ZRWss).Assembly.GetTypes()
            where type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(ServerFeature<>)
            from method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            where !method.IsSpecialName
            select $"{type.Name}.{method.Name}";
        string[] atLogIn = ["ServerTrack.Hello"];
        Assert.Equal(methods.Order(), RequestTable.Cases.Select(c => c.Method).Concat(atLogIn).Order());
    }
}
