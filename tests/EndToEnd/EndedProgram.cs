using System.Diagnostics;

namespace EndToEnd;

/// <summary>A program that has ended: its exit code, and what it has written to its output and its error stream.</summary>
sealed record EndedProgram(int ExitCode, string Told, string Complaints)
{
    /// <param name="name">The name of the program's file, without the ending.</param>
    /// <param name="surroundings">The environment variables that are set for the program.</param>
    public static async Task<EndedProgram> Run(string name, string[] arguments, params (string Name, string Value)[] surroundings)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, name + ".dll"), .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (var (variable, value) in surroundings) start.Environment[variable] = value;
        using var program = Process.Start(start)!;
        var complaints = program.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        string told = await program.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        await program.WaitForExitAsync(TestContext.Current.CancellationToken);
        return new(program.ExitCode, told, await complaints);
    }
}
