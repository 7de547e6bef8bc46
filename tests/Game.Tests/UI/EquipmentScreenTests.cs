using System.Numerics;

/// <summary>Checks calculations of the windows of the forge and the Wishing Tree.</summary>
public class EquipmentScreenTests
{
    [Fact]
    public void Three_pieces_of_one_kind_are_laid_out_and_taken_back()
    {
        const int ring = 17011, talisman = 18011;
        var picks = new ComposePicks();
        picks.Toggle(5, ring);
        picks.Toggle(6, talisman); // does not fit
        picks.Toggle(7, ring);
        Assert.Equal([5, 7], picks.ToList());
        Assert.False(picks.Fits(talisman));

        picks.Toggle(5, ring);
        picks.Toggle(8, ring);
        picks.Toggle(9, ring);
        picks.Toggle(10, ring); // no place is left
        Assert.True(picks.IsReady);
        Assert.Equal([8, 7, 9], picks.ToList());

        picks.Clear();
        Assert.True(picks.Fits(talisman));
        Assert.Empty(picks.ToList());
    }

    [Theory]
    [InlineData(0, "1:15 2:4")]
    [InlineData(1, "1:45 2:4")]
    [InlineData(2, "1:15 2:4 3:80")]
    [InlineData(3, "1:15 2:4")]
    public void Locks_add_to_the_price_of_a_reroll(int locks, string price)
    {
        var piece = new DataEquipItem
        {
            ResetCost = [new() { type = 1, num = 10 }, new() { type = 2, num = 4 }, new() { type = 1, num = 5 }],
        };
        var parameters = new DataParameter
        {
            SuccinctLockCost1 = [new() { ID = 1, Value = 30 }],
            SuccinctLockCost2 = [new() { ID = 3, Value = 80 }],
        };
        Assert.Equal(price, string.Join(' ', RerollPrice.Of(piece, locks, parameters).Select(item => $"{item.ID}:{item.Value}")));
    }

    [Theory]
    [InlineData(7, "13 14 1001")]
    [InlineData(8, "14 13 1001")]
    public void Rows_of_wishes_wind_like_a_snake_and_great_wishes_stay(int level, string row) =>
        Assert.Equal(row, string.Join(' ', WishTree.Row(level, [13, 14, 1001], id => id > 1000)));

    [Theory]
    [InlineData(10, 0, WishTree.Side.Right)]
    [InlineData(1, 10, WishTree.Side.Top)]
    [InlineData(1, -10, WishTree.Side.Bottom)]
    [InlineData(-10, 1, WishTree.Side.Left)]
    [InlineData(10, 10, WishTree.Side.Left)] // exactly between two sides
    public void A_line_leaves_a_wish_on_the_side_of_the_one_before_it(float x, float y, WishTree.Side side)
    {
        Assert.Equal(side, WishTree.SideTowards(new Vector2(x, y)));
        Assert.Equal(side, WishTree.Opposite(WishTree.Opposite(side)));
    }
}
