namespace Mosslight.SelfPlay.Errands;

/// <summary>Enters towers, dungeons and the day's challenges by the button at the foot of the screen.</summary>
sealed class Dungeons(Person me, Battle battle)
{
    public Outcome Try(DataTaskDunegeonType kind)
    {
        string[]? way = kind switch
        {
            DataTaskDunegeonType.Dungeon => ["ChallengeWindow/Long", "Dungeon/Enter", "DungeonWindow/Previous", "DungeonWindow/Normal", "DungeonWindow/Enter"],
            DataTaskDunegeonType.TowerLevel => ["ChallengeWindow/Long", "Tower/Enter", "TowersWindow/Enter", "TowerWindow/GoUp", "HeroTeamWindow/Best", "HeroTeamWindow/Fight"],
            DataTaskDunegeonType.DailyChallenge => ["ChallengeWindow/Daily", "DailyPage/Enter", "ChallengeInfoWindow/Begin"],
            DataTaskDunegeonType.AbyssLevel => ["ChallengeWindow/Daily", "Abyss/Enter", "AbyssWindow/Descend", "HeroTeamWindow/Best", "HeroTeamWindow/Fight"],
            DataTaskDunegeonType.GoddessDefenseLevel => ["ChallengeWindow/Long", "Vigil/Enter", "VigilWindow/Harder", "VigilWindow/Start", "HeroTeamWindow/Best", "HeroTeamWindow/Fight"],
            _ => null,
        };
        if (way == null)
        {
            me.Diary.Note($"knows no {kind}");
            return Outcome.None;
        }
        if (!me.Hand.Tap("Foot/Challenge") || !me.Interruptions.Opened("ChallengeWindow")) return Outcome.None;
        foreach (string step in way)
        {
            // Some steps are left out when there is nothing to choose.
            if (me.Eyes.IsOnMap && me.Interruptions.Opened(step)) me.Hand.Tap(step);
        }
        var outcome = battle.Fight();
        me.Interruptions.Clear();
        return outcome;
    }
}
