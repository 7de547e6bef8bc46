namespace Mosslight.Engine;

/// <summary>The devices that a game runs on: real ones, or the stand-ins of a test.</summary>
public sealed record Devices(IWindow Window, IGraphics Graphics, IAudio Audio, IGlyphs Glyphs)
{
    public static Devices None() => new(new NoWindow(), new NoGraphics(), new NoAudio(), new PlainGlyphs());
}

/// <summary>A runtime with all engine services on given devices and content.</summary>
public sealed class EngineHost : IDisposable
{
    readonly DrawList list = new();
    readonly Canvases canvases;
    readonly GlyphAtlas glyphs;
    readonly Sounds sounds;

    /// <param name="store">The built content; without it only what code makes can be shown.</param>
    /// <param name="settings">The values that are kept from one run to the next; without them nothing is kept.</param>
    public EngineHost(Devices devices, ContentStore? store = null, StoredSettings? settings = null)
    {
        Devices = devices;
        Runtime = new Runtime();
        Runtime.Use(devices.Window, owned: false);
        Runtime.Use(devices.Graphics, owned: false);
        Runtime.Use(devices.Glyphs, owned: false);
        Runtime.Use(settings ?? new StoredSettings());
        Runtime.Use(new Cameras(devices.Window));
        canvases = Runtime.Use(new Canvases(devices.Window));
        Runtime.Use(new Typing(devices.Window));
        Pointers = Runtime.Use(new Pointers(devices.Window, canvases, Runtime.Clock));
        Runtime.Use(new Skeletons(Runtime.Clock));
        glyphs = Runtime.Use(new GlyphAtlas(devices.Graphics, devices.Glyphs));
        if (store != null) UseContent(store);
        sounds = Runtime.Use(new Sounds(devices.Audio, ReadSound));
        Pointers.AnyDown.Add(LeaveField);
    }

    public Devices Devices { get; }
    public Runtime Runtime { get; }
    public Pointers Pointers { get; }
    public Assets? Assets { get; private set; }

    void UseContent(ContentStore store)
    {
        Assets = Runtime.Use(new Assets(store, Runtime.MainQueue, Devices.Graphics, Devices.Audio));
        SkeletonLibrary.Use(Runtime, Assets);
        Runtime.Templates.UseAssets(Assets);
    }

    /// <summary>
    /// Ends writing in a text field when the player presses something else, before the press reaches it. On the plain ground of a window he
    /// presses nothing, and can write on.
    /// </summary>
    void LeaveField(Pointer pointer)
    {
        var typing = Runtime.Service<Typing>();
        if (typing.Field is { } field && pointer.Pressed != field && (pointer.Pressed != null || pointer.Over == null)) typing.End();
    }

    byte[]? ReadSound(string clip)
    {
        var entry = Assets?.Store.Catalogue.Find("sounds/" + clip).FirstOrDefault();
        return entry == null ? null : Assets!.Store.Read(entry);
    }

    public void Step()
    {
        sounds.Step(Clock.Step);
        Runtime.StepOnce();
    }

    public void Draw()
    {
        Arrange();
        Devices.Graphics.Draw(list);
    }

    /// <summary>Puts the next picture together without showing it.</summary>
    public void Arrange()
    {
        canvases.Step(); // the window may have changed its size since the last step
        glyphs.BeginFrame();
        list.Begin(Devices.Window.Size);
        WorldRenderer.Of(Runtime).Draw(list, Devices.Window.StepShare);
        canvases.Draw(list);
    }

    public void Dispose() => Runtime.Dispose();
}
