/// <summary>Gets the player time for automatic fighting, in which the heroes fight without his help.</summary>
public class GUserDataBuff(GUserData root) : GUserDataBase(root)
{
    /// <summary>Adds the time for automatic fighting that the player has earned with an advert.</summary>
    public void AutoFight(System.Action? action_finish)
    {
        Spend<int>(ServerBuff.Instance.AutoFight, deadline => Data.AutoFightDeadline = deadline, then: action_finish);
    }
}
