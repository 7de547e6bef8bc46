using System.Net;
using System.Text;
using System.Text.Json;
using Mosslight.Engine;

/// <summary>Signed calls to the account service. Any number may run at once; their replies come in on the main thread.</summary>
public class ZRHttp : ZRSingletonMono<ZRHttp>
{
    /// <param name="Status">The HTTP status; 0 when there was no reply at all.</param>
    readonly record struct Reply(int Status, string Text, string? Problem = null);

    // The token travels as a header, which a redirect would carry to another host.
    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        Proxy = NetProxy.Instance,
        ConnectCallback = NetRoute.Connect,
        ConnectTimeout = TimeSpan.FromSeconds(15),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>The address under which the paths of the service lie, without a slash at its end.</summary>
    public string Hostname { get; set; } = "";

    /// <summary>How long the service may send nothing before a call counts as failed.</summary>
    public TimeSpan Silence { get; set; } = TimeSpan.FromSeconds(20);

    protected override void Created() => Hostname = GNetConfig.Instance.GetHostname();

    /// <summary>Makes the form for a record, and the text that the request's signature must cover.</summary>
    public static FormUrlEncodedContent GetForm(object data, out string signValue)
    {
        signValue = JsonSerializer.Serialize(data, MsgHelper.Json);
        return new([new(nameof(signValue), signValue)]);
    }

    public void Post(
        string uri, HttpContent? form, Action<string>? success, Action<ResponseError>? error, string? signValue = null)
    {
        Log.Info($"Dopost:::{Hostname}，uri: {uri}");
        Start(HttpMethod.Post, uri, null, form, signValue, null, reply => HttpDone(uri, reply, success, error));
    }

    /// <param name="logIn">The token of another log-in, if the request is not made for the current one.</param>
    public void Get(
        string uri, string? query, Action<string>? success, Action<ResponseError>? error, string? signValue = null, string? logIn = null) =>
        Start(HttpMethod.Get, uri, query, null, signValue, null, reply => HttpDone(uri, reply, success, error), logIn);

    /// <summary>Sends a request with a long reply, and reports how much of the reply has arrived, from 0 to 1.</summary>
    public void PostProgress(string uri, HttpContent? form, Action<float>? progress,
        Action<string>? success, Action<ResponseError>? error, string? signValue = null) =>
        Start(HttpMethod.Post, uri, null, form, signValue, progress, reply =>
        {
            if (reply.Status == (int)HttpStatusCode.OK)
            {
                progress?.Invoke(1);
                HttpDone(uri, reply, success, error);
                return;
            }
            LogFailure(uri, reply);
            ZRNet.DoneError(
                new ResponseError { errCode = StatusCode.StatusNotFound, errMsg = EarlyText.TablesFailed }, error);
        });

    void Start(HttpMethod method, string uri, string? query, HttpContent? form, string? signValue,
        Action<float>? progress, Action<Reply> done, string? logIn = null)
    {
        var request = new HttpRequestMessage { Method = method, Content = form };
        SetRequestHeader(request, uri, signValue, logIn ?? ZRNet.AccessToken);
        string address = Hostname + uri + query;
        var mainThread = Runtime.MainQueue;
        var silence = Silence;
        Task.Run(async () =>
        {
            var reply = await Exchange(request, address, silence, progress == null ? null : new ProgressTeller(mainThread, progress));
            mainThread.Post(() => done(reply));
        });
    }

    static void SetRequestHeader(HttpRequestMessage request, string uri, string? signValue, string logIn)
    {
        var net = GNetConfig.Instance;
        string timeZone = ((int)net.Net.TimeZone).ToString(), timestamp = ZRNet.NextTimestamp().ToString();
        Add("client-version", $"{GVersion.Instance.AndroidVersion}-{GVersion.Instance.Build}");
        Add("client-platform", OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux");
        Add("client-channel", "kvrt");
        Add("client-id", net.Net.ClientID);
        Add("client-tz", timeZone);
        Add("timestamp", timestamp);
        Add("sign", Signature.OfCall(uri, timeZone, timestamp, net.ClinetSecret, signValue));
        if (logIn != "") Add("access-token", logIn);

        void Add(string name, string value) => request.Headers.TryAddWithoutValidation(name, value);
    }

    /// <summary>
    /// Sends a request and reads the reply. Whatever goes wrong becomes a reply too: whoever waits for it would wait for ever otherwise.
    /// </summary>
    static async Task<Reply> Exchange(HttpRequestMessage request, string address, TimeSpan silence, ProgressTeller? progress)
    {
        try
        {
            using var patience = new CancellationTokenSource(silence);
            using (request)
            {
                request.RequestUri = new Uri(address);
                using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, patience.Token);
                return new((int)response.StatusCode, await Read(response, () => patience.CancelAfter(silence), progress, patience.Token));
            }
        }
        catch (Exception e)
        {
            return new(0, "", e.Message);
        }
    }

    static async Task<string> Read(
        HttpResponseMessage response, System.Action heard, ProgressTeller? progress, CancellationToken cancel)
    {
        long? length = response.IsSuccessStatusCode ? response.Content.Headers.ContentLength : null;
        using var text = new MemoryStream();
        await using var stream = await response.Content.ReadAsStreamAsync(cancel);
        byte[] part = new byte[64 * 1024];
        while (await stream.ReadAsync(part, cancel) is > 0 and var count)
        {
            heard();
            text.Write(part, 0, count);
            if (text.Length > ZRNet.LongestReply) throw new InvalidDataException("The reply is too long.");
            if (length != null) progress?.Tell((float)text.Length / length.Value);
        }
        text.Position = 0;
        return new StreamReader(text, Encoding.UTF8).ReadToEnd();
    }

    // Replies hold tokens and players' data: their text is never logged.
    static void HttpDone(string uri, Reply reply, Action<string>? success, Action<ResponseError>? error)
    {
        if (reply.Status != (int)HttpStatusCode.OK)
        {
            LogFailure(uri, reply);
            // 502 says that there is no service behind the host, but among the game's own codes that the player has been told already.
            int code = reply.Text == "" || reply.Status == StatusCode.NetError ? StatusCode.StatusNotFound : reply.Status;
            ZRNet.DoneError(new ResponseError { errCode = code, errMsg = "", detail = reply.Problem }, error);
            return;
        }

        Log.Info($"DoPostDone {uri}");
        string? body = MsgHelper.Parse(reply.Text, out var failure);
        if (failure?.detail != null) Log.Error($"对请求返回的JSON转换失败：{failure.detail}");
        if (failure != null && (failure.detail != null || reply.Text == "")) failure.errMsg = EarlyText.NoAnswer;
        if (failure != null) ZRNet.DoneError(failure, error);
        else success?.Invoke(body ?? "");
    }

    static void LogFailure(string uri, Reply reply) =>
        Log.Warning($"{uri} <{reply.Status}> {reply.Problem ?? $"{reply.Text.Length} characters"}");
}

/// <summary>Brings the progress of a download to the main thread, once a frame at the most.</summary>
sealed class ProgressTeller(MainQueue mainThread, Action<float> progress)
{
    volatile float latest;
    int isPosted;

    public void Tell(float fraction)
    {
        latest = fraction;
        if (Interlocked.Exchange(ref isPosted, 1) == 1) return;
        mainThread.Post(() =>
        {
            isPosted = 0;
            progress(latest);
        });
    }
}
