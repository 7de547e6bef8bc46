using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;

namespace Mosslight.Engine;

/// <summary>Fetches the files of a catalogue and lets none pass that differs from its digest.</summary>
sealed class ContentDownload
{
    const int LargestCatalogue = 64 << 20;
    const string PartEnding = ".part";

    /// <summary>How often a download is tried, each time from where it broke off, before the player hears of its failure.</summary>
    const int Attempts = 4;
    static readonly TimeSpan silence = TimeSpan.FromSeconds(20);

    readonly HttpClient http = new(new SocketsHttpHandler { Proxy = NetProxy.Instance, ConnectCallback = NetRoute.Connect })
    {
        Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LargestCatalogue,
    };

    public ContentDownload(string? address)
    {
        if (address == null) return;
        if (!WebAddress.IsAllowed(address)) throw new ArgumentException($"'{address}' is no http or https address");
        http.BaseAddress = new(address.EndsWith('/') ? address : address + '/');
    }

    public async Task<string> CatalogueDigest(CancellationToken stop)
    {
        using var limit = Limit(stop);
        string text = (await http.GetStringAsync(ContentStore.DigestFile, limit.Token)).Trim();
        if (text.Length != 64 || !text.All(char.IsAsciiHexDigit)) throw new InvalidDataException("The server's catalogue has no digest");
        return text.ToLowerInvariant();
    }

    public async Task<byte[]> Catalogue(CancellationToken stop)
    {
        string digest = await CatalogueDigest(stop);
        using var limit = Limit(stop);
        byte[] data = await http.GetByteArrayAsync(ContentStore.CatalogueFile, limit.Token);
        if (ContentStore.DigestOf(data) != digest) throw new InvalidDataException("The server's catalogue is damaged");
        return data;
    }

    /// <summary>The number of bytes of a file that earlier attempts have already downloaded.</summary>
    public static long PartSize(string path) => new FileInfo(path + PartEnding) is { Exists: true } part ? part.Length : 0;

    public async Task Bundle(Bundle bundle, string path, Action<long> loaded, CancellationToken stop)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string part = path + PartEnding;
        if (PartSize(path) > bundle.Size || new FileInfo(part).LinkTarget != null) File.Delete(part);
        for (int attempt = 1; PartSize(path) < bundle.Size; attempt++)
        {
            try { await Continue(bundle, part, loaded, stop); }
            catch (Exception e) when (attempt < Attempts && !stop.IsCancellationRequested && IsPassing(e))
            {
                await Task.Delay(TimeSpan.FromSeconds(0.2 * attempt), stop);
            }
        }

        string digest;
        using (var file = new FileStream(part, FileMode.OpenOrCreate))
        {
            digest = Convert.ToHexStringLower(await SHA256.HashDataAsync(file, stop));
            file.Flush(flushToDisk: true); // or a power cut could leave the name without the content
        }
        if (digest != bundle.Digest)
        {
            File.Delete(part);
            throw new InvalidDataException($"{bundle.Name} arrived damaged");
        }
        SafeFile.Move(part, path);
    }

    async Task Continue(Bundle bundle, string part, Action<long> loaded, CancellationToken stop)
    {
        using var file = new FileStream(part, FileMode.OpenOrCreate, FileAccess.Write);
        using var request = new HttpRequestMessage(HttpMethod.Get, bundle.Name);
        if (file.Length > 0) request.Headers.Range = new RangeHeaderValue(file.Length, null);
        using var limit = Limit(stop);
        using var answer = await http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
        answer.EnsureSuccessStatusCode();

        bool goesOn = answer.StatusCode == HttpStatusCode.PartialContent && answer.Content.Headers.ContentRange?.From == file.Length;
        if (!goesOn)
        {
            loaded(-file.Length); // a server without ranges begins again
            file.SetLength(0);
        }
        file.Seek(0, SeekOrigin.End);

        using var body = await answer.Content.ReadAsStreamAsync(limit.Token);
        byte[] buffer = new byte[64 << 10];
        while (true)
        {
            limit.CancelAfter(silence);
            int read = await body.ReadAsync(buffer, limit.Token);
            if (read == 0) break;
            if (file.Length + read > bundle.Size) throw new InvalidDataException($"{bundle.Name} is longer than it should be");
            file.Write(buffer, 0, read);
            loaded(read);
        }
        if (file.Length < bundle.Size) throw new HttpIOException(HttpRequestError.ResponseEnded, $"{bundle.Name} broke off");
    }

    /// <summary>Whether another attempt may succeed: a server that answers "no" will say so again; a connection that breaks may come back.</summary>
    static bool IsPassing(Exception e) =>
        e is IOException or OperationCanceledException or HttpRequestException { StatusCode: null or >= HttpStatusCode.InternalServerError };

    static CancellationTokenSource Limit(CancellationToken stop)
    {
        var limit = CancellationTokenSource.CreateLinkedTokenSource(stop);
        limit.CancelAfter(silence);
        return limit;
    }
}
