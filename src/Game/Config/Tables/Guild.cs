public class GDataGuild : ConfigTable<int, DataGuildItem>
{
    protected override int Key(DataGuildItem row) => row.Lv;
    public Dictionary<int, DataGuildItem> Data => _dic_data;

    public bool IsGuildFull(int level, int members) => members >= Info(level).Num;

    public bool IsMaxLevel(int level, int exp)
    {
        var last = Info(Count);
        return level >= last.Lv && exp >= last.Exp;
    }
}

/// <summary>The treasure boxes of the guild trial, and the damage that earns each of them.</summary>
public class GDataGuildTrialBossReward : ConfigTable<int, DataGuildIBossRewardItem>
{
    long _max_damage;

    public int TreasureBoxNum;
    public Dictionary<int, DataGuildIBossRewardItem> Data => _dic_data;

    protected override int Key(DataGuildIBossRewardItem row) => row.ID;

    protected override void Add(DataGuildIBossRewardItem row)
    {
        base.Add(row);
        _max_damage = Math.Max(_max_damage, row.Damage);
    }

    public bool IsMaxDamage(long damage) => _max_damage < damage;
    public bool IsMaxLevel(int id) => Info(Count).ID < id;

    /// <summary>The next box that the team earns after this much damage. The last box of the table is never returned.</summary>
    public DataGuildIBossRewardItem ChallengeId(long damage)
    {
        for (int id = 1; id < Count; id++)
            if (Info(id).Damage > damage)
                return Info(id);
        return Info(Math.Max(1, Count - 1));
    }

    /// <summary>The first <see cref="TreasureBoxNum"/> boxes, without the last one of the table.</summary>
    public List<DataGuildIBossRewardItem> GetRewardList()
    {
        var rewards = new List<DataGuildIBossRewardItem>();
        for (int id = 1; id < Count && id <= TreasureBoxNum; id++) rewards.Add(Info(id));
        return rewards;
    }
}
