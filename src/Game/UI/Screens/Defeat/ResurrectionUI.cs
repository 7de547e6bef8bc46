using Mosslight.Engine;

/// <summary>Offers for a while to revive the fallen team where it lies.</summary>
public class ResurrectionUI : Component
{
    /// <summary>Seconds in which nothing on the panel can be pressed yet: a tap that comes so soon was meant for the fight.</summary>
    const float Unseen = 1;

    /// <summary>Seconds for which the player's hand has to rest once: whoever taps on, now here, now there, still means the fight.</summary>
    const float Rest = 0.6f;

    /// <summary>The item that reviving is paid with.</summary>
    [Bound] int _coin_id;
    [Bound] Text _text_countdown = null!, _ads_num = null!, _text_coin = null!;
    [Bound] Image _iamge_fill = null!, _iamge_coin = null!;
    [Bound] UIButtonAds _btn_ad = null!;
    [Bound] Button _btn_cost = null!;

    float _time, _currtime;
    bool _isflag, hasRested;
    Group panel = null!;
    System.Action woken = null!, _is_die = null!;

    static GUserData Player => GUserData.Instance;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;
    static DataParameter Parameter => GConfigData.Instance.DParameter.Data;

    protected override void Created()
    {
        panel = Get<Group>()!;
        _btn_ad.OnCheckCanWatchAd = CheckCanWatchAd;
        _btn_ad.OnGainReward = OnClickAdsUpdate;
        _btn_ad.StrAdPlace = GAdPlace.AD_PLACE_RESURRECTION;
        _btn_cost.Clicked.Add(OnClickResurrectAll);
    }

    /// <param name="woken">Called when the team stands again.</param>
    /// <param name="given">Called when the time is over or the player gives up.</param>
    public void Init(float seconds, System.Action woken, System.Action given)
    {
        (_time, _currtime, _isflag, _is_die) = (seconds, seconds, true, given);
        this.woken = woken;
        Object.Appear();
        panel.Usable = hasRested = false;
        _iamge_coin.Sprite = GConfigData.Instance.DItem.IconSprite(_coin_id);
        bool isEnough = Player.DItem.IsItemEnough(_coin_id, Parameter.RecoverConsume);
        _text_coin.Content = ZRString.Format(isEnough ? "{0}" : "<color=red>{0}</color>", Parameter.RecoverConsume.Grouped());
        _ads_num.Content = Language.GetStringFormat("ui_labelled", Language.GetString("ui_left_today"),
            $"{Player.Data.ResurrectionAdsCount}/{Parameter.DadilyAdvertisementRevive}");
        _btn_ad.SetAdText(Language.GetString("ui_free"));
        _btn_ad.SetAdIconShow(true);
        _btn_ad.Get<Button>()!.LooksOff = Player.Data.ResurrectionAdsCount < 1;
        _btn_cost.LooksOff = !isEnough || !RoleManager.Instance.IsCanReviveByDiamond;
        ShowTime();
    }

    protected override void Step()
    {
        if (!_isflag) return;
        if (_time <= 0)
        {
            OnClickClose();
            return;
        }
        _time -= Runtime.Clock.Delta;
        hasRested |= Runtime.Service<Pointers>().Rested >= Rest;
        panel.Usable = hasRested && _currtime - _time >= Unseen;
        ShowTime();
    }

    void ShowTime()
    {
        _iamge_fill.Share = _time / _currtime;
        _text_countdown.Content = ZRString.Format("{0}", Math.Max(0, (int)_time));
    }

    void OnClickResurrectAll()
    {
        if (!RoleManager.Instance.IsCanReviveByDiamond) PlayerTip.Show("revive_by_diamond_times_lack");
        else if (!Player.DItem.ConsumeItem(_coin_id, Parameter.RecoverConsume)) PlayerTip.Show("lack_of_diamonds_2");
        else
        {
            Wake();
            RoleManager.Instance.IsCanReviveByDiamond = false;
        }
    }

    static bool CheckCanWatchAd()
    {
        if (Player.Data.ResurrectionAdsCount > 0) return true;
        PlayerTip.Show("free_times_lack");
        return false;
    }

    void OnClickAdsUpdate()
    {
        if (!_isflag) return; // the time ran out while the advert ran, and the team is on its way home
        Wake();
        Player.DPlayer.AdsResurrection();
    }

    void Wake()
    {
        Leave();
        RoleManager.Instance.ReviveAllInPlace();
        woken();
    }

    void OnClickClose()
    {
        Leave();
        _is_die();
    }

    void Leave()
    {
        _isflag = false;
        Object.Vanish();
    }
}
