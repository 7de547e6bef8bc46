using Mosslight.LocalServer.Storage;

namespace Mosslight.LocalServer.Players;

/// <summary>One player on one game server, with the records that requests read and change.</summary>
public sealed class Player
{
    readonly Database database;
    readonly Records records;
    readonly GameClock clock;
    string nickname;

    internal Player(PlayerRow row, Database database, Records records, GameClock clock)
    {
        (Id, ServerId, nickname) = (row.Id, row.ServerId, row.Nickname);
        this.database = database;
        this.records = records;
        this.clock = clock;
    }

    public long Id { get; }
    public int ServerId { get; }
    public string Nickname => nickname;

    /// <summary>The player's record of this class, made new when there is none. What is changed in it is saved.</summary>
    public T Get<T>() where T : class, new() => records.Get<T>(Id);

    /// <summary>As <see cref="Get"/>, for a record that starts anew with every day of the game.</summary>
    public T Today<T>() where T : PeriodRecord, new() => records.Get<T>(Id, clock.Day);

    /// <summary>As <see cref="Get"/>, for a record that starts anew every Monday.</summary>
    /// <param name="settle">Called with the record of each earlier week when a new one has begun.</param>
    public T ThisWeek<T>(Action<T>? settle = null) where T : PeriodRecord, new() => records.Get(Id, clock.Week, settle);
    public T Week<T>(int week) where T : PeriodRecord, new() => records.Get<T>(Id, week);

    /// <summary>As <see cref="Get"/>, for a record that starts anew every month.</summary>
    /// <param name="settle">Called with the record of each earlier month when a new one has begun.</param>
    public T ThisMonth<T>(Action<T>? settle = null) where T : PeriodRecord, new() => records.Get(Id, clock.Month, settle);

    /// <summary>The player's records of earlier days, weeks or months, in their order.</summary>
    public List<T> Past<T>() where T : PeriodRecord, new() => records.Past<T>(Id);

    /// <summary>Gives the player a new name. False when somebody else on the server has that name; capitals make no difference.</summary>
    public bool TryRename(string name)
    {
        if (database.Value<long>("SELECT id FROM player WHERE server = $1 AND nickname = $2 COLLATE NOCASE AND id <> $3",
            ServerId, name, Id) != 0)
            return false;
        database.Execute("UPDATE player SET nickname = $2 WHERE id = $1", Id, name);
        nickname = name;
        return true;
    }
}

/// <summary>A record that counts for one day, week or month only.</summary>
public abstract class PeriodRecord
{
    public int Period;
}

record struct PlayerRow(long Id, long Account, int ServerId, string Nickname);
