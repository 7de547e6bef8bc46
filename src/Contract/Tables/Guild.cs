/// <summary>A guild level (<c>GuildLevel</c>, key <c>Lv</c>, from 1 without gaps).</summary>
public sealed class DataGuildItem
{
    public int Lv;
    public int Exp; // needed to reach this level
    public int Num; // members at most
}

/// <summary>A treasure box of the guild trial (<c>GuildBossReward</c>, key <c>ID</c>, from 1, each for more damage than the last).</summary>
public sealed class DataGuildIBossRewardItem
{
    public int ID;
    public long Damage; // dealt in one fight
    public int Reward; // drop id
}
