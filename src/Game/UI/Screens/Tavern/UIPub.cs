using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The tavern: a board of hero cards, the grand draw, and the diviner.</summary>
public partial class UIPub : UIBase
{
    const int BoardTab = 1, DrawTab = 2, DivineTab = 3;

    [Bound] UINav _nav = null!;
    [Bound] SceneObject _btn_draw_card = null!;
    [Bound] SceneObject _btn_divine = null!;
    [Bound] SceneObject _draw_red_dot = null!;
    [Bound] SceneObject _node_board = null!;
    [Bound] UIDrawCard _ui_draw_Card = null!;
    [Bound] UIDivine _ui_divine = null!;
    [Bound] UIChances _probability = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    protected override void Created()
    {
        base.Created();
        _nav.ActionClick = ShowTab;
        _curtain.Completed += OnCurtain;
        _pub_update.ActionRefresh = RefreshCard;
        foreach (var card in _card_items) card.ActionClick = ShowHero;
        Listen(GEventKey.E_UNLOCK_UNLOCK_ID, ShowTabs);
        Listen(GEventKey.E_WISH_HEROS, () =>
        {
            if (IsSelf) UpdateData();
        });
        Listen(GEventKey.E_PUB_REFRESH_DRAW_CARD, ShowNews);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_Pub);
        if (IsComingBack && _node_end_action_btn.Active) return; // the light still runs over the cards, and needs them as they are
        _probability.Close();
        _pub_update.EnableShow(false);
        _card_guang.Active = false;
        _node_end_action_btn.Active = false;
        if (!IsComingBack) _get_mul = 0; // one that was only looked at on an earlier visit is forgotten
        BeginBehindCurtain();
        ShowTabs();
        ShowNews();
        _nav.Clickitems(!IsComingBack && FeatureAccess.IsUnlock(DataUnlockInfoID.SeniorRecruit) ? DrawTab : _nav.CurrentKey);
        Post(GEventKey.E_UI_OPENPUB);
    }

    void ShowTabs()
    {
        _btn_draw_card.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.SeniorRecruit);
        _btn_divine.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.Divine);
    }

    void ShowNews() => _draw_red_dot.Active = Player.Data.PubSeniorDrawData.freeTimes;

    void ShowTab(int tab)
    {
        _node_board.Active = tab == BoardTab;
        if (tab == DrawTab) _ui_draw_Card.Open(this);
        else _ui_draw_Card.Close();
        if (tab == DivineTab) _ui_divine.Open();
        else _ui_divine.Close();
        if (tab != BoardTab) return;
        foreach (var card in _card_items) card.UpdateOwned();
        RetryBoard();
    }

    public void OnPubBtnClick() => _nav.Clickitems(BoardTab);

    void OnClickHelp()
    {
        if (_nav.CurrentKey == BoardTab) _probability.Open(TavernChances.Board());
        else if (_nav.CurrentKey == DrawTab) _probability.Open(TavernChances.SeniorDraw());
        else _probability.Open(TavernChances.Divination());
    }

    static void ShowHero(int hero) =>
        UIManager.Instance.OpenUI(Window.Upgrade, new UIHeroUpgrade.OpenInfo(0, [hero], IsCanUpgrade: false), UIManager.UIOpenMode.Add);

    protected override void DoClose()
    {
        _ui_divine.Close();
        _ui_draw_Card.Close();
        StopRoutine(nameof(RefreshCardOneByOne));
        CancelLater(CheckUpdateTime);
        Post(GEventKey.E_GUIDE_CHANGE_NAME);
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_CITY);
    }
}
