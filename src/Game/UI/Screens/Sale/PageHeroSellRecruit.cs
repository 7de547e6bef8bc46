using Mosslight.Engine;
using ActivityIdEnum = GUserDataActivity.ActivityIdEnum;

/// <summary>The page for recruiting at a hero's feast. That hero comes more often than others, and for certain after a number of draws.</summary>
public class PageHeroSellRecruit : SalePage
{
    // The two promises that are kept after a number of draws: the hero of the feast, and any legendary one.
    const int DesignatedHero = 1, LegendaryHero = 2;

    [Bound] UIChances _ui_draw_card_help = null!;
    [Bound] UIDrawCardShow _hero_draw_card_show_ui = null!;
    [Bound] UIHeroFigure _model = null!;
    [Bound] SceneObject _tran_shadow = null!;

    /// <summary>The picture of what is featured, if that is no hero.</summary>
    [Bound] Image _img_item = null!;
    [Bound] Text text_tips_name = null!;
    [Bound] Text text_tips_must_get_hero = null!;
    [Bound] Text text_tips_must_get_seris = null!;
    [Bound] HeroSellDrawCard_item_Btn btn_recruit_once = null!;
    [Bound] HeroSellDrawCard_item_Btn btn_recruit_tenth = null!;
    [Bound] Toggle _toggle_skip = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;
    static GUserDataActivityHeroSell Sale => Player.DActivity.HeroSellCon;
    static Response.ActivityDrawConfigData? Activity => Sale.DrawCardOpen(out var config) ? config : null;

    protected override int? CloseAt => Activity?.closeAt;

    /// <summary>The item that comes more often, mostly a hero; 0 for none, or one that only newer tables know.</summary>
    static int Featured => Activity is { recommend: [var item, ..] } && Config.DItem.TryGetInfo(item, out _) ? item : 0;

    protected override void Created()
    {
        Listen<HeroSellDrawCard>(GEventKey.E_RECRUIT_DRAW_CARD_REWARD, OnDrawn);
        Listen(GEventKey.E_SHOP_DATA_CHANGE, () =>
        {
            if (Object.ActiveInTree) RefreshView(); // bought tickets may arrive while the page is open
        });
    }

    public override void SetPopParent(SceneObject popParent)
    {
        _ui_draw_card_help.Object.SetParent(popParent, keepWorld: false);
        _hero_draw_card_show_ui.Object.SetParent(popParent, keepWorld: false);
    }

    /// <summary>Shows the page at once, and again when the server has told after how many draws the promised heroes come.</summary>
    public override void Show()
    {
        HidePops();
        SetModel();
        base.Show();
        Sale.ActivityDrawListGet(_ =>
        {
            if (this.Alive() && Object.ActiveInTree) RefreshView();
        });
    }

    public override void Hide()
    {
        base.Hide();
        HidePops();
    }

    void HidePops()
    {
        _ui_draw_card_help.Close();
        _hero_draw_card_show_ui.Close();
    }

    protected override void RefreshTime()
    {
        if (CloseAt == null) Hide();
        else base.RefreshTime();
    }

    void SetModel()
    {
        var row = Featured == 0 ? null : Config.DItem.Info(Featured);
        bool isHero = row?.Type == DItemType.Hero;
        _model.Object.Active = _tran_shadow.Active = isHero;
        _img_item.Object.Active = row != null && !isHero;
        text_tips_name.Content =
            row == null ? "" : Config.DLanguage.GetStringFormat("hero_sell_recruit_up_rate_text", Config.DLanguage.GetString(row.Name));
        if (isHero) _model.UpdateHero(Featured);
        else if (row != null) _img_item.Sprite = Config.DItem.IconSprite(Featured);
    }

    protected override void RefreshView()
    {
        if (Activity is not { } activity) return;
        btn_recruit_once.InitBtn(activity.consume ?? []);
        btn_recruit_tenth.InitBtn(activity.consume ?? []);
        string name = Featured == 0 ? "" : Config.DLanguage.GetString(Config.DItem.Info(Featured).Name);
        text_tips_must_get_hero.Content = Featured == 0 ? "" :
            Promise(activity, DesignatedHero, "text_hero_sell_recruit_again_x_time_must_get_designated_heroes", name);
        text_tips_must_get_seris.Content =
            Promise(activity, LegendaryHero, "text_hero_sell_recruit_again_x_time_must_get_legendary_heroes", name);
    }

    static string Promise(Response.ActivityDrawConfigData activity, int kind, string key, string name)
    {
        if (activity.guarantee?.TryGetValue(kind, out int draws) != true) return "";
        int done = Sale.TryGetActivityDrawCard(ActivityIdEnum.UpDrawCard, out var draw) ? draw.drawCount?.GetValueOrDefault(kind) ?? 0 : 0;
        return Config.DLanguage.GetStringFormat(key, draws - done, name);
    }

    void OnDrawn(HeroSellDrawCard drawn)
    {
        if (Sale.TryGetActivityDrawCard((ActivityIdEnum)drawn._adc.id, out var draw)) draw.drawCount = drawn._adc.drawCount;
        if (!Object.ActiveInTree) return;
        RefreshView();
        var button = drawn._dcr.Draws > 1 ? btn_recruit_tenth : btn_recruit_once;
        _hero_draw_card_show_ui.SetPrice(drawn._dcr._id, drawn._dcr._num);
        _hero_draw_card_show_ui.Open(drawn._dcr._pubSDCList, _toggle_skip.IsOn, () => drawn._dcr.IsAffordable && button.BuyNum());
    }

    void OnClickHelp()
    {
        if (Activity is { list: { } prizes }) _ui_draw_card_help.Open(TavernChances.Feast(prizes, Featured));
    }

    void OnClick() => Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(Featured, text_tips_name.Object));
}
