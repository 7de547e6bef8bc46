using Mosslight.Engine;
using static GUserDataActivity;

/// <summary>Tests the player's data on shops, offers and activities: what is open, what is free, and what has been claimed.</summary>
public sealed class CommerceTests : PlayerTest
{
    static readonly DateTime start = new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static int Now => ZRTool.UTCTimeSecondInt();

    public CommerceTests() => At(0);

    static void At(double seconds) => Runtime.Current.Clock.UtcNow = () => start.AddSeconds(seconds);

    [Fact]
    public void Countdowns_end_once_and_some_never()
    {
        var left = new Countdowns<string>();
        left.Set("zero", 0);
        left.Set("two", 2);
        left.Set("ever", Countdowns<string>.Forever);
        Assert.Equal(["zero"], left.Tick());
        Assert.Equal(["two"], left.Tick());
        Assert.Empty(left.Tick());
        Assert.Equal((true, false, 0), (left.Contains("ever"), left.Contains("two"), left.Left("two")));
    }

    [Fact]
    public void Shops_open_and_close_on_the_second()
    {
        var times = new OpeningTimes<string, string>();
        foreach (var (name, open, close) in ((string, int, int)[])[("past", 1, 10), ("now", 10, 12), ("soon", 11, 12)])
            times.Add(name, name, open, close, now: 10);
        Assert.Equal("now", Open(10));
        Assert.Equal("now", Open(11));
        Assert.Equal("now soon", Open(12));
        Assert.Equal("", Open(13));

        string Open(int now)
        {
            times.Tick(now);
            return string.Join(' ', times.OpenKeys());
        }
    }

    [Fact]
    public void Free_goods_are_seen()
    {
        Config.DShop.Load(Rows("""
            {"ID":1,"Label":1,"Consume":{"Type":2}},{"ID":2,"Label":2,"Consume":{"Type":3,"Need":0}},
            {"ID":3,"Label":3,"Consume":{"Type":3,"Need":5}},{"ID":4,"Label":3,"Consume":{"Type":1}},
            {"ID":5,"Label":3,"Consume":{"Type":2},"UnlockID":22}
            """));
        var shop = Player.DShop;
        Assert.False(shop.IsShopCanFreePurchase(DataShopType.Shop, LabelType.Gifts));
        shop.TakeGoods(new(DataShopType.Shop, 0), new()
        {
            shopItems = [Goods(1, false), Goods(2, true), Goods(3, true), Goods(4, true), Goods(5, true), Goods(99, true)],
            limitResetAt = [new() { resetAt = 0 }, new() { resetAt = 50 }, new() { resetAt = 60 }],
        });
        Assert.Equal((false, true, false), (IsFree(LabelType.Gifts), IsFree(LabelType.Resources), IsFree(LabelType.Privilege)));
        Assert.Equal([3, 4, 5], shop.GetItems(DataShopType.Shop, LabelType.Privilege).ConvertAll(item => item.ID));

        Player.ServerTimestamp = 10;
        Player.ServerMilliTimestamp = 10_900;
        Assert.Equal(40, shop.GetShopCountdown(DataShopType.Shop));
        var waits = Heard(GEventKey.E_NET_WAIT_UI);
        Player.ServerMilliTimestamp = 49_999;
        Seconds(1);
        Assert.True(ZRWss.Instance.IsIdle);
        Player.ServerMilliTimestamp = 50_000;
        Seconds(2);
        Assert.False(ZRWss.Instance.IsIdle);
        Assert.Empty(waits); // nobody waits for that

        static Response.ShopItem Goods(int id, bool isLeft) => new() { ID = id, canPurchase = isLeft };
        bool IsFree(LabelType label) => shop.IsShopCanFreePurchase(DataShopType.Shop, label);
    }

