namespace Mosslight.LocalServer;

/// <summary>Everything a local server can be told from outside. Keys and secrets are the ones the client was given.</summary>
public sealed class LocalServerOptions
{
    /// <summary>Signs every request; the client's settings hold the same text.</summary>
    public required string ClientSecret { get; init; }

    /// <summary>Key (16, 24 or 32 letters) and start value (16 letters) under which the configuration tables travel.</summary>
    public required string TableKey { get; init; }
    public required string TableIv { get; init; }

    /// <summary>The loopback port; 0 takes a free one, which <see cref="LocalGameServer.Address"/> then tells.</summary>
    public int Port { get; init; }

    /// <summary>
    /// The path under which everything lies, such as "/key"; "" for none. All users of this computer reach the port, but only those who know the
    /// path find anything there.
    /// </summary>
    public string BasePath { get; init; } = "";

    /// <summary>
    /// Whether a single game plays here. Its guest then finds his village under any number: the one that he has made it with may be lost, or lie on
    /// the computer from which the saved game was copied.
    /// </summary>
    public bool HasOneGuest { get; init; }

    /// <summary>The folder in which the players' data is kept.</summary>
    public string PlayerFolder { get; init; } = DefaultPlayerFolder;

    /// <summary>The folder of the readable tables, which are JSON files. Without them the server knows no prices and no starting goods.</summary>
    public string? TableFolder { get; init; }

    /// <summary>An asset catalogue with its bundles, offered to clients as an update under "/assets/".</summary>
    public string? AssetFolder { get; init; }

    /// <summary>Bytes a second at which assets are served; 0 for as fast as this machine can.</summary>
    public int AssetSpeed { get; init; }

    /// <summary>
    /// The folder of what the server itself tells and gives besides the tables: notices, letters, gift codes, the offers of the month.
    /// </summary>
    public string? ServerFolder { get; init; }

    /// <summary>Whether the server answers the requests of developers: moved clocks, finished tasks, granted buildings.</summary>
    public bool DeveloperRequests { get; init; }

    /// <summary>Called for every payment; the payment is refused if it returns false.</summary>
    public Func<bool> TakesPayments { get; init; } = () => true;

    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public Random Random { get; init; } = Random.Shared;

    /// <summary>Called with each line of the log, from any thread. No line holds a password, a token or a request's body.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Called with faults of the server itself, and failures to save. Without it they go to <see cref="Log"/>.</summary>
    public Action<string>? LogFault { get; init; }

    internal void Fault(string line) => (LogFault ?? Log)(line);

    // Where folders are told apart without regard to case, "Server" would be that of the game's own server.
    public static string DefaultPlayerFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Mosslight", "LoneServer");
}
