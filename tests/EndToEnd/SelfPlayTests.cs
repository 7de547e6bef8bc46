namespace EndToEnd;

public sealed class SelfPlayTests
{
    /// <summary>The first tree, friends, fights, the circle, the arch, the village and the first hero's training.</summary>
    const int Tasks = 109;

    [Fact]
    public Task A_new_player_finds_the_way_into_the_village_and_on() => Play("--until", $"{Tasks}");

    /// <summary>Two lives of as many as one likes; see the help of the program.</summary>
    [Fact]
    public Task Whoever_presses_anything_and_is_cut_off_finds_everything_again() => Play("rough", "2", "3", "15");

    static async Task Play(params string[] arguments)
    {
        var game = await EndedProgram.Run("selfplay", arguments);
        Assert.True(game.ExitCode == 0, game.Told + game.Complaints);
        Assert.DoesNotContain("Error:", game.Told);
    }
}
