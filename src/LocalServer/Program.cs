using Mosslight.LocalServer;

// Runs the server alone, for several clients: dotnet run --project src/LocalServer [settings file]
if (args.Length > 1)
{
    Console.Error.WriteLine("Usage: LocalServer [settings file]");
    return 2;
}

var options = LocalServerSettings.Read(args.FirstOrDefault() ?? Path.Combine("content", "server", "settings.json"), Console.WriteLine);
await using var server = await LocalGameServer.Start(options);

var stopped = new TaskCompletionSource();
Console.CancelKeyPress += (_, key) =>
{
    key.Cancel = true;
    stopped.TrySetResult();
};
AppDomain.CurrentDomain.ProcessExit += (_, _) => stopped.TrySetResult();
await stopped.Task;
return 0;
