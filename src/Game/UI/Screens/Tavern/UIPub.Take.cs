using Mosslight.Engine;
using Window = UIManager.UIName;

// Taking a card: the server draws one, and a light runs over the cards until it finds it.
public partial class UIPub
{
    /// <summary>The hero whom a new player meets in the tavern first. He joins the team at once.</summary>
    const int FirstHero = 101;

    const float _time_end_wait = 1, GuideTime = 0.2f;

    [Bound] SceneObject _card_guang = null!;

    /// <summary>The button over the whole screen while the light runs over the cards. A press ends the run.</summary>
    [Bound] SceneObject _node_end_action_btn = null!;
    [Bound] Button[] _btn_list = [];
    [Bound] ClipPlayer _animation = null!;

    // The buttons at which guides point.
    [Bound] SceneObject _guide_btnget = null!;
    [Bound] SceneObject _guide_close = null!;
    [Bound] SceneObject _guide_mul = null!;

    readonly List<UICardItem> _get_card = [];
    bool _is_enable_end_card_action, _is_click_end_card_action;

    public SceneObject GetGet() => _guide_btnget;
    public SceneObject GetClose() => _guide_close;
    public SceneObject GuideMulBtn() => _guide_mul;

    void OnClickGet()
    {
        if (!Player.DItem.IsItemEnough(_take_price.Item, _take_price.Cost))
        {
            PlayerTip.Show("lack_of_resources");
            return;
        }
        Player.DPub.DrawCard(_get_mul, OnDrawn, static () => PlayerTip.Show("gacha_failed"));
    }

    void OnDrawn(Response.PubCardDraw reply)
    {
        Player.DTask.TaskEvent(DataTaskTargetType.Pub, (int)DataTaskPubType.Recruit, 0, 1);
        int hero = 0, fragments = 0;
        bool isSeen = !LateAnswers.Instance.AreBeingHandled, isNew = false;
        foreach (var change in reply.detailItem ?? [])
        {
            if (!isSeen) Player.DItem.ItemGetTip(change.ID, change.Diff);
            if (change.Diff > 0 && Config.DHero.TryGetInfo(change.ID, out _))
            {
                (hero, isNew) = (change.ID, true);
                Player.DItem.SetItemValueDelta(hero, 1, is_max_limit: false, is_event: true);
                continue;
            }
            Player.DItem.SetItemValueDelta(change.ID, change.Diff, is_max_limit: false, is_event: true);
            if (change.Diff <= 0) continue;
            fragments = change.Diff;
            if (hero == 0) Config.DHero.TryGetHeroID(change.ID, out hero); // -1 for one whom only newer tables know, and who is on no card here
        }
        if (!isSeen)
        {
            CheckNeedUpdate();
            if (isNew) Welcome(hero);
        }
        else if (hero != 0 && this.Alive()) GetCard(hero, fragments);
        Player.DPlayer.EventLog(UserData.EventType.PubRecruitment, 1);
        Player.DUnlock.DoUnlockEvent(DataUnlockInfoType.PubRecruit);
    }

    void GetCard(int hero, int fragments)
    {
        _get_card.Clear();
        foreach (var card in _card_items)
            if (card.Object.Active && !card.IsGet) _get_card.Add(card);
        int target = _get_card.FindIndex(card => card.Hero == hero);
        if (target < 0)
        {
            CheckNeedUpdate(); // the board here is not the server's any more
            return;
        }
        _animation.Queue("PubUiDrawCard");
        SetBtn(false);
        Run(StartCardAction(target, fragments));
    }

    IEnumerator<Wait> StartCardAction(int target, int fragments)
    {
        Later(GuideClose, GuideTime);
        _node_end_action_btn.Active = true;
        _is_enable_end_card_action = _is_click_end_card_action = false;
        _card_guang.Active = true;
        LightCard(0);
        var run = new GlowRun(_get_card.Count, target);
        while (_get_card.Count > 1)
        {
            yield return Wait.Seconds(run.Wait);
            if (_is_click_end_card_action || run.IsDone) break;
            LightCard(run.Move());
            _is_enable_end_card_action = true;
        }
        _is_enable_end_card_action = false;
        LightCard(target);
        yield return Wait.Seconds(_time_end_wait);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PUB_HERO);
        yield return Wait.Seconds(_time_end_wait);
        EndCardAction(_get_card[target], fragments);
    }

    void LightCard(int card)
    {
        var place = _card_guang.Rect!;
        place.Offset = place.Offset with { X = _get_card[card].PositionX };
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PUB_ZHUANDONG);
    }

    void OnClickEndCardAction() => _is_click_end_card_action |= _is_enable_end_card_action;

    void EndCardAction(UICardItem card, int fragments)
    {
        _node_end_action_btn.Active = false;
        _card_guang.Active = false;
        card.GetCard();
        int hero = card.Hero;
        if (card.IsNew)
            Present(Window.HeroGet, new UIHeroGet.OpenInfo(hero, () => AfterHero(hero, fragments)));
        else PresentFragments(hero, fragments);
        _animation.Play("PubUiDrawCardBack");
        SetBtn(true);
    }

    void PresentFragments(int hero, int number)
    {
        var fragments = new UserData.Item { ID = Config.DHero.HeroFragment(hero), Value = number };
        Present(Window.RankRewardGet, new UIRankRewardGet.OpenInfo([fragments], CheckNeedUpdate));
    }

    static void Present(Window window, object info) => UIManager.Instance.OpenUI(window, info, UIManager.UIOpenMode.Add);

    void SetBtn(bool isOn)
    {
        foreach (var button in _btn_list) button.Usable = isOn;
    }

    void AfterHero(int hero, int fragments)
    {
        // Whoever paid for several takes at once gets the hero for one of them, and fragments for the others.
        if (fragments > 0) PresentFragments(hero, fragments);
        else CheckNeedUpdate();
        Welcome(hero);
    }

    static void Welcome(int hero)
    {
        if (hero == FirstHero) Player.DHero.JoinTeam(UserData.TeamType.World, hero, null); // so that he follows the team on the map
    }

    public void CheckNeedUpdate()
    {
        if (!this.Alive()) return;
        UpdateData();
        Later(GuideRef, GuideTime);
    }

    void GuideClose() => Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "0");
    void GuideRef() => Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "BtnPubGet");
}
