using Microsoft.Data.Sqlite;

namespace Mosslight.LocalServer.Storage;

/// <summary>
/// The one file that holds every account and player. All access goes through <see cref="Transaction{T}"/>, one caller at a
/// time, so that an action is in the file as a whole or not at all, whenever the program ends.
/// </summary>
sealed class Database : IDisposable
{
    const string Schema = """
        CREATE TABLE IF NOT EXISTS account (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            identity TEXT NOT NULL UNIQUE,
            password TEXT,
            token TEXT UNIQUE,
            last_server INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS log_in (
            number INTEGER PRIMARY KEY AUTOINCREMENT,
            account INTEGER NOT NULL REFERENCES account(id) ON DELETE CASCADE,
            token TEXT NOT NULL UNIQUE);
        CREATE TABLE IF NOT EXISTS player (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            account INTEGER NOT NULL REFERENCES account(id) ON DELETE CASCADE,
            server INTEGER NOT NULL,
            nickname TEXT,
            UNIQUE (account, server),
            UNIQUE (server, nickname));
        CREATE TABLE IF NOT EXISTS record (
            owner INTEGER NOT NULL,
            name TEXT NOT NULL,
            value BLOB NOT NULL,
            PRIMARY KEY (owner, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS answer (
            player INTEGER NOT NULL REFERENCES player(id) ON DELETE CASCADE,
            timestamp INTEGER NOT NULL,
            sign TEXT NOT NULL,
            reply BLOB NOT NULL,
            PRIMARY KEY (player, timestamp, sign)) WITHOUT ROWID;

        -- Older files hold the last log-in with its account.
        INSERT OR IGNORE INTO log_in (account, token) SELECT id, token FROM account WHERE token IS NOT NULL;
        UPDATE account SET token = NULL WHERE token IS NOT NULL;
        """;

