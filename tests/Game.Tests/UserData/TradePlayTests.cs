using static GUserDataActivity;

/// <summary>Tests purchases, friends, chats and guilds with a real server.</summary>
public sealed class TradePlayTests
{
    const int Coins = 2001, Diamonds = 2000, SmallPurse = 1001, FirstGift = 6001, GrowFund = 8001, Card = 20001, StarGifts = 30001, Packs = 40001;

    [Fact]
    public async Task What_is_paid_with_money_arrives_once()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        var store = PVManager.Instance.IAP;
        int before = player.DItem.ItemValue(Diamonds);

        ground.TakesPayments = false;
        store.Buy(SmallPurse, ActivityIdEnum.None);
        game.Until(() => game.Tips.Count > 0);
        Assert.Equal((before, false, false), (player.DItem.ItemValue(Diamonds), store.IsHandling(SmallPurse), game.IsWaiting));

        ground.TakesPayments = true;
        bool wasHandled = false;
        ZREvents.Instance.AddAction(GEventKey.E_ORDER_HANDLE_START, order =>
        {
            wasHandled |= store.IsHandling((int)order!);
            Assert.True(game.IsWaiting); // up to here a second press would have bought again
        });
        store.Buy(SmallPurse, ActivityIdEnum.None);
        game.Until(() => player.DItem.ItemValue(Diamonds) > before && !game.IsWaiting);
        Assert.Equal((before + 160, true, false), // the first time is double
            (player.DItem.ItemValue(Diamonds), wasHandled, store.IsHandling(SmallPurse)));

        game.Until(() => player.DActivity.IsHaveRewardForRedDot(ActivityIdEnum.Charge));
        player.DActivity.ActivityQuestRewardGet(ActivityIdEnum.Charge, null);
        game.Until(() => player.DItem.ItemValue(Diamonds) == before + 160 + 60);

        store.Buy(FirstGift, ActivityIdEnum.None);
        game.Until(() => player.DFirstPay.Status == GUserDataFirstPay.FirstPayType.NotAllReceive);
        Assert.Equal((true, false), (player.DFirstPay.ReceivedList[0].isReceive, player.DFirstPay.ReceivedList[1].isReceive));

        store.Buy(GrowFund, ActivityIdEnum.None);
        game.Until(() => player.DPayFund.GrowFundData is { isPay: true });
        store.Buy(Card, ActivityIdEnum.None);
        game.Until(() => player.DPrivilegeCard.DictPrivilegeCardData.Values.Any(card => card.effectiveTime != 0) && !game.IsWaiting);
        before = player.DItem.ItemValue(Diamonds);
        game.Steps(5);

