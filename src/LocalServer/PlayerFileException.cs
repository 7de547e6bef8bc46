using Microsoft.Data.Sqlite;

namespace Mosslight.LocalServer;

/// <summary>Thrown when the players' data can't be kept, for a reason outside the program that the player can do something about.</summary>
public sealed class PlayerFileException : IOException
{
    public enum Trouble
    {
        InUse,
        NoRoom,
        NotWritable,
    }

    PlayerFileException(Trouble reason, string message, Exception inner) : base(message, inner) => Reason = reason;

    public Trouble Reason { get; }

    /// <summary>The exception that tells players what to do, or null when the cause is a fault of another kind.</summary>
    internal static PlayerFileException? Explain(Exception exception, string folder) => TroubleOf(exception) switch
    {
        Trouble.InUse => new(Trouble.InUse, "Another server is using the same player file.", exception),
        Trouble.NoRoom => new(Trouble.NoRoom, $"The disk is full. Make room for the players' data in {folder}", exception),
        Trouble.NotWritable => new(Trouble.NotWritable, $"The players' data cannot be written. Check the rights and the free space of {folder}", exception),
        _ => null,
    };

    internal static Trouble? TroubleOf(Exception exception) => exception switch
    {
        SqliteException { SqliteErrorCode: Busy or Locked } => Trouble.InUse,
        SqliteException { SqliteErrorCode: Full } => Trouble.NoRoom,
        SqliteException { SqliteErrorCode: Permission or ReadOnly or InputOutput or CannotOpen } => Trouble.NotWritable,
        UnauthorizedAccessException => Trouble.NotWritable,
        IOException { HResult: NoSpaceUnix or NoSpaceWindows } => Trouble.NoRoom,
        IOException => Trouble.NotWritable,
        _ => null,
    };

    const int Permission = 3, Busy = 5, Locked = 6, ReadOnly = 8, InputOutput = 10, Full = 13, CannotOpen = 14;
    const int NoSpaceUnix = 28, NoSpaceWindows = unchecked((int)0x80070070);
}