    [Fact]
    public void Funds_show_what_was_reached_and_not_claimed()
    {
        Config.DPayFund.Load(Rows("""{"Level":1,"Type":1,"TargetValue":1},{"Level":2,"Type":1,"TargetValue":9}"""));
        Player.DPlayer.Level = 1;
        var fund = Player.DPayFund;
        Assert.False(fund.IsGrowFundCanReceive);
        fund.TakeFund(PayFundType.GrowFund, new());
        Assert.True(fund.IsGrowFundCanReceive);
        fund.TakeFund(PayFundType.GrowFund, new() { freeReceive = [1] });
        Assert.False(fund.IsGrowFundCanReceive);
        fund.OnPayFundPurchaseReceive(null, new() { payFundType = 1 });
        Assert.True(fund.IsGrowFundCanReceive);
        Player.DPlayer.Level = 9;
        fund.TakeFund(PayFundType.GrowFund, new() { isPay = true, payReceive = [2, 1] });
        Assert.True(fund.IsGrowFundCanReceive); // the second free one
        fund.DataClear();
        fund.TakeFund(PayFundType.GrowFund, new());
        Assert.Equal(0, fund.GrowPaidReceivedLevel);
    }

    [Fact]
    public void The_pass_adds_up_what_levels_bring()
    {
        Player.Data.PassInformation = new()
        {
            level = 1, free_reward_receive = [1],
            config = [Step(1, 10, Coins, 1), Step(2, 20, Coins, 2), Step(3, 30, Timber, 3), Step(4, 40, Coins, 4)],
        };
        var pass = Player.DPass;
        Assert.Equal((20, 40), (pass.GetPassLevelExp(2), pass.GetPassLevelExp(99)));
        Assert.Equal((false, true), (pass.GetPassReward(1), pass.GetPassReward(2)));
        Assert.Equal("1:2 2:3", Text(pass.GetPassItems(2)));
        Assert.Equal("1:6 2:3", Text(pass.GetPassItems(99)));
        Assert.Equal("2:100", Text(pass.GetBuyPassItems()));
        Player.Data.PassInformation.purchase = 1;
        Assert.True(pass.GetPassReward(1));
        Assert.Equal("1:2 2:20", Text(pass.GetPassItems(1)));
        Player.Data.PassInformation.level = 4;
        Assert.Empty(pass.GetPassItems(1));

        static Response.WarOrderConfig Step(int level, int exp, int item, int number) => new()
        {
            Level = level, Exp = exp, FreeRewards = [new() { ID = item, Value = number }],
            PaidRewards = [new() { ID = Timber, Value = 10 * level }],
        };
        static string Text(List<UserData.Item> items) => string.Join(' ', items.ConvertAll(item => $"{item.ID}:{item.Value}"));
    }

