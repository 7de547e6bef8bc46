namespace Mosslight.SelfPlay.Errands;

/// <summary>Enters towers, dungeons and the day's challenges by the button at the foot of the screen.</summary>
sealed class Dungeons(Person me, Battle battle)
{
    static readonly (string Entry, DataDailyChallengeType Type, DataUnlockInfoID Feature)[] challenges =
    [
        ("Cave", DataDailyChallengeType.Treasure, DataUnlockInfoID.TreasureChamber),
        ("Forest", DataDailyChallengeType.Forest, DataUnlockInfoID.ThunderForest),
        ("Mine", DataDailyChallengeType.MineCave, DataUnlockInfoID.Mine),
    ];

    /// <param name="isForTask">Whether any victory will do, as for a task. Otherwise the player goes as deep as he can.</param>
    public Outcome Try(DataTaskDunegeonType kind, bool isForTask = true)
    {
        string[]? way = kind switch
        {
            DataTaskDunegeonType.Dungeon => ["ChallengeWindow/Long", "Dungeon/Enter", "DungeonWindow/Normal", .. isForTask ? (string[])["DungeonWindow/Previous"] : [], "DungeonWindow/Enter"],
            DataTaskDunegeonType.TowerLevel => ["ChallengeWindow/Long", "Tower/Enter", "TowersWindow/Enter", "TowerWindow/GoUp", "HeroTeamWindow/Best", "HeroTeamWindow/Fight"],
            DataTaskDunegeonType.DailyChallenge => ["ChallengeWindow/Daily", $"{Challenge()}/Enter", "ChallengeInfoWindow/Begin"],
            DataTaskDunegeonType.AbyssLevel => ["ChallengeWindow/Daily", "Abyss/Enter", "AbyssWindow/Descend", "HeroTeamWindow/Best", "HeroTeamWindow/Fight"],
            DataTaskDunegeonType.GoddessDefenseLevel => ["ChallengeWindow/Long", "Vigil/Enter", "VigilWindow/Harder", "VigilWindow/Start", "HeroTeamWindow/Best", "HeroTeamWindow/Fight"],
            _ => null,
        };
        if (way == null)
        {
            me.Diary.Note($"knows no {kind}");
            return Outcome.None;
        }
        if (!Walk(way)) return Outcome.None;
        var outcome = battle.Fight(isForTask);
        me.Interruptions.Clear();
        return outcome;
    }

    /// <summary>The name of the list entry of a challenge that the player may still try today; null when there is none.</summary>
    public static string? Challenge() =>
        Array.Find(challenges, one => FeatureAccess.IsUnlock(one.Feature) && Person.Data.DDailyChallenge.DCData(one.Type) is { Number: > 0 }).Entry;

    /// <summary>Sweeps the deepest dungeon that has been won, which gives its rewards without a fight.</summary>
    public bool Sweep()
    {
        if (!Walk(["ChallengeWindow/Long", "Dungeon/Enter"])) return false;
        bool isDone = (Sweeps() || me.Hand.Tap("DungeonWindow/Previous") && Sweeps()) && me.Hand.TapSoon("DungeonFinish/GoOn", 8);
        me.Hand.Wait(1);
        return me.Interruptions.Clear() && isDone;

        bool Sweeps() => me.Hand.TapSoon("DungeonWindow/Sweep", 2);
    }

    bool Walk(string[] way)
    {
        if (!me.Hand.Tap("Foot/Challenge") || !me.Interruptions.Opened("ChallengeWindow")) return false;
        foreach (string step in way)
        {
            // The game skips the windows in which there is nothing to choose.
            if (me.Eyes.IsOnMap && me.Interruptions.Opened(step)) me.Hand.TapSoon(step); // the step before may still wait for an answer
        }
        return true;
    }
}
