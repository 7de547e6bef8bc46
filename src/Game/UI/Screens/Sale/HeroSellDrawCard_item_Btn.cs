using Mosslight.Engine;
using ActivityIdEnum = GUserDataActivity.ActivityIdEnum;

/// <summary>What a draw at a hero's feast has brought, and the server's reply.</summary>
public readonly record struct HeroSellDrawCard(DrawCardReward _dcr, Response.ActivityDrawConduct _adc);

/// <summary>A button that draws at a hero's feast, once or ten times.</summary>
public class HeroSellDrawCard_item_Btn : GameBehaviour
{
    [Bound] int _draw_time = 1;
    [Bound] UIPriceTag _price = null!;

    static GUserData Player => GUserData.Instance;

    public int Item { get; private set; }
    public int Price { get; private set; }

    /// <param name="costs">What one draw costs in each currency, the preferred one first.</param>
    public void InitBtn(List<Response.Item> costs)
    {
        Object.Active = costs.Count > 0;
        if (costs.Count == 0) return;
        // What pays one draw is asked for by both buttons, even if it is too little for ten.
        var cost = costs.Find(static cost => Player.DItem.IsItemEnough(cost.ID, cost.Value)) ?? costs[^1];
        (Item, Price) = (cost.ID, cost.Value * _draw_time);
        _price.Show(Item, Price);
    }

    void OnClick() => BuyNum();

    /// <returns>Whether the request for the draw has been sent.</returns>
    public bool BuyNum()
    {
        if (!Player.DItem.IsItemEnough(Item, Price))
        {
            PlayerTip.ShowLack(Item);
            return false;
        }
        return Player.DActivity.HeroSellCon.ActivityDrawConduct(ActivityIdEnum.UpDrawCard, _draw_time, reply =>
        {
            var changes = (reply.itemChange ?? []).Select(static change => (change.ID, change.Diff));
            Post(GEventKey.E_RECRUIT_DRAW_CARD_REWARD, new HeroSellDrawCard(DrawCardReward.Take(changes, _draw_time, Item, Price), reply));
        }, static () => PlayerTip.Show("gacha_failed"));
    }
}
