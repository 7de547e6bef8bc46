using System.Globalization;
using Mosslight.Engine;
using static GUserDataActivity;

// What is shown, what is new, and the events that change it.
public partial class MainUI
{
    void ListenToEvents()
    {
        Listen(GEventKey.E_UPDATE_EXP, ShowExp);
        Listen(GEventKey.E_ENERGY_CHANGE, ShowEnergy);
        Listen(GEventKey.E_UPDATE_TEAM_POWER, ShowPower);
        Listen(GEventKey.E_TEAM_LEADER_CHANGE, ShowLeader);
        foreach (var change in (ReadOnlySpan<EventName>)
            [GEventKey.E_HERO_JOIN_TEAM, GEventKey.E_HERO_LEAVE_TEAM, GEventKey.E_HERO_DIE, GEventKey.E_HERO_REVIVE, GEventKey.E_HERO_COUNT])
            Listen(change, ShowTeam);

        Listen(GEventKey.E_HERO_FRAMENT_UPDATE, UpdateHeroUpRedDot);
        Listen(GUserDataItem.ItemEventKey(KnownItem.Food), HeroFoodChanged);
        Listen(GEventKey.E_UPDATE_PLAYER_LEVEL, LevelChanged);
        Listen(GEventKey.E_HERO_MORE_SUIT_JOIN_TEAM, ShowBetterTeam);
        Listen(GEventKey.E_SHOP_DATA_CHANGE, ShowShopNews);
        Listen(GEventKey.E_SHOP_DATA_CHANGE, ShowFeastNews);
        Listen(GEventKey.E_PRIVILEGE_CARD_DATA_CHANGE, ShowShopNews);
        Listen(GEventKey.E_PAY_FUND_DATA_CHANGE, ShowShopNews);
        Listen(GEventKey.E_DAILY_CHALLENGE_DATA_CHANGE, ShowChallengeNews);
        Listen(GEventKey.E_GUILD_RED_DOT, ShowGuildNews);
        Listen(GEventKey.E_GUILD_MANAGEMENT_UNLOCK, ShowGuild);
        Listen(GEventKey.E_GUILD_PAGE_OPEN, OnClickGuildPage);
        foreach (var change in (ReadOnlySpan<EventName>)
            [GEventKey.E_EMAIL_DATA_SYNC, GEventKey.E_TASK_DATA_DAILY_UPDATE, GEventKey.E_TASK_DATA_DAILY_STATE,
                GEventKey.E_TASK_DAILY_BOX_GET, GEventKey.E_FRIEND_RED_POIENT])
            Listen(change, ShowSidebarNews);
        Listen(GEventKey.E_TASK_DATA_DAILY_UPDATE, ShowRestNews); // a new day
        foreach (var change in (ReadOnlySpan<EventName>)
            [GEventKey.E_SEVEN_LOGIN_GET, GEventKey.E_TASK_SEVEN_TARGET_DATA_UPDATE, GEventKey.E_SEVEN_CELEBRATION_GET,
                GEventKey.E_SEVEN_CELEBRATION_FINISH, GEventKey.E_ACTIVITY_DATA_CHANGE])
            Listen(change, ShowActivities);
        Listen(GEventKey.E_PASS_DATA_CHANGE, ShowPass);
        Listen<bool?>(GEventKey.E_PASS_UPDATE, PassChanged);
        Listen<bool>(GEventKey.E_PASS_RED, isNew => _pass_red_dot.Active = isNew);

        Listen(GEventKey.E_UI_MAIN_SHOW_FIRST_PAY_BTN, ShowFirstPay);
        Listen(GEventKey.E_FIRST_PAY_DATA_CHANGE, ShowFirstPay);
        Listen(GEventKey.E_GODDESS_WISH_ARCHER_TOWER, ShowArcherTower);
        Listen(GEventKey.E_UNLOCK_UNLOCK_ID, FeatureUnlocked);
        Listen(GEventKey.E_VILLAGE_UNLOCK, VillageSaved);
        Listen(GEventKey.E_VILLAGE_IN, () => SetInVillage(true));
        Listen(GEventKey.E_VILLAGE_OUT, () => SetInVillage(false));
        Listen(GEventKey.E_UI_RETURNMAIN, Returned);

        Listen<bool>(GEventKey.E_UI_MAIN_SHOW, isShown => _node_bg.Active = isShown);
        Listen<bool>(GEventKey.E_UI_MAIN_SHOW_TOP_BTNS, isShown =>
        {
            Show(_node_hide_when_building_upgrade, isShown);
            MakeRoomForArchers();
        });
        Listen<bool>(GEventKey.E_UI_MAIN_SHOW_BOTTOM_BTNS, isShown => Show(_node_hide_in_archer_tower, isShown));
        Listen<bool>(GEventKey.E_UI_MAIN_SHOW_BOTTOM_TOWER_BTNS, isShown => _ui_archer_tower.EnableShow(isShown));
        Listen<bool>(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH, isBlocked => _node_no_touch.Active = isBlocked);
        Listen(GEventKey.E_ARCHER_TOWER_START, () => _task_img.Enabled = false);
        Listen(GEventKey.E_ARCHER_TOWER_END, () => _task_img.Enabled = true);
        Listen<bool>(GEventKey.E_SET_TASK_IMG, isShown => _task_img.Enabled = isShown);
    }

