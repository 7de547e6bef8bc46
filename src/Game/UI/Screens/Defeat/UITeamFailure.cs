using Mosslight.Engine;

/// <summary>
/// The window for a team that has fallen on the map. First the player may revive it where it lies; otherwise this window tells of the
/// defeat, and the team goes home. It waits in the scene and opens by itself.
/// </summary>
public class UITeamFailure : UIBase
{
    const int Order = 180; // over the windows that were open

    /// <summary>Seconds in which the player sees his last hero fall, before help is offered.</summary>
    const float FallTime = 0.85f;

    [Bound] ClipPlayer _ani_failure = null!;
    [Bound] SceneObject _node_back = null!;
    [Bound] ResurrectionUI _resurrection = null!;
    [Bound] UILanguageTMP _text_comfort = null!;

    /// <summary>The buttons that lead to what makes the team stronger. They are there once the list of heroes is unlocked.</summary>
    [Bound] SceneObject _ways = null!;

    /// <summary>The button that leads to the gear. It is hidden until the statue is built, as nobody wears gear before.</summary>
    [Bound] SceneObject _gear = null!;

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        Listen(GEventKey.E_HERO_ALL_DIE, TeamFell);
        _ani_failure.Completed += AnimationEvent;
    }

    void TeamFell()
    {
        Player.DTrack.TeamLoseWorld();
        Speech.Begin(this); // no other window opens under it
        SetOrder(Order);
        if (Player.Data.ResurrectionAdsCount > 0 || RoleManager.Instance.IsCanReviveByDiamond)
        {
            TouchBlocker.Instance.Block(this);
            Later(OfferHelp, FallTime);
        }
        else ShowFailure();
        Post(GEventKey.E_HALLOWS_CALL_MOSTER_DESTORY);
    }

    void OfferHelp()
    {
        TouchBlocker.Instance.Free(this);
        _resurrection.Init(GConfigData.Instance.DParameter.Data.RecoverTime, () => Speech.End(this), ShowFailure);
    }

    void ShowFailure()
    {
        UIManager.Instance.BackMain();
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_CITY); // the tavern may have been open
        ZRAudio.Instance.PlayJingle(GAudioKey.E_LOSE);
        _node_back.Active = false;
        bool isHome = Player.DBuilding.IsVillageUnLock();
        Say(_text_comfort, isHome ? "ui_everyone_is_safe_the_village" : "ui_everyone_is_safe_no_village");
        Say(_node_back.GetInChildren<UILanguageTMP>(inactive: true)!, isHome ? "ui_back_to_the_village" : "ui_go_on");
        _ways.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.HeroLists);
        _gear.Active = Player.DBuilding.IsHasBuilding(Player.DBuilding.StatueBuildingId);
        if (_resurrection.Object.Active) _node!.TakeOver(_resurrection.Object); // two dark grounds would lie over each other
        else EnableShow(true);
        _ani_failure.Play("start");
    }

    static void Say(UILanguageTMP text, string key)
    {
        text.SetKey(key);
        text.Refresh();
    }

    void AnimationEvent(string clip)
    {
        if (clip != "start") return;
        _ani_failure.Play("loop");
        _node_back.Active = true;
    }

    void OnClickBack()
    {
        OnClickClose();
        RoleManager.Instance.ReviveAllRoleInVillage();
        Speech.End(this);
    }

    /// <summary>Leads the team home and opens a window in which the player can strengthen it.</summary>
    void OnClickGrow(int window)
    {
        OnClickBack();
        FeatureAccess.Open((UIManager.UIName)window);
    }

    void OnClickRelics()
    {
        OnClickBack();
        UIManager.Instance.OpenUI(UIManager.UIName.Equip, UIEquip.TabRelics);
    }
}
