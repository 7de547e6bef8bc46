using Mosslight.Engine;

/// <summary>
/// A button that gives a bonus for watching an advert. Between two adverts anywhere in the game there is a pause; some players need not watch
/// at all.
/// </summary>
public class UIButtonAds : GameBehaviour
{
    [Bound] Button _btn_ad = null!;
    [Bound] Image _img_ad = null!;
    [Bound] Text _text_ad = null!;

    readonly List<DataReward> _list_reward = [];

    /// <summary>Called first at every press. If it returns false, the press does nothing.</summary>
    public Func<bool>? OnCheckCanWatchAd { get; set; }

    /// <summary>Called to give the bonus: half of each reward, unless the screen sets its own.</summary>
    public System.Action? OnGainReward { get; set; }

    /// <summary>Called after the advert, watched to its end or not, and after a press by a player who need not watch any.</summary>
    public System.Action? OnWatchAdFinish { get; set; }

    /// <summary>Where in the game the button stands, for reports about adverts, see <see cref="GAdPlace"/>.</summary>
    [Bound] public string StrAdPlace { get; set; } = "";

    /// <summary>Whether any reward is large enough to be halved, so that the button has a bonus to give.</summary>
    public bool HasBonus => _list_reward.Exists(static reward => reward.num > 1);

    static GUserData Player => GUserData.Instance;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    public UIButtonAds() => OnGainReward = DefaultOnGainReward;

    protected override void Created() => _btn_ad.Clicked.Add(OnClickAds);

    protected override void Shown()
    {
        PVManager.Instance.Report.AdsButtonShow(StrAdPlace);
        RefreshView();
    }

    /// <summary>Sets the rewards of which the bonus is half. Kinds that adverts can't give are left out.</summary>
    public void UpdateRewards(IEnumerable<DataReward> rewards)
    {
        _list_reward.Clear();
        _list_reward.AddRange(rewards.Where(static reward => GConfig.Instance.AdsItems.Contains(reward.type)));
        RefreshView();
    }

    public void RefreshView() => PVManager.Instance.Ads.IsVedio(isThere => _btn_ad.LooksOff = !isThere);
    public void EnableShow(bool isShow) => Object.Active = isShow;
    public void SetAdIconShow(bool isShow) => _img_ad.Object.Active = isShow;
    public void SetAdText(string text) => _text_ad.Content = text;

    public void OnClickAds()
    {
        if (OnCheckCanWatchAd?.Invoke() == false) return;
        if (Player.AdWatchCountdown > 0)
        {
            Post(GEventKey.E_UI_TIP_SHOW, Language.GetStringFormat("ad_countdown_tip", Player.AdWatchCountdown));
            return;
        }
        if (Player.DPrivilegeFunction.IsPrivilege(PrivilegeFunctionID.FreeAd))
        {
            Gain();
            OnWatchAdFinish?.Invoke();
            return;
        }
        PVManager.Instance.Ads.IsVedio(isThere =>
        {
            _btn_ad.LooksOff = !isThere;
            if (isThere) PVManager.Instance.Ads.ShowRewardVedio(OnWatched, StrAdPlace);
            else PlayerTip.Show("_ad_no_video");
        });
    }

    void OnWatched(bool isWatched)
    {
        if (isWatched)
        {
            PVManager.Instance.Report.FinishADSWatch();
            Gain();
        }
        else PlayerTip.Show("_ad_watch_fail");
        OnWatchAdFinish?.Invoke();
    }

    void Gain()
    {
        OnGainReward?.Invoke();
        Player.AdWatchCountdown = GConfigData.Instance.DParameter.Data.AdWatchCd;
    }

    public void DefaultOnGainReward()
    {
        foreach (var reward in _list_reward)
        {
            int half = reward.num / 2;
            Player.DItem.AddItem(reward.type, half, is_max_limit: false, is_event: true, is_tip_get: false);
            Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.Number, reward.type, half));
        }
    }
}
