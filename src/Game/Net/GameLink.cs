using System.Buffers;
using System.Net.WebSockets;
using System.Threading.Channels;
using Mosslight.Engine;

public enum LinkState { Connecting, Open, Closing, Closed }

/// <summary>
/// One connection to the game server, from opening to end. It works in the background and tells what happens on the main
/// thread, where alone its state changes.
/// </summary>
sealed class GameLink(MainQueue mainThread)
{
    static readonly TimeSpan OpeningTime = TimeSpan.FromSeconds(15), ClosingTime = TimeSpan.FromSeconds(2);

    static readonly HttpMessageInvoker opener =
        new(new SocketsHttpHandler { Proxy = NetProxy.Instance, ConnectCallback = NetRoute.Connect, UseCookies = false });

    readonly ClientWebSocket socket = new();
    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource ending = new();

    public System.Action? Opened;
    public Action<byte[]>? Received;
    public Action<string>? Failed;
    public Action<WebSocketCloseStatus?, string?>? Closed;

    /// <summary>
    /// Called when the server has confirmed the end of the connection, and so has received everything that was sent before <see cref="Close"/>.
    /// </summary>
    public System.Action? ClosedCleanly;

    Task running = Task.CompletedTask;
    volatile bool hasTakenLeave;

    public LinkState State { get; private set; } = LinkState.Connecting;

    /// <param name="silence">How long the server may be out of reach before the connection counts as lost.</param>
    public void Open(string address, TimeSpan silence)
    {
        socket.Options.KeepAliveInterval = silence / 2;
        socket.Options.KeepAliveTimeout = silence / 2;
        running = Task.Run(() => Run(address));
    }

    public void Send(byte[] message) => outgoing.Writer.TryWrite(message);

    /// <summary>Sends what is still waiting, then ends the connection in good order.</summary>
    public void Close()
    {
        if (State == LinkState.Closed) return;
        if (State == LinkState.Connecting) ending.Cancel();
        outgoing.Writer.TryComplete();
        State = LinkState.Closing;
    }

    /// <summary>Holds the program until the server has received everything and confirmed the end of the connection, or the time is up.</summary>
    /// <returns>Whether the server has confirmed the end.</returns>
    public bool WaitForEnd(TimeSpan longest) => running.Wait(longest) && hasTakenLeave;

    /// <summary>Does the same as <see cref="Close"/>, but of the callbacks only <see cref="ClosedCleanly"/> may still be called.</summary>
    public void Drop()
    {
        Opened = null;
        Received = null;
        Failed = null;
        Closed = null;
        Close();
    }

    async Task Run(string address)
    {
        try
        {
            using (var opening = CancellationTokenSource.CreateLinkedTokenSource(ending.Token))
            {
                opening.CancelAfter(OpeningTime);
                await socket.ConnectAsync(new Uri(address), opener, opening.Token);
            }
            mainThread.Post(() =>
            {
                if (State != LinkState.Connecting) return;
                State = LinkState.Open;
                Opened?.Invoke();
            });
            await Task.WhenAll(EndingBoth(SendAll()), EndingBoth(ReceiveAll()));
        }
        catch (Exception e)
        {
            mainThread.Post(() =>
            {
                if (State != LinkState.Closing) Failed?.Invoke(e.Message);
            });
        }
        var (status, reason) = (socket.CloseStatus, socket.CloseStatusDescription);
        hasTakenLeave = status == WebSocketCloseStatus.NormalClosure;
        socket.Dispose();
        mainThread.Post(() =>
        {
            State = LinkState.Closed;
            if (hasTakenLeave) ClosedCleanly?.Invoke();
            Closed?.Invoke(status, reason);
        });
    }

    /// <summary>Waits until sending or receiving has ended. Then the other direction gets a short time to end too.</summary>
    async Task EndingBoth(Task direction)
    {
        try
        {
            await direction;
        }
        finally
        {
            outgoing.Writer.TryComplete();
            ending.CancelAfter(ClosingTime);
        }
    }

    async Task SendAll()
    {
        await foreach (byte[] message in outgoing.Reader.ReadAllAsync(ending.Token))
            await socket.SendAsync(message, WebSocketMessageType.Binary, true, ending.Token);
        if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ending.Token);
    }

    async Task ReceiveAll()
    {
        var message = new ArrayBufferWriter<byte>();
        while (true)
        {
            var part = await socket.ReceiveAsync(message.GetMemory(4096), ending.Token);
            if (part.MessageType == WebSocketMessageType.Close) return;
            message.Advance(part.Count);
            if (message.WrittenCount > ZRNet.LongestReply) throw new InvalidDataException("The message is too long.");
            if (!part.EndOfMessage) continue;
            if (part.MessageType == WebSocketMessageType.Binary)
            {
                byte[] bytes = message.WrittenSpan.ToArray();
                mainThread.Post(() =>
                {
                    if (State == LinkState.Open) Received?.Invoke(bytes); // after Close nothing is taken in
                });
            }
            message.ResetWrittenCount();
        }
    }
}
