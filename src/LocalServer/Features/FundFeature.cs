using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The two funds: rewards for player levels and for floors of the trial tower, more of them once the fund is bought.
/// </summary>
sealed class FundFeature : Feature
{
    const int TrialTower = 1;

    [Answers(Action.FundDataGet)]
    static Response.FundDataGet Get(Call call, Request.FundDataGet request)
    {
        var fund = Of(call, request.type);
        return new Response.FundDataGet { isPay = fund.IsBought, freeReceive = [.. fund.Free], payReceive = [.. fund.Paid] };
    }

    /// <summary>Claims all rewards for levels or floors that have been reached.</summary>
    [Answers(Action.FundRewardGet)]
    static Response.FundRewardGet Claim(Call call, Request.FundRewardGet request)
    {
        var fund = Of(call, request.type);
        int reached = request.type == (int)PayFundType.GrowFund
            ? call.Level.Lv
            : call.Player.Get<Progress>().Floors.GetValueOrDefault(TrialTower);
        var gifts = new List<PlayerRecords.Item>();
        foreach (var row in call.Tables.Rows<DataPayFund>()
            .Where(row => (int)row.Type == request.type && row.TargetValue <= reached))
        {
            if (fund.Free.Add(row.Level)) gifts.AddRange(row.FreeRewards);
            if (fund.IsBought && fund.Paid.Add(row.Level)) gifts.AddRange(row.PaidRewards);
        }
        return new Response.FundRewardGet { reward = call.Ledger.Give(gifts.Items()).Lines() };
    }

    public override bool Deliver(Call call, int orderId, int activityId)
    {
        var order = call.Tables.Find<DataOrderItem>(order => order.ID == orderId);
        PayFundType? type = (DataShopType?)order?.ShopType switch
        {
            DataShopType.PayFundGrow => PayFundType.GrowFund,
            DataShopType.PayFundTrial => PayFundType.TrialFund,
            _ => null,
        };
        if (type == null) return false;
        Of(call, (int)type).IsBought = true;
        call.Push(Action.PayFundPurchaseReceive, new Response.PayFundPurchaseReceive
        {
            payFundType = (int)type,
            result = true,
            orderID = orderId,
        });
        return true;
    }

    static Fund Of(Call call, int type)
    {
        if (!Enum.IsDefined((PayFundType)type)) throw new GameRefusal("data_error");
        var funds = call.Player.Get<Funds>().ByType;
        if (!funds.TryGetValue(type, out var fund)) funds.Add(type, fund = new Fund());
        return fund;
    }
}

sealed class Funds
{
    public Dictionary<int, Fund> ByType = [];
}

sealed class Fund
{
    public bool IsBought;
    public HashSet<int> Free = [];
    public HashSet<int> Paid = [];
}
