using Mosslight.Engine;

namespace Engine.Tests;

public class LogTests
{
    /// <summary>The console of a terminal that has been closed, or one that is kept in a file on a full disk.</summary>
    sealed class Unwritable : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }

    [Fact]
    public void A_log_that_cannot_be_written_stops_nobody()
    {
        var console = Console.Error;
        var heard = new List<string>();
        void Write(LogEntry entry)
        {
            Log.Print(entry.Message);
            throw new FormatException("A subscriber's fault, which is written there, too");
        }
        void Hear(LogEntry entry)
        {
            lock (heard) heard.Add(entry.Message);
        }
        Log.Written += Write;
        Log.Written += Hear;
        Console.SetError(new Unwritable());
        try { Log.Error("The disk is full"); }
        finally
        {
            Console.SetError(console);
            Log.Written -= Write;
            Log.Written -= Hear;
        }
        Assert.Contains("The disk is full", heard);
    }
}
