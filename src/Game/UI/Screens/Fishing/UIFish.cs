using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// The fishing screen. Casts follow each other by themselves until the player stops them, the bait is used up or the energy runs short.
/// </summary>
public class UIFish : UIBase
{
    public readonly record struct FishData(FishQuality Quality, string Name);

    [Bound] Text _fishing_speed = null!, _fishing_probability = null!, _box_probability = null!;
    [Bound] SceneObject _node_null_bait = null!;
    [Bound] Image _bait_img = null!;
    [Bound] Text _text_num = null!, _text_bait = null!;

    /// <summary>The item ID of the one bait that never runs out.</summary>
    [Bound] int _infinity_id;
    [Bound] UIFishing _ui_fishing = null!;

    /// <summary>The buttons that the player can use between casts.</summary>
    [Bound] SceneObject _node_fishing_close = null!;
    [Bound] Button _btn_cast = null!;
    [Bound] Text _text_phtsical = null!, _text_cost = null!;
    [Bound] ClipPlayer _skele_get_fish = null!;
    [Bound] Text _text_get_fish = null!;
    [Bound] SceneObject _tip_fly_pearl_target = null!;
    [Bound] SceneObject _dot_titles = null!, _dot_orders = null!;

    /// <summary>The chance of a chest, from 0 to 1, that is shown while no bait is chosen.</summary>
    [Bound] float _box;

    /// <summary>
    /// Whether a catch is still to be shown, because another window lay over this one when it came, or the player had stopped waiting for
    /// the server.
    /// </summary>
    bool isCatchUnseen;

    static GConfigData Config => GConfigData.Instance;
    static GUserData Player => GUserData.Instance;
    static GUserDataFish Fish => Player.DFish;

    /// <summary>The item ID of the chosen bait.</summary>
    static int BaitItem => Config.DFishBait.Info(Fish.CurrentFishBait).BaitItem;

    /// <summary>Whether a cast is under way. It goes on behind the windows that the player opens meanwhile.</summary>
    bool IsCasting => _ui_fishing.Enable && Fish.CurrentFishBait > 0;

    /// <summary>Seconds that a cast takes.</summary>
    public float Speed { get; private set; }

    protected override void Created()
    {
        base.Created();
        _ui_fishing._action_fishing_end = OnFishingEnd;
        _skele_get_fish.Object.Active = false;
        _skele_get_fish.Completed += _ => _skele_get_fish.Object.Active = false;
        Listen(GEventKey.E_FISHING_USE, () =>
        {
            if (IsCasting) _ui_fishing.Init(Speed, BaitItem);
        });
        Listen<FishData>(GEventKey.E_FISH_GET_FISH_TIP, fish =>
        {
            FishTexts.ShowName(_text_get_fish, fish.Quality, fish.Name);
            _skele_get_fish.Object.Active = true;
            _skele_get_fish.Play("fish_banner");
        });
        Listen(GEventKey.E_ENERGY_CHANGE, UpdateEnergy);
        Post(GEventKey.E_UI_TIP_ADD_FLY_TARGET, new UITip.FlyTarget(DataItemFlyTarget.FishPearl, _tip_fly_pearl_target));
    }

    public override void Open(object? value)
    {
        base.Open(value);
        Fish.ServerOpenFish(() =>
        {
            if (!this.Alive() || !IsSelf) return;
            var state = Player.Data.OpenFishDatas;
            if (!state.isHandle)
                UIManager.Instance.OpenUI(UIManager.UIName.FishReplace, new UIFishReplace.ReplaceFish(state.feedFish, state.newFish));
            Refresh();
        });
        Refresh();
        if (isCatchUnseen) ShowCatch(Player.Data.FishingRewardData);
        else if (_ui_fishing.IsContinueFishing) OnClickFishing(); // the player has just looked at a catch
        else if (IsCasting) _ui_fishing.RefreshBait(BaitItem); // the player may have chosen another bait meanwhile
        else ShowExit();
        Player.InBackground(RefreshDots); // last, as the next cast doesn't wait for it
    }

    public void Refresh()
    {
        int heroes = RoleManager.Current?.AliveRoles.Count ?? 0;
        Speed = Config.DFishing.Info(heroes).FishingSpeed;
        _fishing_speed.Content = Speed.ToString(CultureInfo.InvariantCulture) + "/" + Config.DLanguage.GetString("fish_time_text");
        int chance = Player.Data.OpenFishDatas?.fishingProbability ?? 0;
        _fishing_probability.Content = FishTexts.Percent(chance) + "%";
        _box_probability.Content = (_box * 100).ToString("G7", CultureInfo.InvariantCulture) + "%";
        if (Fish.CurrentFishBait > 0)
        {
            var bait = Config.DFishBait.Info(Fish.CurrentFishBait);
            int left = Player.DItem.ItemValue(bait.BaitItem);
            bool isEndless = bait.BaitItem == _infinity_id;
            _bait_img.Sprite = Config.DItem.IconSprite(bait.BaitItem);
            _text_bait.Content = Config.DLanguage.GetString(bait.LanguageBaitName);
            _text_num.Content = isEndless ? Config.DLanguage.GetString("fish_ini_time_text") : $"{left}";
            _fishing_probability.Content = FishTexts.Percent(chance + bait.BaitPro) + "%";
            _box_probability.Content = FishTexts.Percent(bait.TreasurePro) + "%";
            if (left < 1 && !isEndless)
            {
                Fish.CurrentFishBait = 0;
                _ui_fishing.SetFishing(false);
            }
        }
        UpdateEnergy();
        bool hasBait = Fish.CurrentFishBait > 0;
        if (!hasBait) _text_bait.Content = Config.DLanguage.GetString("ui_choose_a_bait");
        _bait_img.Object.Active = _text_num.Object.Active = hasBait;
        _node_null_bait.Active = !hasBait;
    }

