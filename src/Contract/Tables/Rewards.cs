/// <summary>
/// A step of a fund: free and bought rewards for reaching a player level or tower floor (<c>PayFund</c>, key <c>Level</c> + <c>Type</c>).
/// <c>Level</c> is the step's number, <c>TargetValue</c> the level or floor.
/// </summary>
public sealed class DataPayFund
{
    public int Level;
    public PayFundType Type;
    public int TargetValue;
    public List<PlayerRecords.Item> FreeRewards = [];
    public List<PlayerRecords.Item> PaidRewards = [];
}

public enum PayFundType
{
    GrowFund = 1,
    TrialFund = 2,
}

/// <summary>A day of the seven-day gifts (<c>SevenLogin</c>, key <c>Day</c>).</summary>
public sealed class DataSevenLoginItem
{
    public int Day;
    public string Name = ""; // language key
    public string Icon = "";
    public DataSevenLoginType Type;
    public List<DataSevenLoginReward> Reward = [];
}

public enum DataSevenLoginType
{
    Item = 1,
    Hero = 2,
}

public sealed class DataSevenLoginReward
{
    public int id; // item id
    public int num;
}

/// <summary>The reward for a band of ranks (<c>RankReward</c>, many rows a type). <c>Rank</c> is [best, worst].</summary>
public sealed class DataRankRewardItem
{
    public DataRankType Type;
    public List<int> Rank = [];
    public List<PlayerRecords.Item> Reward = [];
}

public enum DataRankType
{
    GoddessDefense = 1,
    Abyss = 2,
    ArenaDaily = 3,
    ArenaSeason = 4,
    GuildTrial = 5,
    LimitActivityTrial = 6,
}

/// <summary>A hero who can be won in the tavern (<c>Pub</c>, key <c>Hero</c>).</summary>
public sealed class DataPubItem
{
    public int Hero;
    public int ApperaRate;
    public int RecruitRate; // weight
    public int MinNum;
    public int MaxNum;
    public int Wish;
    public int Bonus; // above 0 = may be chosen for the lucky counter
    public int IsPay;
}