    // The player

    void ShowExp()
    {
        int level = Player.DPlayer.Level, exp = Player.DPlayer.LevelExp;
        _text_level.Content = "Lv." + Number(level);
        bool isMax = level >= Config.DPlayerLevel.MaxLevel;
        int needed = isMax ? 0 : Config.DPlayerLevel.Info(level + 1).Exp;
        _progress_level_exp.UpdateProgress(isMax ? 1 : (float)exp / needed);
        _text_level_exp.Content = isMax ? "100%" : Number((int)(exp * 100L / needed)) + "%";
    }

    void ShowEnergy()
    {
        int energy = Player.DEnergy.CurrentEnergy;
        _text_energy.Content = energy.Grouped();
        _node_energy_progress.UpdateProgress(energy, Config.DPlayerLevel.Info(Player.DPlayer.Level).Energy);
    }

    void ShowPower() => _power.Content = Player.DHero.TeamPower.Grouped();

    void ShowTeam()
    {
        var team = Player.DHero.TeamInfo(UserData.TeamType.World);
        _team_number.Content = Number(team.Team.Count) + "/" + Number(team.TeamMax);
        ShowBetterTeam();
    }

    void ShowLeader() => _image_player_icon.UpdateSprite(GSpriteAtlas.Instance.Icon(Config.DItem.Icon(Player.Data.TeamLeader)));

    static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    // Heroes

    void HeroFoodChanged()
    {
        if (!IsWaiting(UpdateHeroUpRedDot)) Later(UpdateHeroUpRedDot, HeroDelay);
    }

    void LevelChanged()
    {
        if (IsWaiting(UpdateHeroUpRedDot)) return;
        Later(UpdateHeroUpRedDot, HeroDelay);
        ShowEnergy();
    }

    void UpdateHeroUpRedDot() => _node_red_dot_hero_up.Active =
        FeatureAccess.IsUnlock(DataUnlockInfoID.HeroLists) && (Player.DHero.IsHasHeroCanUp() || Player.DHero.IsHasHeroCanUpStar());

    void ShowBetterTeam() => _node_red_dot_hero_up_team.Active =
        FeatureAccess.IsUnlock(DataUnlockInfoID.HeroLists) && Player.DHero.IsCanJoinTeamMoreSuit();

    // Features

