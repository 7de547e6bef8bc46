using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The hero of the month: better chances to draw them, gifts for their stars and packs in the shop. "hero-sale.json" says
/// who it is and what can be drawn.
/// </summary>
sealed class HeroSaleFeature : Feature
{
    const int StarGifts = 30001, Packs = 40001;

    // The two things that are certain after a number of draws: the hero of the month, and any orange hero.
    const int ChosenHero = 1, OrangeHero = 2;

    [Answers(Action.ActivityDrawConfigListGet)]
    static Response.ActivityDrawConfigListGet GetDraws(Call call)
    {
        if (call.Content.HeroSale is not { } sale) return new Response.ActivityDrawConfigListGet();
        (sale.openAt, sale.closeAt) = call.Clock.MonthSpan;
        return new Response.ActivityDrawConfigListGet { list = [sale] };
    }

    [Answers(Action.ActivityDrawListGet)]
    static Response.ActivityDrawListGet GetCounts(Call call)
    {
        if (call.Content.HeroSale is not { } sale) return new Response.ActivityDrawListGet();
        return new Response.ActivityDrawListGet
        {
            list = [new Response.ActivityDraw { id = sale.id, drawCount = call.Player.Get<SaleDraws>().SinceHit }],
        };
    }

    [Answers(Action.ActivityDrawConduct)]
    static Response.ActivityDrawConduct Draw(Call call, Request.ActivityDrawConduct request)
    {
        if (call.Content.HeroSale is not { } sale || request.id != sale.id || request.count is not (1 or 10))
            throw new GameRefusal("gacha_failed");
        var price = sale.consume
            .Find(price => call.Ledger.CanPay(price.ID, price.Value * request.count)) ?? throw GameRefusal.NotEnough();
        var changes = new List<Response.DetailItem> { call.Ledger.Pay(price.ID, price.Value * request.count) };
        var counts = call.Player.Get<SaleDraws>().SinceHit;
        for (int i = 0; i < request.count; i++)
        {
            var prize = Roll(call, sale, counts);
            changes.Add(call.Ledger.Welcome(prize.ItemID, prize.Num));
        }
        return new Response.ActivityDrawConduct { id = sale.id, itemChange = changes, drawCount = counts };
    }

    [Answers(Action.ActivityShopConfigListGet)]
    static Response.ActivityShopConfigListGet GetShop(Call call)
    {
        if (call.Content.HeroSale is not { } sale) return new Response.ActivityShopConfigListGet();
        var (open, close) = call.Clock.MonthSpan;
        return new Response.ActivityShopConfigListGet
        {
            list = [new Response.ActivityShopConfigListData { id = Packs, openAt = open, closeAt = close, banner = sale.banner }],
        };
    }

    [Answers(Action.ActivityHeroStarUpgradeConfigListGet)]
    static Response.ActivityHeroStarUpgradeConfigListGet GetStarGifts(Call call)
    {
        if (call.Content.HeroSale is not { } sale) return new Response.ActivityHeroStarUpgradeConfigListGet();
        var (open, close) = call.Clock.MonthSpan;
        // The goods stand in pairs, first the free one, then the one for money. They begin when the hero joins, before his first
        // star, as they hold fragments for the next one.
        var pairs = call.Tables.Rows<DataShopItem>().Where(row => row.ShopType == DataShopType.StarUpgrade)
            .Select(row => row.ID).Chunk(2);
        return new Response.ActivityHeroStarUpgradeConfigListGet
        {
            list =
            [
                new Response.ActivityHeroStarUpgradeConfigListData
                {
                    id = StarGifts, openAt = open, closeAt = close, target = sale.recommend[0], banner = sale.banner,
                    lvMap = pairs.Index().ToDictionary(pair => pair.Index,
                        pair => new Response.ActivityHeroStarUpgradeConfigLevelItem { free = pair.Item[0], paid = pair.Item[^1] }),
                },
            ],
        };
    }

    static Response.ActivityDrawConfig Roll(Call call, Response.ActivityDrawConfigData sale, Dictionary<int, int> sinceHit)
    {
        foreach (int promise in sale.guarantee.Keys) sinceHit[promise] = sinceHit.GetValueOrDefault(promise) + 1;
        var prizes = IsDue(ChosenHero) ? sale.list.FindAll(IsChosen) : IsDue(OrangeHero)
            ? sale.list.FindAll(IsOrange)
            : sale.list;
        var prize = call.Pick(prizes, row => row.Rate);
        if (IsChosen(prize)) sinceHit[ChosenHero] = 0;
        if (IsOrange(prize)) sinceHit[OrangeHero] = 0;
        return prize;

        bool IsDue(int promise) => sale.guarantee.TryGetValue(promise, out int draws) && sinceHit[promise] >= draws;
        bool IsChosen(Response.ActivityDrawConfig row) => row.ItemID == sale.recommend[0];
        bool IsOrange(Response.ActivityDrawConfig row) =>
            call.Tables.Item(row.ItemID) is { Type: DItemType.Hero, Quality: DataQuality.Orange };
    }
}

/// <summary>How many draws the player has made since each thing that is certain came last. They count on in the next month.</summary>
sealed class SaleDraws
{
    public Dictionary<int, int> SinceHit = [];
}
