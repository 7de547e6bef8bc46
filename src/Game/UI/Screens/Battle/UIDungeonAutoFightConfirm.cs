using Mosslight.Engine;

/// <summary>Offers more minutes in which the heroes fight by themselves, for an advert.</summary>
public class UIDungeonAutoFightConfirm : Component
{
    [Bound] SceneObject _node = null!;
    [Bound] UIButtonAds _btn_ads = null!;
    [Bound] Text _text_content = null!;

    /// <summary>Called when the player has earned the minutes.</summary>
    public System.Action? ActionFinish { get; set; }

    /// <summary>Called with true when the question appears, and with false when it is answered.</summary>
    public Action<bool>? ActionAsked { get; set; }

    protected override void Started()
    {
        _btn_ads.OnGainReward = StartAutoFight;
        _btn_ads.StrAdPlace = GAdPlace.AD_PLACE_DUNGEON_AUTO_FIGHT;
        var config = GConfigData.Instance;
        _text_content.Content = config.DLanguage.GetStringFormat("auto_fight_content", config.DParameter.Data.AutoFightDuration / 60);
    }

    public void Open()
    {
        _node.Appear();
        ActionAsked?.Invoke(true);
    }

    public void OnClickClose()
    {
        _node.Vanish();
        ActionAsked?.Invoke(false);
    }

    void StartAutoFight()
    {
        OnClickClose();
        ActionFinish?.Invoke();
    }
}
