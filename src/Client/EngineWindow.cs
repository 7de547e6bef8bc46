using System.Runtime.InteropServices;
using System.Text;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

namespace Mosslight.Client;

/// <summary>Opens the game's window and runs the engine in it.</summary>
public sealed class EngineWindow : IDisposable
{
    /// <summary>The assets without which nothing can be shown. If others are missing, the game's own window says so.</summary>
    static readonly string[] firstNeeds =
        ["scenes/start/StartScene", "templates/widgets/Button", "ui/panel_window", "fonts/MosslightRound-Bold", "settings/GNetConfig"];

    /// <summary>How long the game may take to end by itself when the system wants it to end.</summary>
    static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(10);

    readonly SkiaGlyphs glyphs;
    readonly SdlAudio? audio;
    readonly IDisposable? watcher;
    PosixSignalRegistration[] signals = []; // heard until the program has ended
    int stepsTaken;

    /// <param name="width">The window's width; 0 opens it as the player has left it.</param>
    /// <param name="live">Whether templates are read from the source folder and may change while they are shown.</param>
    /// <param name="updates">Whether the game's own server offers other assets than those that came with the program.</param>
    public EngineWindow(int width, int height, string? playerFolder = null, bool sound = true, bool live = false, bool updates = false)
    {
        string built = Folders.BuiltContent ?? throw new IOException(
            "The game's content is missing. ./play builds it, or: dotnet run -c Release --project src/ContentBuilder -- build");
        string player = playerFolder ?? Folders.Player;
        string place = Path.Combine(player, "window.json"), downloads = Path.Combine(player, "content");
        Window = new GameWindow("Mosslight", width, height, WindowPlace.Read(place));
        Window.SetIcon(PictureFiles.LoadIcon(Icon()));
        var store = new ContentStore(built, downloads, usesDownloaded: updates || !Directory.Exists(downloads) || !HasOwnServer(built));
        if (store.Catalogue.BundlesOf(firstNeeds).Any(bundle => !store.IsSound(bundle)))
            throw new IOException("The game's files are incomplete or damaged. Please install it again, or build it with ./play");
        if (store.Catalogue.Find("ui/surround").FirstOrDefault(e => e.Kind == AssetKinds.Texture) is { } pattern && store.Has(pattern.Bundle))
            Window.Pattern = Upload(TextureFile.Read(store.Read(pattern)));
        glyphs = new SkiaGlyphs(Font(store, "MosslightRound-Bold"), Font(store, "MosslightRound-ExtraBold"));
        audio = sound ? new SdlAudio() : null;
        Host = new EngineHost(new Devices(Window, Window.Graphics, (IAudio?)audio ?? new NoAudio(), glyphs),
            store, new StoredSettings(Path.Combine(player, "settings.json")));
        if (width <= 0) Host.Runtime.Quitting += () => Window.Place.Write(place);
        Host.Runtime.Use<IPictureReader>(new PictureReader());
        if (live && Folders.ContentSources is { } sources)
            watcher = Host.Runtime.Templates.UseFolder(sources, Host.Runtime.MainQueue);
        Driver = new Driver(Host, Step);
    }

    /// <summary>
    /// Whether the game that came with the program starts its own server. Then there is nobody from whom newer assets could have come, except with
    /// somebody else's saved game, and they might lead to his server.
    /// </summary>
    static bool HasOwnServer(string built)
    {
        using var shipped = new ContentStore(built);
        var settings = shipped.Catalogue.Find("settings/" + nameof(GNetConfig))[0];
        return shipped.IsSound(settings.Bundle)
            && SettingsFile.Read<GNetConfig>(Encoding.UTF8.GetString(shipped.Read(settings))).Net.Env == NetEnv.Local;
    }

    static byte[] Icon()
    {
        using var file = typeof(EngineWindow).Assembly.GetManifestResourceStream("icon")!;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Makes a texture that belongs to the window, not to the game, which forgets its pictures between scenes.</summary>
    Texture Upload(TextureFile file)
    {
        var texture = new Texture(file.Width, file.Height, repeats: file.Repeats);
        Window.Graphics.Upload(texture, file.Pixels);
        return texture;
    }

    static byte[] Font(ContentStore store, string name) => store.Read(store.Catalogue.Find("fonts/" + name)[0]);

    public GameWindow Window { get; }
    public EngineHost Host { get; }
    public Driver Driver { get; }

    /// <summary>
    /// Plays until the window is closed or the game ends. When the system wants it to end, as when the player logs out of his computer, that
    /// counts as closing the window, so that he keeps what he has just earned.
    /// </summary>
    public void Run()
    {
        Host.Runtime.Quitting += Window.Close;
        Display.Lost += Host.Runtime.Quit;
        signals = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT], signal => PosixSignalRegistration.Create(signal, End));
        Window.Run(() =>
        {
            audio?.IsMuted = Window.IsMinimised;
            Host.Step();
        }, Host.Draw);

        void End(PosixSignalContext signal)
        {
            Window.Close();
            Thread.Sleep(LongestEnd); // after that, the system ends it
        }
    }

    /// <summary>Runs the game for a number of steps of 1/60 second. Only every tenth is drawn, which also keeps the window responding.</summary>
    void Step(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Window.Step(Host.Step);
            if (++stepsTaken % 10 == 0) Window.Frame(Host.Draw);
        }
    }

    public void SaveShot(string file)
    {
        Picture? picture = null;
        Window.Frame(() =>
        {
            for (int i = 0; i < TextLayout.Still; i++) Host.Arrange(); // texts are sharp only once they have come to rest
            Host.Draw();
            picture = Window.Graphics.Read();
        });
        picture!.Save(file);
    }

    public void Dispose()
    {
        watcher?.Dispose();
        Host.Dispose();
        glyphs.Dispose();
        audio?.Dispose();
        Window.Dispose();
    }
}
