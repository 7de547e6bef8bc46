using Mosslight.Engine;

/// <summary>The grand draw: heroes for tickets, one free draw a day, and an orange-quality hero for the points that all draws bring.</summary>
public class UIDrawCard : GameBehaviour
{
    [Bound] Text _text_tip = null!;
    [Bound] Toggle _toggle_skip = null!;
    [Bound] UIDrawCardShow _node_draw_card_show = null!;
    [Bound] DrawCard_item_Btn _draw_card_btn_left = null!;
    [Bound] DrawCard_item_Btn _draw_card_btn_right = null!;
    [Bound] Button _btn_recruiting = null!;
    [Bound] Text _text_recruiting = null!;
    [Bound] Text _text_recruiting_target = null!;
    [Bound] Image _img_recruiting = null!;
    [Bound] Text _ads_time_count = null!;
    [Bound] Text _text_tickets = null!;

    /// <summary>One of the heroes whom the cards may bring.</summary>
    [Bound] UIHeroInfo _hero = null!;
    [Bound] Text _text_hero = null!;

    UIPub _ui_pub = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;
    static DataParameter Parameter => Config.DParameter.Data;
    static Response.PubEnterSeniorDraw State => Player.Data.PubSeniorDrawData;

    protected override void Created()
    {
        Listen(GEventKey.E_PUB_REFRESH_DRAW_CARD, RefreshIfOpen);
        Listen<DrawCardReward>(GEventKey.E_PUB_DRAW_CARD_REWARD, DrawCardExecute);
        Listen(GUserDataItem.ItemEventKey(Parameter.PubSeniorDrawCard.ID), RefreshIfOpen);
    }

    public void Open(UIPub pub)
    {
        _ui_pub = pub;
        Object.Active = true;
        ShowRandomHero();
        RefreshView();
        UpdateData();
        if (!IsWaiting(ShowTime)) Every(ShowTime, 0, 1);
    }

    public void Close()
    {
        Object.Active = false;
        _node_draw_card_show.Close();
        CancelLater(ShowTime);
    }

    void UpdateData() => Player.DPub.PubSeniorDrawInfo(isLoaded =>
    {
        if (!this.Alive() || !Object.ActiveInTree) return;
        if (isLoaded)
        {
            Post(GEventKey.E_PUB_REFRESH_DRAW_CARD);
            return;
        }
        _ui_pub.OnPubBtnClick();
        PlayerTip.Show("pub_update_failed");
    });

    void ShowRandomHero()
    {
        var legends = Config.DPub.InfoList.FindAll(static row => Config.DHero.HeroQuality(row.Hero) == DataQuality.Orange);
        if (legends.Count == 0) return;
        int hero = legends[Runtime.Clock.Random.Next(legends.Count)].Hero;
        _hero.UpdateInfo(UserData.TeamType.World, hero);
        _text_hero.Content = Config.DLanguage.GetString(Config.DHero.Info(hero).Name);
    }

    void RefreshIfOpen()
    {
        if (Object.ActiveInTree) RefreshView();
    }

    void RefreshView()
    {
        _draw_card_btn_left.InitBtn(State.freeTimes);
        _draw_card_btn_right.InitBtn(false);
        int score = State.drawScore, target = Parameter.PubSeniorScoreDraw;
        _img_recruiting.Share = Math.Clamp((float)score / Math.Max(1, target), 0, 1);
        _text_recruiting.Content = ZRString.Format("{0} / {1}", score, target);
        _text_recruiting_target.Content = Config.DLanguage.GetStringFormat("ui_free_draw_at", target);
        _btn_recruiting.LooksOff = score < target;
        int left = Parameter.PubSeniorDrawGuaranteeCount - State.drawTime, tickets = Player.DItem.ItemValue(Parameter.PubSeniorDrawCard.ID);
        _text_tip.Content = Config.DLanguage.GetStringFormat("pub_ui_recruit_again", left);
        _text_tickets.Content = Config.DLanguage.GetStringFormat("ui_you_hold_tickets", tickets);
        ShowTime();
    }

    /// <summary>Tells what draws cost after today's free one or, once that is used, how long it is until the next free one.</summary>
    void ShowTime() => _ads_time_count.Content = State.freeTimes ? Config.DLanguage.GetString("ui_one_ticket_each_afterwards")
        : Config.DLanguage.GetStringFormat("pub_ui_ads_refresh", ZRTool.TimeTextFullHour(Player.SecondsToNextDay));

    void DrawCardExecute(DrawCardReward result)
    {
        if (!Object.ActiveInTree) return;
        Post(GEventKey.E_PUB_REFRESH_DRAW_CARD);
        var button = result.Draws > 1 ? _draw_card_btn_right : _draw_card_btn_left;
        if (result.Draws > 0) _node_draw_card_show.SetPrice(result._id, result._num);
        else _node_draw_card_show.SetPrice(button.Item, button.Price);
        _node_draw_card_show.Open(result._pubSDCList, _toggle_skip.IsOn, () => result.IsAffordable && button.BuyNum());
    }

    void OnClickRecruit()
    {
        if (State.drawScore < Parameter.PubSeniorScoreDraw)
        {
            PlayerTip.Show("pub_Insufficient_points");
            return;
        }
        Player.DPub.PubSeniorScoreDraw(static reply =>
        {
            State.drawScore -= Parameter.PubSeniorScoreDraw;
            var changes = (reply.Reward ?? []).Select(static item => (item.ID, item.Value));
            Post(GEventKey.E_PUB_DRAW_CARD_REWARD, DrawCardReward.Take(changes, draws: 0));
        });
    }
}
