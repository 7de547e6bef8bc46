using Microsoft.Data.Sqlite;
using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Storage;

namespace Mosslight.LocalServer.Accounts;

/// <summary>An account's players, one on each game server. All calls belong inside a transaction.</summary>
static class PlayerList
{
    const string Columns = "SELECT id, account, server, nickname FROM player ";

    public static PlayerRow? Find(Database database, long id) => First(database.Rows(Read, Columns + "WHERE id = $1", id));

    public static PlayerRow? Find(Database database, long account, int server) =>
        First(database.Rows(Read, Columns + "WHERE account = $1 AND server = $2", account, server));

    public static List<PlayerRow> Of(Database database, long account) =>
        database.Rows(Read, Columns + "WHERE account = $1 ORDER BY server", account);

    /// <summary>Makes the account's player on this server. The player has no name before choosing one in play.</summary>
    public static PlayerRow Create(Database database, long account, int server)
    {
        database.Execute("INSERT INTO player (account, server) VALUES ($1, $2)", account, server);
        return Find(database, account, server)!.Value;
    }

    public static void DeleteAll(Database database, long account)
    {
        database.Execute("DELETE FROM record WHERE owner IN (SELECT id FROM player WHERE account = $1)", account);
        database.Execute("DELETE FROM player WHERE account = $1", account);
    }

    static PlayerRow Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetInt64(1), row.GetInt32(2), row.IsDBNull(3) ? "" : row.GetString(3));

    static PlayerRow? First(List<PlayerRow> rows) => rows.Count == 0 ? null : rows[0];
}
