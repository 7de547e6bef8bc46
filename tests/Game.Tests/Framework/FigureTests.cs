/// <summary>Checks how large numbers are written for the player, in full and in short.</summary>
public sealed class FigureTests
{
    [Theory]
    [InlineData(0, "0", "0")]
    [InlineData(9_999, "9,999", "9,999")]
    [InlineData(48_291, "48,291", "48.2K")]
    [InlineData(12_000, "12,000", "12K")]
    [InlineData(999_999, "999,999", "999.9K")]
    [InlineData(1_284_600, "1,284,600", "1.2M")]
    [InlineData(int.MinValue, "-2,147,483,648", "-2.1B")]
    public void Short_numbers_never_tell_more_than_there_is(int number, string whole, string brief) =>
        Assert.Equal((whole, brief), (number.Grouped(), number.Short()));
}
