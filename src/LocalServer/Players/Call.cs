using Mosslight.LocalServer.Features;
using Mosslight.LocalServer.Storage;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Players;

/// <summary>
/// One request while it is answered: who sent it, and everything that the answer may need. All changes made through it are saved
/// together when the answer is ready, or not at all.
/// </summary>
public sealed class Call
{
    readonly Database database;
    readonly Records records;
    readonly Dictionary<long, Player> players = [];

    internal Call(PlayerRow player, Database database, Records records, GameTables tables, GameClock clock, Random random)
    {
        this.database = database;
        this.records = records;
        (Tables, Clock, Random) = (tables, clock, random);
        Player = new Player(player, database, records, clock);
        players.Add(player.Id, Player);
        Ledger = new Ledger(this);
    }

    public Player Player { get; }
    public Ledger Ledger { get; }

    /// <summary>The player's level, with what it brings.</summary>
    public DataPlayerLevelItem Level => Tables.LevelOf(Player.Get<Profile>().Experience);

    /// <summary>The player's heroes; everybody starts with one.</summary>
    public HeroRoster Heroes
    {
        get
        {
            var roster = Player.Get<HeroRoster>();
            if (roster.Heroes.Count == 0) roster.Join(Tables.Parameter.HeroInit);
            return roster;
        }
    }

    public GameTables Tables { get; }
    public GameClock Clock { get; }
    public Random Random { get; }

    internal List<(DataTaskTargetType Type, int SubType, int Key, int Amount)> Deeds { get; } = [];

    /// <summary>
    /// Tells the tasks what the player has done. Kind, sub-kind and key are those of the task tables. What shows in the player's
    /// state, like levels and buildings, need not be told.
    /// </summary>
    public void Count(DataTaskTargetType type, int subType, int key = 0, int amount = 1) =>
        Deeds.Add((type, subType, key, amount));

    /// <summary>Whether the player may move clocks and finish tasks, as developers do.</summary>
    public bool IsDeveloper { get; internal init; }

    /// <summary>Whether a payment with money succeeds.</summary>
    public Func<bool> TakesPayments { get; internal init; } = () => true;

    /// <summary>The highest sequence number that any of the player's requests has carried. The client goes on counting from it.</summary>
    public long HighestTimestamp { get; internal init; }

    internal Func<long, bool> IsConnected { get; init; } = _ => false;
    internal ServerContent Content { get; init; } = null!;
    internal FeatureSet Features { get; init; } = null!;

    internal List<Push> Pushes { get; } = [];

    /// <summary>Picks one entry by weight.</summary>
    public T Pick<T>(IReadOnlyList<T> entries, Func<T, int> weight)
    {
        int rest = Random.Next(Math.Max(1, entries.Sum(weight)));
        foreach (var entry in entries)
            if ((rest -= weight(entry)) < 0) return entry;
        return entries[0];
    }

    /// <summary>Another player of the same game server, or null.</summary>
    public Player? Find(long id)
    {
        if (players.TryGetValue(id, out var known)) return known;
        var row = Accounts.PlayerList.Find(database, id);
        if (row == null || row.Value.ServerId != Player.ServerId) return null;
        var player = new Player(row.Value, database, records, Clock);
        players.Add(id, player);
        return player;
    }

    /// <summary>The record of this class that all players of the game server share.</summary>
    public T Shared<T>() where T : class, new() => records.Get<T>(Records.OwnerOfServer(Player.ServerId));

    /// <summary>As <see cref="Shared"/>, for a record that starts anew every Monday.</summary>
    /// <param name="settle">Called with the record of each earlier week when a new one has begun.</param>
    public T SharedThisWeek<T>(Action<T> settle) where T : PeriodRecord, new() =>
        records.Get(Records.OwnerOfServer(Player.ServerId), Clock.Common.Week, settle);

    /// <summary>
    /// Sends a message after the reply, to this player or another, at once or some seconds later. Who is not connected misses it.
    /// </summary>
    public void Push(long player, Action action, object message, int seconds = 0) =>
        Pushes.Add(new Push(player, action, message, seconds));
    public void Push(Action action, object message, int seconds = 0) => Push(Player.Id, action, message, seconds);

    /// <summary>Sends a message to everybody on the game server.</summary>
    public void PushToAll(Action action, object message) => Push(Players.Push.ToAll, action, message);
}

/// <summary>A message that goes out when the changes of its call are saved.</summary>
readonly record struct Push(long Player, Action Action, object Message, int Seconds)
{
    /// <summary>Stands for every player of the game server.</summary>
    public const long ToAll = 0;
}
