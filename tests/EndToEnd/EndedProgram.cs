using System.Diagnostics;

namespace EndToEnd;

/// <summary>A program of the game that ran in a process of its own, and what it said.</summary>
sealed record EndedProgram(int ExitCode, string Told, string Complaints)
{
    /// <param name="name">The name of its file, without the ending.</param>
    /// <param name="surroundings">What it finds in the variables of its environment.</param>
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
