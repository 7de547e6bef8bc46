namespace Mosslight.LocalServer.Players;

/// <summary>Rolls the drop table for what the server itself hands out.</summary>
public static class Drops
{
    /// <summary>The rewards of a drop, in the order rolled. A drop that does not exist gives nothing.</summary>
    public static List<Response.Item> Roll(Call call, int id)
    {
        var rewards = new List<Response.Item>();
        Roll(call, id, rewards, depth: 0);
        return rewards;
    }

    static void Roll(Call call, int id, List<Response.Item> rewards, int depth)
    {
        // Drops that lead back to themselves are a fault of the table; they must not stop the server.
        if (depth > 16 || call.Tables.Find<DataDropItem>(row => row.ID == id) is not { } drop) return;
        for (int i = 0; i < drop.Count; i++)
        {
            if (drop.Type == DDropType.Random)
            {
                if (drop.Reward.Count > 0) rewards.Add(Amount(call.Random, call.Pick(drop.Reward, entry => entry.rate)));
                continue;
            }
            foreach (var entry in drop.Reward)
                if (call.Random.Next(call.Tables.Parameter.Percentage) < entry.rate) rewards.Add(Amount(call.Random, entry));
        }
        foreach (int relation in drop.Relation) Roll(call, relation, rewards, depth + 1);
    }

    static Response.Item Amount(Random random, DataDropRewardItem entry) =>
        new() { ID = entry.type, Value = entry.max > entry.min ? random.Next(entry.min, entry.max) : entry.min };
}
