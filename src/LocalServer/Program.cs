using System.Runtime.InteropServices;
using System.Text.Json;

namespace Mosslight.LocalServer;

/// <summary>Runs the server alone, for several clients: dotnet run --project src/LocalServer [settings file]</summary>
static class Program
{
    static async Task<int> Main(string[] args)
    {
        if (args.Length > 1)
        {
            Console.Error.WriteLine("Usage: LocalServer [settings file]");
            return 2;
        }

        var stopped = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        try
        {
            var settings = args.FirstOrDefault() ?? Path.Combine("content", "server", "settings.json");
            await using var server = await LocalGameServer.Start(LocalServerSettings.Read(settings, Console.WriteLine));
            await stopped.Task;
            return 0;
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or JsonException)
        {
            Console.Error.WriteLine(exception.Message);
            return 1;
        }

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stopped.TrySetResult();
        }
    }
}
