using System.Net;

namespace Engine.Tests;

/// <summary>Serves a folder on this machine, with ranges, and can be told to misbehave.</summary>
sealed class ContentServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly string folder;

    public ContentServer(string folder)
    {
        this.folder = folder;
        for (int port = 20000 + Environment.ProcessId % 20000; ; port++)
            try
            {
                Address = $"http://localhost:{port}/";
                listener.Prefixes.Clear();
                listener.Prefixes.Add(Address);
                listener.Start();
                break;
            }
            catch (HttpListenerException) when (port < 65000) { }
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Sent bundles end after so many bytes.</summary>
    public int? BreakAfter { get; set; }
    public bool Damages { get; set; }
    public bool KnowsRanges { get; set; } = true;
    public List<string> Asked { get; } = [];

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext call;
            try { call = await listener.GetContextAsync(); }
            catch (Exception) when (!listener.IsListening) { return; }
            try { Answer(call); }
            catch (Exception e) when (e is IOException or HttpListenerException or ProtocolViolationException) { call.Response.Abort(); }
        }
    }

    void Answer(HttpListenerContext call)
    {
        string name = call.Request.Url!.AbsolutePath[1..];
        string? range = call.Request.Headers["Range"];
        lock (Asked) Asked.Add(range == null ? name : $"{name} {range}");
        string file = Path.Combine(folder, name);
        if (!File.Exists(file))
        {
            call.Response.StatusCode = 404;
            call.Response.Close();
            return;
        }
        byte[] data = File.ReadAllBytes(file);
        int from = 0;
        if (range != null && KnowsRanges)
        {
            from = int.Parse(range["bytes=".Length..^1]);
            call.Response.StatusCode = 206;
            call.Response.Headers["Content-Range"] = $"bytes {from}-{data.Length - 1}/{data.Length}";
        }
        bool isBundle = name.EndsWith(".bundle");
        if (Damages && isBundle) data[^1] ^= 1;
        call.Response.ContentLength64 = data.Length - from;
        if (isBundle && BreakAfter < data.Length - from)
        {
            call.Response.OutputStream.Write(data, from, BreakAfter.Value);
            call.Response.OutputStream.Flush();
            call.Response.Abort();
            return;
        }
        call.Response.OutputStream.Write(data, from, data.Length - from);
        call.Response.Close();
    }
}
