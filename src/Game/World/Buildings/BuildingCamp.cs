using Mosslight.Engine;

/// <summary>
/// A camp where a hero lies asleep. Waking him gives him to the player, or his fragments if the player has that hero already.
/// </summary>
public class BuildingCamp : BuildingCon
{
    [Bound] SceneObject _tran_model = null!, _fire = null!;

    RoleSpineAnimation? _role_ani;
    UserData.Item? fragments;

    int Hero => FirstLevel.Param[0];
    static GUserDataHero Heroes => GUserData.Instance.DHero;

    protected override void Init()
    {
        if (IsHas)
        {
            IsUnlock = true;
            UI.DisableUI();
            _fire.Active = true;
            return;
        }
        UI.EnableConsumeShow(InitConsume(1));
        Config.DHero.Model(Hero, template =>
        {
            if (template == null || !this.Alive() || IsHas) return;
            _role_ani = template.Copy(_tran_model).Get<RoleSpineAnimation>();
            LieDown();
        });
        DoPrecondition();
    }

    protected override void Shown()
    {
        base.Shown();
        LieDown();
    }

    void LieDown()
    {
        if (_role_ani.Alive() && !IsHas && !_role_ani.IsDie) _role_ani.Die();
    }

    protected override void Reward()
    {
        if (!Heroes.IsHasHero(Hero))
        {
            base.Reward();
            return;
        }
        fragments = new() { ID = Config.DHero.HeroFragment(Hero), Value = Config.DParameter.FragmentsForHero };
        Items.AddItem(fragments.ID, fragments.Value, is_max_limit: false, is_event: true, is_tip_get: false, isOwed: true);
    }

    protected override void DoUnlock()
    {
        base.DoUnlock();
        _fire.Active = true;
        _role_ani?.Revive();
        UI.DisableUI();
        Later(ShowUI, 1);
        if (fragments == null) Heroes.JoinTeam(UserData.TeamType.World, Hero, InvokeJoinHero); // at once: the player may leave before he is shown
    }

    public void ShowUI()
    {
        _tran_model.Active = false;
        GUserData.Instance.SyncServer();
        if (fragments != null)
        {
            UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo([fragments]));
            return;
        }
        UIManager.Instance.OpenUI(UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(Hero));
        Later(InvokeJoinHero, 1);
    }

    /// <summary>Puts the woken hero on the map with the others, if he has a place in the team and has left the camp.</summary>
    public void InvokeJoinHero()
    {
        if (this.Alive() && !_tran_model.Active && Heroes.IsTeamHero(UserData.TeamType.World, Hero)
            && RoleManager.Instance.GetRole(Hero) == null) RoleManager.Instance.AddHero(Hero);
    }
}
