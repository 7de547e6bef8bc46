/// <summary>The season pass.</summary>
public class GUserDataPass(GUserData root) : GUserDataBase(root)
{
    public void UpdateData(System.Action? action) => Ask<Response.WarOrderGet>(ServerPass.Instance.GetData, reply =>
    {
        Data.PassInformation = reply.passData ?? new();
        action?.Invoke();
    });

    /// <summary>Whether a reward up to this level of the pass still waits.</summary>
    public bool GetPassReward(int level)
    {
        var pass = Data.PassInformation;
        foreach (var step in pass.config ?? [])
        {
            if (step.Level > level) break;
            if (Waits(step.FreeRewards, pass.free_reward_receive)
                || pass.purchase == 1 && Waits(step.PaidRewards, pass.paid_reward_receive)) return true;

            bool Waits(List<Response.Item>? rewards, List<int>? claimed) => rewards is { Count: > 0 } && claimed?.Contains(step.Level) != true;
        }
        return false;
    }
}
