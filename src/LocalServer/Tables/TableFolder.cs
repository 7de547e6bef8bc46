using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Mosslight.LocalServer.Tables;

/// <summary>
/// The readable table files, and the form in which clients get them: a JSON document, compressed, enciphered, as text. A file
/// holds a list of rows; a table that is one single object holds that object.
/// </summary>
sealed class TableFolder(string? folder, string key, string iv)
{
    readonly ConcurrentDictionary<string, Served> served = [];

    sealed record Served(DateTime Written, string Md5, Lazy<string> Value);

    /// <summary>Name and digest of every table. A file that was edited meanwhile is read anew.</summary>
    public List<Response.ConfigInfo> List() =>
        [.. Names().Select(name => new Response.ConfigInfo { name = name, md5 = Serve(name).Md5 })];

    /// <summary>The packed tables of these names. Names without a table are left out.</summary>
    public List<Response.ConfigData> Pack(IEnumerable<string> names)
    {
        // A name from outside is only looked up among the known ones, and never becomes part of a path.
        var known = Names().ToHashSet();
        return [.. names.Distinct().Where(known.Contains).ToArray().AsParallel().AsOrdered().Select(name =>
        {
            var table = Serve(name);
            return new Response.ConfigData { name = name, md5 = table.Md5, value = table.Value.Value };
        })];
    }

    public byte[]? Read(string name)
    {
        var file = FileOf(name);
        if (!File.Exists(file)) return null;
        var content = File.ReadAllBytes(file);
        return content.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? content[Encoding.UTF8.Preamble.Length..] : content;
    }

    IEnumerable<string> Names() =>
        folder == null || !Directory.Exists(folder)
            ? []
            : Directory.EnumerateFiles(folder, "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);

    string FileOf(string name) => Path.Combine(folder ?? "", name + ".json");

    Served Serve(string name)
    {
        var written = File.GetLastWriteTimeUtc(FileOf(name));
        if (served.TryGetValue(name, out var known) && known.Written == written) return known;

        var content = Read(name) ?? throw new FileNotFoundException("A table is gone.", name);
        // The key is part of the digest: a client that has kept the table under another one must fetch it again.
        var md5 = Convert.ToHexStringLower(MD5.HashData([.. content, .. Encoding.UTF8.GetBytes(key + iv)]));
        return served[name] = new Served(written, md5, new Lazy<string>(() => Encipher(Document(content))));
    }

    static byte[] Document(byte[] content) =>
        content.AsSpan().TrimStart(" \t\r\n"u8) is [(byte)'[', ..] ? [.. "{\"Items\":"u8, .. content, (byte)'}'] : content;

    string Encipher(byte[] document)
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(document);
        using var aes = Aes.Create();
        aes.Key = Encoding.ASCII.GetBytes(key);
        return Convert.ToBase64String(aes.EncryptCbc(packed.ToArray(), Encoding.ASCII.GetBytes(iv)));
    }
}
