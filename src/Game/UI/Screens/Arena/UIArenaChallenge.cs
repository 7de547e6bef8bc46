using Mosslight.Engine;

/// <summary>Opponents to choose from. Much weaker ones can be swept aside without a fight.</summary>
public class UIArenaChallenge : GameBehaviour
{
    [Bound] Text _text_ticket = null!, _text_cd = null!;
    [Bound] SceneObject _btn_refresh = null!;
    [Bound] CellPool<UIArenaChallengeItem> _items = null!;
    [Bound] UIArenaTicketBuy _ui_ticket_buy = null!;

    List<Response.ArenaRankData> _list = [];

    static GUserData Player => GUserData.Instance;
    static GUserDataArena Arena => Player.DArena;
    static int PurchasesLeft => UIArenaTicketBuy.Left;

    protected override void Started()
    {
        _ui_ticket_buy.ActionConfirm = static number => Arena.ArenaTicketBuy(number, null);
        Listen(GUserDataItem.ItemEventKey(Arena.TicketItemId), RefreshTicket);
        Listen(GEventKey.E_UPDATE_TEAM_POWER, RefreshView);
    }

    public void Show(List<Response.ArenaRankData> opponents)
    {
        Object.Appear();
        _list = opponents;
        RefreshTicket();
        RefreshBtnView();
        RefreshView();
    }

    public void Hide() => Object.Vanish();

    /// <summary>Puts the offer of tickets away, also when the whole window closes, as it does when the team falls.</summary>
    protected override void Hidden() => _ui_ticket_buy.Object.Active = false;

    protected override void Step() => RefreshBtnView();

    void RefreshBtnView()
    {
        bool isReady = Arena.RefreshChallengeCd <= 0;
        _btn_refresh.Active = isReady;
        _text_cd.Content = isReady ? "" : GConfigData.Instance.DLanguage.GetStringFormat("time_4", (int)MathF.Ceiling(Arena.RefreshChallengeCd));
    }

    void RefreshTicket() => _text_ticket.Content = $"{Player.DItem.ItemValue(Arena.TicketItemId)}";

    void RefreshView() => _items.Show(_list, (cell, opponent) => cell.SetData(opponent, this));

    void OnRefreshBtnClick()
    {
        if (Arena.RefreshChallengeCd > 0) return;
        Arena.ArenaOpponentListGet(true, opponents =>
        {
            _list = opponents;
            if (this.Alive()) RefreshView();
        });
    }

    /// <summary>Whether there is a team and a ticket; if not, the player is shown the way to them.</summary>
    /// <param name="begin">Called when the player has chosen a team and wants to fight.</param>
    bool CanFight(System.Action begin)
    {
        if (Player.DHero.TeamInfo(UserData.TeamType.Arena).Team.Count == 0)
        {
            UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, new UIHeroTeam.Challenge(UserData.TeamType.Arena, begin), UIManager.UIOpenMode.Add);
            PlayerTip.Show("hero_team_empty_tips");
        }
        else if (Player.DItem.ItemValue(Arena.TicketItemId) >= 1) return true;
        else if (PurchasesLeft >= 1) _ui_ticket_buy.Show();
        else PlayerTip.Show("lack_of_ticket");
        return false;
    }

    public void OnChallengeBtnClick(Response.ArenaRankData opponent)
    {
        if (!CanFight(() => OnChallengeBtnClick(opponent))) return;
        Arena.CurrentOpponent = opponent;
        Arena.ArenaChallengeStart(opponent.userID, opponent.isBot, static () =>
        {
            Player.CurrentDungeonName = "ui_arena";
            Player.CurrentTeamType = UserData.TeamType.Arena;
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneArena);
        });
    }

    public void OnCrushBtnClick(Response.ArenaRankData opponent)
    {
        if (!CanFight(() => OnCrushBtnClick(opponent))) return;
        int score = Arena.MyRankData?.score ?? 0;
        Arena.ArenaCrushOpponent(opponent.userID, opponent.isBot, (change, gains) => Arena.ArenaEnterDataGet(() =>
        {
            if (!this.Alive()) return;
            UIManager.Instance.OpenUI(UIManager.UIName.DungeonFinish, ArenaResult.Of(true, gains, score, change, 0), UIManager.UIOpenMode.Add);
            Hide();
        }));
    }

    void OnTicketAddBtnClick()
    {
        if (PurchasesLeft > 0) _ui_ticket_buy.Show();
        else PlayerTip.Show("not_purchase_times");
    }
}
