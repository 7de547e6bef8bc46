using System.Diagnostics;
using System.Reflection;
using Mosslight.Engine.Sdl;

namespace EndToEnd;

/// <summary>Plays the first minutes of a new player in the built program, kills it in the middle, and plays on.</summary>
[Collection(WindowTests.Name)]
public sealed class RoadTests : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(4);

    readonly string folder = Directory.CreateTempSubdirectory("mosslight-").FullName;

    [Fact]
    public void What_a_player_did_is_still_there_after_the_program_was_killed()
    {
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        using (var first = Start(["--tap", "Start", "--tap", "Skip", .. Listen(lines: 4), "--tap", "HeroGetWindow/Close", "--live", "0.2", .. Listen(lines: 2),
            "--tap", "NameField", "--type", "Bryony", "--tap", "NameWindow/Confirm", "--live", "2", "--read", "Level", "--live", "60"]))
        {
            Assert.Equal("Lv.1", first.StandardOutput.ReadLine());
            first.Kill();
            first.WaitForExit();
        }
        using var second = Start("--tap", "Start", "--tap", "Menu", "--wait", "Card/Name", "--read", "Card/Name",
            "--tap", "Settings", "--tap", "Language", "--tap", "LanguageWindow/Row#1", "--live", "1", "--read", "SettingsWindow/Ribbon");
        string[] said = second.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.True(second.WaitForExit(patience));
        Assert.Equal(["Bryony", "设置"], said);
    }

    /// <summary>A published copy has nothing but its own folder: no repository lies above it. Once it runs, it doesn't even need that.</summary>
    [Fact]
    public void A_published_copy_plays_by_itself_and_goes_on_when_it_is_deleted()
    {
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        string copy = Path.Combine(folder, "copy"), project = Path.Combine(Repository.Root, "src", "Client");
        string built = typeof(RoadTests).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()!.Configuration;
        string[] order = ["publish", project, "-c", built, "--no-build", "-p:PublishReadyToRun=false", "-o", copy];
        using (var publish = Process.Start(new ProcessStartInfo("dotnet", order) { RedirectStandardOutput = true })!)
        {
            string told = publish.StandardOutput.ReadToEnd();
            publish.WaitForExit();
            Assert.True(publish.ExitCode == 0, told);
        }
        string terms = File.ReadAllText(Path.Combine(copy, "licences.txt"));
        Assert.All(["Clipper2 ", "MessagePack ", "ppy.SDL3-CS ", "SkiaSharp ", "SQLite "], library => Assert.Contains(library, terms));
        using var game = Run(copy, "--wait", "Start", "--live", "3", "--read", "Start", "--live", "3", "--tap", "Start", "--wait", "Skip");
        Assert.Equal("Start", game.StandardOutput.ReadLine());
        Directory.Delete(copy, recursive: true);
        Assert.True(game.WaitForExit(patience));
        Assert.Equal(0, game.ExitCode);
    }

    static string[] Listen(int lines) => [.. Enumerable.Repeat((string[])["--tap", "Dialogs/Cover", "--live", "0.2"], lines).SelectMany(static tap => tap)];

    /// <summary>Starts the built program for a player of this test's own.</summary>
    Process Start(params string[] actions) => Run(AppContext.BaseDirectory, actions);

    Process Run(string program, params string[] actions)
    {
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true };
        start.ArgumentList.Add(Path.Combine(program, "mosslight.dll"));
        foreach (string argument in (string[])["--size", "405x720", "--player", folder, .. actions]) start.ArgumentList.Add(argument);
        return Process.Start(start)!;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
