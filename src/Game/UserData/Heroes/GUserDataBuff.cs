/// <summary>Buys time for automatic fighting, in which the heroes fight without the player's help.</summary>
public class GUserDataBuff(GUserData root) : GUserDataBase(root)
{
    /// <summary>Buys more time for automatic fighting.</summary>
    public void AutoFight(System.Action? action_finish)
    {
        Spend<int>(ServerBuff.Instance.AutoFight, deadline => Data.AutoFightDeadline = deadline, then: action_finish);
    }
}
