using Mosslight.Engine;
using PubRefreshType = ZRNetwork.PubRefreshType;

// The board: six cards behind a curtain that falls whenever they change.
public partial class UIPub
{
    /// <summary>A board gets new cards once this many have been taken.</summary>
    const int TakesFromABoard = 3;

    const float _open_wait_time = 0.5f, CardTime = 0.2f;

    [Bound] UICardItem[] _card_items = [];
    [Bound] SceneObject _btnGroup = null!;

    /// <summary>The buttons that choose by how much a card's price and fragments are multiplied: 1, 2 and so on.</summary>
    [Bound] Button[] _btn_muls = [];
    [Bound] SceneObject _btn_update = null!;
    [Bound] SceneObject _node_giveup_btn = null!;
    [Bound] Text _text_update_time = null!;
    [Bound] Text _text_take = null!;
    [Bound] UIPriceTag _price = null!;
    [Bound] SceneObject _text_get_line_node = null!;
    [Bound] Text _text_line_get_number = null!;
    [Bound] UIPubBonus _ui_pub_bonus = null!;
    [Bound] UIPubUpdate _pub_update = null!;

    /// <summary>Blocks all taps on the board while the curtain moves.</summary>
    [Bound] SceneObject _node_no_touch = null!;
    [Bound] ClipPlayer _curtain = null!;

    bool _is_curtain_close, IsShowOneByOne;
    bool _is_in_data;        // the board is not shown yet: the countdown waits
    bool _is_in_update_data; // the server has not answered yet
    int _get_mul, _count_down; // the multiplier is 0 until the first board of a visit has come
    PubRefreshType _refresh_type;
    TakePrice _take_price;

