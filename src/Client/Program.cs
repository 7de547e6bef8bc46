using System.Globalization;
using Mosslight.Client;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;
using Mosslight.LocalServer;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Log.Written += entry =>
{
    if (entry.Level == LogLevel.Info) return;
    Log.Print($"{entry.Level}: {entry.Message}");
    if (entry.Stack != null) Log.Print(entry.Stack);
};

try
{
    return Play(args);
}
catch (Exception e) when (e.GetBaseException() is DllNotFoundException or BadImageFormatException or FileNotFoundException or FileLoadException)
{
    StartError.Show("The game's files are incomplete or damaged. Perhaps a virus scanner has taken one away. Please install the game again.\n"
        + e.GetBaseException().Message);
    return 1;
}
catch (Exception e) when (e is FormatException or InvalidOperationException or IOException or UnauthorizedAccessException or InvalidDataException or AssetException or TemplateException)
{
    StartError.Show(e.Message);
    return 1;
}

// A method of its own: the libraries that it needs are loaded when it is called, so the error is caught above if one is missing.
static int Play(string[] args)
{
    var options = Options.Read(args);
    if (options.Help)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }
    _ = Task.Run(() => SettingsFile.Read<GNetConfig>("{}")); // gets the reading of settings compiled while the window opens
    using var engine = new EngineWindow(options.Size.Width, options.Size.Height, options.PlayerFolder,
        sound: options.Actions.Count == 0, live: options.Scene != null, updates: options.UpdatesFolder != null);
    if (options.Seed is { } seed) engine.Host.Runtime.Clock.Random = new Random(seed);
    if (options.List)
    {
        foreach (var entry in engine.Host.Assets!.Store.Catalogue.Entries.Where(e => e.Kind is AssetKinds.Scene or AssetKinds.Template))
            Console.WriteLine($"{entry.Kind,-9} {entry.Name}");
        return 0;
    }
    var game = new GameProgram(engine.Host, options.PlayerFolder ?? Folders.Player, options.UpdatesFolder, options.LineSpeed << 10);
    if (options.Scene != null) game.Open(options.Scene, options.GameServer);
    else game.Begin();
    if (options.Actions.Count == 0) engine.Run();
    else new Script(engine.Driver, engine.SaveShot).Run(options.Actions);
    if (game.Failure is PlayerFileException told)
    {
        Log.Print(told.Message); // the window has told the player, in his language
        return 1;
    }
    if (game.Failure != null) throw game.Failure;
    return 0;
}