    /// <summary>Shows whether the next title can be had, and whether a finished order waits for its reward.</summary>
    void RefreshDots()
    {
        Fish.ServerTitle(() =>
        {
            var title = Player.Data.TitleDatas;
            if (this.Alive()) _dot_titles.Active = title.canUpgrade && Fish.IsCurrentHave(UserData.Item.FromNetList(title.cost));
        });
        Fish.ServerEnterOrder(() =>
        {
            if (this.Alive()) _dot_orders.Active = Player.Data.EnterOrderDatas.orderData?.Exists(static order => order.canReceive) == true;
        });
    }

    public void UpdateEnergy()
    {
        _text_cost.Content = Config.DLanguage.GetStringFormat("ui_each_cast_needs_energy", Config.DParameter.Data.FishEnergyConsume[0].Value);
        _text_phtsical.Content = $"{Player.DEnergy.CurrentEnergy}/{Config.DPlayerLevel.Info(Player.DPlayer.Level).Energy}";
        _btn_cast.LooksOff = Missing != null;
    }

    /// <summary>The language key of what a cast lacks; null if it lacks nothing.</summary>
    static string? Missing => Fish.CurrentFishBait < 1 ? "fish_now_have_no_bait"
        : Player.DEnergy.CurrentEnergy < Config.DParameter.Data.FishEnergyConsume[0].Value ? "energy_not_enough"
        : null;

    void OnClickCast()
    {
        if (_ui_fishing.IsJustTurned) return;
        if (isCatchUnseen) ShowCatch(Player.Data.FishingRewardData); // the last catch is still to be decided on
        else OnClickFishing();
    }

    public void OnClickFishing()
    {
        if (Missing is { } missing)
        {
            Stop();
            PlayerTip.Show(missing);
            return;
        }
        _ui_fishing.RefreshBait(BaitItem);
        _ui_fishing.Enable = true;
        _ui_fishing.ShowProgress(0, Speed);
        _node_fishing_close.Active = false;
        Post(GEventKey.E_FISHING_BEGIN);
    }

    /// <param name="point">The fishing point where the line has come in; 0 when the player has stopped.</param>
    void OnFishingEnd(int point)
    {
        if (point < 1)
        {
            ShowExit();
            return;
        }
        bool isCast = Fish.ServerBeginFishing(point, Fish.CurrentFishBait, consumed =>
        {
            FishTexts.ChangeBag(consumed);
            if (!this.Alive()) return;
            var caught = Player.Data.FishingRewardData;
            if (!IsSelf) isCatchUnseen = true;
            else if (!LateAnswers.Instance.AreBeingHandled) ShowCatch(caught);
            else
            {
                isCatchUnseen = caught.isFishing;
                Stop();
            }
        }, Stop);
        if (!isCast) Stop();
    }

    void ShowCatch(Response.FishingDataGet result)
    {
        isCatchUnseen = false;
        _ui_fishing.RefreshBait(_ui_fishing.item_id);
        if (result.isFishing)
        {
            ZRAudio.Instance.PlayEffect(GAudioKey.E_FISH_BITE);
            if (result.fishData.hasFeedFish)
                UIManager.Instance.OpenUI(UIManager.UIName.FishReplace,
                    new UIFishReplace.ReplaceFish(result.fishData.FeedFish, result.fishData.newFish));
            else UIManager.Instance.OpenUI(UIManager.UIName.FishTip, result.fishData.newFish);
            return;
        }
        Post(GEventKey.E_FISHING_TIP);
        if (_ui_fishing.IsContinueFishing)
        {
            Refresh();
            OnClickFishing();
        }
        else ShowExit();
    }

    void Stop()
    {
        _ui_fishing.SetFishing(false);
        if (!this.Alive()) return;
        ShowExit();
    }

    void ShowExit()
    {
        Refresh();
        _ui_fishing.Enable = false;
        _node_fishing_close.Active = true;
    }

    void OnClickFishTitle() => UIManager.Instance.OpenUI(UIManager.UIName.FishTitle);
    void OnClickFishGoods() => UIManager.Instance.OpenUI(UIManager.UIName.FishGoods);
    void OnClickFishBait() => UIManager.Instance.OpenUI(UIManager.UIName.FishBait);
    void OnClickEnchiridion() => UIManager.Instance.OpenUI(UIManager.UIName.FishEnchiridion);
    void OnClickEnergy() => UIManager.Instance.OpenUI(UIManager.UIName.EnergyShop);

    public override void ReleaseWorld()
    {
        base.ReleaseWorld();
        isCatchUnseen = false;
        _ui_fishing.Break();
        CloseFishUI();
    }

    void CloseFishUI()
    {
        Post(GEventKey.E_UI_MAIN_SHOW, true);
        Post(GEventKey.E_UI_OPERATION_SHOW, true);
        Post(GEventKey.E_ANIMATION_IS_SHOW, false);
        Fish.ServerCloseFish(static () =>
        {
            if (Player.Data.CloseFishDatas.fishList is { Count: > 0 }) UIManager.Current?.OpenUI(UIManager.UIName.FishConclude);
        });
        Post(ZRJoyStick.M_JOY_END);
    }
}
