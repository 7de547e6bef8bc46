using System.Text.Json;

namespace Mosslight.LocalServer.Storage;

/// <summary>
/// What one action reads and changes. A record is any plain class: it is made new on first use, and written back at the end
/// of the action if it has changed. Every owner, a player or a whole game server, has one record of each class.
/// </summary>
sealed class Records(Database database)
{
    readonly Dictionary<(long Owner, Type Type), (object Value, byte[] Stored)> open = [];

    /// <summary>Game servers own records too; their owner numbers lie below those of the players.</summary>
    public static long OwnerOfServer(int serverId) => -serverId;

    public T Get<T>(long owner) where T : class, new()
    {
        if (open.TryGetValue((owner, typeof(T)), out var known)) return (T)known.Value;

        var stored = database.Value<byte[]>("SELECT value FROM record WHERE owner = $1 AND name = $2", owner, typeof(T).Name);
        var value = stored == null ? null : JsonSerializer.Deserialize<T>(stored, MsgHelper.Json);
        value ??= new T();
        // A record as it comes new is not worth a line in the file.
        open.Add((owner, typeof(T)), (value, stored ?? JsonSerializer.SerializeToUtf8Bytes(value, MsgHelper.Json)));
        return value;
    }

    /// <summary>Puts a new record in the place of the one there.</summary>
    public T Replace<T>(long owner) where T : class, new()
    {
        Get<T>(owner);
        var value = new T();
        open[(owner, typeof(T))] = (value, open[(owner, typeof(T))].Stored);
        return value;
    }

    /// <summary>Writes what has changed and tells whether anything had.</summary>
    public bool Save()
    {
        var changed = false;
        foreach (var ((owner, type), (value, stored)) in open)
        {
            var bytes = JsonSerializer.SerializeToUtf8Bytes(value, type, MsgHelper.Json);
            if (bytes.AsSpan().SequenceEqual(stored)) continue;
            database.Execute("INSERT OR REPLACE INTO record VALUES ($1, $2, $3)", owner, type.Name, bytes);
            changed = true;
        }
        return changed;
    }
}
