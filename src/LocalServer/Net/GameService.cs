using MessagePack;
using Microsoft.Data.Sqlite;
using Mosslight.LocalServer.Accounts;
using Mosslight.LocalServer.Features;
using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Storage;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Net;

/// <summary>
/// Turns a frame into its reply, whatever the frame holds. What an action changes is saved in one transaction together with
/// the reply, so that a request sent again after a lost connection or a restart gets the same reply and is not booked twice.
/// </summary>
sealed class GameService(
    LocalServerOptions options, Database database, GameTables tables, ServerContent content, Clocks clocks, FeatureSet features,
    Counters counters, Connections connections)
{
    // How many replies are kept for each player. After minutes without a connection a client may send many requests again. There must be many
    // more than the answers after which a client notes what still waits (100, ZRWss.Remembered).
    const int KeptAnswers = 400;

    // The pushes to each player that followed his last replies. A client that sends a request again has received neither the reply nor them.
    const int KeptPushes = KeptAnswers;
    readonly Dictionary<long, OrderedDictionary<(long Timestamp, string Sign), List<Delivery>>> sentPushes = [];

    /// <summary>
    /// Whether the last request could be saved. While none can, all of them come again and again, and only the first failure is logged.
    /// </summary>
    volatile bool couldSave = true;

    /// <summary>The connection of one player, with the requests that have come over it.</summary>
    public sealed class Session(PlayerRow player)
    {
        public PlayerRow Player => player;
        public readonly HashSet<(long, string)> Answered = [];
        public readonly Queue<(long, string)> Order = [];

        /// <summary>Requests that have failed through the server's own fault. The client must keep them, and may send them again.</summary>
        public readonly HashSet<(long, string)> Unsettled = [];
    }

    public readonly record struct Outcome(byte[]? Reply, IReadOnlyList<Delivery> Pushes)
    {
        /// <summary>No reply, because the request has come twice over one connection: its answer is on the way or has arrived.</summary>
        public static Outcome Silence { get; } = new(null, []);
    }

    public readonly record struct Delivery(long Player, byte[] Frame, int Seconds);

    public Outcome Handle(Session session, ReadOnlyMemory<byte> frame)
    {
        var request = Open(frame);
        if (request is not { body: { } body, sign: { } sign, timestamp: > 0 and < Counters.Limit })
        {
            options.Log($"Player {session.Player.Id}: a frame of {frame.Length} bytes is no request.");
            return Refuse(request?.action ?? Action.WsFlag, GameRefusal.BadRequest, "data_error");
        }
        if (sign != Signature.OfFrame(body, request.action, request.timestamp, options.ClientSecret))
        {
            options.Log($"Player {session.Player.Id}: wrong signature under {request.action}.");
            return Refuse(request.action, StatusCode.SignError, "");
        }

        counters.Note(session.Player.Account, request.timestamp);
        if (IsRepeated(session, request)) return Outcome.Silence;
        try
        {
            var outcome = database.Transaction(() => Answer(session.Player, request));
            couldSave = true;
            return outcome;
        }
        catch (GameRefusal refusal)
        {
            return Refuse(request.action, refusal.Code, refusal.Message);
        }
        catch (MessagePackSerializationException)
        {
            options.Log($"Player {session.Player.Id}: the request under {request.action} cannot be read.");
            return Refuse(request.action, GameRefusal.BadRequest, "data_error");
        }
        catch (SqliteException exception) when (PlayerFileException.TroubleOf(exception) is { } trouble)
        {
            session.Unsettled.Add((request.timestamp, sign));
            if (couldSave) options.Fault($"{request.action} could not be saved: {trouble}");
            couldSave = false;
            return Refuse(request.action, StatusCode.NotSaved, "progress_not_saved");
        }
        catch (Exception exception)
        {
            session.Unsettled.Add((request.timestamp, sign));
            // Messages of exceptions may quote what the client sent; type and place are enough to find the fault.
            options.Fault($"{request.action} failed: {exception.GetType().Name}\n{exception.StackTrace}");
            return Refuse(request.action, 500, "network_error");
        }
    }

    /// <summary>The frame that tells a client that somebody else has logged in to its account.</summary>
    public static byte[] KickOut { get; } = Frame(Action.UserKickOutReceive, new Response.UserKickOutReceive());

    Outcome Answer(PlayerRow player, WsRequest request)
    {
        // A client starts counting anew with every run, until it has the game data. The same few requests then come under the
        // same numbers as in the run before, and are no repetitions.
        bool isOpening = request.action is Action.Hello or Action.Heartbeat or Action.GameDataGet;
        if (!isOpening && database.Value<byte[]>(
            "SELECT reply FROM answer WHERE player = $1 AND timestamp = $2 AND sign = $3",
            player.Id, request.timestamp, request.sign) is { } given)
            return new Outcome(given, sentPushes.GetValueOrDefault(player.Id)?.GetValueOrDefault((request.timestamp, request.sign!)) ?? []);

        if (PlayerList.Find(database, player.Id) is not { } current) throw new GameRefusal("user_off_line");
        var records = new Records(database);
        var call = new Call(current, database, records, tables, clocks.Of(player.Account), options.Random)
        {
            Features = features,
            Content = content,
            IsConnected = connections.IsConnected,
            IsDeveloper = options.DeveloperRequests,
            TakesPayments = options.TakesPayments,
            HighestTimestamp = Math.Max(counters.Highest(player.Account),
                database.Value<long>("SELECT MAX(timestamp) FROM answer WHERE player = $1", player.Id)),
        };
        byte[] reply = Frame(request.action, features.Answer(call, request.action, request.body));
        if (records.Save() && !isOpening) Keep(player.Id, request, reply);
        var pushes = call.Pushes.ConvertAll(push =>
            new Delivery(push.Player, Frame(push.Action, Blanks.Fill(push.Message)), push.Seconds));
        List<Delivery> own = [.. pushes.Where(push => push.Player == player.Id || push.Player == Push.ToAll)
            .Select(push => push with { Player = player.Id })];
        if (own.Count > 0) Keep(player.Id, request, own);
        return new Outcome(reply, pushes);
    }

    void Keep(long player, WsRequest request, List<Delivery> pushes)
    {
        if (!sentPushes.TryGetValue(player, out var sent)) sentPushes.Add(player, sent = []);
        sent[(request.timestamp, request.sign!)] = pushes;
        if (sent.Count > KeptPushes) sent.RemoveAt(0);
    }

    void Keep(long player, WsRequest request, byte[] reply)
    {
        database.Execute("INSERT INTO answer VALUES ($1, $2, $3, $4)", player, request.timestamp, request.sign, reply);
        database.Execute("""
            DELETE FROM answer WHERE player = $1 AND timestamp <=
                (SELECT timestamp FROM answer WHERE player = $1 ORDER BY timestamp DESC LIMIT 1 OFFSET $2)
            """, player, KeptAnswers);
    }

    static bool IsRepeated(Session session, WsRequest request)
    {
        var key = (request.timestamp, request.sign!);
        if (session.Unsettled.Remove(key)) return false;
        if (!session.Answered.Add(key)) return true;
        session.Order.Enqueue(key);
        if (session.Order.Count > 1000) session.Answered.Remove(session.Order.Dequeue());
        return false;
    }

    static WsRequest? Open(ReadOnlyMemory<byte> frame)
    {
        try
        {
            return MsgHelper.Deserialize<WsRequest>(frame);
        }
        catch (MessagePackSerializationException)
        {
            return null;
        }
    }

    static Outcome Refuse(Action action, int code, string message) =>
        new(MsgHelper.SerializeData(new WsResponse
        {
            action = action,
            body = [],
            status_code = code,
            status_message = message,
        }), []);

    static byte[] Frame(Action action, object message) => MsgHelper.SerializeData(new WsResponse
    {
        action = action,
        body = MsgHelper.SerializeData(message),
        status_code = StatusCode.StatusOK,
        status_message = "",
    });
}
