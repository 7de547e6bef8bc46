using Mosslight.Engine;

/// <summary>Offers more minutes in which the heroes fight by themselves, for an advert.</summary>
public class UIDungeonAutoFightConfirm : Component
{
    [Bound] SceneObject _node = null!;
    [Bound] UIButtonAds _btn_ads = null!;
    [Bound] Text _text_content = null!;

    /// <summary>Brings the minutes.</summary>
    public System.Action? ActionFinish { get; set; }

    protected override void Started()
    {
        _btn_ads.OnGainReward = StartAutoFight;
        _btn_ads.StrAdPlace = GAdPlace.AD_PLACE_DUNGEON_AUTO_FIGHT;
        var config = GConfigData.Instance;
        _text_content.Content = config.DLanguage.GetStringFormat("auto_fight_content", config.DParameter.Data.AutoFightDuration / 60);
    }

    public void Open() => _node.Appear();

    public void OnClickClose() => _node.Vanish();

    void StartAutoFight()
    {
        _node.Vanish();
        ActionFinish?.Invoke();
    }
}
