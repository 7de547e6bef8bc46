using UIName = UIManager.UIName;

// What the buttons do. The template names these methods.
public partial class MainUI
{
    static bool IsInArcherTower => RoleManager.IsInitialized && RoleManager.Instance.IsInArcherTower;

    void OnClickHeroUI() => FeatureDoor.Open(UIName.Hero, DataUnlockInfoID.HeroLists);
    void OnClickShop() => FeatureDoor.Open(UIName.Shop, DataUnlockInfoID.Shop);
    void OnClickOpenShop() => FeatureDoor.Open(UIName.Shop);
    void OnClickSevenDay() => FeatureDoor.Open(UIName.SevenLogin);
    void OnClickOffline() => FeatureDoor.Open(UIName.Offline);
    void OnClickPass() => FeatureDoor.Open(UIName.Pass);
    void OnClickFirstPay() => FeatureDoor.Open(UIName.FirstPay);
    void OnClickGiftPackPush() => FeatureDoor.Open(UIName.GiftPackPush);
    void OnClickEnergyShop() => FeatureDoor.Open(UIName.EnergyShop);
    void OnClickSetting() => FeatureDoor.Open(UIName.Setting);
    void OnClickWish() => FeatureDoor.Open(UIName.GoddessWish);
    void OnClickActivity() => FeatureDoor.Open(UIName.Activity);
    void OnClickLimitActivity() => FeatureDoor.Open(UIName.HeroSell);
    void OnPrivilegeBtnClick() => FeatureDoor.Open(UIName.Privilege);
    void OnSidebarBtnClick() => _node_sidebar.Open();

    void OnClickMap()
    {
        if (!IsInArcherTower) FeatureDoor.Open(UIName.Map);
    }

    void OnClickChallenge()
    {
        if (!IsInArcherTower) FeatureDoor.Open(UIName.Challenge, DataUnlockInfoID.Tower);
    }

    void OnClickCelebration()
    {
        if (!IsInArcherTower) FeatureDoor.Open(UIName.Celebration);
    }

    /// <summary>Leads members into their guild's hall, and all others to the guilds that they may join.</summary>
    void OnClickGuildPage()
    {
        if (!FeatureDoor.CanEnter(UIName.GuildManagement, DataUnlockInfoID.Guild)) return;
        if (Player.Data.GuildInfo.Id != 0)
        {
            UIManager.Instance.CloseUI(UIName.GuildManagement);
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.GuildScene);
            return;
        }
        UIManager.Instance.CloseUI(UIName.Guild);
        UIManager.Instance.OpenUI(UIName.GuildManagement);
    }

    void OnClickArena()
    {
        if (!FeatureDoor.CanEnter(UIName.Arena, DataUnlockInfoID.Arena)) return;
        Player.DArena.ArenaEnterDataGet(static () =>
        {
            Player.DHero.TeamPowerNumber(UserData.TeamType.Arena, is_sync_server: true);
            UIManager.Instance.OpenUI(UIName.Arena);
        });
    }

    /// <summary>Has the portal's doors put up, by whoever keeps the map's buildings.</summary>
    void OnClickReturn()
    {
        if (ZREvents.Instance.IsContainEvent(GEventKey.E_TRANSMIT_DOOR_SHOW)) Post(GEventKey.E_TRANSMIT_DOOR_SHOW);
        else FeatureDoor.Refuse(DataUnlockInfoID.Return);
    }

    void OnClickArcherTower()
    {
        // A stay ends with its own window.
        if (!FeatureDoor.CanEnter(UIName.ArcherTowerFinish, DataUnlockInfoID.Archer)) return;
        _ui_archer_tower.Show(() =>
        {
            _ui_archer_tower.EnableShow(false);
            Show(_node_hide_in_archer_tower, false);
        });
    }
}
