/// <summary>The gift for the first purchase.</summary>
public class GUserDataFirstPay(GUserData root) : GUserDataBase(root)
{
    /// <summary>The offer is to open by itself.</summary>
    public bool IsNeedPop { get; private set; }

    /// <summary>The offer is not over yet.</summary>
    public bool IsShowFirstPay { get; set; }

    public override void DataClear() => IsNeedPop = IsShowFirstPay = false;
}
