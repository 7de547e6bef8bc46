namespace EndToEnd;

public sealed class SelfPlayTests
{
    /// <summary>
    /// The last main task that the automatic player must finish. By then he has felled a tree, found friends, won fights, lit a moss circle,
    /// built a portal, reached the village and trained a hero.
    /// </summary>
    const int Tasks = 109;

    [Fact]
    public Task A_new_player_finds_the_way_into_the_village_and_on() => Play("--until", $"{Tasks}");

    /// <summary>Starts the game twice, and ends it each time after 15 presses on anything; see "selfplay --help".</summary>
    [Fact]
    public Task Whoever_presses_anything_and_is_cut_off_finds_everything_again() => Play("rough", "2", "3", "15");

    static async Task Play(params string[] arguments)
    {
        var game = await EndedProgram.Run("selfplay", arguments);
        Assert.True(game.ExitCode == 0, game.Told + game.Complaints);
        Assert.DoesNotContain("Error:", game.Told);
    }
}
