/// <summary>An elite monster that brings a reward once a week (<c>AdventureTask</c>, key <c>ID</c>).</summary>
public sealed class DataAdventureItem
{
    public int ID;
    public string Name = "";
    public int TargetMonster;
    public List<ItemInitItem> Reward = [];
}

/// <summary>A reward for spending money on a number of days. No rule of the game uses these rows, which are part of the program.</summary>
public sealed class DataAccumulateRechargeItem
{
    public int ID;
    public string Name = "";
    public string Need = ""; // a number, written as text
    public int TargetMonster;
    public List<ItemInitItem> Reward = [];
}
