using Status = UIRewardItemPlus.RewardStatusType;

/// <summary>Checks what the shops' windows calculate before they show it.</summary>
public sealed class ShopTests
{
    static Response.ShopItem Good(int id) => new() { ID = id };

    [Fact]
    public void Shelves_stand_in_the_order_of_the_server_without_closed_features()
    {
        var rows = new Dictionary<int, DataShopItem>
        {
            [1] = new() { Title = TitleType.Advertising }, [2] = new() { Title = TitleType.Diamond },
            [3] = new() { Title = TitleType.Advertising, UnlockID = DataUnlockInfoID.Shop }, [4] = new() { Title = TitleType.Coin, UnlockID = DataUnlockInfoID.Abyss },
        };
        var shelves = ShopShelves.Sort([Good(1), Good(2), Good(3), Good(4)], id => rows[id], feature => feature == DataUnlockInfoID.Shop);
        Assert.Equal([(TitleType.Advertising, "1 3"), (TitleType.Diamond, "2")],
            shelves.Select(shelf => (shelf.Title, string.Join(' ', shelf.Goods.Select(good => good.ID)))));
    }

    [Theory]
    [InlineData(10, false, Status.Received, Status.Locked)]
    [InlineData(20, false, Status.NotReceived, Status.Locked)]
    [InlineData(30, false, Status.NotAchieved, Status.Locked)]
    [InlineData(10, true, Status.NotReceived, Status.NotReceived, 0)]
    [InlineData(20, true, Status.NotReceived, Status.NotReceived)]
    [InlineData(30, true, Status.NotAchieved, Status.NotAchieved)]
    public void Steps_of_a_fund_at_level_20(int target, bool isBought, Status free, Status paid, int taken = 1)
    {
        var fund = new FundSteps(20, isBought, taken, 0);
        var step = new DataPayFund { Level = target / 10, TargetValue = target };
        Assert.Equal((free, paid), (fund.FreeStatus(step), fund.PaidStatus(step)));
    }

    [Theory]
    [InlineData(14, 199, 51, 1)]
    [InlineData(14, 199, 50, 3)]
    [InlineData(15, 300, 120, 2)]
    [InlineData(16, 399, 101, 2)]
    [InlineData(16, 400, 101, 3)]
    [InlineData(18, 0, 500, 3)]
    public void Limits_for_young_players(int age, int charge, int single, int limit) =>
        Assert.Equal($"shop_recharge_limit{limit}", UIShopAgeTip.LimitKey(age, new(charge, single)));

    [Theory]
    [InlineData(90061, "1d 1h 1m 1s")]
    [InlineData(86400, "1d 0s")]
    [InlineData(86401, "1d 0h 0m 1s")]
    [InlineData(3600, "1h 0m 0s")]
    [InlineData(59, "59s")]
    public void Time_until_new_goods(int seconds, string shown) =>
        Assert.Equal(shown, UIEasyShop.TimeLeft(seconds, static (key, number) => number + key switch { "time_1" => "d ", "time_2" => "h ", "time_3" => "m ", _ => "s" }));

    [Theory]
    [InlineData(8500, SystemLanguage.ChineseTraditional, "8.5折")]
    [InlineData(8500, SystemLanguage.English, "15%OFF")]
    public void Discount_as_each_language_names_it(int price, int language, string shown) => Assert.Equal(shown, UIEasyShopItem.DiscountText(price, language));

    [Theory]
    [InlineData(120, 3, 1, "12:00")]
    [InlineData(120, 3, 2, "07:00")]
    [InlineData(125, 1, 1, "02:05")]
    [InlineData(3725, 1, 1, "01:02:05")]
    public void Time_until_the_energy_is_full(int next, int missing, int points, string shown) =>
        Assert.Equal(shown, UIEnergyShop.FormatTimeStr(UIEnergyShop.SecondsToFull(next, missing, points, 300)));
}
