using System.Globalization;

namespace Mosslight.SelfPlay;

/// <summary>How far away the server is.</summary>
/// <param name="Delay">The shortest and the longest time that a message takes in one direction, in milliseconds.</param>
/// <param name="Minutes">Minutes between two failures of the line, on average.</param>
sealed record Distance((int Least, int Most) Delay, double Minutes);

/// <summary>What the command line asks for.</summary>
sealed class Options
{
    public const string Usage = """
        selfplay                     plays the game from the first picture on and writes down how long each task took
          --until TASK               plays until this main task has been claimed; 250, the last one, if not given
          --days N                   plays so many days at most; 60 if not given
          --player DIR               where settings and saved games lie: somebody who has played goes on. A new player, if not given
          --seed NUMBER              another course of luck
          --language NUMBER          reads English (10), Simplified (40) or Traditional Chinese (41)
          --cuts MINUTES             the power fails about as often, in the middle of whatever goes on
          --tell                     writes down every single thing that is done
        selfplay rough [LIVES [SEED [LENGTH]]]
                                     presses whatever can be pressed, in a hurry, and ends the program at random moments: so many times
                                     (100), each after so many presses (a few, if not given). Tells of errors, of what the player has
                                     lost or has twice, and of memory that grows
        Both play over a line of their own:
          --delay LEAST-MOST         everything takes so many milliseconds each way, 100-800 for example
          --breaks MINUTES           the line breaks or stalls about as often
        """;

    public bool Help { get; private set; }
    public int Until { get; private set; } = 250;
    public int Days { get; private set; } = 60;
    public string? PlayerFolder { get; private set; }
    public int Seed { get; private set; } = 7;
    public int? Language { get; private set; }
    public int? Cuts { get; private set; }
    public bool Tell { get; private set; }
    public Distance Distance { get; private set; } = new((0, 0), double.PositiveInfinity);

    /// <summary>The numbers after "rough" on the command line: starts of the game, seed, presses after each start. Null without that word.</summary>
    public List<int>? Rough { get; private set; }

    /// <exception cref="FormatException">Something is not understood.</exception>
    public static Options Read(string[] args)
    {
        var options = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            string Value() => ++i < args.Length ? args[i] : throw new FormatException($"{name} needs a value");
            int Number() => Value() is var text && int.TryParse(text, CultureInfo.InvariantCulture, out int whole)
                ? whole
                : throw new FormatException($"'{text}' is no number for {name}");
            switch (name)
            {
                case "--help" or "-h": options.Help = true; break;
                case "--until": options.Until = Number(); break;
                case "--days": options.Days = Number(); break;
                case "--player": options.PlayerFolder = Value(); break;
                case "--seed": options.Seed = Number(); break;
                case "--language": options.Language = Number(); break;
                case "--cuts": options.Cuts = Number(); break;
                case "--tell": options.Tell = true; break;
                case "--delay": options.Distance = options.Distance with { Delay = Range(Value()) }; break;
                case "--breaks": options.Distance = options.Distance with { Minutes = Number() }; break;
                case "rough" when i == 0: options.Rough = []; break;
                case var _ when options.Rough != null && int.TryParse(name, CultureInfo.InvariantCulture, out int number): options.Rough.Add(number); break;
                default: throw new FormatException($"'{name}' is not known; --help lists what is");
            }
        }
        return options;
    }

    static (int, int) Range(string text) =>
        text.Split('-') is [var least, var most] && int.TryParse(least, out int from) && int.TryParse(most, out int to) && from <= to
            ? (from, to)
            : throw new FormatException($"--delay needs two numbers such as 100-800, not '{text}'");
}
