/// <summary>Random rewards: what a monster leaves behind, what a box holds.</summary>
public class GDataDrop(GConfigData config) : ConfigTable<int, DataDropItem>
{
    // Deeper than any drop that makes sense: one that leads back to itself must not take the game down.
    const int MaxDepth = 32;

    protected override int Key(DataDropItem row) => row.ID;

    /// <summary>Rolls the rewards of a drop and of the further drops that its row names. An item may come several times.</summary>
    public List<DataReward> DoDrop(int id)
    {
        var rewards = new List<DataReward>();
        Roll(id, rewards, 0);
        return rewards;
    }

    /// <summary>Picks one reward by weight. False if there is none to pick.</summary>
    public bool DoRandom(List<DataDropRewardItem> rewards, out DataReward reward)
    {
        var picked = config.Random.Pick(rewards, static entry => entry.rate);
        reward = picked == null ? new DataReward() : Amount(picked);
        return picked != null;
    }

    void Roll(int id, List<DataReward> rewards, int depth)
    {
        if (depth > MaxDepth) throw new InvalidDataException($"Drop {id} leads back to itself");
        var drop = Info(id);
        for (int i = 0; i < drop.Count; i++)
        {
            if (drop.Type == DDropType.Random && DoRandom(drop.Reward, out var picked)) rewards.Add(picked);
            if (drop.Type != DDropType.Alone) continue;
            foreach (var entry in drop.Reward)
                if (config.Random.Range(0, config.DParameter.Data.Percentage) < entry.rate) rewards.Add(Amount(entry));
        }
        foreach (int related in drop.Relation) Roll(related, rewards, depth + 1);
    }

    DataReward Amount(DataDropRewardItem entry) => new(entry.type, config.Random.Range(entry.min, entry.max));
}
