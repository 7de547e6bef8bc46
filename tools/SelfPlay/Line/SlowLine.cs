using System.Net;
using System.Net.Sockets;
using Mosslight.Engine;

namespace Mosslight.SelfPlay;

/// <summary>
/// Simulates the connection to a distant server: messages take their time, and the line breaks now and then, or when told to. All of that goes by the
/// game's clock, however fast its frames follow one another. The server's own work takes none of the game's time.
/// </summary>
public sealed class SlowLine : IFrameService, IDisposable
{
    /// <summary>The real time to wait at most for an answer of the server, and for the game to read it. Only a busy machine needs so long.</summary>
    static readonly TimeSpan longestAnswer = TimeSpan.FromMilliseconds(100), longestReading = TimeSpan.FromMilliseconds(10);

    /// <summary>A break of the line that waits for a certain message.</summary>
    /// <param name="Action">What the request or answer is about that is lost with the line; null for any.</param>
    sealed record Trap(bool IsRequest, Action? Action, double Seconds)
    {
        public bool Meets(Way way, Action? action) => way.LeadsToServer == IsRequest
            && (Action == null ? action is not (null or VDKNetWork.Action.Heartbeat or > VDKNetWork.Action.PushFlag) : Action == action);
    }

    readonly object gate = new();
    readonly TcpListener entrance = new(IPAddress.Loopback, 0);
    readonly List<Way> ways = [];
    readonly Runtime runtime;
    readonly Random delays, fate;
    Trap? trap;
    double minutes, nextTrouble = double.PositiveInfinity, brokenUntil, stalledUntil;
    int port, asked;
    bool isLeaving;

    /// <param name="seed">Decides how long each message takes and when the line fails.</param>
    public SlowLine(Runtime runtime, int seed = 1)
    {
        this.runtime = runtime;
        (delays, fate) = (new(seed), new(seed));
        runtime.Quitting += Leave;
        runtime.Use(this);
    }

    /// <summary>The shortest and the longest time that a message takes in one direction, in milliseconds.</summary>
    public (int Least, int Most) Delay { get; set; }

    /// <summary>Called with every failure of the line, in words.</summary>
    public Action<string>? Listener { get; init; }

    /// <summary>Whether the line has broken or stalled: with an answer lost or late, the server may know more than the player.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>
    /// Whether a message is on its way or held up. It arrives only as the game's time passes, so that waiting for the server is no use.
    /// </summary>
    public bool TakesTime
    {
        get
        {
            lock (gate) return Now < Math.Max(brokenUntil, stalledUntil) || ways.Exists(static way => !way.IsEmpty);
        }
    }

    /// <summary>
    /// The game's time in seconds. When the game quits it is endless, so that everything sent arrives though no more frames follow.
    /// </summary>
    double Now => isLeaving ? double.PositiveInfinity : runtime.Clock.RealTime;

    FrameStage IFrameService.Stage => FrameStage.Input;

    /// <summary>Starts to pass connections on to a server, and returns the address that the game must call in place of the server's.</summary>
    public Uri To(Uri server)
    {
        bool isFirst = port == 0;
        port = server.Port;
        if (isFirst)
        {
            entrance.Start();
            _ = Accept();
        }
        return new UriBuilder(server) { Port = ((IPEndPoint)entrance.LocalEndpoint).Port }.Uri;
    }

    /// <summary>
    /// Breaks the line with the next answer, or the next one to this kind of request: the server has done what it was asked, but the
    /// game does not hear of it.
    /// </summary>
    public void BreakWithAnswer(Action? to = null, double seconds = 2) => trap = new(IsRequest: false, to, seconds);

    /// <summary>Breaks the line with the next request, which is lost.</summary>
    public void BreakWithRequest(Action? of = null, double seconds = 2) => trap = new(IsRequest: true, of, seconds);

