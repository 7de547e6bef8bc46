using Mosslight.Engine;
using Counter = UserData.EventType;

/// <summary>Leads the player to the window with his heroes, and to raising one of them by a level for the first time.</summary>
public class GuideHeroIcon() : Guide(Counter.GuideHero)
{
    [Bound] int _dialog_id;

    protected override void Started()
    {
        On(GEventKey.E_UNLOCK_TIP_END, DataUnlockInfoID.HeroLists, 0, () =>
        {
            Report("guid_hero");
            Tell(_dialog_id, () => Point(MainButton("Main_Botton_Hero", "BtnHero")));
        });
        OnFollowed(1, () => PointIn<HeroUI>(static window => window.GuideGetBtn() is { } hero ? [Spot(hero, "BtnHeroBtn")] : []));
        OnFollowed(2, () => PointIn<UIHeroUpgrade>(static window => [Press(window.GetGuideLevel(), "BtnHeroLevel")]));
    }
}

/// <summary>
/// Shows the player how to add a hero who is not in the team yet. It begins when he leaves the window of the wishing tree, which he can open
/// anywhere. The team can be changed only in a village, so the finger waits until he is in one and there is still a free place.
/// </summary>
public class GuideFormation() : Guide(Counter.GuideHeroAddTeam)
{
    const UserData.TeamType World = UserData.TeamType.World;

    [Bound] int _dialog_id1;

    static bool IsSomebodyWaiting => Player.DUnlock.IsUnlock(DataUnlockInfoID.HeroLists) && Player.DUnlock.IsUnlock(DataUnlockInfoID.HeroTeam)
        && Player.DHero.TeamHeroNumber(World) < Player.DHero.TeamHeroMax(World)
        && Player.DHero.UserHeros().Exists(static hero => !Player.DHero.IsTeamHero(World, hero));

    protected override void Started()
    {
        // A press on the wish window's return button is reported only once a guide has asked for the button.
        Listen(GEventKey.E_UI_OPENWISH, () =>
        {
            if (Reached == 0 && Windows.CurrentUI() is UIGoddessWish window) window.GetReTurn();
        });
        Listen<string>(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, key =>
        {
            if (key != GEventKey.E_GUIDE_BTN_GODDESS_RETURN || Reached != 0 || !IsSomebodyWaiting) return;
            Player.DPlayer.EventLog(Counter.GuideHeroAddTeam, 1);
            Run(Begin());
        });
        OnFollowed(1, () => PointIn<HeroUI>(static window => [Press(window.GuideTeamBtn(), "HeroUIGoTeamUI")]));
        OnFollowed(2, () => Tell(_dialog_id1));
        On(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, 3, () =>
            PointIn<UIHeroTeam>(static window => [Spot(window.GetCanUpTeam(), GEventKey.E_GUIDE_BTN_HERO_JOIN_TEAM)]));
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => IsInVillage && Speech.IsScreenFree && IsSomebodyWaiting);
        Point(MainButton("Main_Botton_Hero", "BtnHero"));
    }
}
