using System.Numerics;

/// <summary>The heroes of the opening levels. They are far stronger than the player's own heroes, and do not stay with him afterwards.</summary>
public static class OpeningHero
{
    /// <summary>The level of both skills of every hero in the opening levels.</summary>
    public const int Skills = 3;

    public static List<PlayerRecords.Hero> All => GConfigData.Instance.DParameter.Data.StartLevelHeroList;

    /// <summary>Gives a hero the level and the skills that he has in the opening.</summary>
    public static void Train(RoleCon role)
    {
        role.SkillCon.SetSkillLevel(Skills, Skills);
        role.SetLevel(GConfigData.Instance.DParameter.StartLevelHeroLevel(role.HeroID));
    }

    /// <summary>Lets a hero join the team at a place, and opens the window that presents him.</summary>
    /// <param name="seen">Called when the player has closed that window.</param>
    public static void Join(int hero, Vector2 place, System.Action? seen = null)
    {
        GUserData.Instance.DHero.JoinTeamTemp(UserData.TeamType.Guid, hero, () => RoleManager.Instance.AddHero(hero, place, Train));
        UIManager.Instance.OpenUI(UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(hero, seen));
    }
}
