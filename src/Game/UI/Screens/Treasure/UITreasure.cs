using Mosslight.Engine;

/// <summary>Opens a chest found on the map. The player takes what is in it, and gets a second gift for an advert.</summary>
public class UITreasure : UIBase
{
    [Bound] SceneObject _node_touch = null!, _node_get = null!, _node_none = null!;

    /// <summary>Seconds from the claim until the window closes.</summary>
    [Bound] float _time_hide = 2;

    [Bound] Text _text_level = null!, _text_exp = null!, _text_remain_number = null!;
    [Bound] Image _image_progress = null!;
    [Bound] UIRewardItem _reward_item = null!;
    [Bound] Button _btn_get = null!, _btn_get_none = null!;
    [Bound] UIButtonAds _btn_ad = null!;
    [Bound] Image _image_ads_reward_icon = null!;
    [Bound] Text _text_ads_reward_value = null!;

    UserData.Item _reward = new(), _reward_ad = new();
    int _origin_item_number, _gained;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    protected override void Started()
    {
        _btn_ad.StrAdPlace = GAdPlace.AD_PLACE_TREASURE;
        _btn_ad.OnGainReward = TakeSecond;
        _btn_get.Clicked.Add(FlyTipAndThenClose);
        _btn_get_none.Clicked.Add(OnClickClose);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        if (IsComingBack)
        {
            // The chest is open already. Without anything left to press, the window goes: it would have closed behind the other one.
            if (_node_touch.Active || !_node_get.Active && !_node_none.Active) Close();
            return;
        }
        _node_touch.Active = _node_get.Active = _node_none.Active = false;
        if (RoleManager.IsInitialized) ActorManager.Instance.PauseActorInFarScreen(RoleManager.Instance.MoveOrigin, this);
        if (Player.Data.TreasureDialyNumber < 1) _node_none.Active = true;
        else Player.DTreasure.OpenTreasure(Opened, Refused);
    }

    /// <summary>Closes the window when the server has refused the chest: without one it shows no buttons, not even to leave.</summary>
    void Refused()
    {
        if (this.Alive() && IsSelf) Close();
    }

    void Opened(UserData.Item reward, UserData.Item second)
    {
        bool isSeen = this.Alive() && IsSelf;
        (_reward, _reward_ad) = (reward, second);
        _origin_item_number = Player.DItem.ItemValue(reward.ID);
        Player.DItem.SetItemValueDelta(reward.ID, reward.Value, true, is_event: !isSeen);
        _gained = Player.DItem.ItemValue(reward.ID) - _origin_item_number;
        Player.DTask.TaskEvent(DataTaskTargetType.TreasureBox, -1, 0, 1);
        if (!isSeen)
        {
            Player.DItem.ItemGetTip(reward.ID, _gained);
            return;
        }
        _node_get.Active = true;
        UpdateGet();
    }

    void UpdateGet()
    {
        UpdateLevelExp();
        _text_remain_number.Content = Config.DLanguage.GetStringFormat(
            "challenge_times_today", $"{Player.Data.TreasureDialyNumber + 1}/{Config.DParameter.TreasureDailyNumber()}");
        _reward_item.UpdateData(_reward.ID, _reward.Value, isTaken: true);
        _btn_ad.UpdateRewards([new() { type = _reward_ad.ID, num = _reward_ad.Value }]);
        var row = Config.DItem.Info(_reward_ad.ID);
        _image_ads_reward_icon.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
        _text_ads_reward_value.Content = row.Type is DItemType.Equipped or DItemType.ReelBox or DItemType.Box
            ? Config.DLanguage.GetString(row.Name) : $"+{_reward_ad.Value}";
    }

    void UpdateLevelExp()
    {
        var (level, exp) = (Player.DTreasure.Level, Player.DTreasure.LevelExp);
        _text_level.Content = $"{Config.DLanguage.GetString("ui_treasure_level")} {level}";
        bool isMax = level >= Config.DTreasure.MaxLevel;
        int needed = isMax ? 1 : Config.DTreasure.Info(level + 1).Exp;
        _text_exp.Content = isMax ? "MAX" : $"{exp.Grouped()}/{needed.Grouped()}";
        _image_progress.Share = isMax ? 1 : (float)exp / needed;
    }

    void TakeSecond() => Player.DTreasure.TreasureReceiveAd(isGranted =>
    {
        if (isGranted) Player.DItem.SetItemValueDelta(_reward_ad.ID, _reward_ad.Value, false, false);
        if (isGranted && _reward_ad.ID == _reward.ID) _gained += _reward_ad.Value;
        else if (isGranted) GUserDataItem.ItemUpdateEvent(_reward_ad.ID);
        if (this.Alive() && !LateAnswers.Instance.AreBeingHandled) FlyTipAndThenClose(); // a late answer may find the next chest open
    });

    void FlyTipAndThenClose()
    {
        if (_node_touch.Active) return;
        _node_touch.Active = true;
        if (Config.DItem.TryGetInfo(_reward.ID, out var row) && row.Fly != DataItemFlyTarget.None)
            Player.DItem.ItemFlyMul(_reward.ID, _origin_item_number, _gained, ZRTool.ScreenMiddle);
        else GUserDataItem.ItemUpdateEvent(_reward.ID);
        Later(CloseIfOpen, _time_hide);
    }

    /// <summary>Closes the window, unless something else has done so meanwhile. By now it may show another chest.</summary>
    void CloseIfOpen()
    {
        if (IsSelf && _node_touch.Active) Close();
    }
}
