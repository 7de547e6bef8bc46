using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Privilege cards: a gift at once, one each day, and privileges while the card lasts. A gift that was not taken on its day comes by letter.
/// </summary>
sealed class PrivilegeFeature : Feature
{
    const int ForEver = -1, Day = GameClock.SecondsADay;

    [Answers(Action.PrivilegeCardEnterDataGet)]
    static Response.PrivilegeCardEnterDataGet Get(Call call) => new()
    {
        privilegeCardItems = [.. call.Tables.Rows<DataPrivilegeItem>().Select(row =>
        {
            int left = SecondsLeft(call, row);
            return new Response.PrivilegeCardItem
            {
                ID = row.ID,
                canPurchaseNum = left == 0 ? row.MaxNum : 0,
                effectiveTime = left == ForEver ? ForEver : (left + Day - 1) / Day,
                remainTime = left,
                isReceive = Today(call).Received.Contains(row.ID),
            };
        })],
    };

    [Answers(Action.PrivilegeCardDailyRewardGet)]
    static Response.PrivilegeCardDailyRewardGet Receive(Call call, Request.PrivilegeCardDailyRewardGet request)
    {
        var row = call.Tables.Find<DataPrivilegeItem>(row => row.ID == request.id);
        if (row == null || SecondsLeft(call, row) == 0 || !Today(call).Received.Add(row.ID))
            throw new GameRefusal("no_reward_2");
        return new Response.PrivilegeCardDailyRewardGet { Reward = Give(call, row.DayReward) };
    }

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<CardGifts>().Period != 0) Today(call);
    }

    /// <summary>The gifts taken today. The first call on a new day sends those that the player's cards still held on the last one.</summary>
    static CardGifts Today(Call call)
    {
        var last = call.Player.Get<CardGifts>();
        var today = call.Player.Today<CardGifts>();
        if (last.Period == 0 || last.Period >= today.Period) return today;
        var cards = call.Tables.Rows<DataPrivilegeItem>()
            .Where(row => SecondsLeft(call, row, last.Period * (long)Day) != 0 && last.Received.Add(row.ID));
        MailFeature.SendLeftovers(call, "letter_unclaimed", cards.SelectMany(card => card.DayReward).Items());
        return today;
    }

    public override void CheckOrder(Call call, int orderId)
    {
        if (Ordered(call, orderId) is { } row && SecondsLeft(call, row) != 0) throw new GameRefusal("sold_out");
    }

    public override bool Deliver(Call call, int orderId, int activityId)
    {
        if (Ordered(call, orderId) is not { } row) return false;
        call.Player.Get<PrivilegeCards>().Until[row.ID] = row.Duration == 0
            ? ForEver
            : call.Clock.Seconds + SecondsLeft(call, row) + row.Duration * (long)Day;
        call.Push(Action.PrivilegeCardPurchaseReceive, new Response.PrivilegeCardPurchaseReceive
        {
            Reward = Give(call, row.Reward), Privileges = Privileges(call, row), orderID = orderId,
        });
        return true;
    }

    static DataPrivilegeItem? Ordered(Call call, int orderId) => call.Tables.Find<DataPrivilegeItem>(row => row.OrderId == orderId);

    public override void Fill(Response.GameDataGet data, Call call) =>
        data.Privileges = [.. call.Tables.Rows<DataPrivilegeItem>().SelectMany(row => Privileges(call, row))];

    /// <summary>How large the effect of a privilege is, as its table says; 0 while no card grants it.</summary>
    internal static int Worth(Call call, PrivilegeFunctionID privilege) =>
        call.Tables.Rows<DataPrivilegeItem>().Any(row => row.Privilege.Contains(privilege) && SecondsLeft(call, row) != 0)
            ? call.Tables.Find<DataPrivilegeFunctionItem>(row => row.ID == privilege)?.Param ?? 0
            : 0;

    static List<Response.PrivilegeInfo> Privileges(Call call, DataPrivilegeItem row) =>
        SecondsLeft(call, row) is not 0 and var left
            ? row.Privilege.ConvertAll(privilege => new Response.PrivilegeInfo { ID = (int)privilege, RemainTime = left })
            : [];

    static List<Response.Item> Give(Call call, List<PlayerRecords.Item> gifts) =>
        call.Ledger.Give(gifts.Items()).Lines();

    static int SecondsLeft(Call call, DataPrivilegeItem row) => SecondsLeft(call, row, call.Clock.Seconds);

    static int SecondsLeft(Call call, DataPrivilegeItem row, long now) =>
        call.Player.Get<PrivilegeCards>().Until.GetValueOrDefault(row.ID) switch
        {
            ForEver => ForEver,
            var until => (int)Math.Max(0, until - now),
        };
}

sealed class PrivilegeCards
{
    /// <summary>When each card ends, in seconds since 1970; -1 = never.</summary>
    public Dictionary<int, long> Until = [];
}

sealed class CardGifts : PeriodRecord
{
    public HashSet<int> Received = [];
}
