using Window = UIManager.UIName;

// What the buttons do. The template names these methods.
public partial class MainUI
{
    static bool IsInArcherTower => RoleManager.IsInitialized && RoleManager.Instance.IsInArcherTower;

    void OnClickHeroUI() => FeatureDoor.Open(Window.Hero, DataUnlockInfoID.HeroLists);
    void OnClickShop() => FeatureDoor.Open(Window.Shop, DataUnlockInfoID.Shop);
    void OnClickOpenShop() => FeatureDoor.Open(Window.Shop);
    void OnClickSevenDay() => FeatureDoor.Open(Window.SevenLogin);
    void OnClickOffline() => FeatureDoor.Open(Window.Offline);
    void OnClickPass() => FeatureDoor.Open(Window.Pass);
    void OnClickFirstPay() => FeatureDoor.Open(Window.FirstPay);
    void OnClickGiftPackPush() => FeatureDoor.Open(Window.GiftPackPush);
    void OnClickEnergyShop() => FeatureDoor.Open(Window.EnergyShop);
    void OnClickSetting() => FeatureDoor.Open(Window.Setting);
    void OnClickWish() => FeatureDoor.Open(Window.GoddessWish);
    void OnClickActivity() => FeatureDoor.Open(Window.Activity);
    void OnClickLimitActivity() => FeatureDoor.Open(Window.HeroSell);
    void OnPrivilegeBtnClick() => FeatureDoor.Open(Window.Privilege);
    void OnSidebarBtnClick() => _node_sidebar.Open();

    void OnClickMap()
    {
        if (!IsInArcherTower) FeatureDoor.Open(Window.Map);
    }

    void OnClickChallenge()
    {
        if (!IsInArcherTower) FeatureDoor.Open(Window.Challenge, DataUnlockInfoID.Tower);
    }

    void OnClickCelebration()
    {
        if (!IsInArcherTower) FeatureDoor.Open(Window.Celebration);
    }

    /// <summary>Leads members into their guild's hall, and all others to the guilds that they may join.</summary>
    void OnClickGuildPage()
    {
        if (!FeatureDoor.CanEnter(DataUnlockInfoID.Guild)) return;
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
        if (!FeatureDoor.CanEnter(DataUnlockInfoID.Arena)) return;
        Player.DArena.ArenaEnterDataGet(static () =>
        {
            Player.DHero.TeamPowerNumber(UserData.TeamType.Arena, is_sync_server: true);
            UIManager.Instance.OpenUI(Window.Arena);
        });
    }

    /// <summary>Asks the <see cref="BuildManager"/> to put up the two doors between home and the team.</summary>
    void OnClickReturn() => Post(GEventKey.E_TRANSMIT_DOOR_SHOW);

    void OnClickArcherTower()
    {
        if (!FeatureDoor.CanEnter(DataUnlockInfoID.Archer)) return;
        _ui_archer_tower.Show(() =>
        {
            _ui_archer_tower.EnableShow(false);
            Show(_node_hide_in_archer_tower, false);
        });
    }
}
