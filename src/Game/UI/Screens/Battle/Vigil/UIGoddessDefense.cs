using Mosslight.Engine;

/// <summary>The way into Aurora's vigil: a ladder of levels that costs tickets, and an endless one that is ranked.</summary>
public class UIGoddessDefense : UIBase
{
    const int Normal = 1, Endless = 2;

    [Bound] UINav _nav = null!;
    [Bound] SceneObject[] _normal_nodes = [], _endless_nodes = [];
    [Bound] Text _text_difficulty = null!, _text_ticket = null!, _text_wave = null!, _text_rank_time = null!;
    [Bound] SceneObject _btn_left = null!, _btn_right = null!, _node_rank_time = null!;
    [Bound] UIRewardNode _rewards = null!;
    [Bound] Button _btn_start = null!;

    int _normal_level;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;
    static UserData.GoddessDefenseData Defence => Player.Data.GoddessDefense;
    static int Ticket => Config.DParameter.Data.GoddessDefenseItem;
    static int Tickets => Player.DItem.ItemValue(Ticket);

    protected override void Created()
    {
        base.Created();
        _nav.ActionClick = UpdateState;
        UpdateState(_nav.CurrentKey);
    }

    protected override void Started() => Listen(GUserDataItem.ItemEventKey(Ticket), ShowTickets);

    public override void Open(object? value)
    {
        base.Open(value);
        if (!IsComingBack) UpdateNormal();
        _text_wave.Content = Config.DLanguage.GetStringFormat("max_wave", Defence.MaxWave);
        CancelAllLater();
        Every(ShowRankTime, 0, 1);
        ShowTickets();
        CheckRankReward();
    }

    protected override void DoClose() => CancelAllLater();

    void UpdateState(int key)
    {
        foreach (var node in _normal_nodes) node.Active = key == Normal;
        foreach (var node in _endless_nodes) node.Active = key == Endless;
        ShowRankTime();
        ShowWhetherOpen();
    }

    void UpdateNormal()
    {
        _normal_level = Defence.Level;
        ShowLevel();
    }

    /// <summary>Shows how many tickets the player has. More may come while the window is open: with last week's prize, or from the shop.</summary>
    void ShowTickets()
    {
        if (!IsSelf) return;
        CancelLater(CheckNormalItemTime);
        _text_ticket.Content = $"{Tickets}";
        ShowWhetherOpen();
        if (Tickets < 1)
            Player.DGoddessDefense.ItemAddTime(_ =>
            {
                if (!this.Alive() || !IsSelf || Tickets > 0) return;
                CancelLater(CheckNormalItemTime); // the countdown that an earlier answer has started
                Every(CheckNormalItemTime, 0, 1);
            });
    }

    void ShowWhetherOpen() => _btn_start.LooksOff = _nav.CurrentKey == Normal && Tickets < 1;

    void ShowLevel()
    {
        _text_difficulty.Content = Config.DLanguage.GetStringFormat("difficulty", _normal_level);
        _btn_left.Active = _normal_level > 1;
        _btn_right.Active = _normal_level < Defence.MaxLevel;
        var drop = Config.DDrop.Info(Config.DParameter.GoddessDefenseLevel(_normal_level).Drop);
        _rewards.ShowTip([.. drop.Reward.Select(static reward => reward.type).Distinct()]);
    }

    void OnClickNormalLeft() => Turn(-1);
    void OnClickNormalRight() => Turn(1);

    void Turn(int step)
    {
        _normal_level = Math.Clamp(_normal_level + step, 1, Defence.MaxLevel);
        ShowLevel();
    }

    /// <summary>Shows the number of tickets, or the time to the next one if there is none.</summary>
    void CheckNormalItemTime() => _text_ticket.Content = Tickets < 1 ? ZRTool.TimeTextFullHour(Player.SecondsToNextDay) : $"{Tickets}";

    void ShowRankTime()
    {
        int left = Defence.UpdateTime;
        _node_rank_time.Active = left > 0 && _nav.CurrentKey == Endless;
        _text_rank_time.Content = Config.DLanguage.GetStringFormat("ui_ranking_closes_in", ZRTool.TimeText(left));
    }

    void OnClickStart()
    {
        if (!FeatureAccess.CanEnter(DataUnlockInfoID.Goddess)) return; // a goal of the first seven days may lead here early
        bool isEndless = _nav.CurrentKey == Endless;
        if (!isEndless && Tickets < 1)
        {
            PlayerTip.Show("lack_of_ticket");
            return;
        }
        if (isEndless && string.IsNullOrEmpty(Player.Data.NickName))
        {
            UIManager.Instance.OpenUI(UIManager.UIName.Name, null, UIManager.UIOpenMode.Add);
            return;
        }
        if (!isEndless) Player.DGoddessDefense.SetLevel(_normal_level);
        Player.IsGoddessDefenseEndless = isEndless;
        Player.CurrentDungeonName = "ui_goddess_defense";
        UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, UserData.TeamType.GoddessDefense);
    }

    void OnClickRank() => UIManager.Instance.OpenUI(UIManager.UIName.Rank, DataRankType.GoddessDefense, UIManager.UIOpenMode.Add);

    void OnClickShop() => UIManager.Instance.OpenUI(UIManager.UIName.Shop, new ShopUI.Param(1, TitleType.Advertising));

    void CheckRankReward() => Player.DGoddessDefense.GetRankReward(gifts =>
    {
        if (gifts.Count > 0) UIManager.Current?.OpenUI(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo(gifts), UIManager.UIOpenMode.Add);
        else if (!Player.GoddessRankReward) PlayerTip.Show("no_rank_no_reward");
        Player.GoddessRankReward = true;
    });
}
