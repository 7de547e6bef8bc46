using Microsoft.AspNetCore.Http;

namespace Engine.Tests;

/// <summary>Serves the files of a folder over HTTP, whole or from a given byte on, and can be told to misbehave.</summary>
sealed class ContentServer : IDisposable
{
    readonly LoopbackServer web;
    readonly string folder;

    public ContentServer(string folder)
    {
        this.folder = folder;
        web = new(Answer);
    }

    public string Address => web.Address.ToString();

    /// <summary>The number of bytes after which the server breaks off when it sends a bundle; null to send all.</summary>
    public int? BreakAfter { get; set; }

    /// <summary>How many of the next requests for a bundle are refused because the server is busy.</summary>
    public int Refusals { get; set; }
    public bool Damages { get; set; }
    public bool KnowsRanges { get; set; } = true;
    public List<string> Asked { get; } = [];

    public void Dispose() => web.Dispose();

    async Task Answer(HttpContext call)
    {
        string name = call.Request.Path.Value![1..];
        string? range = call.Request.Headers.Range;
        lock (Asked) Asked.Add(range == null ? name : $"{name} {range}");
        string file = Path.Combine(folder, name);
        if (!File.Exists(file))
        {
            call.Response.StatusCode = 404;
            return;
        }
        bool isBundle = name.EndsWith(".bundle");
        if (isBundle && Refusals > 0)
        {
            Refusals--;
            call.Response.StatusCode = 503;
            return;
        }
        byte[] data = File.ReadAllBytes(file);
        int from = 0;
        if (range != null && KnowsRanges)
        {
            from = int.Parse(range["bytes=".Length..^1]);
            call.Response.StatusCode = 206;
            call.Response.Headers.ContentRange = $"bytes {from}-{data.Length - 1}/{data.Length}";
        }
        if (Damages && isBundle) data[^1] ^= 1;
        call.Response.ContentLength = data.Length - from;
        // The web server closes the line after an answer that is shorter than announced.
        int length = isBundle ? Math.Min(BreakAfter ?? data.Length, data.Length - from) : data.Length - from;
        await call.Response.Body.WriteAsync(data.AsMemory(from, length));
    }
}
