using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The trial of the feast: the heroes to fight, the boxes to be won, and the players who have hit hardest.</summary>
public class PageHeroSellTrial : SalePage
{
    const int TrialId = (int)GUserDataActivity.ActivityIdEnum.HeroTrial;

    [Bound] SceneObject _ui_trial_help = null!;
    [Bound] HeroSellTrialRankUI _hero_sell_trial_rank_ui = null!;

    /// <summary>The heroes to fight.</summary>
    [Bound] UIHeroFigure[] _hero_model_arry = [];
    [Bound] CellPool<HeroSellTrialRankItemUI> _hero_rank_item = null!;
    [Bound] Text _text_max_single_damage = null!;
    [Bound] HeroSellTrialBoxConUI _hero_sell_trial_box_con = null!;

    static GUserData Player => GUserData.Instance;
    static GUserDataActivityHeroSellTrial Trial => Player.DActivity.HeroSellTrialCon;

    protected override int? CloseAt => Trial.TrailOpen(TrialId, out var trial) ? trial.closeAt : null;

    protected override void Created() => Listen(GEventKey.E_TIME_HAS_PASSED, () =>
    {
        if (!Object.ActiveInTree) return;
        Ask(); // the others have gone on
        if (_hero_sell_trial_rank_ui.Object.Active) OpenRankUI();
    });

    public override void SetPopParent(SceneObject popParent)
    {
        _hero_sell_trial_box_con.Object.SetParent(popParent, keepWorld: false); // what puts a box's tip away lies over the window's close button there
        _ui_trial_help.SetParent(popParent, keepWorld: false);
        _hero_sell_trial_rank_ui.Object.SetParent(popParent, keepWorld: false);
    }

    /// <summary>Shows the trial as it was known last, and again when the server has sent the latest.</summary>
    public override void Show()
    {
        AbleObj(false);
        _hero_sell_trial_box_con.Object.Active = true;
        base.Show();
        Ask();
    }

    void Ask() => Trial.ActivityHeroTrialEnterDataGet(TrialId, _ =>
    {
        if (this.Alive() && Object.ActiveInTree) RefreshView();
    });

    public override void Hide()
    {
        base.Hide();
        AbleObj(false);
        _hero_sell_trial_box_con.Object.Active = false;
    }

    void AbleObj(bool isShown)
    {
        _ui_trial_help.Active = isShown;
        _hero_sell_trial_rank_ui.Object.Active = isShown;
    }

    protected override void RefreshTime()
    {
        if (CloseAt == null) Hide();
        else base.RefreshTime();
    }

    protected override void RefreshView()
    {
        if (!Trial.TryGetConfigInfo(TrialId, out var trial)) return;
        int best = Trial.HeroTrialEnterData?.myDamage ?? 0;
        _text_max_single_damage.Content = GConfigData.Instance.DLanguage.GetStringFormat(
            "text_hero_sell_trial_max_damage", best.Grouped());
        _hero_sell_trial_box_con.UpdateData(trial.damageReward, best);
        for (int i = 0; i < _hero_model_arry.Length; i++)
        {
            _hero_model_arry[i].Object.Active = i < trial.heroes.Count;
            if (i < trial.heroes.Count) _hero_model_arry[i].UpdateHero(trial.heroes[i].id);
        }
        SetRankData(Trial.HeroTrialEnterData?.topRank ?? []);
    }

    void SetRankData(List<Response.ActivityHeroTrialRank> leaders)
    {
        _hero_rank_item.Show(leaders.Count);
        for (int i = 0; i < leaders.Count; i++) _hero_rank_item[i].UpdataData(leaders[i], i + 1);
    }

    void OnClickHelp() => _ui_trial_help.Appear();
    void OnClickUnderstood() => _ui_trial_help.Vanish();
    void OpenRankUI() => _hero_sell_trial_rank_ui.Show();
    void OnTeamBtnClick() => UIManager.Instance.OpenUI(Window.HeroTeam, UserData.TeamType.ActivityTrial, UIManager.UIOpenMode.Add);

    void OnChallengeBtnClick()
    {
        if (Player.DHero.TeamHeroNumber(UserData.TeamType.ActivityTrial) == 0)
        {
            OnTeamBtnClick();
            return;
        }
        Trial.ActivityHeroTrialChallengeStart(TrialId, static _ =>
        {
            Player.CurrentDungeonName = "activity_trial";
            Player.CurrentTeamType = UserData.TeamType.ActivityTrial;
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.ActivityTrialScene);
        });
    }
}
