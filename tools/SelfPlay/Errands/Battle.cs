using System.Numerics;

namespace Mosslight.SelfPlay.Errands;

enum Outcome
{
    /// <summary>There was no battle.</summary>
    None,
    Lost,
    Won,
}

/// <summary>Fights until the team is back on the map, through a dungeon, a tower's floor or a challenge. Leads the team from foe to foe.</summary>
sealed class Battle(Person me)
{
    /// <summary>
    /// Distances from the team in world units: up to the first, heroes fight a foe by themselves; up to the second, they are led to it.
    /// </summary>
    const float Near = 3, Sight = 40;

    const float Glance = 0.25f, Longest = 420;

    static readonly string[] answers = ["VigilCard/Choose", "DungeonFinish/Next", "DungeonFinish/GoOn", "DungeonFinish/Leave"];

    /// <summary>Waits for the battle to begin, and leads the team to its end.</summary>
    /// <param name="counts">Whether a defeat counts as one in the task that the player is working on.</param>
    public Outcome Fight(bool counts = true)
    {
        if (!me.Until(() => !me.Eyes.IsOnMap, 10)) return Outcome.None;
        me.Diary.Tell($"fights with {string.Join(", ", Person.Data.DHero.TeamInfo(Person.Data.CurrentTeamType).Team.Select(Level))}");
        double begun = me.Diary.Clock;
        bool isLost = false;
        for (float time = 0; time < Longest && !me.Eyes.IsOnMap; time += Glance)
        {
            isLost |= me.Run.Screen.Find("DungeonFinish/Leave") != null;
            if (Array.Exists(answers, me.Hand.Tap) || me.Interruptions.Answer()) me.Hand.Wait(1);
            else Lead();
            me.Hand.Wait(Glance);
        }
        if (isLost && counts) me.Diary.Fell();
        me.Diary.Tell($"{(isLost ? "lost" : "won")} after {(me.Diary.Clock - begun) * 60:F0} seconds");
        me.Until(() => me.Eyes.IsOnMap, 30);
        return isLost ? Outcome.Lost : Outcome.Won;
    }

    static string Level(int hero) => Person.Data.DHero.UserHeroInfo(hero, out var record) ? $"{hero} level {record.Level}" : $"{hero}";

    void Lead()
    {
        if (RoleManager.IsInitialized && me.Eyes.Monster(_ => true, Sight) is { } foe && Vector2.Distance(me.Eyes.Place, foe.WorldPosition) > Near)
            me.Hand.Steer(me.Eyes.Direction(foe.WorldPosition));
        else me.Hand.LetGo();
    }
}
