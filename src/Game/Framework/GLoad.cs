using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Mosslight.Engine;

/// <summary>
/// Loads files, and pictures from the web such as those of notices. A picture is kept in memory and in a file on this device, and
/// is downloaded only if neither has it. <see cref="GEventKey.E_NET_LOAD_PICTURE"/> is posted with its address when it has arrived.
/// </summary>
public class GLoad : ZRSingletonMono<GLoad>
{
    const int LargestPicture = 16 << 20;

    /// <summary>What is stored about a downloaded picture, under its web address. The picture itself lies in a file of its own.</summary>
    public sealed class UrlPictureData
    {
        public int Width { get; set; }
        public int Height { get; set; }
        public PixelFormat Format { get; set; }

        /// <summary>
        /// The downloaded picture, in settings that an earlier version has stored. When
        /// it is read, it is moved into a file of its own; otherwise this is empty.
        /// </summary>
        public List<byte> Data { get; set; } = [];
    }

    static readonly HttpClient http = new(new SocketsHttpHandler { Proxy = NetProxy.Instance, ConnectCallback = NetRoute.Connect })
    {
        Timeout = TimeSpan.FromSeconds(30), MaxResponseContentBufferSize = LargestPicture,
    };

    readonly Dictionary<string, Texture> _dic_url_texture2d = [];
    readonly HashSet<string> loading = [];

    /// <summary>The folder with the content that came with the program.</summary>
    public static string PackagedAssetsPath => Runtime.Current.FindService<Assets>()?.Store.Shipped ?? AppContext.BaseDirectory;

