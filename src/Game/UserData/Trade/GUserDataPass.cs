/// <summary>
/// The season pass: each of its levels brings a reward for everybody, and another one for those who have bought the pass.
/// The server keeps the player's progress, which is unknown before <see cref="UpdateData"/>.
/// </summary>
public class GUserDataPass(GUserData root) : GUserDataBase(root)
{
    Response.WarOrderData Pass => Data.PassInformation;
    List<Response.WarOrderConfig> Levels => Pass.config ?? [];

    /// <summary>Fetches the pass anew, as a new season may have begun.</summary>
    public override void NewDay() => UpdateData(null);

    public void UpdateData(System.Action? action) => Ask<Response.WarOrderGet>(ServerPass.Instance.GetData, reply =>
    {
        Data.PassInformation = reply.passData ?? new();
        Post(GEventKey.E_PASS_DATA_CHANGE);
    }, then: action);

    /// <summary>Claims the rewards for all levels of the pass that the player has reached. The caller fetches the pass anew afterwards.</summary>
    public void GetPassReward(Action<List<UserData.Item>> success) => Ask<Response.WarOrderRewardGet>(ServerPass.Instance.GetReward, reply =>
    {
        Book(reply.reward);
        success(UserData.Item.FromNetList(reply.reward));
    }, isOverlayFirst: true);

    /// <summary>Buys all levels of the season pass up to this one.</summary>
    public void BuyPassExp(int level, System.Action? success)
    {
        Spend<Response.WarOrderExpAdd>((ok, error) => ServerPass.Instance.BuyExp(level, ok, error),
            reply => Book(reply.consume), then: success);
    }

    void Book(List<Response.Item>? items)
    {
        foreach (var item in items ?? []) Root.DItem.SetItemValueDelta(item.ID, item.Value, is_max_limit: false, is_event: true);
    }

    /// <summary>
    /// The experience, counted from the start of the season, at which a level is reached. Beyond the last level it is that of the last one.
    /// </summary>
    public int GetPassLevelExp(int level) => GetPassConfigItem(Math.Min(level, Levels.Count))?.Exp ?? 0;

    public int TopLevel => Levels.Count;

    /// <summary>The hero who is the first reward for those who have bought the pass; 0 for a season without one.</summary>
    public int Hero => Levels is [{ PaidRewards: [var gift, ..] }, ..] && GConfigData.Instance.DHero.DicData.ContainsKey(gift.ID) ? gift.ID : 0;

    /// <summary>How many diamonds it costs to gain this many more levels.</summary>
    public int LevelPrice(int levels)
    {
        float exp = GetPassLevelExp(Pass.level + levels) - GetPassLevelExp(Pass.level);
        return (int)MathF.Round(exp / Math.Max(1, GConfigData.Instance.DParameter.Data.DiamondExchangeWarOrderExp));
    }

    public Response.WarOrderConfig? GetPassConfigItem(int level) => Levels.Find(step => step.Level == level);
    public bool GetIsOrdinaryReceived(int level) => Pass.free_reward_receive?.Contains(level) ?? false;
    public bool GetIsadvancedReceived(int level) => Pass.paid_reward_receive?.Contains(level) ?? false;

    /// <summary>Whether a reward of this level or a lower one has not been claimed yet.</summary>
    public bool GetPassReward(int level)
    {
        foreach (var step in Levels)
        {
            if (step.Level > level) break;
            if (!GetIsOrdinaryReceived(step.Level) || Pass.purchase == 1 && !GetIsadvancedReceived(step.Level)) return true;
        }
        return false;
    }

    /// <summary>The items that this many more levels would bring, summed up by item.</summary>
    public List<UserData.Item> GetPassItems(int levels)
    {
        var sum = new List<UserData.Item>();
        int last = Math.Min(Pass.level + levels, Levels.Count);
        for (int i = Pass.level; i < last; i++)
        {
            AddFirst(sum, Levels[i].FreeRewards);
            if (Pass.purchase == 1) AddFirst(sum, Levels[i].PaidRewards);
        }
        return sum;
    }

    /// <summary>All that buying the pass brings over the whole season, summed by item.</summary>
    public List<UserData.Item> GetBuyPassItems()
    {
        var sum = new List<UserData.Item>();
        foreach (var step in Levels) AddFirst(sum, step.PaidRewards);
        return sum;
    }

    static void AddFirst(List<UserData.Item> sum, List<Response.Item>? rewards)
    {
        if (rewards is [var reward, ..]) GUserData.Gain(sum, new() { ID = reward.ID, Value = reward.Value });
    }
}
