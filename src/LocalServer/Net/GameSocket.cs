using System.Net.WebSockets;
using System.Threading.Channels;
using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Net;

/// <summary>One client's connection: reads its frames in order, and writes replies and pushes in order.</summary>
sealed class GameSocket(WebSocket socket, PlayerRow player, GameService service, Connections connections)
{
    const int LongestFrame = 1 << 20;

    // A client that reads nothing more is cut off when this many frames wait for it.
    readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(1024);
    readonly GameService.Session session = new(player);

    public PlayerRow Player => session.Player;

    public void Send(byte[] frame)
    {
        if (!outgoing.Writer.TryWrite(frame)) End();
    }

    /// <summary>
    /// Ends the connection after the frames that wait to be sent. The client closes it when it has read them, so that all it has sent before is
    /// still answered; a client that does not is cut off.
    /// </summary>
    public void End() => outgoing.Writer.TryComplete();

    public async Task Run(CancellationToken stop)
    {
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(stop);
        connections.Add(this);
        var writing = Write(ended);
        try
        {
            await Read(ended.Token);
            End();
            await writing;
            // A client that is told of a normal end forgets what it has sent.
            var end = session.Unsettled.Count == 0 ? WebSocketCloseStatus.NormalClosure : WebSocketCloseStatus.InternalServerError;
            await socket.CloseOutputAsync(end, null, ended.Token);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or IOException)
        {
            // The other side is gone, or the server stops.
        }
        finally
        {
            connections.Remove(this);
            End();
            await writing;
        }
    }

    async Task Read(CancellationToken stop)
    {
        byte[] buffer = new byte[16 * 1024];
        while (true)
        {
            int length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                if (length == buffer.Length)
                {
                    if (length == LongestFrame) return;
                    Array.Resize(ref buffer, length * 2);
                }
                part = await socket.ReceiveAsync(buffer.AsMemory(length), stop);
                length += part.Count;
            }
            while (!part.EndOfMessage);

            if (part.MessageType == WebSocketMessageType.Close) return;
            if (part.MessageType == WebSocketMessageType.Text) continue;

            // The frame is decoded at once, because the next one overwrites the buffer.
            var (reply, pushes) = service.Handle(session, buffer.AsMemory(0, length));
            if (reply != null) Send(reply);
            foreach (var push in pushes) connections.Send(push, Player.ServerId);
        }
    }

    async Task Write(CancellationTokenSource ended)
    {
        try
        {
            await foreach (byte[] frame in outgoing.Reader.ReadAllAsync(ended.Token))
                await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, ended.Token);
            ended.CancelAfter(TimeSpan.FromSeconds(2));
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or IOException)
        {
            ended.Cancel();
        }
    }
}
