using System.Numerics;

/// <summary>Checks small calculations for screens: prices of trips, markers at the edge, places in rankings.</summary>
public sealed class ScreenRuleTests
{
    [Theory]
    [InlineData(3, true, "3/3", 10)]
    [InlineData(2, false, "2/3", 20)]
    [InlineData(1, false, "1/3", 40)]
    [InlineData(0, false, "0/3", 40)]
    public void First_trip_is_for_an_advert_and_each_further_one_has_its_price(int left, bool isFirst, string count, int price)
    {
        var trips = new OfflineTrips([10, 20, 40], left);
        Assert.Equal((isFirst, count, price), (trips.IsFirst, trips.Count, trips.Price));
    }

    [Theory]
    [InlineData(1080, 960, 0, true)]
    [InlineData(1500, 960, 0, false)]
    [InlineData(540, 2500, 90, false)]
    [InlineData(540, -1, -90, false)]
    [InlineData(-460, 1960, 135, false)]
    public void Marker_points_to_what_lies_outside_and_keeps_off_the_edges(float x, float y, float angle, bool isInside)
    {
        Vector2 screen = new(1080, 1920), margin = new(70, 90);
        Assert.Equal(isInside, ScreenEdge.IsInScreen(new(x, y), screen));
        Assert.Equal(angle, ScreenEdge.Direction(new(x, y), screen), 0.01f);
        var place = ScreenEdge.Clamp(new(x, y), screen, margin);
        Assert.InRange(place.X, 70, 1010);
        Assert.InRange(place.Y, 90, 1830);
    }

    [Fact]
    public void Places_of_a_ranking_are_written_as_players_know_them()
    {
        Assert.Equal(("--", "214"), (RankText.Place(0), RankText.Place(214)));
        Assert.Equal(("7", "4~10", "101+"), (RankText.Band(7, 7), RankText.Band(4, 10), RankText.Band(101, 9999)));
    }
}
