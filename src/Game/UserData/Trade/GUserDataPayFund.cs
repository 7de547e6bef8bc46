/// <summary>
/// Two funds that pay back as the player grows: one with the level, one with the floors of the trial tower. Each step has a free
/// reward, and another one for those who have bought the fund.
/// </summary>
public class GUserDataPayFund(GUserData root) : GUserDataBase(root)
{
    // The highest step claimed so far.
    public int GrowFreeReceivedLevel { get; private set; }
    public int GrowPaidReceivedLevel { get; private set; }
    public int TrialFreeReceivedLevel { get; private set; }
    public int TrialPaidReceivedLevel { get; private set; }

    public Response.FundDataGet? GrowFundData { get; private set; }
    public Response.FundDataGet? TrialFundData { get; private set; }

    public bool IsGrowFundCanReceive =>
        CanReceive(PayFundType.GrowFund, GrowFundData, Root.DPlayer.Level, GrowFreeReceivedLevel, GrowPaidReceivedLevel);

    public bool IsTrialFundCanReceive => CanReceive(PayFundType.TrialFund, TrialFundData,
        Root.DTower.TowerFloor(DataTowerType.Trial) - 1, TrialFreeReceivedLevel, TrialPaidReceivedLevel);

    public override void DataLoad()
    {
        FundDataGet(PayFundType.GrowFund, null);
        FundDataGet(PayFundType.TrialFund, null);
        ServerOrder.Instance.OnPayFundPurchaseReceive -= OnPayFundPurchaseReceive; // an earlier load may have broken off
        ServerOrder.Instance.OnPayFundPurchaseReceive += OnPayFundPurchaseReceive;
    }

    public override void DataClear()
    {
        ServerOrder.Instance.OnPayFundPurchaseReceive -= OnPayFundPurchaseReceive;
        GrowFundData = TrialFundData = null;
        GrowFreeReceivedLevel = GrowPaidReceivedLevel = TrialFreeReceivedLevel = TrialPaidReceivedLevel = 0;
    }

    public void FundDataGet(PayFundType type, System.Action? success) => Ask<Response.FundDataGet>(
        (ok, error) => ServerPayFund.Instance.FundDataGet(type, ok, error), reply =>
        {
            TakeFund(type, reply);
            success?.Invoke();
        }, isOverlayFirst: true);

    public void TakeFund(PayFundType type, Response.FundDataGet fund)
    {
        if (type == PayFundType.GrowFund)
        {
            GrowFundData = fund;
            GrowFreeReceivedLevel = Highest(GrowFreeReceivedLevel, fund.freeReceive);
            GrowPaidReceivedLevel = Highest(GrowPaidReceivedLevel, fund.payReceive);
        }
        else if (type == PayFundType.TrialFund)
        {
            TrialFundData = fund;
            TrialFreeReceivedLevel = Highest(TrialFreeReceivedLevel, fund.freeReceive);
            TrialPaidReceivedLevel = Highest(TrialPaidReceivedLevel, fund.payReceive);
        }
        Post(GEventKey.E_PAY_FUND_DATA_CHANGE);

        static int Highest(int level, List<int>? claimed)
        {
            foreach (int other in claimed ?? []) level = Math.Max(level, other);
            return level;
        }
    }

    /// <summary>Claims the rewards for all levels or floors reached so far. The caller grants them and fetches the fund anew.</summary>
    public void FundRewardGet(PayFundType type, Action<List<Response.Item>>? success)
    {
        ReportEarnings(); // the level may have been reached only now
        Ask<Response.FundRewardGet>((ok, error) => ServerPayFund.Instance.FundRewardGet(type, ok, error),
            reply => success?.Invoke(reply.reward ?? []), isOverlayFirst: true);
    }

    static bool CanReceive(PayFundType type, Response.FundDataGet? fund, int reached, int free, int paid)
    {
        if (fund == null) return false;
        foreach (var step in GConfigData.Instance.DPayFund.InfoList)
            if (step.Type == type && step.TargetValue <= reached
                && (free < step.Level || fund.isPay && paid < step.Level)) return true;
        return false;
    }

    /// <summary>Called when a fund has been bought. This opens its paid rewards, but grants nothing at once.</summary>
    public void OnPayFundPurchaseReceive(object? sender, Response.PayFundPurchaseReceive receipt)
    {
        var type = (PayFundType)receipt.payFundType;
        var fund = type == PayFundType.GrowFund ? GrowFundData : type == PayFundType.TrialFund ? TrialFundData : null;
        if (fund != null) fund.isPay = true;
        else if (Enum.IsDefined(type)) FundDataGet(type, null);
        Post(GEventKey.E_PAY_FUND_DATA_CHANGE);
        PVManager.Instance.Report.Purchase(0);
    }
}
