using System.Collections;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Mosslight.LocalServer.Tables;

/// <summary>
/// The readable tables of a folder, and the form in which clients get them: a JSON document, compressed, enciphered, as text.
/// Files that were edited meanwhile count after the next start, for clients as for the server's own rules.
/// </summary>
sealed class TableFolder(string? folder, string key, string iv, Action<string> log)
{
    readonly ConcurrentDictionary<string, Response.ConfigData> known = [];

    /// <summary>Name and digest of every table there is.</summary>
    public List<Response.ConfigInfo> List() =>
        [.. Pack(_ => true).Select(table => new Response.ConfigInfo { name = table.name, md5 = table.md5 })];

    /// <summary>The tables of these names. Names without a table are left out.</summary>
    public List<Response.ConfigData> Pack(IReadOnlyCollection<string> names) => [.. Pack(table => names.Contains(table.Name))];

    public List<TRow> Read<TRow>() => folder == null ? [] : TableCatalogue.Read<TRow>(folder);

    /// <summary>The rows of every table, each as a list of its row type.</summary>
    public IEnumerable<IList> ReadAll() => folder == null ? [] : TableCatalogue.Entries.Select(table => table.ReadRows(folder));

    IEnumerable<Response.ConfigData> Pack(Func<TableEntry, bool> isWanted) =>
        folder == null
            ? []
            : TableCatalogue.Entries.Where(isWanted).ToArray().AsParallel().AsOrdered()
                .Select(Pack).OfType<Response.ConfigData>();

    Response.ConfigData? Pack(TableEntry table)
    {
        if (known.TryGetValue(table.Name, out var before)) return before;
        if (table.Files(folder!).Length == 0) return null;

        string document;
        try
        {
            document = table.Pack(folder!);
        }
        catch (InvalidDataException exception)
        {
            log($"The table {table.Name} is not served:\n{exception.Message}");
            return null;
        }
        byte[] packed = GCompress.CompressGzip(Encoding.UTF8.GetBytes(document));
        return known[table.Name] = new Response.ConfigData
        {
            name = table.Name,
            // The key is part of the digest: a client that has kept the table under another one must fetch it again.
            md5 = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(document + key + iv))),
            value = Convert.ToBase64String(GEncrypt.AESEncrypt(packed, key, iv)),
        };
    }
}