    readonly Lock gate = new();
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];
    SqliteTransaction? transaction;

    Database(SqliteConnection connection) => this.connection = connection;

    /// <summary>What was lost when the file was opened.</summary>
    public PlayerLoss Loss { get; private init; }

    /// <summary>
    /// Opens the file, or makes it when there has never been one. A damaged file is set aside, never changed or deleted, and the copy made at
    /// the last good start takes its place. The copy also replaces a file that is gone or empty, as a full disk and a power cut leave it.
    /// </summary>
    /// <exception cref="PlayerFileException">Nothing can be kept in the folder as it is.</exception>
    public static Database Open(string folder, Action<string> log)
    {
        try
        {
            MakeClosed(folder);
            return Open(Path.Combine(folder, "players.db"), Path.Combine(folder, "players.backup.db"), log);
        }
        catch (Exception exception) when (PlayerFileException.Explain(exception, folder) is { } explained)
        {
            throw explained;
        }
    }

    /// <summary>
    /// Makes the folder, or closes the one that is there: other users of this computer may look into many a home folder, and the file holds names
    /// and chats.
    /// </summary>
    static void MakeClosed(string folder)
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return;
        }
        var made = Directory.CreateDirectory(folder, owner);
        // A folder in which others may write is shared with them on purpose.
        if ((made.UnixFileMode & (UnixFileMode.GroupWrite | UnixFileMode.OtherWrite)) != 0) return;
        try { made.UnixFileMode = owner; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* not every network folder lets its rights be changed */ }
    }

    static Database Open(string file, string copy, Action<string> log)
    {
        // The log is looked for first: another game that starts meanwhile makes its own only after it has noted that in the file.
        if (File.Exists(file + "-wal") && HasContent(file) && IsComplete(file)) File.Delete(file + "-wal");
        bool hasCopy = HasContent(copy);
        if (HasContent(file) || !hasCopy)
            try
            {
                var database = OpenChecked(file, mayBeNew: !hasCopy);
                database.TryCopyTo(copy, log);
                return database;
            }
            catch (SqliteException exception) when (IsDamage(exception))
            {
                log($"The player file is damaged ({exception.SqliteErrorCode}). It is kept as {SetAside(file)}.");
            }
        else
        {
            log("The player file is missing or empty.");
            if (File.Exists(file) || File.Exists(file + "-wal")) SetAside(file);
        }

        if (!hasCopy) return OpenChecked(file, mayBeNew: true, PlayerLoss.All);
        Restore(copy, file);
        try
        {
            var database = OpenChecked(file, mayBeNew: false, PlayerLoss.Recent);
            log("Play goes on from the copy made at the last good start.");
            return database;
        }
        catch (SqliteException exception) when (IsDamage(exception))
        {
            log("The copy is damaged too. All players start anew.");
            SetAside(file);
            SetAside(copy);
            return OpenChecked(file, mayBeNew: true, PlayerLoss.All);
        }
    }

    static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    /// <summary>
    /// Notes in the file that it needs no log. SQLite takes any log beside a file for its own: one that a power cut has left would bring the older
    /// state back when the player copies a newer file there. A journal on the disk would do the same, so the game never leaves one.
    /// </summary>
    static void MarkComplete(SqliteConnection connection)
    {
        using var command = new SqliteCommand("PRAGMA journal_mode = MEMORY", connection);
        command.ExecuteNonQuery();
    }

    static bool IsComplete(string file)
    {
        using var header = File.Open(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        header.Position = 18; // 2 while the file has a log, otherwise 1
        return header.ReadByte() == 1;
    }

    /// <summary>Puts the copy in the place of the file. If the program ends meanwhile, the file is there as a whole or not at all.</summary>
    static void Restore(string copy, string file)
    {
        string fresh = file + ".new";
        File.Delete(fresh); // in a folder from somebody else it may be a link to another of the player's files
        File.Copy(copy, fresh);
        using (var written = File.Open(fresh, FileMode.Open)) written.Flush(flushToDisk: true);
        File.Move(fresh, file);
    }

    /// <summary>Runs the work in a transaction of its own. An exception undoes all of it.</summary>
    public T Transaction<T>(Func<T> work)
    {
        lock (gate)
        {
            using (transaction = connection.BeginTransaction(deferred: true))
            {
                try
                {
                    var result = work();
                    transaction.Commit();
                    return result;
                }
                finally
                {
                    transaction = null;
                }
            }
        }
    }

    public void Execute(string sql, params ReadOnlySpan<object?> arguments) => Prepare(sql, arguments).ExecuteNonQuery();

    /// <summary>The first column of the first row, or the default value when there is none.</summary>
    public T? Value<T>(string sql, params ReadOnlySpan<object?> arguments)
    {
        using var reader = Prepare(sql, arguments).ExecuteReader();
        return reader.Read() && !reader.IsDBNull(0) ? reader.GetFieldValue<T>(0) : default;
    }

    public List<T> Rows<T>(Func<SqliteDataReader, T> read, string sql, params ReadOnlySpan<object?> arguments)
    {
        using var reader = Prepare(sql, arguments).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose()
    {
        lock (gate)
        {
            foreach (var command in commands.Values) command.Dispose();
            try { MarkComplete(connection); }
            catch (SqliteException) { /* the next start reads the log */ }
            connection.Dispose();
        }
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object?> arguments)
    {
        if (transaction == null) throw new InvalidOperationException("The database is only used inside a transaction.");
        if (!commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 1; i <= arguments.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
            commands.Add(sql, command);
        }
        command.Transaction = transaction;
        for (int i = 0; i < arguments.Length; i++) command.Parameters[i].Value = arguments[i] ?? DBNull.Value;
        return command;
    }

    /// <param name="mayBeNew">Whether the file may be a new one. When there have been players, a file without tables has lost them.</param>
    static Database OpenChecked(string file, bool mayBeNew, PlayerLoss loss = PlayerLoss.None)
    {
        var connection = Connect(file);
        try
        {
            connection.Open();
            // One program at a time: a second server on the same file would work on states that the first has changed.
            // With a write-ahead log the end of the program loses nothing that was committed, and a commit needs no wait
            // for the disk.
            Run("PRAGMA locking_mode = EXCLUSIVE");
            Run("PRAGMA journal_mode = MEMORY"); // or there would be a journal on the disk while the next line notes that the file has a log
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = NORMAL");
            Run("PRAGMA foreign_keys = ON");
            if (Run("PRAGMA quick_check") is not "ok") throw new SqliteException("The check found damage.", Corrupt);
            // In somebody else's saved game the file may be a link to another program's.
            bool isNew = mayBeNew && Run("SELECT 1 FROM sqlite_master") == null;
            if (!isNew && Run("SELECT 1 FROM sqlite_master WHERE name = 'account'") == null)
                throw new SqliteException("The file holds no accounts.", NotADatabase);
            Run(Schema);
            return new Database(connection) { Loss = loss };
        }
        catch
        {
            connection.Dispose();
            throw;
        }

        object? Run(string sql)
        {
            using var command = connection.CreateCommand();
            command.CommandText = sql;
            command.CommandTimeout = 1;
            return command.ExecuteScalar();
        }
    }

    /// <summary>Makes a new copy of the player file. If that fails, play goes on and the old copy stays.</summary>
    void TryCopyTo(string file, Action<string> log)
    {
        string fresh = file + ".new";
        try
        {
            File.Delete(fresh);
            using (var target = Connect(fresh))
            {
                target.Open();
                connection.BackupDatabase(target);
                MarkComplete(target);
            }
            File.Move(fresh, file, overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The player file could not be copied: {exception.Message}");
            try { File.Delete(fresh); }
            catch (Exception inner) when (inner is IOException or UnauthorizedAccessException) { /* the next start tries again */ }
        }
    }

    static SqliteConnection Connect(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());

    static string SetAside(string file)
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{file}.damaged-{n}")
            .First(name => !File.Exists(name) && !File.Exists(name + "-wal")); // a lost file leaves only its log
        if (File.Exists(file)) File.Move(file, aside);
        foreach (string ending in (string[])["-wal", "-shm"])
            if (File.Exists(file + ending)) File.Move(file + ending, aside + ending);
        return Path.GetFileName(aside);
    }

    const int Corrupt = 11, NotADatabase = 26;

    static bool IsDamage(SqliteException exception) => exception.SqliteErrorCode is Corrupt or NotADatabase;
}
