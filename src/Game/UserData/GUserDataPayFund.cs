/// <summary>The funds that pay back as the player grows.</summary>
public class GUserDataPayFund(GUserData root) : GUserDataBase(root)
{
    public bool IsGrowFundCanReceive { get; set; }
    public bool IsTrialFundCanReceive { get; set; }

    public override void DataClear() => IsGrowFundCanReceive = IsTrialFundCanReceive = false;
}