    [Fact]
    public void Gift_packs_end_at_their_deadlines()
    {
        var packs = Player.DGiftPackPush;
        var changes = Heard(GEventKey.E_GIFT_PACK_PUSH_COUNT_CHANGE);
        packs.OnGiftPackPushTrigger(null, new() { giftPackList = [Pack(1, 5), Pack(2, 9), Pack(3, 5), Pack(999, 9)] }); // the last one comes with newer tables
        packs.OnGiftPackPushTrigger(null, new() { giftPackList = [Pack(1, 6)] });
        Assert.Equal([1, 3, 2], packs.GetIdList());
        Assert.Equal((Now + 5, Now + 6, 0), (packs.GetFirstExpireTime(), packs.GetDeadline(1), packs.GetDeadline(9)));
        changes.Clear();
        At(5);
        Seconds(1);
        Assert.Empty(changes);
        At(7);
        Seconds(2);
        Assert.Equal([2], packs.GetIdList());
        Assert.Single(changes);

        static Response.GiftPackPushData Pack(int id, int seconds) => new() { id = id, deadline = Now + seconds };
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Paid_goods_are_booked_once_with_or_without_a_window(bool isWindowOpen)
    {
        if (isWindowOpen)
            foreach (var name in (EventName[])[GEventKey.E_FIRST_PAY_PURCHASE_FINISH, GEventKey.E_GIFT_PACK_PUSH_PURCHASE_FINISH])
                ZREvents.Instance.AddAction(name, reward => Player.DoReward((List<UserData.Item>)reward!));
        List<Response.Item> reward = [new() { ID = Timber, Value = 4 }];
        Player.DFirstPay.OnFirstPayPurchaseReceive(null, new() { reward = reward });
        Player.DGiftPackPush.OnGiftPackPushPurchaseReceive(null, new() { id = 1, reward = reward });
        Assert.Equal(8, Player.DItem.ItemValue(Timber));
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(35, 3, 5)]
    [InlineData(100, 4, 40)]
    public void Treasures_grow_with_experience(int experience, int level, int rest)
    {
        Config.DTreasure.Load(Rows("""{"Level":1},{"Level":2,"Exp":10},{"Level":3,"Exp":20},{"Level":4,"Exp":30}"""));
        Player.Data.TreasureExp = experience;
        Player.DTreasure.CalculateLevel();
        Assert.Equal((level, rest), (Player.DTreasure.Level, Player.DTreasure.LevelExp));
    }

    [Fact]
    public void Quests_follow_the_server_until_they_close()
    {
        var activities = Player.DActivity;
        var changes = Heard(GEventKey.E_ACTIVITY_DATA_CHANGE);
        var task = new Response.ActivityTask { id = 3, conditions = [new() { id = 1 }] };
        activities.TakeQuests(
        [
            new() { id = (int)ActivityIdEnum.Charge, closeAt = Now + 2, taskList = [task] },
            new() { id = (int)ActivityIdEnum.Challenge },
        ]);
        activities.ActivityQuestModifyReceive(null,
        [
            new() { id = 1 },
            new()
            {
                id = (int)ActivityIdEnum.Charge,
                taskList = [new() { id = 9 }, new() { id = 3, completed = true, conditions = [new() { id = 1, progress = 7 }] }],
            },
        ]);
        Assert.Equal((1, 7), (changes.Count, task.conditions[0].progress));
        Assert.True(activities.IsHaveRewardForRedDot(ActivityIdEnum.Charge));
        At(2);
        Seconds(1);
        Assert.True(activities.TryGet(ActivityIdEnum.Charge, out _));
        At(2.5);
        Seconds(1);
        Assert.Equal((2, false), (changes.Count, activities.TryGet(ActivityIdEnum.Charge, out _)));
        Assert.True(activities.TryGet(ActivityIdEnum.Challenge, out _));
    }

    [Fact]
    public void Draws_and_trials_are_open_between_their_times()
    {
        var draws = Player.DActivity.HeroSellCon;
        draws.TakeConfigs([new() { id = (int)ActivityIdEnum.UpDrawCard, openAt = Now, closeAt = Now + 2 }]);
        At(1);
        Assert.False(draws.DrawCardOpen(out _));
        draws.ActivityDraw[ActivityIdEnum.UpDrawCard] = new() { id = (int)ActivityIdEnum.UpDrawCard };
        Assert.True(draws.DrawCardOpen(out _));
        At(2);
        Assert.False(draws.DrawCardOpen(out var config));
        Assert.NotNull(config);
        At(0);
        Assert.False(draws.DrawCardOpen(out _));
    }

    [Fact]
    public void Open_shops_and_running_offers_make_no_garbage()
    {
        Player.ServerTimestamp = 1;
        Player.DShop.TakeGoods(new(DataShopType.Shop, 0), new() { limitResetAt = [new() { resetAt = int.MaxValue - 1 }] });
        Player.DShop.TakeActivityShops([new() { id = 1, closeAt = Now + 9 }, new() { id = 2, openAt = Now + 8, closeAt = Now + 9 }]);
        Player.DActivity.TakeQuests([new() { id = 1, closeAt = Now + 9 }]);
        Player.DGiftPackPush.OnGiftPackPushTrigger(null, new() { giftPackList = [new() { id = 1, deadline = Now + 9 }] });
        Player.DPrivilegeFunction.AddPrivilege([new() { ID = 101, RemainTime = 1000 }, new() { ID = 501, RemainTime = -1 }]);
        GUserDataBase[] parts =
            [Player.DShop, Player.DActivity, Player.DGiftPackPush, Player.DPrivilegeFunction, Player.DPrivilegeCard];
        Tick();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Tick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Tick()
        {
            for (int i = 0; i < 100; i++)
                foreach (var part in parts) part.UpdateSecond();
        }
    }
}
