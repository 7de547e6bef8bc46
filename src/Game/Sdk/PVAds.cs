/// <summary>Adverts. This game shows none: every one counts as watched at once.</summary>
public class PVAds : PVBase
{
    /// <summary>Called when an advert that the platform shows by itself is over, with whether it counts as watched.</summary>
    public Action<bool>? Pending { get; set; }

    /// <summary>Where in the game the advert of <see cref="Pending"/> was asked for, see <see cref="GAdPlace"/>.</summary>
    public string PendingPlace { get; set; } = "";

    /// <summary>Whether there is an advert to show.</summary>
    public void IsVedio(Action<bool>? _call_back) => _call_back?.Invoke(true);

    public void ShowRewardVedio(Action<bool>? _call_back, string _place) => _call_back?.Invoke(true);

    /// <summary>Called when the platform tells what has become of an advert.</summary>
    public void AdCallback(string _callback_name)
    {
        var pending = Pending;
        Pending = null;
        switch (_callback_name)
        {
            case "onAdLoaded" or "onAdDisplayed" or "onAdHidden" or "onAdClicked"
                or "onRewardedVideoStarted" or "onRewardedVideoCompleted":
                break;
            case "onUserRewarded" or "onAdRevenuePaid":
                pending?.Invoke(true);
                PVManager.Instance.Report.AdsRewardGet(PendingPlace);
                break;
            default:
                pending?.Invoke(false);
                break;
        }
    }
}
