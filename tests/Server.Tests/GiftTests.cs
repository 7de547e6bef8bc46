namespace Server.Tests;

/// <summary>Tests which gifts and paid goods the server gives, and when.</summary>
public class GiftTests
{
    const int Honora = 103, Harlow = 203, Fragments = 3000, FirstPurchase = 6001, Claimed = 3;

    [Fact]
    public async Task A_hero_who_is_there_already_leaves_fragments_however_he_is_given()
    {
        await using var server = await TestServer.StartGame(
            ("gift-codes.json", """{ "FRIEND": [{ "ID": 103, "Value": 1 }], "AGAIN": [{ "ID": 103, "Value": 1 }] }"""),
            ("letters.json", """[{ "ID": 1, "Title": "", "Content": "", "RewardNodes": [{ "ID": 103, "Value": 1 }] }]"""));
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.GamePackItemsAdd>(
            Action.GamePackItemsAdd, new Request.GamePackItemsAdd { list = [new() { ID = Harlow, Value = 1 }] });
        var letter = Assert.Single((await client.Do<Response.GameDataGet>(Action.GameDataGet)).Emails);

        Assert.Equal([(Honora, 1)], await Exchange("FRIEND"));
        Assert.Equal([(Fragments + Honora, 20)], await Exchange("AGAIN"));
        Assert.Equal([(Fragments + Honora, 20)], Lines((await client.Do<Response.EmailStatusSet>(
            Action.EmailStatusSet, new Request.EmailStatusSet { id = letter.ID, state = Claimed })).items));

        await client.Do<Response.ActivitySignIn7DaySign>(Action.ActivitySignIn7DaySign);
        server.Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal([(Fragments + Honora, 20)],
            Lines((await client.Do<Response.ActivitySignIn7DaySign>(Action.ActivitySignIn7DaySign)).list));

        await client.Buy(FirstPurchase);
        var receipt = MsgHelper.Deserialize<Response.FirstPayPurchaseReceive>((await client.NextPush(Action.FirstPayPurchaseReceive)).body)!;
        Assert.Contains((Fragments + Harlow, 20), Lines(receipt.reward));
        Assert.DoesNotContain(receipt.reward, gift => gift.ID == Harlow);

        var bag = (await client.Do<Response.GameDataGet>(Action.GameDataGet)).Items;
        Assert.Equal((1, 60), (Owned(Honora), Owned(Fragments + Honora)));

        int Owned(int item) => bag.Find(entry => entry.ID == item)?.Value ?? 0;
        async Task<List<(int, int)>> Exchange(string code) => [.. (await client.Do<Response.RedeemCodeExchange>(
            Action.RedeemCodeExchange, new Request.RedeemCodeExchange { code = code })).rewards.Select(gift => (gift.ID, gift.Diff))];
    }

    [Fact]
    public async Task Letter_that_is_only_half_written_keeps_nobody_out()
    {
        await using var server = await TestServer.StartGame(("letters.json", """[{ "ID": 1, "Title": "Gi"""));
        using var client = await TestClient.Connect(server, "phone");
        Assert.Empty((await client.Do<Response.GameDataGet>(Action.GameDataGet)).Emails);
    }