    /// <summary>Lets the line fail by itself from now on, about every so many minutes.</summary>
    public void BreakEvery(double minutes)
    {
        this.minutes = minutes;
        nextTrouble = NextTrouble();
    }

    /// <summary>Ends all connections, and lets nobody through for so many seconds.</summary>
    public void Break(double seconds)
    {
        lock (gate)
        {
            Listener?.Invoke($"the line breaks for {seconds:F1} s{(trap == null ? "" : $" with {(trap.IsRequest ? "a request" : "an answer")}")}");
            (trap, brokenUntil, HasFailed) = (null, Now + seconds, true);
            CutAll();
        }
    }

    /// <summary>Holds back everything for so many seconds, and then delivers it at once.</summary>
    public void Stall(double seconds)
    {
        Listener?.Invoke($"the line stalls for {seconds:F1} s");
        (stalledUntil, HasFailed) = (Now + seconds, true);
    }

    void IFrameService.Step()
    {
        if (Now >= nextTrouble) MakeTrouble();
        bool isHeard;
        lock (gate)
        {
            isHeard = Carry();
            while (asked > 0 && Monitor.Wait(gate, longestAnswer)) { /* the next answer is there */ }
            asked = 0;
        }
        if (isHeard) runtime.MainQueue.WaitForPost(longestReading);
    }

    double NextTrouble() => Now + 120 * minutes * fate.NextDouble();

    void MakeTrouble()
    {
        nextTrouble = NextTrouble();
        double seconds = fate.Next(4) == 0 ? 25 : 0.5 + 8 * fate.NextDouble();
        switch (fate.Next(5))
        {
            case 0 or 1: BreakWithAnswer(null, seconds); break;
            case 2: BreakWithRequest(null, seconds); break;
            case 3: Break(seconds); break;
            default: Stall(seconds); break;
        }
    }

    /// <summary>Delivers the messages whose travelling time is over.</summary>
    /// <returns>Whether the game has got a message.</returns>
    bool Carry()
    {
        bool isHeard = false;
        if (Now < stalledUntil) return false;
        foreach (var way in ways)
            while (way.Due(Now) is { } parcel)
            {
                if (trap?.Meets(way, parcel.Action) == true)
                {
                    Break(trap.Seconds);
                    return isHeard;
                }
                way.Deliver();
                if (!way.LeadsToServer) isHeard |= parcel.Action != null;
                else if (parcel.Action is not (null or Action.Heartbeat)) asked++;
            }
        ways.RemoveAll(static way => way.IsOver);
        return isHeard;
    }

    async Task Accept()
    {
        try
        {
            while (true) _ = Connect(await entrance.AcceptSocketAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { /* the game is over */ }
    }

    async Task Connect(Socket game)
    {
        var server = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        game.NoDelay = true;
        try { await server.ConnectAsync(IPAddress.Loopback, port); }
        catch (SocketException) { /* there is no server now */ }
        Way there = new(game, server, leadsToServer: true), back = new(server, game, leadsToServer: false);
        lock (gate)
        {
            if (!server.Connected || Now < brokenUntil)
            {
                there.Cut();
                return;
            }
            ways.AddRange([there, back]);
        }
        _ = Fill(there);
        _ = Fill(back);
    }

    async Task Fill(Way way)
    {
        await foreach (byte[] bytes in way.Read())
            lock (gate)
            {
                int parcels = way.Send(bytes, Now + delays.Next(Delay.Least, Delay.Most + 1) / 1000.0);
                if (!way.LeadsToServer) asked = Math.Max(0, asked - parcels);
                Monitor.PulseAll(gate);
                if (isLeaving) Carry();
            }
    }

    void Leave()
    {
        lock (gate)
        {
            isLeaving = true;
            Carry();
        }
    }

    public void Dispose()
    {
        entrance.Dispose();
        lock (gate) CutAll();
    }

    void CutAll()
    {
        ways.ForEach(static way => way.Cut());
        ways.Clear();
        asked = 0;
    }
}
