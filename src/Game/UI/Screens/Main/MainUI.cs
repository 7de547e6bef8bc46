using Mosslight.Engine;

/// <summary>
/// The screen around the world map, below all windows: the player's state, the ways to the features and what is new in them. It is
/// there as long as the main scene.
/// </summary>
public partial class MainUI : GameBehaviour
{
    /// <summary>Seconds from a change of food or level to the check whether a hero can be upgraded. One check serves all such changes.</summary>
    const float HeroDelay = 0.5f;

    [Bound] SceneObject _node_bg = null!;

    // The player
    [Bound] UIImageAdjust _image_player_icon = null!;
    [Bound] Text _text_level = null!, _text_level_exp = null!, _power = null!, _team_number = null!;
    [Bound] UIProgressImage _progress_level_exp = null!;
    [Bound] SceneObject _node_energy = null!;
    [Bound] Image _task_img = null!;

    // Buttons that come and go
    [Bound] SceneObject _pass_btn = null!, _btn_first_pay = null!, _btn_gift_pack_push = null!, _btn_privilege = null!;
    [Bound] SceneObject _node_archer_tower = null!, _node_return = null!;
    [Bound] Button _btn_archer_tower = null!, _btn_return = null!, _btn_benefit_active = null!, _btn_limit_active = null!;
    [Bound] Button _btn_guild_management = null!, _btn_sidebar = null!;
    [Bound] Image _img_archer_tower_cd = null!;
    [Bound] UITimeCount _text_ui_benefit_time_count = null!;
    [Bound] Text _text_limit_activity_countdown = null!;

    // Red dots
    [Bound] SceneObject _node_red_dot_first_pay = null!, _node_red_dot_limited = null!;
    [Bound] SceneObject _node_red_dot_shop = null!, _pass_red_dot = null!, _btn_benefit_active_red_dot = null!;
    [Bound] SceneObject _node_red_dot_hero_up = null!, _node_red_dot_hero_up_team = null!, _node_red_dot_guild = null!;
    [Bound] SceneObject _node_red_dot_challenge = null!, _node_red_dot_rest = null!, _node_sidebar_red_dot = null!;

    [Bound] UIMainSidebar _node_sidebar = null!;
    [Bound] UIMainArcherTower _ui_archer_tower = null!;

    /// <summary>Covers the main screen and catches all taps while the player can't steer the team.</summary>
    [Bound] SceneObject _node_no_touch = null!;

    [Bound] SceneObject[] _node_hide_before_save_villege = [], _node_hide_when_building_upgrade = [], _node_hide_in_archer_tower = [];

    /// <summary>The places on the main screen to which pictures of gained things fly.</summary>
    [Bound] UITip.FlyTarget[] FlyTargets = [];

    Text _text_energy = null!, _text_gift_pack_push = null!;
    UIProgressImage _node_energy_progress = null!;
    int _limit_activity_clost_at;
    float _timer = 1;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    protected override void Created()
    {
        _text_energy = _node_energy.GetInChildren<Text>(inactive: true)!;
        _node_energy_progress = _node_energy.GetInChildren<UIProgressImage>(inactive: true)!;
        _text_gift_pack_push = _btn_gift_pack_push.FindDeep("Time")!.Get<Text>()!;
        _img_archer_tower_cd.Share = 0;
        _node_no_touch.Active = false;
        ListenToEvents();
        ShowPower();
    }

    protected override void Started()
    {
        foreach (var o in (ReadOnlySpan<SceneObject>)
            [_pass_btn, _node_return, _node_archer_tower, _btn_privilege, _btn_benefit_active.Object, _btn_benefit_active_red_dot, _btn_limit_active.Object])
            o.Active = false;
        _btn_gift_pack_push.Active = Player.DGiftPackPush.IsHasGiftPackPush;
        _ui_archer_tower.EnableShow(false);
        foreach (var target in FlyTargets) Post(GEventKey.E_UI_TIP_ADD_FLY_TARGET, target);
        Run(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        _btn_privilege.GetInChildren<Button>(inactive: true)!.Clicked.Add(OnPrivilegeBtnClick);
        _btn_sidebar.Clicked.Add(OnSidebarBtnClick);

        ShowExp();
        if (Player.DEnergy.CurrentEnergy >= 0) ShowEnergy();
        ShowTeam();
        ShowLeader();
        ShowReturn();
        ShowArcherTower();
        ShowGuild();
        ShowSavedVillage();
        UpdateHeroUpRedDot();
        ShowBetterTeam();
        ShowChallengeNews();
        ShowGuildNews();
        Player.DGuild.FetchOwnHallQuietly();
        ShowShopNews();
        AskPass();
        ShowSidebarNews();
        ShowRestNews();
        AskActivities();
        ShowFirstPay();
        ShowPrivilege();
        if (Player.DEnergy.CurrentEnergy >= 0) ShowEnergy();
        Player.DEnergy.GetEnergyInfo(ShowEnergy);
    }

    protected override void Step()
    {
        float elapsed = Runtime.Clock.Delta;
        _timer += elapsed;
        if (_timer > 1)
        {
            _timer = 0;
            ShowGiftPack();
            ShowLimitedTime();
        }
        if (_ui_archer_tower.IsCD) CoolDown(elapsed);
    }

    void CoolDown(float elapsed)
    {
        _ui_archer_tower.CDTime -= elapsed;
        _img_archer_tower_cd.Share = _ui_archer_tower.CDTime / Config.DParameter.ArcherTowerCD;
        if (_ui_archer_tower.CDTime <= 0) _ui_archer_tower.IsCD = false;
    }

    static void Show(SceneObject[] nodes, bool isShown)
    {
        foreach (var node in nodes) node.Active = isShown;
    }
}
