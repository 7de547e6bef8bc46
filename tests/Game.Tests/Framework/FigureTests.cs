/// <summary>Checks how large numbers are written for the player, in full and in short.</summary>
public sealed class FigureTests
{
    [Theory]
    [InlineData(0, "0", "0", "0")]
    [InlineData(9_999, "9,999", "9,999", "9,999")]
    [InlineData(48_291, "48,291", "48.2K", "4.82万")]
    [InlineData(12_000, "12,000", "12K", "1.2万")]
    [InlineData(999_999, "999,999", "999.9K", "99.9万")]
    [InlineData(1_284_600, "1,284,600", "1.2M", "128万")]
    [InlineData(99_999_999, "99,999,999", "99.9M", "9999万")]
    [InlineData(int.MinValue, "-2,147,483,648", "-2.1B", "-21.4亿")]
    public void Short_numbers_never_tell_more_than_there_is(int number, string whole, string brief, string chinese) => Assert.Equal(
        (whole, brief, chinese), (number.Grouped(), Figures.Short(number, SystemLanguage.English), Figures.Short(number, SystemLanguage.ChineseSimplified)));
}
