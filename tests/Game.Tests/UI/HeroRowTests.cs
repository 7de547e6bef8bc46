using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests the rows of stars on the hero screens, and who sits where around a team's campfire.</summary>
public sealed class HeroRowTests : UITest
{
    [Theory]
    [InlineData(0, "_ _ _ _ _")]
    [InlineData(5, "ui/star_on ui/star_on ui/star_on ui/star_on ui/star_on")]
    [InlineData(6, "ui/star_purple _ _ _ _")]
    [InlineData(11, "ui/star_red _ _ _ _")]
    [InlineData(17, "ui/star_red ui/star_red _ _ _")]
    public void A_full_row_of_stars_begins_anew_in_another_colour(int stars, string shown)
    {
        UseWrittenTemplates();
        Runtime.Templates.AssetTypes[typeof(Sprite)] = name =>
            new Sprite { Name = name, Page = new Texture(1, 1), Size = new(1), UvMin = default, UvMax = new(1) };
        var row = Make("""<object name="Page"><Canvas /><use template="HeroStars" /></object>""");
        row.GetInChildren<UIHeroStar>()!.SetStarLight(stars);
        var images = new List<Image>();
        row.GetAll(images, inactive: true);
        Assert.Equal(shown, string.Join(' ', images.Select(star => star.Object.Active ? star.Sprite!.Name : "_")));
    }

    [Fact]
    public void Who_joins_takes_the_first_free_seat_and_nobody_else_moves()
    {
        var ring = new SeatRing(4, [1, 2, 3]);
        ring.Leave(2);
        Assert.True(ring.TrySeat(9));
        Assert.False(ring.TrySeat(9));
        Assert.True(ring.TrySeat(8));
        Assert.False(ring.TrySeat(7));
        Assert.Equal([1, 9, 3, 8], Enumerable.Range(0, 4).Select(i => ring[i]));
        Assert.Equal(new Vector2(70.71f, 42.43f), ring.Place(0, 100), (a, b) => Vector2.Distance(a, b) < 0.01f);
        Assert.Equal(new Vector2(70.71f, -56.57f), ring.Place(3, 100), (a, b) => Vector2.Distance(a, b) < 0.01f);
    }
}
