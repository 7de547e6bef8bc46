/// <summary>
/// The season pass: levels with a reward for everybody and one for those who have bought the pass. The record is the server's;
/// nothing is known of it before <see cref="UpdateData"/>.
/// </summary>
public class GUserDataPass(GUserData root) : GUserDataBase(root)
{
    Response.WarOrderData Pass => Data.PassInformation;
    List<Response.WarOrderConfig> Levels => Pass.config ?? [];

    /// <summary>A new season may have begun.</summary>
    public override void NewDay() => UpdateData(null);

    public void UpdateData(System.Action? action) => Ask<Response.WarOrderGet>(ServerPass.Instance.GetData, reply =>
    {
        Data.PassInformation = reply.passData ?? new();
        Post(GEventKey.E_PASS_DATA_CHANGE);
    }, then: action);

    /// <summary>Claims all that has been reached. The record is to be fetched anew afterwards.</summary>
    public void GetPassReward(Action<List<UserData.Item>> success) => Ask<Response.WarOrderRewardGet>(ServerPass.Instance.GetReward, reply =>
    {
        Book(reply.reward);
        success(UserData.Item.FromNetList(reply.reward));
    }, isOverlayFirst: true);

    /// <summary>Buys all levels up to the one named.</summary>
    public void BuyPassExp(int level, System.Action? success)
    {
        Spend<Response.WarOrderExpAdd>((ok, error) => ServerPass.Instance.BuyExp(level, ok, error),
            reply => Book(reply.consume), then: success);
    }

    void Book(List<Response.Item>? items)
    {
        foreach (var item in items ?? []) Root.DItem.SetItemValueDelta(item.ID, item.Value, is_max_limit: false, is_event: true);
    }

    /// <summary>What a level asks for. Beyond the last one it is as much as for the last one.</summary>
    public int GetPassLevelExp(int level) => GetPassConfigItem(Math.Min(level, Levels.Count))?.Exp ?? 0;

    public int TopLevel => Levels.Count;

    /// <summary>The hero whom the paid path brings first; 0 for a season without one.</summary>
    public int Hero => Levels is [{ PaidRewards: [var gift, ..] }, ..] && GConfigData.Instance.DItem.Type(gift.ID) == DItemType.Hero ? gift.ID : 0;

    /// <summary>What that many more levels cost in diamonds.</summary>
    public int LevelPrice(int levels)
    {
        float exp = GetPassLevelExp(Pass.level + levels) - GetPassLevelExp(Pass.level);
        return (int)MathF.Round(exp / Math.Max(1, GConfigData.Instance.DParameter.Data.DiamondExchangeWarOrderExp));
    }

    public Response.WarOrderConfig? GetPassConfigItem(int level) => Levels.Find(step => step.Level == level);
    public bool GetIsOrdinaryReceived(int level) => Pass.free_reward_receive?.Contains(level) ?? false;
    public bool GetIsadvancedReceived(int level) => Pass.paid_reward_receive?.Contains(level) ?? false;

    /// <summary>Whether a reward up to this level still waits.</summary>
    public bool GetPassReward(int level)
    {
        foreach (var step in Levels)
        {
            if (step.Level > level) break;
            if (!GetIsOrdinaryReceived(step.Level) || Pass.purchase == 1 && !GetIsadvancedReceived(step.Level)) return true;
        }
        return false;
    }

    /// <summary>What that many more levels would bring, summed by item.</summary>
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

    /// <summary>What buying the pass is worth over the whole season.</summary>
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
