using Mosslight.Engine;

/// <summary>A button of the grand draw. It takes tickets, or diamonds where they do not suffice; one draw a day is free.</summary>
public class DrawCard_item_Btn : GameBehaviour
{
    /// <summary>How many draws a press makes: 1 or 10.</summary>
    [Bound] int need_consume_num = 1;
    [Bound] UIPriceTag _price = null!;
    [Bound] UIButtonAds? _btn_ad;

    bool _isHaveADS, _isUseDiamond;

    static GUserData Player => GUserData.Instance;
    static DataParameter Parameter => GConfigData.Instance.DParameter.Data;

    public int Item { get; private set; }
    public int Price { get; private set; }

    protected override void Created()
    {
        if (_btn_ad == null) return;
        _btn_ad.StrAdPlace = GAdPlace.AD_PLACE_PUB_DRAW_CARD;
        _btn_ad.OnCheckCanWatchAd = () => _isHaveADS;
        _btn_ad.OnGainReward = () => Send();
    }

    public void InitBtn(bool isHaveADS)
    {
        _isHaveADS = isHaveADS;
        var (ticket, standby) = (Parameter.PubSeniorDrawCard, Parameter.PubSeniorDrawCardStandby);
        _isUseDiamond = !Player.DItem.IsItemEnough(ticket.ID, need_consume_num);
        // A free draw counts as one for a ticket: drawing again costs a ticket.
        (Item, Price) = _isUseDiamond && !isHaveADS ? (standby.ID, standby.Value * need_consume_num) : (ticket.ID, need_consume_num);
        _price.Show(Item, Price);
        _btn_ad?.EnableShow(isHaveADS);
    }

    void OnClick() => BuyNum();

    /// <returns>Whether the request for the draw has been sent.</returns>
    public bool BuyNum()
    {
        if (!_isHaveADS && !Player.DItem.IsItemEnough(Item, Price))
        {
            PlayerTip.Show("lack_of_dia");
            return false;
        }
        return Send();
    }

    bool Send() => Player.DPub.PubSeniorDraw(_isUseDiamond, need_consume_num, reply =>
    {
        var state = Player.Data.PubSeniorDrawData;
        (state.freeTimes, state.drawTime, state.drawScore) = (reply.freeTimes, reply.drawTime, reply.drawScore);
        var changes = (reply.itemChange ?? []).Select(static change => (change.ID, change.Value));
        Post(GEventKey.E_PUB_DRAW_CARD_REWARD, DrawCardReward.Take(changes, need_consume_num, Item, Price));
    }, static () => PlayerTip.Show("gacha_failed"));
}
