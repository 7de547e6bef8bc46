using Window = UIManager.UIName;

// What the buttons do. The template names these methods.
public partial class MainUI
{
    static bool IsInArcherTower => RoleManager.IsInitialized && RoleManager.Instance.IsInArcherTower;

    void OnClickHeroUI() => FeatureAccess.Open(Window.Hero, DataUnlockInfoID.HeroLists);
    void OnClickShop() => FeatureAccess.Open(Window.Shop, DataUnlockInfoID.Shop);
    void OnClickOpenShop() => FeatureAccess.Open(Window.Shop);
    void OnClickSevenDay() => FeatureAccess.Open(Window.SevenLogin);
    void OnClickOffline() => FeatureAccess.Open(Window.Offline);
    void OnClickFirstPay() => FeatureAccess.Open(Window.FirstPay);
    void OnClickGiftPackPush() => FeatureAccess.Open(Window.GiftPackPush);
    void OnClickEnergyShop() => FeatureAccess.Open(Window.EnergyShop);
    void OnClickSetting() => FeatureAccess.Open(Window.Setting);
    void OnClickWish() => FeatureAccess.Open(Window.GoddessWish);
    void OnClickActivity() => FeatureAccess.Open(Window.Activity);
    void OnClickLimitActivity() => FeatureAccess.Open(Window.HeroSell);
    void OnPrivilegeBtnClick() => FeatureAccess.Open(Window.Privilege);
    void OnClickPass() => FeatureAccess.Open(Window.Pass);
    void OnSidebarBtnClick() => _node_sidebar.Open();

    void OnClickMap()
    {
        if (!IsInArcherTower) FeatureAccess.Open(Window.Map);
    }

    void OnClickChallenge()
    {
        if (!IsInArcherTower) FeatureAccess.Open(Window.Challenge, DataUnlockInfoID.Tower);
    }

    void OnClickCelebration()
    {
        if (!IsInArcherTower) FeatureAccess.Open(Window.Celebration);
    }

    /// <summary>Leads members into their guild's hall, and all others to the guilds that they may join.</summary>
    void OnClickGuildPage()
    {
        if (!FeatureAccess.CanEnter(DataUnlockInfoID.Guild)) return;
        if (Player.Data.GuildInfo.Id != 0)
        {
            UIManager.Instance.CloseUI(Window.GuildManagement);
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.GuildScene);
            return;
        }
        UIManager.Instance.CloseUI(Window.Guild);
        UIManager.Instance.OpenUI(Window.GuildManagement);
    }

    void OnClickArena()
    {
        if (!FeatureAccess.CanEnter(DataUnlockInfoID.Arena)) return;
        Player.DArena.ArenaEnterDataGet(static () =>
        {
            Player.DHero.TeamPowerNumber(UserData.TeamType.Arena, is_sync_server: true);
            UIManager.Current?.OpenUI(Window.Arena);
        });
    }

    /// <summary>Asks the <see cref="BuildManager"/> to put up the two doors between home and the team.</summary>
    void OnClickReturn() => Post(GEventKey.E_TRANSMIT_DOOR_SHOW);

    void OnClickArcherTower()
    {
        if (!FeatureAccess.CanEnter(DataUnlockInfoID.Archer)) return;
        _ui_archer_tower.Show(() =>
        {
            _ui_archer_tower.EnableShow(false);
            Show(_node_hide_in_archer_tower, false);
        });
    }
}
