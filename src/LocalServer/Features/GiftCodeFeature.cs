using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Codes that every player can exchange once.</summary>
sealed class GiftCodeFeature : Feature
{
    [Answers(Action.RedeemCodeExchange)]
    static Response.RedeemCodeExchange Exchange(Call call, Request.RedeemCodeExchange request)
    {
        string code = request.code.Trim().ToUpperInvariant();
        if (!call.Content.GiftCodes.TryGetValue(code, out var gifts)) throw new GameRefusal("gift_code_unknown");
        if (!call.Player.Get<UsedGiftCodes>().Codes.Add(code)) throw new GameRefusal("gift_code_used");
        return new Response.RedeemCodeExchange { rewards = call.Ledger.Give(gifts) };
    }
}

sealed class UsedGiftCodes
{
    public HashSet<string> Codes = [];
}
