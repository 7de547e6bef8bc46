using System.Text.Json;
using Mosslight.LocalServer.Net;
using Mosslight.LocalServer.Players;
using static System.Globalization.CultureInfo;

namespace Server.Tests;

/// <summary>
/// Sends the requests that stand in the files of "Deeds", and compares what comes of each with the rows below it: the reply, the messages that
/// follow it, and, behind a star, what has changed in the player's data.
/// </summary>
public sealed class DeedTests
{
    const string Folder = "Server.Tests/Deeds";

    public static TheoryData<string> Deeds => [.. Written.In(Folder)];

    [Theory]
    [MemberData(nameof(Deeds))]
    public async Task A_deed_is_answered_and_changes_what_it_should(string deeds)
    {
        string file = $"{Folder}/{deeds}";
        await using var server = await TestServer.StartGame();
        using var client = new TestClient(server);
        var told = new List<string>();
        List<MessageRow>? before = null;
        foreach (string step in Written.Steps(file))
        {
            told.Add(step);
            string[] words = Written.Words(step, 2);
            if (words[0] == "enter") await client.Enter("phone", int.Parse(words[1], InvariantCulture));
            else if (words[0] == "wait") server.Clock.Now += TimeSpan.Parse(words[1], InvariantCulture);
            else if (words[0] == "buy") Buy(int.Parse(words[1], InvariantCulture));
            else Send(Enum.Parse<Action>(words[0]), words.ElementAtOrDefault(1) ?? "{}");

            var now = MessageRow.Of(Ask(Action.GameDataGet, new RequestEmpty()).Reply!, server.Clock.Now);
            if (before != null) told.AddRange(MessageRow.Changes(before, now).Select(row => "    * " + row));
            before = now;
        }
        Written.Check(file, told);

        void Send(Action action, string request)
        {
            var (reply, refusal, pushes) = Ask(action, JsonSerializer.Deserialize(request, MessageTypes.RequestOf(action), MsgHelper.Json)!);
            if (reply == null) told.Add($"    refused: {refusal}");
            else told.AddRange(Rows(reply));
            told.AddRange(pushes);
        }

        void Buy(int order)
        {
            var number = (Response.OrderNumberGet)Ask(Action.OrderNumberGet, new Request.OrderNumberGet { orderId = order }).Reply!;
            told.AddRange(Ask(Action.OrderPurchase, new Request.OrderPurchase { orderNumber = number.orderNumber }).Pushes);
        }

        // Without a connection, so that no message is late.
        (object? Reply, string? Refusal, IEnumerable<string> Pushes) Ask(Action action, object request)
        {
            var player = new PlayerRow(client.Player.userId, client.Login.userInfo.accountId, client.Player.serverId, "");
            var (frame, pushes) = server.Running.Games.Handle(new GameService.Session(player), client.Frame(action, request));
            var reply = MsgHelper.Deserialize<WsResponse>(frame)!;
            return (reply.status_code == StatusCode.StatusOK ? Body(reply) : null, reply.status_message,
                pushes.Select(push => MsgHelper.Deserialize<WsResponse>(push.Frame)!).SelectMany(push => Rows(Body(push), $"{push.action}: ")));
        }

        IEnumerable<string> Rows(object message, string sender = "") =>
            MessageRow.Of(message, server.Clock.Now).Select(row => $"    {sender}{row.Text}");

        static object Body(WsResponse message) => MsgHelper.Deserialize(message.body, MessageTypes.ReplyOf(message.action)!)!;
    }
}
