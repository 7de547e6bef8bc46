namespace Mosslight.SelfPlay.Errands;

/// <summary>Goes to each gold mine once a day: builds it or fetches the coins, and raises it with timber and ore that are left over.</summary>
sealed class Mines(Person me, Build build)
{
    const float AtTheDoor = 0.3f, LongestFetch = 15;

    /// <summary>How many times the price in coins the player must have: heroes and wishes come first.</summary>
    const int Spare = 3;

    readonly HashSet<int> visited = [];

    /// <returns>Whether a mine was left to go to.</returns>
    public bool One()
    {
        if (me.Eyes.Buildings.OfType<BuildingGlod>().FirstOrDefault(IsOpen) is not { } mine) return false;
        visited.Add(mine.ID);
        me.Diary.Tell($"goes to the gold mine {mine.ID}, level {Level(mine)}");
        if (!mine.IsHas) build.Do(mine.ID);
        else if (me.Feet.GoTo(mine.RoleMovePosition, AtTheDoor)) me.Until(() => Person.Data.DBuilding.GetBuildingData(mine.ID).Value1 == 0, LongestFetch);
        while (mine.IsHas && Level(mine) is var level && CanPay(mine, level + 1))
        {
            build.Raise(mine.ID);
            if (Level(mine) == level) break;
        }
        return true;
    }

    static int Level(BuildingCon mine) => mine.IsHas ? Person.Data.DBuilding.GetBuildingData(mine.ID).Level : 0;

    bool IsOpen(BuildingGlod mine) => !visited.Contains(mine.ID) && mine.IsAreaUnlock && (mine.IsHas || CanPay(mine, 1))
        && mine.Get<BuildingPreconditions>() is null or { IsUnLock: true } && me.Eyes.CanReach(mine.RoleMovePosition);

    static bool CanPay(BuildingCon mine, int level) => Person.Tables.DBuilding.IsHasData(new(mine.ID, mine.Type, level))
        && Person.Tables.DBuilding.Info(new(mine.ID, mine.Type, level)).Consume.TrueForAll(cost =>
            cost.type != DataConsumeType.Item ? Person.Data.DPlayer.Level >= cost.num
            : Person.Has(cost.id) >= (cost.id == KnownItem.Coins ? Spare : 1) * cost.num);
}
