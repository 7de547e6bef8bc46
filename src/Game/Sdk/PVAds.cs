/// <summary>Adverts. This game shows none: every one counts as watched at once.</summary>
public class PVAds : PVBase
{
    /// <summary>Called when the advert that the platform is showing has ended, with whether it counts as watched.</summary>
    public Action<bool>? Pending { get; set; }

    /// <summary>Where in the game the advert of <see cref="Pending"/> was asked for, see <see cref="GAdPlace"/>.</summary>
    public string PendingPlace { get; set; } = "";

    /// <summary>Always says that there is an advert, so that the reward can be had without one.</summary>
    public void IsVedio(Action<bool>? _call_back) => _call_back?.Invoke(true);

    public void ShowRewardVedio(Action<bool>? _call_back, string _place) => _call_back?.Invoke(true);

    /// <summary>Calls <see cref="Pending"/> if the platform's message tells how an advert has ended, and forgets it after any message.</summary>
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
