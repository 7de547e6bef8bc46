using Mosslight.Engine;
using Card = GUserDataPub.PubSeniorDrawCard;

/// <summary>The tavern's page for divination, in which a diviner finds relics for tickets.</summary>
public class UIDivine : GameBehaviour
{
    const int _item2007 = 2007, _shop1802 = 1802, Many = 10;

    [Bound] Text _text_tip = null!;
    [Bound] Text _text_tickets = null!;
    [Bound] Skeleton _diviner = null!;
    [Bound] ClipPlayer _wish = null!;
    [Bound] UIPriceTag _text_divine_common = null!;
    [Bound] UIPriceTag _text_divine_senior = null!;
    [Bound] Toggle _toggle_skip = null!;
    [Bound] UIDivineOperate _node_divine_operate = null!;
    [Bound] UIDrawCardShow _node_divine_show = null!;

    /// <summary>Blocks all taps while the orb glows.</summary>
    [Bound] SceneObject _node_block = null!;

    int _count;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    protected override void Created()
    {
        _wish.Completed += clip =>
        {
            if (clip != "wish") return;
            StopWish();
            DivineExecute(_count);
        };
        Listen(GUserDataItem.ItemEventKey(_item2007), () =>
        {
            if (Object.ActiveInTree) RefreshView();
        });
    }

    public void Open()
    {
        Object.Active = true;
        _diviner.Player.Wear("weapon", null);
        StopWish();
        RefreshView();
    }

    public void Close()
    {
        Object.Active = _node_block.Active = false; // the orb may have been put away while it glowed
        _node_divine_operate.Close();
        _node_divine_show.Close();
    }

    void RefreshView()
    {
        int left = Config.DParameter.Data.DivineGuaranteeCount - Player.DDivine.SeniorDivination;
        _text_tip.Content = Config.DLanguage.GetStringFormat("pub_ui_divine_again", left);
        _text_tickets.Content = Config.DLanguage.GetStringFormat("ui_you_hold_tickets", Player.DItem.ItemValue(_item2007));
        _text_divine_common.Show(_item2007, 1);
        _text_divine_senior.Show(_item2007, Many);
    }

    void OnDivineBtnClick(int count)
    {
        if (Player.DItem.IsItemEnough(_item2007, count)) Divine(count);
        else Buy();
    }

    void Divine(int count)
    {
        if (_toggle_skip.IsOn)
        {
            DivineExecute(count);
            return;
        }
        _count = count;
        _node_block.Active = true;
        _diviner.Play("skill_1_channel", loop: false);
        _diviner.Queue("idle", loop: true);
        _wish.Play("wish");
    }

    void StopWish()
    {
        _node_block.Active = false;
        _wish.Play("rest");
    }

    void DivineExecute(int count) => Player.DDivine.HallowsSeniorDivination(count, reward =>
    {
        bool isSeen = this.Alive() && Object.ActiveInTree;
        var found = reward.FindAll(static item => item.Value > 0).ConvertAll(static item => new Card { _item = item, _isNew = IsNew(item.ID) });
        Player.DoReward(reward, _is_show_get_tip: !isSeen);
        if (!isSeen) return;
        RefreshView();
        _node_divine_show.SetPrice(_item2007, count);
        _node_divine_show.Open(found, _toggle_skip.IsOn, () => Again(count), "ui_found_relics");
    });

    /// <summary>Whether the player has never had a relic; to be asked before he gets it.</summary>
    static bool IsNew(int relic) => !Player.DItem.IsContainItem(relic) && !Config.DHallows.TryDataGetInfo(relic, out _);

    /// <returns>Whether the next relics follow at once, so that the window with the last ones can stay open.</returns>
    bool Again(int count)
    {
        bool isNextAtOnce = _toggle_skip.IsOn && Player.DItem.IsItemEnough(_item2007, count);
        OnDivineBtnClick(count);
        return isNextAtOnce;
    }

    void Buy() => _node_divine_operate.Open(new(_item2007, _shop1802, "game_purchase", OnBuy));

    void OnBuy(int count) => Player.DShop.BuyFreePurchase(_shop1802, count, Config.DShop.Info(_shop1802).ShopType, reply =>
    {
        Player.DoReward(reply.reward ?? []);
        if (this.Alive()) RefreshView();
    });
}
