using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Players;

/// <summary>A player's teams by kind, and who leads them on the map.</summary>
public sealed class Teams
{
    /// <summary>The kinds of team, from the one on the map (0) to that of the hero trial (10).</summary>
    public const int World = 0, TowerOfStrength = 2, TowerOfWisdom = 4, GoddessDefense = 5, Arena = 9, Last = 10;

    public int Leader;
    public Dictionary<int, List<int>> Heroes = [];

    /// <summary>The power of each team, as the client has worked it out.</summary>
    public Dictionary<int, int> Power = [];

    /// <summary>How strong the player is with a team of this kind. Until he has chosen one, the team on the map counts.</summary>
    public int PowerOf(int kind) => Power.GetValueOrDefault(kind) is > 0 and var power ? power : Power.GetValueOrDefault(World);

    /// <summary>The heroes of a team, to be changed in place. Everybody starts with one hero on the map.</summary>
    public List<int> Of(int kind, GameTables tables)
    {
        if (Heroes.TryGetValue(kind, out var team)) return team;
        return Heroes[kind] = kind == World ? [tables.Parameter.HeroInit] : [];
    }

    /// <summary>
    /// Whether a hero may join a team of this kind. Three of the towers let in only one profession each, in the order of the professions.
    /// </summary>
    public static bool Admits(int kind, DataHeroItem hero) =>
        kind is < TowerOfStrength or > TowerOfWisdom || (int)hero.Professions == kind - TowerOfStrength + 1;

    /// <summary>Who leads the team on the map. If the chosen leader is not in it any more, the first hero does.</summary>
    public static int LeaderOf(Teams teams, GameTables tables)
    {
        var team = teams.Of(World, tables);
        return team.Contains(teams.Leader) ? teams.Leader : team.FirstOrDefault(tables.Parameter.HeroInit);
    }
}
