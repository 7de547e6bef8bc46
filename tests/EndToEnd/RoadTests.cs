using System.Diagnostics;
using Mosslight.Engine.Raylib;

namespace EndToEnd;

/// <summary>The first minutes of a player, in the program itself: it is killed in the middle, and played on.</summary>
[Collection(WindowTests.Name)]
public sealed class RoadTests : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly string folder = Directory.CreateTempSubdirectory("mosslight-").FullName;

    [Fact]
    public void What_a_player_did_is_still_there_after_the_program_was_killed()
    {
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        using (var first = Start(["--tap", "Start", "--tap", "Skip", .. Listen(lines: 4), "--tap", "HeroGetWindow/Close", .. Listen(lines: 2),
            "--tap", "NameField", "--type", "Rowan", "--tap", "NameWindow/Confirm", "--live", "2", "--read", "Level", "--live", "60"]))
        {
            Assert.Equal("Lv.1", first.StandardOutput.ReadLine());
            first.Kill();
            first.WaitForExit();
        }
        using var second = Start("--tap", "Start", "--tap", "Menu", "--wait", "Card/Name", "--read", "Card/Name",
            "--tap", "Settings", "--tap", "Language", "--tap", "Row#1", "--live", "1", "--read", "SettingsWindow/Ribbon");
        string[] said = second.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.True(second.WaitForExit(patience));
        Assert.Equal(["Rowan", "设置"], said);
    }

    static string[] Listen(int lines) => [.. Enumerable.Repeat((string[])["--tap", "Dialogs/Cover", "--live", "0.2"], lines).SelectMany(static tap => tap)];

    /// <summary>The built program with a player of this test's own.</summary>
    Process Start(params string[] actions)
    {
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true };
        start.ArgumentList.Add(Path.Combine(AppContext.BaseDirectory, "mosslight.dll"));
        foreach (string argument in (string[])["--size", "405x720", "--player", folder, .. actions]) start.ArgumentList.Add(argument);
        return Process.Start(start)!;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
