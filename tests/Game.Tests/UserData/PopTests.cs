public sealed class PopTests : PlayerTest
{
    GUserDataPop Pops => Player.DPop;

    [Fact]
    public void Most_windows_wait_only_once()
    {
        int asked = 0;
        Pops.Waiting += () => asked++;
        Pops.AddPopUI(UIManager.UIName.FirstPay);
        Pops.PopUI(UIManager.UIName.FirstPay);
        Pops.PopUI(UIManager.UIName.DialogIcon, "one");
        Pops.AddPopUI(UIManager.UIName.DialogIcon, "two", _is_first_pop: true);
        Assert.Equal(2, asked);

        Assert.Equal(["two", null, "one"], Drain());
        Pops.AddPopUI(UIManager.UIName.FirstPay);
        Assert.True(Pops.IsNeedPop);

        List<object?> Drain()
        {
            var values = new List<object?>();
            for (; Pops.IsNeedPop; Pops.RemovePopUIInfo()) values.Add(Pops.PopUIInfo.Value);
            return values;
        }
    }

    [Fact]
    public void An_offer_that_was_put_away_comes_back_on_the_next_day()
    {
        Player.DGiftPackPush.OnGiftPackPushTrigger(null, new() { giftPackList = [new() { id = 1, deadline = long.MaxValue }] });
        Assert.Equal(UIManager.UIName.GiftPackPush, Pops.PopUIInfo.Name);
        Pops.RemovePopUIInfo();
        Pops.SetPopListOfMainScene();
        Assert.False(Pops.IsNeedPop);
        Pops.NewDay();
        Pops.SetPopListOfMainScene();
        Assert.True(Pops.IsNeedPop);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_offer_greets_the_player_at_the_first_start_of_a_day_only(bool isFirst)
    {
        Player.DGiftPackPush.OnGiftPackPushTrigger(null, new() { giftPackList = [new() { id = 1, deadline = long.MaxValue }] });
        Pops.DataClear();
        Player.Data.IsFirstLogin = isFirst;
        Pops.DataLoad();
        Pops.SetPopListOfMainScene();
        Assert.Equal(isFirst, Pops.IsNeedPop);
    }

    [Fact]
    public void Every_block_must_be_lifted()
    {
        Pops.IsBlockPop = false;
        Pops.IsBlockPop = true;
        Pops.IsBlockPop = true;
        Pops.IsBlockPop = false;
        Assert.True(Pops.IsBlockPop);
        Pops.IsBlockPop = false;
        Assert.False(Pops.IsBlockPop);
    }
}
