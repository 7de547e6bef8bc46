using Status = UIRewardItemPlus.RewardStatusType;

/// <summary>How far a player is in a fund.</summary>
/// <param name="Reached">The player's level, or the number of tower floors that he has cleared.</param>
/// <param name="Free">The highest step whose free gifts are taken.</param>
/// <param name="Paid">The highest step whose bought gifts are taken.</param>
public readonly record struct FundSteps(int Reached, bool IsBought, int Free, int Paid)
{
    static GUserData Player => GUserData.Instance;

    public static FundSteps Of(PayFundType type)
    {
        var funds = Player.DPayFund;
        return type == PayFundType.TrialFund
            ? new(Player.DTower.TowerFloor(DataTowerType.Trial) - 1, funds.TrialFundData?.isPay ?? false,
                funds.TrialFreeReceivedLevel, funds.TrialPaidReceivedLevel)
            : new(Player.DPlayer.Level, funds.GrowFundData?.isPay ?? false, funds.GrowFreeReceivedLevel, funds.GrowPaidReceivedLevel);
    }

    public bool IsReached(DataPayFund step) => Reached >= step.TargetValue;

    /// <summary>Whether the player has taken all gifts of a step that are for him.</summary>
    public bool IsTaken(DataPayFund step) => Free >= step.Level && (!IsBought || Paid >= step.Level);

    public Status FreeStatus(DataPayFund step) => !IsReached(step) ? Status.NotAchieved : Free >= step.Level ? Status.Received : Status.NotReceived;

    public Status PaidStatus(DataPayFund step) => !IsBought ? Status.Locked
        : !IsReached(step) ? Status.NotAchieved : Paid >= step.Level ? Status.Received : Status.NotReceived;

    /// <summary>Whether any fund still has a gift to give, now or later.</summary>
    public static bool IsAnyLeft()
    {
        FundSteps grow = Of(PayFundType.GrowFund), trial = Of(PayFundType.TrialFund);
        foreach (var step in GConfigData.Instance.DPayFund.InfoList)
        {
            var fund = step.Type == PayFundType.TrialFund ? trial : grow;
            if (fund.Free < step.Level || fund.Paid < step.Level) return true;
        }
        return false;
    }
}
