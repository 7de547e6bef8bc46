/// <summary>The gift for the first purchase.</summary>
public class GUserDataFirstPay(GUserData root) : GUserDataBase(root)
{
    /// <summary>The offer is to open by itself.</summary>
    public bool IsNeedPop { get; private set; }

    public override void DataClear() => IsNeedPop = false;
}
