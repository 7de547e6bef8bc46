/// <summary>The privileges that work at the moment.</summary>
public class GUserDataPrivilegeFunction(GUserData root) : GUserDataBase(root)
{
    /// <summary>Seconds left; -1 never ends.</summary>
    readonly Dictionary<PrivilegeFunctionID, int> _dict_privilege_timer = [];
    readonly List<PrivilegeFunctionID> _list_end_privilege = [];

    public override void DataLoad()
    {
        _dict_privilege_timer.Clear();
        foreach (var privilege in Data.Privileges ?? [])
            _dict_privilege_timer[(PrivilegeFunctionID)privilege.ID] = privilege.RemainTime;
    }

    public override void DataClear() => _dict_privilege_timer.Clear();

    public override void UpdateSecond()
    {
        foreach (var (privilege, time) in _dict_privilege_timer)
            if (time is >= 0 and <= 1) _list_end_privilege.Add(privilege);
            else if (time > 1) _dict_privilege_timer[privilege] = time - 1;
        foreach (var privilege in _list_end_privilege)
        {
            _dict_privilege_timer.Remove(privilege);
            Post(GEventKey.E_PRIVILEGE_FUNCTION_EXPIRE, privilege);
        }
        _list_end_privilege.Clear();
    }

    public bool IsPrivilege(PrivilegeFunctionID privilege) => _dict_privilege_timer.ContainsKey(privilege);
}