        game = ground.Enter();
        Assert.Equal(before, game.Player.DItem.ItemValue(Diamonds));
        Assert.Equal(4, game.Player.DPlayer.EventNumber(UserData.EventType.Purchase_st));
        game.Close();
    }

    [Fact]
    public async Task Shops_activities_and_the_pass_are_filled_from_the_start()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        game.Until(() => !game.IsWaiting && player.DActivity.HeroSellTrialCon.TryGetConfigInfo((int)ActivityIdEnum.HeroTrial, out _));
        Assert.True(player.DShop.IsShopCanFreePurchase(DataShopType.Shop, LabelType.Resources));
        game.Until(() => player.ServerTimestamp != 0);
        Assert.InRange(player.DShop.GetShopCountdown(DataShopType.Shop), 1, 86400);
        Assert.True(player.DActivity.TryGet(ActivityIdEnum.Challenge, out _));
        Assert.True(player.DActivity.HeroSellCon.DrawCardOpen(out _));
        Assert.True(player.DShop.IsActivityShopOpen(DataShopType.ActivityShop, Packs, out _));
        Assert.True(player.DShop.IsStarUpgradeOpen(DataShopType.StarUpgrade, StarGifts, out _));
        Assert.NotEmpty(player.DShop.GetActivityShopData(DataShopType.ActivityShop, Packs));
        Assert.NotEmpty(player.DShop.GetActivityShopData(DataShopType.StarUpgrade, StarGifts));

        int before = player.DItem.ItemValue(Coins);
        player.DShop.BuyFreePurchase(1101, 1, DataShopType.Shop, reply => player.DoReward(reply.reward));
        game.Until(() => player.DItem.ItemValue(Coins) == before + 2000);

        bool isShown = false;
        player.DPass.UpdateData(() => isShown = player.Data.PassInformation.isInActivity);
        game.Until(() => isShown && !game.IsWaiting);
        game.Close();
    }

    /// <summary>Draws whose result is guaranteed after a number of draws are left out.</summary>
    [Fact]
    public async Task What_the_windows_tell_of_chances_is_what_the_server_draws()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var config = GConfigData.Instance;
        int[] prices = [2104, 2007, 2008];
        ServerUser.Instance.AddItems([.. prices.Select(static item => new Request.Item { ID = item, Value = 1_000_000 })], null, null);

        int taken = 0;
        Check(TavernChances.Board(), 4000, got =>
        {
            if (taken % 3 == 0 && taken > 0) ServerPub.Instance.Refresh(ZRNetwork.PubRefreshType.Maximum, null, null);
            bool isDue = taken++ % config.DParameter.Data.PubRandomLegend == 0;
            ServerPub.Instance.Draw(1, reply => got(isDue ? 0 : reply.detailItem.Find(static item => item.Diff > 0)!.ID), null);
        });
        int left = 0;
        Check(TavernChances.SeniorDraw(), 1500, got => ServerPub.Instance.PubSeniorDraw(false, 1, reply =>
        {
            got(++left == config.DParameter.Data.PubSeniorDrawGuaranteeCount ? 0 : reply.itemChange.Find(static item => item.Value > 0)!.ID);
            left = reply.drawTime;
        }, null));
        left = 0;
        Check(TavernChances.Divination(), 1500, got => ServerDivine.Instance.HallowsSeniorDivination(1, reply =>
        {
            got(++left == config.DParameter.Data.DivineGuaranteeCount ? 0 : reply.reward.Find(static item => item.Value > 0)!.ID);
            left = reply.seniorDivination;
        }, null));
        Assert.True(game.Player.DActivity.HeroSellCon.DrawCardOpen(out var feast));
        Dictionary<int, int> since = [];
        Check(TavernChances.Feast(feast.list, feast.recommend[0]), 1500, got => ServerActivityHeroSell.Instance.ActivityDrawConduct(feast.id, 1, reply =>
        {
            bool isDue = feast.guarantee.Any(promise => since.GetValueOrDefault(promise.Key) == promise.Value - 1);
            got(isDue ? 0 : reply.itemChange.Find(static item => item.Diff > 0)!.ID);
            since = reply.drawCount;
        }, null));
        game.Close();

        void Check(List<ChanceGroup> told, int number, Action<Action<int>> draw)
        {
            var drawn = new List<DataQuality>();
            int answers = 0;
            for (int i = 0; i < number; i++)
                draw(item =>
                {
                    answers++;
                    if (item != 0) drawn.Add(config.DItem.Info(item).Quality);
                });
            game.Until(() => answers == number);
            foreach (var groups in told.GroupBy(static group => group.Quality))
            {
                double share = groups.Sum(static group => group.Share), spread = Math.Sqrt(share * (1 - share) / drawn.Count);
                Assert.InRange(drawn.Count(quality => quality == groups.Key) / (double)drawn.Count, share - 4.5 * spread, share + 4.5 * spread);
            }
        }
    }

    [Fact]
    public async Task Neighbours_answer_and_let_the_player_in()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        game.Until(() => player.DFriend.FriendInviteCount > 0);
        var first = player.DFriend.FriendInviteList[0];
        bool isFriend = false;
        player.DFriend.AgreeWithFriends(first.id, result => player.DFriend.UpdateData(() => isFriend = result));
        game.Until(() => isFriend);
        Assert.True(player.DFriend.IsFriend(first.applicant));

        player.DChatting.SendPrivateChatMessage(first.applicant, "Hello!", null);
        player.DChatting.SendWordMessage("Anybody here?", null);
        game.Until(() => player.DChatting.LastPrivateMessage(first.applicant)?.sender == first.applicant);
        Assert.Equal("Anybody here?", player.DChatting.LastWorldMessage()!.body.text);
        List<Response.ChatPrivateMessage>? before = null;
        player.DChatting.GetPrivatePreMessage(first.applicant, player.DChatting.LastPrivateMessage(first.applicant)!.id, (_, messages) => before = messages);
        game.Until(() => before != null);
        Assert.Equal("Hello!", before![^1].body.text);

        var search = new Request.GetGuildList { name = "", filter = true, page = 1, limit = 10 };
        player.DGuild.GetGuildListData(search, () => player.DGuild.GuildJoin(player.DGuild.Guild_List_Datas.list[0].Id, null));
        game.Until(() => player.Data.GuildInfo.Id != 0);
        player.DGuild.EnterGuildHall(null);
        game.Until(() => player.DGuild.GuildSelfMenberInfo != null && !game.IsWaiting);
        player.DGuildTrial.CurrentDamage = 1_000_000;
        int boxes = 0;
        player.DGuildTrial.GuildBossChallengeCompleted((count, _) => boxes = count);
        game.Until(() => boxes > 0);
        player.DGuild.GuildQuit(null);
        game.Until(() => player.Data.GuildInfo.Id == 0 && !game.IsWaiting);
        game.Close();
    }

    [Fact]
    public async Task What_was_said_before_the_last_page_is_fetched_when_the_player_looks_back()
    {
        const int number = 15;
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        for (int i = 1; i <= number; i++) game.Player.DChatting.SendWordMessage($"{i}", null);
        game.Until(() => game.Player.DChatting.LastWorldMessage()?.body.text == $"{number}");

        game = ground.Enter();
        var chat = game.Player.DChatting;
        game.Until(() => chat.LastWorldMessage() != null);
        var page = chat.LastWorldMessage(number);
        List<Response.ChatWorldMessage>? before = null;
        chat.GetWorldPreMessage(page[0].id, (_, messages) => before = messages);
        game.Until(() => before != null);
        Assert.Equal(["5", "6"], [before![^1].body.text, page[0].body.text]);
        game.Close();
    }
}
