/// <summary>The wishes that the player can make, what they cost, and what each level of a wish brings.</summary>
public class GDataGoddessWish(GConfigData config) : ConfigTable<int, DataGoddessWishItem>
{
    public Dictionary<int, DataGoddessWishItem> AllItems => _dic_data;

    /// <summary>The ids of the wishes that become available at each player level.</summary>
    public Dictionary<int, List<int>> PlayerLevelIDs { get; } = [];
    public List<int> NormalIDs { get; } = [];
    public List<int> AdvancedIDs { get; } = [];

    /// <summary>The highest player level that any wish requires.</summary>
    public int MaxLevel { get; private set; }

    protected override int Key(DataGoddessWishItem row) => row.ID;

    protected override void Add(DataGoddessWishItem row)
    {
        base.Add(row);
        MaxLevel = Math.Max(MaxLevel, row.PlayerLevel);
        (row.WishType == DataGoddessWishWishType.Normal ? NormalIDs : AdvancedIDs).Add(row.ID);
        if (!PlayerLevelIDs.TryGetValue(row.PlayerLevel, out var ids)) PlayerLevelIDs[row.PlayerLevel] = ids = [];
        ids.Add(row.ID);
    }

    public bool IsAdvanced(int id) => Info(id).WishType == DataGoddessWishWishType.Advanced;

    public bool IsCanUpgrade(int id)
    {
        var player = config.Player!;
        var wish = Info(id);
        if (player.Level < wish.PlayerLevel || player.WishLevel(id) >= wish.Level) return false;
        foreach (var condition in wish.PreCondition)
            if (player.WishLevel(condition.ID) < condition.LV)
                return false;
        foreach (var cost in wish.Cost)
            if (!player.IsItemEnough(cost.type, cost.num))
                return false;
        return true;
    }

    /// <summary>Gives the player what one level of a wish brings.</summary>
    public void DoUpgrade(int id)
    {
        var player = config.Player!;
        var wish = Info(id);
        switch (wish.RewardType)
        {
            case DataGoddessWishRewardType.Return:
                player.GWData.IsActivateReturn = true;
                ZREvents.Instance.PostEvent(GEventKey.E_GODDESS_WISH_RETURN);
                break;
            case DataGoddessWishRewardType.ArcherTower:
                player.GWData.IsActivateArcherTower = true;
                ZREvents.Instance.PostEvent(GEventKey.E_GODDESS_WISH_ARCHER_TOWER);
                break;
            case DataGoddessWishRewardType.Attribute:
                player.GWAttributeAdd((DataAttributeType)wish.Param_1, wish.Param_2);
                break;
            case DataGoddessWishRewardType.DailyTreasure:
                player.GWData.TreasureNumber += wish.Param_2;
                ZREvents.Instance.PostEvent(GEventKey.E_GODDESS_WISH_DAILY_TREASURE);
                break;
            case DataGoddessWishRewardType.Exp:
                player.GWData.ExpScale += wish.Param_2;
                break;
            case DataGoddessWishRewardType.PubUpdate:
                player.GWData.PubUpdateTime += wish.Param_2;
                break;
            case DataGoddessWishRewardType.TeamNumber:
                player.GWData.TeamMax += wish.Param_2;
                player.TeamMaxUpdate();
                ZREvents.Instance.PostEvent(GEventKey.E_GODDESS_WISH_TEAM_MAX);
                break;
            case DataGoddessWishRewardType.TreasureDiamond:
                player.GWData.TreasureDiamond += wish.Param_2;
                break;
            case DataGoddessWishRewardType.SacredVessels:
                player.GWData.IsActivateSacredVessels = true;
                ZREvents.Instance.PostEvent(GEventKey.E_GODDESS_WISH_SACRED_VESSELS);
                break;
        }
    }
}

public class GDataGoddessDefense : LevelTable<DataGoddessDefenseItem>
{
    protected override int Key(DataGoddessDefenseItem row) => row.Wave;
    public int MaxWave => MaxLevel;
}

public class GDataGoddessUpgrade : LevelTable<DataGoddessUpgradeItem>
{
    protected override int Key(DataGoddessUpgradeItem row) => row.Level;
}
