/// <summary>Checks calculations of the battle modes that need no battle.</summary>
public sealed class ModeSumTests
{
    [Theory]
    [InlineData(3, 1)]
    [InlineData(20, 15)]
    [InlineData(48, 41)]
    [InlineData(51, 41)] // everything is won
    public void Ten_floors_are_shown_around_the_next_one(int next, int first) => Assert.Equal(first, TowerFloors.First(next, max: 50, shown: 10));

    [Theory]
    [InlineData(1000, 4, "800 740 740 240 900 0", "0 1 0 2 0 1")]
    [InlineData(1001, 4, "1000 751 750 0", "0 0 1 3")]
    [InlineData(3, 4, "0", "0")] // parts of nothing
    [InlineData(1000, 0, "0", "0")]
    public void Every_part_of_a_health_is_lost_once(int full, int parts, string healths, string lost)
    {
        var steps = new HealthSteps(full, parts);
        Assert.Equal(lost, string.Join(' ', healths.Split(' ').Select(health => steps.Lose(int.Parse(health)))));
    }
}
