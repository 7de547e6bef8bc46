using Kind = DataTaskDunegeonType;

namespace Mosslight.SelfPlay.Errands;

/// <summary>
/// What every day offers besides the story: attempts at dungeons, challenges, Aurora's vigil and the abyss, a few more floors of the tower,
/// stones to dig up, gold mines, the grocer's offers, and gifts for all that.
/// </summary>
sealed class Today(Person me, Dungeons dungeons, Dig dig, Mines mines, Barter barter, Gifts gifts)
{
    const int VigilTicket = 2004, AbyssKey = 2117, DungeonKey = 2118;

    bool hasCollected, isSwept, hasBartered;

    static bool HasDungeonKey => FeatureAccess.IsUnlock(DataUnlockInfoID.Dungeon) && Person.Has(DungeonKey) > 0;

    /// <summary>Does one of the things that every day offers.</summary>
    /// <returns>What the player has done; null when the day has nothing more to offer.</returns>
    public string? Next()
    {
        foreach (var kind in Open())
        {
            hasCollected = false;
            me.Diary.Tell($"tries {kind}");
            if (dungeons.Try(kind, isForTask: false) != Outcome.Won) me.Diary.Beaten.Add($"{kind}"); // enough of it for today
            return $"{kind}";
        }
        if (!isSwept && HasDungeonKey)
        {
            hasCollected = false;
            isSwept = !dungeons.Sweep();
            return "sweeping";
        }
        if (dig.One()) return "stones";
        if (mines.One()) return "gold mines";
        if (!hasBartered && FeatureAccess.IsUnlock(DataUnlockInfoID.EasyShop))
        {
            barter.All();
            hasBartered = true;
            return "the grocer";
        }
        if (hasCollected || !FeatureAccess.IsUnlock(DataUnlockInfoID.DailyTasks)) return null;
        gifts.All();
        hasCollected = true;
        return "gifts and letters";
    }

    IEnumerable<Kind> Open()
    {
        if (Can(Kind.DailyChallenge) && Dungeons.Challenge() != null) yield return Kind.DailyChallenge;
        if (Can(Kind.Dungeon) && HasDungeonKey) yield return Kind.Dungeon;
        if (Can(Kind.TowerLevel) && FeatureAccess.IsUnlock(DataUnlockInfoID.Tower)) yield return Kind.TowerLevel;
        if (Can(Kind.GoddessDefenseLevel) && FeatureAccess.IsUnlock(DataUnlockInfoID.Goddess) && Person.Has(VigilTicket) > 0) yield return Kind.GoddessDefenseLevel;
        if (Can(Kind.AbyssLevel) && FeatureAccess.IsUnlock(DataUnlockInfoID.Abyss) && Person.Has(AbyssKey) > 0) yield return Kind.AbyssLevel;
    }

    bool Can(Kind kind) => !me.Diary.Beaten.Contains($"{kind}");
}