    void BeginBehindCurtain()
    {
        _btnGroup.Active = IsShowOneByOne = false;
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PUB_LIANZI_1);
        MoveCurtain("closed");
    }

    void MoveCurtain(string clip)
    {
        _node_no_touch.Active = true;
        _curtain.Object.Active = true;
        _curtain.Play(clip);
    }

    void OnCurtain(string clip)
    {
        if (clip == "open")
        {
            _is_curtain_close = false;
            _node_no_touch.Active = false;
            _curtain.Object.Active = false;
            return;
        }
        _is_curtain_close = IsShowOneByOne = true;
        if (clip == "closed") UpdateData();
        else SendRefresh(_refresh_type);
    }

    void OpenCurtain()
    {
        if (!_is_curtain_close) return;
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PUB_LIANZI_2);
        MoveCurtain("open");
    }

    /// <summary>Asks the server for the player's board of cards and shows it, with new cards if they are due.</summary>
    public void UpdateData()
    {
        if (_is_in_update_data) return;
        _is_in_data = _is_in_update_data = true;
        Player.DPub.UpdateData(OnBoard);
    }

    public override void TimeHasPassed() => UpdateData();

    /// <summary>Asks the server again for the board when the player comes back to it after a failure.</summary>
    void RetryBoard()
    {
        if (_is_in_data && _is_curtain_close) UpdateData();
    }

    void OnBoard(bool isLoaded)
    {
        _is_in_update_data = false;
        if (!this.Alive() || !IsSelf) return;
        if (_node_end_action_btn.Active) return; // the light needs the cards over which it runs; the board is fetched again after that
        if (!isLoaded)
        {
            _curtain.Object.Active = false;
            PlayerTip.Show("pub_update_failed");
            return;
        }
        var board = Player.Data.Pub;
        if (board.PubCountdown < 1) RefreshCard(PubRefreshType.Countdown);
        else if (board.GetNumber >= TakesFromABoard) RefreshCard(PubRefreshType.Maximum);
        else ShowBoard();
    }

    /// <summary>Closes the curtain and asks the server for new cards.</summary>
    public void RefreshCard(PubRefreshType type)
    {
        _refresh_type = type;
        if (_is_curtain_close)
        {
            SendRefresh(type);
            return;
        }
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PUB_LIANZI_1);
        MoveCurtain("close");
    }

    void SendRefresh(PubRefreshType type)
    {
        if (!Player.DPub.RefreshCard(type, isDone => Refreshed(type, isDone)) && IsSelf) ShowBoard();
    }

    void Refreshed(PubRefreshType type, bool isDone)
    {
        if (isDone && type is PubRefreshType.Ad or PubRefreshType.Coupon or PubRefreshType.Diamond)
        {
            _pub_update.Pay(type);
            Player.DTask.TaskEvent(DataTaskTargetType.Pub, (int)DataTaskPubType.Update, 0, 1);
        }
        if (!this.Alive() || !IsSelf) return;
        if (isDone)
        {
            UpdateData();
            return;
        }
        PlayerTip.Show("pub_update_failed");
        ShowBoard();
    }

    void ShowBoard()
    {
        OpenCurtain();
        var board = Player.Data.Pub;
        _count_down = board.PubCountdown;
        if (_get_mul == 0) _get_mul = Math.Max(1, board.GetMul); // later boards keep what the player has chosen, and so the price
        _btn_update.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.MoreRecruitment);
        _node_giveup_btn.Active = board.GetNumber > 0;
        _text_take.Content = Config.DLanguage.GetStringFormat("ui_draw_of", board.GetNumber + 1, TakesFromABoard);
        StopRoutine(nameof(RefreshCardOneByOne));
        if (board.PubCards is { Count: > 0 } cards) Run(RefreshCardOneByOne(cards));
        else ShowEmpty();
        _ui_pub_bonus.RefreshView();
        _is_in_data = false;
        if (!IsWaiting(CheckUpdateTime)) Every(CheckUpdateTime, 0, 1);
        if (FeatureAccess.IsUnlock(DataUnlockInfoID.MoreRecruitment) && _nav.CurrentKey == BoardTab) Post(GEventKey.E_UI_OPENMULUNLOCK);
    }

    void ShowEmpty()
    {
        foreach (var slot in _card_items)
        {
            slot.Object.Active = true;
            slot.SetNone();
        }
        UpdateMulButton(_get_mul);
        _btnGroup.Active = true;
        IsShowOneByOne = false;
    }

    IEnumerator<Wait> RefreshCardOneByOne(List<Response.PubHeroCard> cards)
    {
        bool isDealt = IsShowOneByOne;
        foreach (var slot in _card_items) slot.Object.Active = !isDealt;
        _btnGroup.Active = !isDealt;
        UpdateMulButton(_get_mul);
        if (isDealt) yield return Wait.Seconds(_open_wait_time);
        for (int i = 0; i < Math.Min(cards.Count, _card_items.Length); i++)
        {
            if (isDealt) yield return Wait.Seconds(CardTime);
            var slot = _card_items[i];
            slot.Object.Active = true;
            slot.InitLocalData(cards[i]);
            slot.UpdateNumber(_get_mul);
            if (!isDealt || slot.Hero == 0) continue;
            bool isOrange = Config.DHero.HeroQuality(slot.Hero) == DataQuality.Orange;
            ZRAudio.Instance.PlayEffect(isOrange ? GAudioKey.E_PUB_HERO_2 : GAudioKey.E_PUB_HERO_1);
        }
        _btnGroup.Active = true;
        IsShowOneByOne = false;
    }

    void CheckUpdateTime()
    {
        if (_is_in_data) return;
        if (_count_down > 0 && --_count_down == 0) UpdateData();
        _text_update_time.Content = ZRTool.TimeTextFullMinute(_count_down);
    }

    void OnClickMul(int multiple)
    {
        UpdateMulButton(multiple);
        foreach (var slot in _card_items) slot.UpdateNumber(multiple);
    }

    public void UpdateMulButton(int multiple)
    {
        for (int i = 0; i < _btn_muls.Length; i++)
        {
            _btn_muls[i].Usable = multiple != i + 1;
            _btn_muls[i].LooksOff = multiple == i + 1;
        }
        _get_mul = multiple;
        UpdateGetNumber();
    }

    public void UpdateGetNumber()
    {
        _take_price = TakePrice.Of(Player.Data.Pub, _get_mul, Config.DParameter.Data);
        _price.Show(_take_price.Item, _take_price.Cost);
        _text_get_line_node.Active = _take_price.IsReduced;
        _text_line_get_number.Content = _take_price.Full.Grouped();
    }

    void OnClickUpdate() => _pub_update.EnableShow(true);
    void OnClickGiveUp() => RefreshCard(PubRefreshType.GiveUp);
}
