using System.Globalization;
using Mosslight.Engine;

namespace Mosslight.Client;

/// <summary>What the command line asks for. Actions are carried out in the order they are written.</summary>
sealed class Options
{
    public const string Usage = """
        mosslight                    plays the game
          --scene NAME               opens a scene or a template alone
          --server NUMBER            the game server that --scene plays on; 99 is full of veterans
          --list                     names all scenes and templates
          --size WIDTHxHEIGHT        the window's size; without it, unattended runs take 540x960, and players find it as they left it
          --player DIR               where settings and saved games lie
          --updates DIR              offers the assets in this folder, another build's, as an update
          --line KILOBYTES           sends updates at so many kilobytes a second
          --seed NUMBER              makes chance repeat itself
        Unattended, in this order of writing; the program ends after the last one:
          --steps N                  lets N sixtieths of a second pass, as fast as it can
          --live SECONDS             lets time pass as it does for a player: for what comes over the network
          --tap NAME | X,Y           clicks an object as soon as it is in reach, or a place measured on a 1080 x 1920 picture
          --open NAME                opens a window by its name in UIConfig.json, and none beside it
          --language NUMBER          speaks English (10), Simplified (40) or Traditional Chinese (41)
          --go X,Y                   puts the team down at a place of the map
          --drag X,Y,X,Y             drags from place to place
          --wheel X,Y,NOTCHES        turns the wheel
          --type TEXT                writes into the field that has the focus
          --key NAME                 presses a key such as Enter
          --read NAME                prints what an object's text says
          --wait NAME                lets time pass until an object can be seen, 90 seconds at most
          --shot FILE.png            saves what the player sees
        """;

    /// <summary>
    /// The actions that can be done unattended, each with a check of its value: a slip is told before the window opens, not in
    /// the middle of the play.
    /// </summary>
    static readonly Dictionary<string, Func<string, bool>> actions = new()
    {
        ["--steps"] = IsWhole,
        ["--live"] = static value => AreNumbers(value, 1),
        ["--tap"] = static value => value != "" && (!Script.IsPlace(value) || AreNumbers(value, 2)),
        ["--open"] = IsNameIn<UIManager.UIName>,
        ["--language"] = IsWhole,
        ["--go"] = static value => AreNumbers(value, 2),
        ["--drag"] = static value => AreNumbers(value, 4),
        ["--wheel"] = static value => AreNumbers(value, 3),
        ["--type"] = IsText,
        ["--key"] = IsNameIn<Key>,
        ["--read"] = IsText,
        ["--wait"] = IsText,
        ["--shot"] = IsText,
    };

    public string? Scene { get; private set; }
    public int GameServer { get; private set; }
    public bool List { get; private set; }
    public bool Help { get; private set; }
    public (int Width, int Height) Size { get; private set; }
    public string? PlayerFolder { get; private set; }
    public string? UpdatesFolder { get; private set; }
    public int LineSpeed { get; private set; }
    public int? Seed { get; private set; }
    public List<(string What, string Value)> Actions { get; } = [];

    /// <exception cref="FormatException">An option or its value is not understood.</exception>
    public static Options Read(string[] args)
    {
        var options = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            string Value() => ++i < args.Length ? args[i] : throw new FormatException($"{name} needs a value");
            int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number)
                ? number
                : throw new FormatException($"'{text}' is no number for {name}");
            switch (name)
            {
                case "--help" or "-h": options.Help = true; break;
                case "--list": options.List = true; break;
                case "--scene": options.Scene = Value(); break;
                case "--server": options.GameServer = Number(Value()); break;
                case "--player": options.PlayerFolder = Value(); break;
                case "--updates": options.UpdatesFolder = Value(); break;
                case "--line": options.LineSpeed = Number(Value()); break;
                case "--seed": options.Seed = Number(Value()); break;
                case "--size":
                    string[] size = Value().Split('x');
                    if (size.Length != 2) throw new FormatException("--size needs a value such as 540x960");
                    options.Size = (Number(size[0]), Number(size[1]));
                    break;
                case var action when actions.TryGetValue(action, out var fits):
                    string value = Value();
                    if (!fits(value)) throw new FormatException($"'{value}' is nothing that {name} understands; --help tells what is");
                    options.Actions.Add((name, value));
                    break;
                default: throw new FormatException($"'{name}' is not known; --help lists what is");
            }
        }
        if (options.Size == default && (options.List || options.Actions.Count > 0)) options.Size = (540, 960);
        return options;
    }

    static bool IsText(string value) => true;

    static bool IsWhole(string value) => int.TryParse(value, CultureInfo.InvariantCulture, out _);

    static bool AreNumbers(string value, int count) =>
        value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) is var parts && parts.Length == count
        && Array.TrueForAll(parts, static part => float.TryParse(part, CultureInfo.InvariantCulture, out _));

    static bool IsNameIn<T>(string value) where T : struct, Enum => Enum.TryParse<T>(value, ignoreCase: true, out var known) && Enum.IsDefined(known);
}
