using System.Diagnostics;
using Mosslight.Engine.Sdl;

namespace EndToEnd;

public sealed class CommandLineTests
{
    [Fact]
    public async Task Without_a_place_for_the_saved_game_the_window_says_so()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There, no variable names the player's own folder.");
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        string file = Path.GetTempFileName(); // no folder can be made below it, whoever tries
        try
        {
            var game = await EndedProgram.Run("mosslight", ["--wait", "Retry", "--read", "reason"], ("XDG_DATA_HOME", file), ("LC_ALL", "en_GB.UTF-8"));
            Assert.Equal((1, $"""
                The folder of your saved game cannot be written to. Please check its permissions and the free space, and try again.
                {Path.Combine(file, "Mosslight", "server")}
                """), (game.ExitCode, game.Told.Trim()));
        }
        finally { File.Delete(file); }
    }

    [Fact]
    public async Task The_log_in_speaks_the_language_that_was_asked_for()
    {
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        var player = Directory.CreateTempSubdirectory();
        try
        {
            var game = await EndedProgram.Run("mosslight", ["--player", player.FullName, "--language", "41", "--wait", "Start", "--live", "1", "--read", "Start"],
                ("http_proxy", "http://127.0.0.1:9"), ("no_proxy", "")); // a proxy that lets nothing out keeps nobody from the game's own server
            Assert.Equal("開始", game.Told.Trim());
            Assert.False(File.Exists(Path.Combine(player.FullName, "window.json"))); // nobody has placed that window
        }
        finally { player.Delete(recursive: true); }
    }

    [Fact(Timeout = 240_000)] // a game that doesn't get so far would go on for ever
    public async Task Logging_out_of_the_computer_ends_the_game_as_closing_its_window_does()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There, windows get no signals.");
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        var player = Directory.CreateTempSubdirectory();
        try
        {
            using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "mosslight.dll"), "--player", player.FullName])
            {
                Environment = { ["SDL_AUDIO_DRIVER"] = "dummy" },
            })!;
            while (!game.HasExited && !File.Exists(Path.Combine(player.FullName, "guest"))) await Task.Delay(100, TestContext.Current.CancellationToken);
            Process.Start("kill", [$"{game.Id}"]);
            await game.WaitForExitAsync(TestContext.Current.CancellationToken);
            Assert.Equal(0, game.ExitCode); // 143 for a program that was cut off
            Assert.True(File.Exists(Path.Combine(player.FullName, "window.json")));
        }
        finally { player.Delete(recursive: true); }
    }

    [Fact]
    public async Task What_is_set_for_other_programs_stops_nobody()
    {
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        (string, string)[] surroundings =
        [
            ("SDL_VIDEODRIVER", "directx"), ("ASPNETCORE_URLS", "https://*:443"), ("Kestrel__Endpoints__Https__Url", "https://*:443"),
            ("LC_ALL", "tr_TR.UTF-8"), ("TZ", "Nowhere/Land"), ("TMPDIR", "/nowhere"),
            ("DOTNET_STARTUP_HOOKS", Path.GetFullPath("/nowhere/Agent.dll")),
        ];
        var player = Directory.CreateTempSubdirectory();
        try
        {
            var game = await EndedProgram.Run("mosslight", ["--player", player.FullName, "--wait", "Start", "--live", "1", "--read", "Start"], surroundings);
            Assert.Equal("Start", game.Told.Trim());
        }
        finally { player.Delete(recursive: true); }
    }

    [Theory]
    [InlineData("mosslight", "--open", "Foo")]
    [InlineData("mosslight", "--key", "Foo")]
    [InlineData("mosslight", "--steps", "x")]
    [InlineData("mosslight", "--tap", "1,x")]
    [InlineData("selfplay", "--days", "x")]
    [InlineData("selfplay", "--until", "8")]
    public async Task A_slip_in_an_option_is_named_in_one_line(string program, string option, string value)
    {
        var ended = await EndedProgram.Run(program, [option, value]);
        string line = Assert.Single(ended.Complaints.Split('\n', StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal((1, true, true), (ended.ExitCode, line.Contains($"'{value}'"), line.Contains(option)));
    }
}
