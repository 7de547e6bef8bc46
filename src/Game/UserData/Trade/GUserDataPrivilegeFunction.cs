/// <summary>The privileges that the player has at the moment, and for how many seconds more.</summary>
public class GUserDataPrivilegeFunction(GUserData root) : GUserDataBase(root)
{
    readonly Countdowns<PrivilegeFunctionID> _dict_privilege_timer = new();

    public override void DataLoad() => AddPrivilege(Data.Privileges ?? []);
    public override void DataClear() => _dict_privilege_timer.Clear();

    public override void Slept(int seconds) => _dict_privilege_timer.Skip(seconds);

    public override void UpdateSecond()
    {
        foreach (var privilege in _dict_privilege_timer.Tick()) Post(GEventKey.E_PRIVILEGE_FUNCTION_EXPIRE, privilege);
    }

    public bool IsPrivilege(PrivilegeFunctionID privilege) => _dict_privilege_timer.Contains(privilege);

    /// <summary>Gives the player privileges. If he has one already, its time starts anew.</summary>
    public void AddPrivilege(List<Response.PrivilegeInfo> privileges)
    {
        foreach (var privilege in privileges) _dict_privilege_timer.Set((PrivilegeFunctionID)privilege.ID, privilege.RemainTime);
    }
}
