/// <summary>Chooses the heroes for each group of a list, and sorts them.</summary>
public static class HeroRoster
{
    public enum AreaType
    {
        Team = 0, // in the team
        Wait = 1, // the player's outside the team, and those whom he can recruit
        Has = 2, // all of the player's
        Unlock = 3, // still to be found
        All = 4,
    }

    static GConfigData Config => GConfigData.Instance;
    static GUserDataHero Heroes => GUserData.Instance.DHero;

    /// <summary>The heroes of a group: first the team and those who can be recruited, then the others, each by quality and level.</summary>
    public static List<int> Of(AreaType area, UserData.TeamType team)
    {
        List<int> heroes = area switch
        {
            AreaType.Team => [.. Heroes.TeamInfo(team).Team],
            AreaType.Has => Heroes.UserHeros(),
            AreaType.Wait => Config.DHero.AllHeros().FindAll(hero => Heroes.IsHasHero(hero) ? !Heroes.IsTeamHero(team, hero) : IsRecruit(hero)),
            AreaType.Unlock => Config.DHero.AllHeros().FindAll(static hero => !Heroes.IsHasHero(hero) && !IsRecruit(hero)),
            _ => Config.DHero.AllHeros(),
        };
        return [.. heroes.OrderByDescending(hero => Priority(hero, team))];
    }

    /// <summary>The number against which a group's size is shown: the team's seats, the player's heroes, or all heroes of the game.</summary>
    public static int SizeOf(AreaType area, UserData.TeamType team) => area switch
    {
        AreaType.Team => Heroes.TeamHeroMax(team),
        AreaType.Has => Heroes.UserHeroNumber(),
        _ => Config.DHero.AllHeros().Count,
    };

    /// <summary>The player's heroes who may join a team, the strongest first. Some towers let in only one profession.</summary>
    public static List<int> ByPower(UserData.TeamType team)
    {
        var profession = team is UserData.TeamType.Tower_Strength or UserData.TeamType.Tower_Agility or UserData.TeamType.Tower_Intelligence
            ? (DHeroProfessions)(team - 1) : 0;
        return [.. Heroes.UserHeros()
            .Where(hero => Config.DHero.Info(hero) is { Hide: 0 } row && (profession == 0 || row.Professions == profession))
            .OrderByDescending(Config.DHero.HeroPower)];
    }

    /// <summary>Whether there are fragments enough for a hero whom the player does not have.</summary>
    public static bool IsRecruit(int hero) => !Heroes.IsHasHero(hero) && Heroes.HeroFragment(hero) >= Config.DHero.Info(hero).Compose;

    static int Priority(int hero, UserData.TeamType team)
    {
        int quality = (int)Config.DHero.HeroQuality(hero) * 100;
        if (!Heroes.UserHeroInfo(hero, out var owned)) return quality + (IsRecruit(hero) ? 2000 : 0);
        return quality + owned.Level + (Heroes.IsTeamHero(team, hero) ? 2000 : 1000);
    }
}