    /// <summary>
    /// Calls the action with the text of a file. If there is no such file, the
    /// action is not called; if it cannot be read, that is also written to the log.
    /// </summary>
    public static void GetFileString(string path, Action<string> action)
    {
        if (!File.Exists(path)) return;
        try { action(File.ReadAllText(path)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error("文件出错咯:" + path, e); }
    }

    /// <summary>
    /// Calls the action with the text of a file that holds the text's length and then the text, in binary form. Faults are only written to the log.
    /// </summary>
    public static void BinaryData(string path, Action<string>? action)
    {
        if (!File.Exists(path)) return;
        try
        {
            using var file = File.OpenRead(path);
            action?.Invoke(ReadBinary(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException) { Log.Info("文件出错咯:" + path); }
    }

    static string ReadBinary(Stream file)
    {
        using var reader = new BinaryReader(file);
        return reader.ReadString();
    }

    /// <summary>The same as <see cref="GetFileString"/>, but the address may also be a web address. Then the text is downloaded first.</summary>
    public static void StringFromStreaming(string address, Action<string> action)
    {
        if (WebAddress.IsAllowed(address)) Fetch(address, file => action(Encoding.UTF8.GetString(file)));
        else GetFileString(address, action);
    }

    /// <summary>The same as <see cref="BinaryData"/>, but the address may also be a web address. Then the file is downloaded first.</summary>
    public static void BinaryFromStreaming(string address, Action<string> action)
    {
        if (WebAddress.IsAllowed(address)) Fetch(address, file => action(ReadBinary(new MemoryStream(file))));
        else BinaryData(address, action);
    }

    /// <summary>Downloads a file and calls the action with its content. Faults are only written to the log.</summary>
    public static void Fetch(string address, Action<byte[]> action)
    {
        var queue = Runtime.Current.MainQueue;
        http.GetByteArrayAsync(address).ContinueWith(download => queue.Post(() =>
        {
            try { action(download.GetAwaiter().GetResult()); }
            catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException or FormatException)
            {
                Log.Info("文件出错咯:" + address);
            }
        }), TaskScheduler.Default);
    }

    /// <summary>The folder in which the program may write.</summary>
    public static string WritePath() => Runtime.Current.Service<StoredSettings>().Folder;

    /// <summary>Calls the action with the text of a file that came with the program.</summary>
    public static void LoadPackagedData(string fileName, Action<string> action, bool isBinary = false)
    {
        string path = Path.Combine(PackagedAssetsPath, fileName);
        if (isBinary) BinaryData(path, action);
        else GetFileString(path, action);
    }

    /// <param name="failure">Called instead of <paramref name="callBack"/> if the picture has to be downloaded first.</param>
    public void GetURLTexture2D(string url, Action<Texture>? callBack, System.Action? failure = null)
    {
        if (_dic_url_texture2d.GetValueOrDefault(url) is { } texture || (texture = ReadStored(url)) != null)
        {
            callBack?.Invoke(texture);
            return;
        }
        failure?.Invoke();
        LoadPicture(url);
    }

    /// <summary>Deletes the copy of a picture that is stored on this device. In memory it stays until the program ends.</summary>
    public void DeleteURLPicture(string url)
    {
        ZRPrefsX.DeleteKey(url);
        if (File.Exists(FileOf(url))) File.Delete(FileOf(url));
    }

    void LoadPicture(string url)
    {
        // News in somebody else's saved game could name a picture at his address, and he would learn who opens them.
        if (!WebAddress.IsAllowed(url) || GNetConfig.Instance.Net.Env == NetEnv.Local && !IsOnOwnServer(url))
        {
            Log.Info("下载图片失败:" + url);
            return;
        }
        if (!loading.Add(url)) return;
        http.GetByteArrayAsync(url).ContinueWith(download => Runtime.MainQueue.Post(() => Take(url, download)), TaskScheduler.Default);
    }

    void Take(string url, Task<byte[]> download)
    {
        loading.Remove(url);
        try
        {
            byte[] file = download.GetAwaiter().GetResult();
            var texture = Show(url, file);
            if (!IsOnOwnServer(url)) Keep(url, texture, file);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException or InvalidDataException)
        {
            Log.Info("下载图片失败:" + url);
            return;
        }
        ZREvents.Instance.PostEvent(GEventKey.E_NET_LOAD_PICTURE, url);
    }

    /// <summary>Whether the address is the game's own server's, which changes with each start: a stored copy would never be found again.</summary>
    static bool IsOnOwnServer(string url) =>
        GNetConfig.Instance.Net is { Env: NetEnv.Local } net && url.StartsWith(net.LocalHostname, StringComparison.Ordinal);

    static void Keep(string url, Texture texture, byte[] file)
    {
        try
        {
            SafeFile.Write(FileOf(url), file);
            ZRPrefsX.SetString(url, JsonSerializer.Serialize(
                new UrlPictureData { Width = texture.Width, Height = texture.Height, Format = texture.Format }));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture {Path.GetFileName(url)} could not be stored"); // the whole address would open the game's own server to others
        }
    }

    static string FileOf(string url) =>
        Path.Combine(WritePath(), "pictures", Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url))));

    /// <summary>
    /// Reads the copy of a picture that is stored on this device. A damaged one is thrown away, so that the picture is downloaded again.
    /// </summary>
    Texture? ReadStored(string url)
    {
        if (!WebAddress.IsAllowed(url) || !ZRPrefsX.HasKey(url)) return null; // any other key holds something else than a picture
        try
        {
            var old = JsonSerializer.Deserialize<UrlPictureData>(ZRPrefsX.GetString(url))?.Data ?? [];
            byte[] file = old.Count > 0 ? [.. old] : File.ReadAllBytes(FileOf(url));
            var texture = Show(url, file);
            if (old.Count > 0) Keep(url, texture, file);
            return texture;
        }
        catch (Exception e) when (e is JsonException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The stored picture {Path.GetFileName(url)} is damaged");
            ZRPrefsX.DeleteKey(url);
            return null;
        }
    }

    Texture Show(string url, byte[] file)
    {
        var picture = Runtime.Service<IPictureReader>().Read(file);
        var texture = new Texture(picture.Width, picture.Height);
        Runtime.Service<IGraphics>().Upload(texture, picture.Rgba);
        return _dic_url_texture2d[url] = texture;
    }
}
