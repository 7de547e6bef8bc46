using System.Numerics;

/// <summary>The heroes of the opening levels. They are lent, far stronger than the player's own, and gone when the story is told.</summary>
public static class OpeningHero
{
    /// <summary>The level of both skills.</summary>
    public const int Skills = 3;

    public static List<PlayerRecords.Hero> All => GConfigData.Instance.DParameter.Data.StartLevelHeroList;

    /// <summary>Makes him as strong as the story wants him.</summary>
    public static void Train(RoleCon role)
    {
        role.SkillCon.SetSkillLevel(Skills, Skills);
        role.SetLevel(GConfigData.Instance.DParameter.StartLevelHeroLevel(role.HeroID));
    }

    /// <summary>Lets him join the team where he stands, and presents him.</summary>
    /// <param name="seen">Called when the player has looked at him.</param>
    public static void Join(int hero, Vector2 place, System.Action? seen = null)
    {
        GUserData.Instance.DHero.JoinTeamTemp(UserData.TeamType.Guid, hero, () => RoleManager.Instance.AddHero(hero, place, Train));
        UIManager.Instance.OpenUI(UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(hero, seen));
    }
}