    [Fact]
    public async Task Bundles_with_fragments_come_while_the_hero_has_stars_to_gain()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var feast = Assert.Single((await client.Do<Response.ActivityHeroStarUpgradeConfigListGet>(
            Action.ActivityHeroStarUpgradeConfigListGet)).list);
        Assert.Equal([0, 1, 2, 3, 4], feast.lvMap.Keys.Order());
    }

    [Theory]
    [InlineData(30001, 1)] // on offer for a day
    [InlineData(1406, 2)]  // sold once a month
    public async Task What_was_ordered_while_it_was_on_sale_comes_however_late_it_is_paid(int order, int times)
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 1_000_000 });
        var ask = new Request.OrderNumberGet { orderId = order };
        List<string> numbers = [];
        while (numbers.Count < times) numbers.Add((await client.Do<Response.OrderNumberGet>(Action.OrderNumberGet, ask)).orderNumber);
        for (int i = 0; i < 30; i++) await client.Do<Response.OrderNumberGet>(Action.OrderNumberGet, ask); // orders that are never paid

        server.Clock.Now += TimeSpan.FromDays(3);
        foreach (string number in numbers)
            Assert.True((await client.Do<Response.OrderPurchase>(Action.OrderPurchase, new Request.OrderPurchase { orderNumber = number })).result);
        Assert.NotEqual(StatusCode.StatusOK, (await client.Exchange(client.Frame(Action.OrderNumberGet, ask))).status_code);
    }

    [Fact]
    public async Task A_clock_that_was_wrong_for_a_while_stops_nothing()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        server.Clock.Now += TimeSpan.FromDays(400);
        await client.Do<Response.GameOfflineRewardsInfoGet>(Action.GameOfflineRewardsInfoGet);
        await client.Do<Response.ActivitySignIn7DaySign>(Action.ActivitySignIn7DaySign);
        await client.ClaimMainTask(118); // from here on there are goals for seven days
        await client.Do<Response.FishingPondDataGet>(Action.FishingPondDataGet);
        await client.Do<Response.PubDataGet>(Action.PubDataGet);
        await client.Do<Response.GuardTowerTimeUpdate>(Action.GuardTowerTimeUpdate, new Request.GuardTowerTimeUpdate { time = 10_000 });
        await client.Exchange(client.Frame(Action.AccountScreenNameUpdate, new Request.AccountScreenNameUpdate { screenName = "Pip" }));
        await client.Buy(FirstPurchase);

        // What was noted counts from the first look with the right clock.
        server.Clock.Now -= TimeSpan.FromDays(400);
        int tower = (await client.Do<Response.GameDataGet>(Action.GameDataGet)).GuardTowerRemindTime;
        await client.Do<Response.FirstPayEnterDataGet>(Action.FirstPayEnterDataGet);
        await client.Do<Response.UserRenameTimeGet>(Action.UserRenameTimeGet);
        Assert.Equal((0, 0, 7), (await Away(), await Pond(), await GoalDays()));
        server.Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal((36_000, 36_000, 6), (await Away(), await Pond(), await GoalDays()));
        Assert.Equal(2, (await client.Do<Response.FirstPayEnterDataGet>(Action.FirstPayEnterDataGet)).dayNum);
        Assert.NotEmpty((await client.Do<Response.ActivitySignIn7DaySign>(Action.ActivitySignIn7DaySign)).list);
        Assert.Equal(0, (await client.Do<Response.PubDataGet>(Action.PubDataGet)).data.PubCountdown);
        Assert.True((await client.Do<Response.GameDataGet>(Action.GameDataGet)).GuardTowerRemindTime > tower);
        server.Clock.Now += TimeSpan.FromDays(30);
        Assert.Equal((0, 0), ((await client.Do<Response.UserRenameTimeGet>(Action.UserRenameTimeGet)).remainTime, await GoalDays()));
        server.Clock.Now += TimeSpan.FromDays(370); // and the clock has caught up with what was noted
        Assert.Equal(0, await GoalDays());

        async Task<int> Away() => (await client.Do<Response.GameOfflineRewardsInfoGet>(Action.GameOfflineRewardsInfoGet)).time;
        async Task<int> Pond() => (await client.Do<Response.FishingPondDataGet>(Action.FishingPondDataGet)).offlineTime;
        async Task<int> GoalDays() =>
            ((await client.Do<Response.ActivityGoal7DayDataGet>(Action.ActivityGoal7DayDataGet)).RemindTime + 86399) / 86400;
    }

    static List<(int, int)> Lines(List<Response.Item> gifts) => gifts.ConvertAll(gift => (gift.ID, gift.Value));
}
