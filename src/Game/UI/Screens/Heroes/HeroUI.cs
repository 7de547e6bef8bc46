using Mosslight.Engine;

/// <summary>The window of all heroes in the game: the team, the player's other heroes, and those who are still to be found.</summary>
public class HeroUI : UIBase
{
    const string GuideKey = "BtnHeroBtn";

    [Bound] UIHeroItemArea[] _hero_areas = [];
    [Bound] SceneObject _btn_team = null!;
    [Bound] SceneObject _btn_team_lock = null!;
    [Bound] SceneObject _btn_team_red_dot = null!;

    /// <summary>Whether the lists of heroes are filled, so that guides may point at heroes.</summary>
    public bool IsReady { get; private set; }

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        Listen(GEventKey.E_HERO_MORE_SUIT_JOIN_TEAM, ShowRedDot);
        Listen(GEventKey.E_HERO_FRAMENT_UPDATE, UpdateIfOpen);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        UpdateHeroInfo();
        _btn_team_lock.Active = !FeatureAccess.IsUnlock(DataUnlockInfoID.HeroTeam);
        ShowRedDot();
    }

    void UpdateIfOpen()
    {
        if (IsSelf) UpdateHeroInfo();
    }

    public void UpdateHeroInfo()
    {
        foreach (var area in _hero_areas)
        {
            area.ActionItemClick = ClickHeroItem;
            area.UpdateItems(UserData.TeamType.World);
            area.CheckCanUpState();
        }
        IsReady = true;
    }

    void ShowRedDot() => _btn_team_red_dot.Active = FeatureAccess.IsUnlock(DataUnlockInfoID.HeroTeam) && Player.DHero.IsHaveMoreSuitableTeam;

    /// <summary>Opens the window of a hero, in which the player can leaf through all heroes of the lists.</summary>
    public void ClickHeroItem(UIHeroItem card)
    {
        int[] heroes = [.. _hero_areas.SelectMany(area => area.ArrHero)];
        UIManager.Instance.OpenUI(UIManager.UIName.Upgrade, new UIHeroUpgrade.OpenInfo(Array.IndexOf(heroes, card.ID), heroes, true));
        Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, GuideKey);
    }

    void OnClickTeam()
    {
        if (!RoleManager.IsInitialized || !RoleManager.Instance.IsInVillage)
        {
            PlayerTip.Show("village_function_tip");
            return;
        }
        UIManager.Instance.SwitchUI(this, UIManager.UIName.HeroTeam, UserData.TeamType.World);
    }

    void OnClickTeamLock() => FeatureAccess.Refuse(DataUnlockInfoID.HeroTeam);

    public SceneObject? GuideGetBtn() => _hero_areas.Select(static area => area.GuideHeroBtn()).FirstOrDefault(static card => card != null);
    public SceneObject GuideTeamBtn() => _btn_team;
}
