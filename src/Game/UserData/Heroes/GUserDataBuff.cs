/// <summary>Time in which the heroes fight by themselves.</summary>
public class GUserDataBuff(GUserData root) : GUserDataBase(root)
{
    /// <summary>Buys more of it.</summary>
    public void AutoFight(System.Action? action_finish)
    {
        Spend<int>(ServerBuff.Instance.AutoFight, deadline => Data.AutoFightDeadline = deadline, then: action_finish);
    }
}
