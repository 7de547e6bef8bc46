// The kinds of targets. A target whose sub-type is unknown to its kind makes no progress.

public sealed class TaskTargetMonster(GUserData root) : TaskTargetBase(root)
{
    protected override bool IsMeant(int key) => (DataTaskMonsterType)SubType switch
    {
        DataTaskMonsterType.ID => key == Key,
        DataTaskMonsterType.Type => GConfigData.Instance.DMonster.TryGetInfo(key, out var monster) && (int)monster.Type == Key,
        DataTaskMonsterType.All => true,
        _ => false,
    };
}

public sealed class TaskTargetItem(GUserData root) : TaskTargetBase(root)
{
    /// <summary>Whether the item is one that the player gathers on the map.</summary>
    public static bool IsGathered(int item) => item is KnownItem.Ore or KnownItem.Timber or KnownItem.Food;

    protected override bool IsMeant(int key) => (DataTaskItemType)SubType switch
    {
        DataTaskItemType.ID or DataTaskItemType.GatherResourceID => key == Key,
        DataTaskItemType.GatherResource => key is KnownItem.Ore or KnownItem.Timber,
        _ => false,
    };
}

public sealed class TaskTargetPub(GUserData root) : TaskTargetBase(root);

public sealed class TaskTargetArcherTower(GUserData root) : TaskTargetBase(root);

public sealed class TaskTargetHero(GUserData root) : TaskTargetBase(root)
{
    // The keys of an upgrade target: how often any hero has risen, or the level of the highest one.
    const int Times = 0, HighestLevel = 1;

    bool IsUpgrade => SubType == (int)DataTaskHeroType.Upgrade;

    /// <param name="key">The hero.</param>
    /// <param name="value">The hero's new level. Several levels gained at once count as one upgrade.</param>
    public override void DoEvent(int key, int value)
    {
        if (IsUpgrade && Key == HighestLevel && value > Root.DHero.HeroMaxLevel) Root.DHero.UpdateUserHeroMaxLevel();
        base.DoEvent(key, 1);
    }

    protected override bool IsMeant(int key) =>
        IsUpgrade ? Key is Times or HighestLevel : SubType == (int)DataTaskHeroType.Unlock;

    protected override int? Reached()
    {
        if (SubType == (int)DataTaskHeroType.Unlock) return Root.DHero.UserHeroNumber();
        return IsUpgrade && Key == HighestLevel ? Root.DHero.HeroMaxLevel : null;
    }
}

public sealed class TaskTargetTalent(GUserData root) : TaskTargetBase(root)
{
    protected override bool IsMeant(int key) =>
        SubType == (int)DataTaskTalentType.Upgrade
        && GConfigData.Instance.DGoddessWish.TryGetInfo(key, out var wish)
        && wish.WishType is 0 or DataGoddessWishWishType.Normal or DataGoddessWishWishType.Advanced;
}

public sealed class TaskTargetTreasureBox(GUserData root) : TaskTargetBase(root);

public sealed class TaskTargetLogin(GUserData root) : TaskTargetBase(root);

public sealed class TaskTargetDunegeon(GUserData root) : TaskTargetBase(root)
{
    protected override bool IsMeant(int key) => (DataTaskDunegeonType)SubType switch
    {
        DataTaskDunegeonType.TowerType or DataTaskDunegeonType.TowerLevel or DataTaskDunegeonType.DailyChallengeType
            or DataTaskDunegeonType.DailyChallengeLevel => key == Key,
        var type => Enum.IsDefined(type),
    };

    // The data keeps the next level to fight; a task means the last one won.
    protected override int? Reached() => (DataTaskDunegeonType)SubType switch
    {
        DataTaskDunegeonType.TowerLevel => Root.DTower.TowerFloor((DataTowerType)Key) - 1,
        DataTaskDunegeonType.AbyssLevel => Root.Data.Abyss.MaxLevel - 1,
        DataTaskDunegeonType.GoddessDefenseLevel => Root.Data.GoddessDefense.MaxLevel - 1,
        DataTaskDunegeonType.GoddessDefenseEndlessLevel => Root.Data.GoddessDefense.MaxWave,
        DataTaskDunegeonType.DailyChallengeLevel => (Root.DDailyChallenge.DCData((DataDailyChallengeType)Key)?.MaxLevel ?? 1) - 1,
        _ => null,
    };
}

public sealed class TaskTargetBuilding(GUserData root) : TaskTargetBase(root)
{
    protected override bool IsMeant(int key) => (DataTaskBuildingType)SubType switch
    {
        DataTaskBuildingType.Unlcok => true,
        DataTaskBuildingType.Upgrade or DataTaskBuildingType.Level => key == Key,
        _ => false,
    };

    protected override int? Reached()
    {
        bool isThere = Root.DBuilding.IsHasBuilding(Key);
        return (DataTaskBuildingType)SubType switch
        {
            DataTaskBuildingType.Unlcok => isThere ? Value : CurrentValue,
            DataTaskBuildingType.Level => isThere ? Root.DBuilding.GetBuildingData(Key).Level : 0,
            _ => null,
        };
    }
}

public sealed class TaskTargetPlayerLevel(GUserData root) : TaskTargetBase(root)
{
    protected override bool IsMeant(int key) => Enum.IsDefined((DataTaskPlayerLevelType)SubType);

    protected override int? Reached() => SubType == (int)DataTaskPlayerLevelType.MaxLevel ? Root.DPlayer.Level : null;
}

public sealed class TaskTargetEquip(GUserData root) : TaskTargetBase(root)
{
    protected override bool IsMeant(int key) => Enum.IsDefined((DataTaskEquipType)SubType);
}

public sealed class TaskTargetExplore(GUserData root) : TaskTargetBase(root)
{
    protected override bool IsMeant(int key) => Enum.IsDefined((DataTaskExploreType)SubType);
}
