using System.Runtime.InteropServices;
using System.Text.Json;

namespace Mosslight.LocalServer;

/// <summary>Runs the server alone, for several clients.</summary>
static class Program
{
    const string Usage = """
        dotnet run -c Release --project src/LocalServer [-- FILE]
          runs the server alone, with the settings in FILE or in content/server/settings.json
        """;

    static async Task<int> Main(string[] args)
    {
        if (args is ["--help" or "-h"])
        {
            Console.WriteLine(Usage);
            return 0;
        }
        if (args.Length > 1)
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }

        var stopped = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        try
        {
            string settings = args.FirstOrDefault() ?? Path.Combine("content", "server", "settings.json");
            await using var server = await LocalGameServer.Start(LocalServerSettings.Read(settings, Console.WriteLine));
            server.ReadTables();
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
