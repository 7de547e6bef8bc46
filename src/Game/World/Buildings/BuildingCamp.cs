using Mosslight.Engine;

/// <summary>A camp where a hero lies asleep. Who wakes him gains a companion.</summary>
public class BuildingCamp : BuildingCon
{
    [Bound] SceneObject _tran_model = null!;

    RoleSpineAnimation? _role_ani;

    int Hero => FirstLevel.Param[0];

    protected override void Init()
    {
        if (IsHas)
        {
            IsUnlock = true;
            UI.DisableUI();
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

    protected override void DoUnlock()
    {
        base.DoUnlock();
        _role_ani?.Revive();
        UI.DisableUI();
        Later(ShowUI, 1);
    }

    public void ShowUI()
    {
        _tran_model.Active = false;
        GUserData.Instance.SyncServer();
        UIManager.Instance.OpenUI(UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(Hero));
        Later(InvokeJoinHero, 1);
    }

    public void InvokeJoinHero() => GUserData.Instance.DHero.JoinTeam(UserData.TeamType.World, Hero, () =>
    {
        if (RoleManager.IsInitialized && RoleManager.Instance.GetRole(Hero) == null) RoleManager.Instance.AddHero(Hero);
    });
}