    void ShowReturn() => _node_return.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.Return);
    void ShowPrivilege() => _btn_privilege.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.Privilege);
    void ShowGuild() => _btn_guild_management.Object.Active = true;

    void ShowFirstPay()
    {
        _btn_first_pay.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.FirstPay) && Player.DFirstPay.IsShowFirstPay;
        _node_red_dot_first_pay.Active = Player.DFirstPay.IsGiftWaiting;
    }

    void ShowSavedVillage() =>
        Show(_node_hide_before_save_villege, Player.DBuilding.IsHasBuilding(Player.DBuilding.BronTransmitId));

    void ShowArcherTower()
    {
        _node_archer_tower.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.Archer);
        MakeRoomForArchers();
    }

    /// <summary>Keeps the buttons hidden in whose place the archers' panel lies during a stay on their tower.</summary>
    void MakeRoomForArchers()
    {
        if (_ui_archer_tower.IsShown) Show(_node_hide_in_archer_tower, false);
    }

    void FeatureUnlocked()
    {
        ShowReturn();
        ShowFirstPay();
        ShowArcherTower();
        UpdateHeroUpRedDot();
        ShowBetterTeam();
        ShowChallengeNews();
        ShowShopNews();
    }

    void VillageSaved()
    {
        ShowSidebarNews();
        ShowSavedVillage();
    }

    void SetInVillage(bool isIn)
    {
        foreach (var button in (ReadOnlySpan<Button>)[_btn_return, _btn_archer_tower]) (button.Usable, button.LooksOff) = (!isIn, isIn);
    }

    void Returned()
    {
        AskActivities();
        ShowFirstPay();
        ShowPrivilege();
        ShowSidebarNews();
        ShowRestNews();

        // The windows may have brought fragments, heroes and levels, and taken coins.
        UpdateHeroUpRedDot();
        ShowBetterTeam();
        ShowShopNews();
    }

    void ShowChallengeNews() => _node_red_dot_challenge.Active = Player.DDailyChallenge.IsAttemptLeft;

    void ShowGuildNews() => _node_red_dot_guild.Active =
        FeatureAccess.IsUnlock(DataUnlockInfoID.Guild) && Player.Data.GuildInfo.Id != 0 && Player.DGuild.Guild_Enter_Hall.canSign;

    void ShowShopNews() => _node_red_dot_shop.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.Shop) && (
        Player.DShop.IsShopCanFreePurchase(DataShopType.Shop, LabelType.Gifts)
        || Player.DShop.IsShopCanFreePurchase(DataShopType.Shop, LabelType.Resources)
        || Player.DPrivilegeCard.IsPrivilegeDailyRewardCanReceive(1, 2)
        || Player.DPayFund.IsGrowFundCanReceive
        || Player.DPayFund.IsTrialFundCanReceive);

    void ShowSidebarNews() => _node_sidebar_red_dot.Active =
        FeatureAccess.IsUnlock(DataUnlockInfoID.Email) && UIMainSidebar.IsMailNew
        || FeatureAccess.IsUnlock(DataUnlockInfoID.DailyTasks) && UIMainSidebar.IsTaskDone
        || FeatureAccess.IsUnlock(DataUnlockInfoID.Friend) && UIMainSidebar.IsFriendWaiting;

    void ShowRestNews() => _node_red_dot_rest.Active = OfflineUI.Trips.IsFirst;

    // The season pass

    static void AskPass() => Player.DPass.UpdateData(null);

    void ShowPass()
    {
        var pass = Player.Data.PassInformation;
        if (pass.isInActivity) _pass_red_dot.Active = Player.DPass.GetPassReward(pass.level);
        _pass_btn.Active = pass.isInActivity && FeatureAccess.IsUnlock(DataUnlockInfoID.Pass);
    }

    void PassChanged(bool? isShown)
    {
        if (!Player.Data.PassInformation.isInActivity) return;
        if (isShown is { } isOpen) _pass_btn.Active = isOpen;
        else AskPass();
    }

    // Offers that end

    void ShowGiftPack()
    {
        var packs = Player.DGiftPackPush;
        _btn_gift_pack_push.Active = packs.IsHasGiftPackPush;
        if (packs.IsHasGiftPackPush)
            _text_gift_pack_push.Content = ZRTool.TimeTextFullHour((int)Math.Max(0, packs.GetFirstExpireTime() - ZRTool.UTCTimeSecondLong()));
    }

    static void AskActivities() => Player.DTask.SevenTargetCon.ServerGetData(null);

    void ShowActivities()
    {
        ShowBenefits();
        ShowLimitedActivities();
    }

    void ShowBenefits()
    {
        var goals = Player.DTask.SevenTargetCon;
        var activities = Player.DActivity;
        bool isSignIn = FeatureAccess.IsUnlock(DataUnlockInfoID.Seven) && !Player.DPlayer.GetIsSevenLoginFinish();
        _btn_benefit_active.Object.Active = isSignIn || goals.IsActivation
            || activities.TryGet(ActivityIdEnum.Challenge, out _) || activities.TryGet(ActivityIdEnum.Charge, out _);
        _btn_benefit_active_red_dot.Active = isSignIn && Player.DPlayer.IsSevenLoginGet()
            || goals.IsActivation && (goals.IsTaskFinish() || goals.IsHasScoreFinish())
            || activities.IsHaveRewardForRedDot(ActivityIdEnum.Challenge) || activities.IsHaveRewardForRedDot(ActivityIdEnum.Charge);

        int left = goals.SecondsLeft;
        bool isCounting = FeatureAccess.IsUnlock(DataUnlockInfoID.SevenDayGoal) && left > 0;
        _text_ui_benefit_time_count.Object.Active = isCounting;
        if (!isCounting) return;
        _text_ui_benefit_time_count.TargetTime = left + ZRTool.TimeSecondInt() % ZRTool.Day; // it counts from midnight
        _text_ui_benefit_time_count.Init();
    }

    void ShowLimitedActivities()
    {
        int end = int.MaxValue;
        if (Player.DActivity.HeroSellCon.DrawCardOpen(out var draw)) end = Math.Min(end, draw.closeAt);
        if (Player.DActivity.HeroSellTrialCon.TrailOpen((int)ActivityIdEnum.HeroTrial, out var trial)) end = Math.Min(end, trial.closeAt);
        if (Player.DShop.IsStarUpgradeOpen(DataShopType.StarUpgrade, (int)ActivityIdEnum.HeroSellGrow, out var stars)) end = Math.Min(end, stars.closeAt);
        if (Player.DShop.IsActivityShopOpen(DataShopType.ActivityShop, (int)ActivityIdEnum.HeroSellShop, out var shop)) end = Math.Min(end, shop.closeAt);
        _limit_activity_clost_at = end;
        _btn_limit_active.Object.Active = end < int.MaxValue;
        ShowLimitedTime();
        ShowFeastNews();
    }

    void ShowFeastNews() => _node_red_dot_limited.Active = SaleGoods.IsStarGiftWaiting() || SaleGoods.IsFreePackWaiting();

    void ShowLimitedTime()
    {
        if (_btn_limit_active.Object.Active) _text_limit_activity_countdown.Content = ZRTool.TimeTextForActivity(_limit_activity_clost_at);
    }
}
