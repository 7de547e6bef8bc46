using System.Diagnostics;

namespace EndToEnd;

public sealed class SelfPlayTests
{
    /// <summary>The first tree, friends, fights, the circle, the arch, the village and the first hero's training.</summary>
    const int Tasks = 109;

    [Fact]
    public async Task A_new_player_finds_the_way_into_the_village_and_on()
    {
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (string argument in (string[])[Path.Combine(AppContext.BaseDirectory, "selfplay.dll"), "--until", $"{Tasks}"])
            start.ArgumentList.Add(argument);
        using var game = Process.Start(start)!;
        var errors = game.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        string table = await game.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        await game.WaitForExitAsync(TestContext.Current.CancellationToken);
        Assert.True(game.ExitCode == 0, table + await errors);
        Assert.DoesNotContain("Error:", table);
    }
}
