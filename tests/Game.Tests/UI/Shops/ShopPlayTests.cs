using Mosslight.Engine;

/// <summary>A veteran spends items and money in every shop, with the real server behind them.</summary>
public sealed class ShopPlayTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    const int Diamonds = 2000, Coins = 2001, Ticket = 2008;

    [Fact]
    public void The_shop_takes_diamonds_and_money_and_gives_some_packs_for_nothing()
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(1, TitleType.Coin));
        int diamonds = Owned(Diamonds), coins = Owned(Coins);
        Tap("Good/Items");
        Assert.Equal((diamonds - 50, coins + 13000), (Owned(Diamonds), Owned(Coins)));

        Tap("Tab#0");
        Pay("Pack/Buy");
        Assert.Equal(diamonds - 50 + 160, Owned(Diamonds));
        Tap("Pack/Free");
        Assert.Equal(coins + 13000 + 500, Owned(Coins));
        Close();
    }

    [Fact]
    public void A_press_on_the_picture_of_a_good_explains_it_until_the_list_is_scrolled()
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(1));
        Tap("Good/Icon");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString(GConfigData.Instance.DItem.Info(Diamonds).Name), Game.Read("ItemInfo"));
        Game.Driver.Wheel(Game.Driver.PlaceOf(Game.Driver.Find("Good")!), -1);
        Assert.False(Game.Sees("ItemInfo"));
        Close();
    }

    [Theory]
    [InlineData("Good/Items", 1, 2)]
    [InlineData("Pack/Buy", 0, 2)]
    [InlineData("Pack/Buy", 0, 5)]
    public void Quick_clicks_buy_once(string button, int tab, int clicks)
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(1, TitleType.Coin));
        Tap($"Tab#{tab}");
        int bought = 0;
        EventHandler<Response.ShopPurchaseReceive> count = (_, _) => bought++;
        ServerOrder.Instance.OnShopPurchaseReceive += count;
        int coins = Owned(Coins);
        for (int i = 0; i < clicks; i++)
        {
            Game.Driver.Tap(button);
            Game.Driver.Step(9); // the answer is there, and nothing covers the button
        }
        Game.Answered();
        Game.Answered();
        ServerOrder.Instance.OnShopPurchaseReceive -= count;
        if (tab == 0) Assert.Equal(1, bought);
        else Assert.Equal(coins + 13000, Owned(Coins));
        Close();
    }

    [Fact]
    public void After_a_change_of_language_goods_and_wishes_speak_the_new_one()
    {
        foreach (int language in new[] { SystemLanguage.English, SystemLanguage.ChineseSimplified, SystemLanguage.English })
        {
            Player.SetAppLanguage(language);
            bool isChinese = language != SystemLanguage.English;
            Open(UIManager.UIName.Shop);
            Assert.Equal(isChinese, IsChinese(Game.Read("Pack/Ground/Name")));
            Close();
            Open(UIManager.UIName.GoddessWish);
            var great = new List<UIGoddessWishItem>();
            Game.Driver.Find("WishWindow")!.GetAll(great);
            Assert.Equal(isChinese, IsChinese(great.Find(wish => wish.ID == UIGoddessWish.SeatWish)!.Object.Find("Plate/Text")!.Get<Text>()!.Content));
            Close();
        }

        static bool IsChinese(string words) => words.Any(static sign => sign > 0x3000);
    }

    [Fact]
    public void Cards_and_a_fund_give_their_gifts()
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(2));
        int diamonds = Owned(Diamonds);
        Pay("Month/Buy");
        Assert.Equal(diamonds + 300, Owned(Diamonds));
        Tap("Month/Claim");
        Assert.Equal(diamonds + 330, Owned(Diamonds));
        Assert.False(Game.Sees("Month/Claim"));

        Tap("Tab#3");
        Pay("UIShopPayFundNode/Buy");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("pay_fund_btn_paid"), Game.Read("UIShopPayFundNode/Buy"));
        diamonds = Owned(Diamonds);
        int promised = GConfigData.Instance.DPayFund.InfoList.Where(static step => step.Type == PayFundType.GrowFund && step.TargetValue <= Player.DPlayer.Level)
            .SelectMany(static step => step.FreeRewards.Concat(step.PaidRewards)).Where(static gift => gift.ID == Diamonds).Sum(static gift => gift.Value);
        Tap("Paid/Take");
        Assert.Equal(diamonds + promised, Owned(Diamonds));
        Assert.False(Game.Sees("Paid/Take"));
        Close();
        Open(UIManager.UIName.Shop, new ShopUI.Param(3));
        int taken = GConfigData.Instance.DPayFund.InfoList.TakeWhile(static step => step.TargetValue <= Player.DPlayer.Level)
            .Sum(static step => step.FreeRewards.Count + step.PaidRewards.Count);
        Assert.False(Game.Driver.IsInReach("UIShopPayFundNode/Step/RewardItem"));
        Assert.True(Game.Driver.IsInReach($"UIShopPayFundNode/Step/RewardItem#{taken}")); // the next gifts are in sight
        Close();

        Open(UIManager.UIName.Privilege);
        int chests = Player.Data.TreasureDialyNumber;
        Pay("PrivilegeWindow/Buy");
        Assert.Equal(chests + 1, Player.Data.TreasureDialyNumber);
        Close();
    }

    [Fact]
    public void The_grocer_asks_before_he_takes_diamonds()
    {
        Open(UIManager.UIName.EasyShop);
        Assert.Matches("New goods in .*[0-9]", Game.Read("EasyShopWindow/NextGoods"));
        int diamonds = Owned(Diamonds);
        var shown = GUserData.Instance.DShop.GetShopData(DataShopType.GroceryStore).ConvertAll(good => GConfigData.Instance.DShop.Info(good.ID).Reward[0].ID);
        int owned = shown.Distinct().Sum(Owned);
        Tap("Good/Items");
        Assert.Equal(diamonds, Owned(Diamonds));
        Tap("EasyConfirm/Buy");
        Assert.True(Owned(Diamonds) < diamonds);
        Assert.True(shown.Distinct().Sum(Owned) > owned);
        Close();
    }

    [Fact]
    public void Whoever_has_taken_all_rings_apart_buys_enough_to_craft_one()
    {
        var config = GConfigData.Instance;
        var ring = Player.DShop.GetShopData(DataShopType.GroceryStore).ConvertAll(good => config.DShop.Info(good.ID))
            .Find(good => config.DItem.Type(good.Reward[0].ID) == DItemType.Equipped)!;
        int kind = ring.Reward[0].ID, better = config.DEquip.EquipInfo(kind).Compose;
        Player.DEquip.EquipDecompose(Pieces(kind), null);
        Game.Answered();
        int owned = Pieces(better).Count;
        for (int i = 0; i < ComposePicks.Needed; i++)
        {
            ShopClaim.Take(ring.ID, ring.ShopType, 0);
            Game.Answered();
        }
        Player.DEquip.EquipCompose(Pieces(kind));
        Assert.Equal(owned + 1, Pieces(better).Count);

        static List<int> Pieces(int kind) => Player.DEquip.EquipForPosition(DataEquipPosition.Ring)
            .FindAll(id => Player.DEquip.EquipInfo(id) is { IsEquip: false } piece && piece.ID == kind);
    }

    [Fact]
    public void The_main_screen_leads_to_food()
    {
        const int bun = 2301;
        ServerUser.Instance.AddItems([new() { ID = KnownItem.Energy, Value = -10 }], null, null);
        Player.DEnergy.Refresh();
        Game.Answered();
        Tap("MainUI/Energy");
        Assert.True(Game.Sees("EnergyShopWindow/Energy/Time")); // until more comes by itself
        int buns = Owned(bun);
        Tap("EnergyFood/Use");
        Tap("Confirm/Yes");
        Assert.Equal(buns - 1, Owned(bun));
        Assert.False(Game.Sees("EnergyShopWindow/Energy/Time"));
        Close();
    }

    [Fact]
    public void Goods_of_the_abyss_stay_open_while_a_higher_floor_is_chosen()
    {
        int deepest = Player.Data.Abyss.MaxLevel;
        Player.DAbyss.SetLevel(3);
        Open(UIManager.UIName.EasyShop, DataShopType.Abyssal);
        var locks = GUserData.Instance.DShop.GetShopData(DataShopType.Abyssal)
            .ConvertAll(static good => GConfigData.Instance.DAbyssShop.Info(good.ID).Unlock).FindAll(floor => floor > deepest);
        Assert.True(Game.Sees($"EasyShopWindow/Good/Locked#{locks.Count - 1}"));
        Assert.False(Game.Sees($"EasyShopWindow/Good/Locked#{locks.Count}"));
        Close();
        Player.DAbyss.SetLevel(deepest);
    }

    [Theory]
    [InlineData(5, Ticket, 1)] // both ask for tickets as long as there is one, though ten draws cost more
    [InlineData(0, Diamonds, 300)]
    public void Both_buttons_of_the_feast_ask_for_the_same(int tickets, int item, int price)
    {
        Player.DItem.SetItemValue(Ticket, tickets);
        Open(UIManager.UIName.HeroSell);
        Assert.Equal((item, price), Price("DrawOne"));
        Assert.Equal((item, price * 10), Price("DrawTen"));

        // Bought tickets arrive while the player looks at the prices.
        Player.DShop.OnShopPurchaseReceive(null, new()
        {
            type = (int)DataShopType.ActivityShop, activityID = SaleGoods.PackShop, reward = [new() { ID = Ticket, Value = 6 }],
        });
        Game.Answered();
        Assert.Equal((Ticket, 1), Price("DrawOne"));
        Close();

        (int, int) Price(string button)
        {
            var shown = Game.Driver.Find(button)!.Get<HeroSellDrawCard_item_Btn>()!;
            return (shown.Item, shown.Price);
        }
    }

    [Fact]
    public void Offers_bring_their_gifts_once()
    {
        Open(UIManager.UIName.GiftPackPush);
        var offers = GUserData.Instance.DGiftPackPush.GetIdList();
        var gift = GConfigData.Instance.DGiftPackPush.Info(offers[0]).Reward[0];
        int owned = Owned(gift.ID);
        Pay("GiftPushWindow/Buy");
        Assert.Equal(owned + gift.Value, Owned(gift.ID));
        Assert.Equal(offers[1..], GUserData.Instance.DGiftPackPush.GetIdList());
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.RankRewardGet));
        Close();

        Open(UIManager.UIName.FirstPay);
        int coins = Owned(Coins);
        Pay("FirstPurchaseWindow/Buy");
        Assert.Equal(coins + 5000, Owned(Coins));
        UIManager.Instance.BackMain();
        Open(UIManager.UIName.FirstPay);
        Tap("FirstPurchaseWindow/Claim");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("first_pay_receive_tip"), Game.Tips[^1]);
        Close();
    }

    /// <summary>Pays with money, and waits until the game has handed over the goods.</summary>
    void Pay(string button)
    {
        bool isDone = false;
        ServerOrder.Instance.OnShopPurchaseReceive += Done;
        ServerOrder.Instance.OnPrivilegeCardPurchaseReceive += Done;
        ServerOrder.Instance.OnPayFundPurchaseReceive += Done;
        ServerOrder.Instance.OnGiftPackPushPurchaseReceive += Done;
        ServerOrder.Instance.OnFirstPayPurchaseReceive += Done;
        Game.Driver.Tap(button);
        for (int i = 0; i < 50 && !isDone; i++) Game.Answered();
        Game.Answered();
        Assert.True(isDone);

        void Done(object? sender, object receipt) => isDone = true;
    }
}
