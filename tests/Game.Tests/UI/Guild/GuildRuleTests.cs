/// <summary>Checks rules of guilds that need no window: the form for a new guild, and the score of the guild trial.</summary>
public sealed class GuildRuleTests
{
    [Theory]
    [InlineData(0, 10, 10)]
    [InlineData(90, 10, 0)]
    [InlineData(0, -10, 95)]
    [InlineData(95, -10, 85)]
    [InlineData(5, -10, 95)]
    public void The_lowest_level_turns_through_no_limit_at_all(int level, int step, int next) =>
        Assert.Equal(next, GuildForm.Turn(level, step, highest: 95));

    [Fact]
    public void Each_hit_passes_one_mark_at_most_and_angers_the_boss_once()
    {
        var score = new TrialScore([1000, 2000, 3000], best: 1500, anger: 1000);
        Assert.Equal([false, true, false, true], new[] { 600, 600, 600, 700 }.Select(score.Hit));
        Assert.Equal((2500, 3000, 1, 2), (score.Damage, score.Target, score.Boxes, score.Strength));

        score = new TrialScore([1000, 2000], best: 0, anger: int.MaxValue);
        score.Hit(2000);
        Assert.Equal((1, 2000, false), (score.Boxes, score.Target, score.IsOver));
        score.Hit(0);
        Assert.Equal((2, 2000, false), (score.Boxes, score.Target, score.IsOver));
        score.Hit(1);
        Assert.True(score.IsOver);
    }
}
