public sealed class ItemTests : PlayerTest
{
    GUserDataItem Items => Player.DItem;

    static (int, int)[] Pairs(IEnumerable<UserData.Item> items) => [.. items.Select(item => (item.ID, item.Value))];

    [Fact]
    public void Changes_are_reported_once_for_each_item()
    {
        List<Request.Item> changes = [new() { ID = 1, Value = 5 }, new() { ID = 2, Value = 1 }, new() { ID = 1, Value = -5 }];
        GUserDataItem.MergeItems(changes);
        Assert.Equal([(1, 0), (2, 1)], changes.Select(item => (item.ID, item.Value)));
    }

    [Theory]
    [InlineData(95, 10, 100)]
    [InlineData(100, 10, 100)]
    [InlineData(120, 10, 120)]
    [InlineData(120, -10, 120)]
    [InlineData(120, -30, 90)]
    public void Limits_hold_gains_from_the_server(int owned, int change, int then)
    {
        Items.SetItemValue(Timber, owned);
        Items.SetItemValueDelta(Timber, change, is_max_limit: true, is_event: false);
        Assert.Equal(then, Items.ItemValue(Timber));
    }

    [Fact]
    public void Gains_by_play_stop_at_the_limit_and_costs_at_what_is_there()
    {
        Items.SetItemValue(Timber, 95);
        Items.AddItem(Timber, 10, is_max_limit: true, is_event: false, is_tip_get: false);
        Assert.Equal(100, Items.ItemValue(Timber));
        Items.AddItemMax([new() { ID = Timber, Value = 50 }, new() { ID = Coins, Value = 50 }]);
        Assert.True(Items.ItemMaxLimit(Timber, out int max));
        Assert.Equal((150, false), (max, Items.ItemMaxLimit(Coins, out _)));
        Assert.False(Items.ConsumeItem(Coins, 11));
        Assert.True(Items.ConsumeItem(Coins, 10));
        Assert.Equal((0, true, false), (Items.ItemValue(Coins), Items.IsContainItem(Coins), Items.IsContainItem(Sword)));
    }

    [Fact]
    public void A_full_bag_takes_only_more_of_what_it_holds()
    {
        var tips = Heard(GEventKey.E_UI_TIP_SHOW);
        Items.SetItemValue(Timber, 1);
        Items.AddItem(Sword, 1, false, false, false);
        Assert.Equal((2, 1), (Player.CurrentBagNum(), Player.DEquip.Count));

        Assert.False(Items.AddItem(Sword, 1, false, false, false));
        Assert.False(Items.AddItem(Letter, 1, false, false, false));
        Assert.Equal(["bag_full_tips", "bag_full_tips"], tips);
        Assert.True(Items.AddItem(Timber, 1, false, false, false));
        Items.AddItem(Coins, 1, false, false, false);
        Assert.Equal((2, 11, 0, 1), (Items.ItemValue(Timber), Items.ItemValue(Coins), Items.ItemValue(Letter), Player.DEquip.Count));

        Player.DoReward([new UserData.Item { ID = SwordBox, Value = 1 }]); // bought, so there is room
        Assert.Equal(2, Player.DEquip.Count);
    }

    [Fact]
    public void Rewards_are_summed_boxes_opened_and_costs_taken()
    {
        var tips = Heard(GEventKey.E_UI_TIP_GET);
        var gains = Player.DoReward(new List<UserData.Item>
        {
            new() { ID = Timber, Value = 5 }, new() { ID = Box, Value = 2 },
            new() { ID = Timber, Value = 3 }, new() { ID = Coins, Value = -2 },
        }, _is_show_get_tip: false);
        Assert.Equal([(Timber, 8), (Coins, 8)], Pairs(gains));
        Assert.Equal((8, 16, 0), (Items.ItemValue(Timber), Items.ItemValue(Coins), Items.ItemValue(Box)));
        var fromEachBox = new UITip.GetInfo(DataItemPromptType.Number, Coins, 4);
        Assert.Equal([fromEachBox, fromEachBox], tips);
    }

    [Fact]
    public void Heroes_and_experience_go_where_they_belong()
    {
        const int archer = 9;
        Config.DItem.Load(Rows("""{"ID":5,"Type":9},{"ID":9,"Type":16}"""));
        Config.DHero.Load(Rows("""{"ID":6,"Quality":1},{"ID":9,"Quality":1}"""), Rows(""));
        int before = Player.DHero.UserHeroNumber();
        Items.SetItemValueDelta(archer, 1, false, false);
        Items.SetItemValueDelta(archer, 1, false, false);
        Assert.Equal((before + 1, 2), (Player.DHero.UserHeroNumber(), Items.ItemValue(archer)));

        Player.DPlayer.CalculateLevel();
        Items.AddItem(Experience, 30, false, false, false);
        Items.SetItemValueDelta(Experience, 40, false, false);
        Assert.Equal((70, 30, 0), (Player.DPlayer.LevelExp, Player.DPlayer.SyncExpTotal, Items.ItemValue(Experience)));
    }
}
