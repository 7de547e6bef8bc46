using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Players;

/// <summary>Rolls the drop table for what the server itself hands out.</summary>
public static class Drops
{
    /// <summary>The rewards of a drop, in the order rolled. A drop that does not exist gives nothing.</summary>
    public static List<Response.Item> Roll(Call call, int id)
    {
        var rewards = new List<Response.Item>();
        Roll(call.Tables, call.Random, id, rewards, depth: 0);
        return rewards;
    }

    static void Roll(GameTables tables, Random random, int id, List<Response.Item> rewards, int depth)
    {
        // Drops that lead back to themselves are a fault of the table; they must not stop the server.
        if (depth > 16 || tables.Rows<DataDropItem>().FirstOrDefault(row => row.ID == id) is not { } drop) return;
        for (var i = 0; i < drop.Count; i++)
        {
            if (drop.Type == DDropType.Random)
            {
                if (Pick(random, drop.Reward) is { } picked) rewards.Add(Amount(random, picked));
                continue;
            }
            foreach (var entry in drop.Reward)
                if (random.Next(tables.Parameter.Percentage) < entry.rate) rewards.Add(Amount(random, entry));
        }
        foreach (var relation in drop.Relation) Roll(tables, random, relation, rewards, depth + 1);
    }

    static DataDropRewardItem? Pick(Random random, List<DataDropRewardItem> entries)
    {
        var weight = random.Next(entries.Sum(entry => entry.rate));
        return entries.Find(entry => (weight -= entry.rate) < 0);
    }

    static Response.Item Amount(Random random, DataDropRewardItem entry) =>
        new() { ID = entry.type, Value = entry.max > entry.min ? random.Next(entry.min, entry.max) : entry.min };
}
