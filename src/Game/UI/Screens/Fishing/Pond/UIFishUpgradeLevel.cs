using Mosslight.Engine;

/// <summary>What the pond's next level brings, needs and costs.</summary>
public class UIFishUpgradeLevel : GameBehaviour
{
    [Bound] Text _current_level = null!, _upgrade_level = null!, _current_produce_count = null!, _upgrade_produce_count = null!;
    [Bound] UIRewardNode _item = null!;
    [Bound] Text _upgrade_comfort = null!;
    [Bound] Colour _enough, _short;
    [Bound] Button _btn_upgrade = null!;
    [Bound] UIFishUpgradeLevelTip _ui_fish_tip = null!;

    /// <summary>Called when the pond has reached its next level.</summary>
    public System.Action? _action_upgrade;

    static GUserData Player => GUserData.Instance;
    static Response.FishingPondUpgradeInfoGet Levels => Player.Data.FishPondUpgradeDatas;

    public void Init() => Player.DFish.ServerFishPondUpgradeShow(() =>
    {
        if (this.Alive() && !Levels.isMax) RefreshData();
    });

    void RefreshData()
    {
        var (current, next) = (Levels.currentFishPondConfig, Levels.nextFishPondConfig);
        _current_level.Content = $"LV.{current.Lv}";
        _upgrade_level.Content = $"LV.{next.Lv}";
        _current_produce_count.Content = $"{Player.DFish.PearlsAnHour(current.Produce)}";
        _upgrade_produce_count.Content = $"{Player.DFish.PearlsAnHour(next.Produce)}";
        _upgrade_comfort.Content = FishTexts.Say("upgrade_need_comfort", next.NeedComfort);
        bool isShort = Player.Data.FishPondDatas.comfort < next.NeedComfort;
        _upgrade_comfort.Colour = isShort ? _short : _enough;
        _btn_upgrade.LooksOff = isShort;
        _item.ShowRewardTip(UserData.Item.FromNetList(next.Cost));
        Object.Appear();
    }

    void OnClickUpgrade()
    {
        var (now, next) = (Levels.currentFishPondConfig, Levels.nextFishPondConfig);
        Player.DFish.ServerFishPondUpgrade(cost =>
        {
            FishTexts.ChangeBag(cost);
            if (!this.Alive()) return;
            Object.Vanish();
            _ui_fish_tip.Init(next.Lv, Player.DFish.PearlsAnHour(now.Produce), Player.DFish.PearlsAnHour(next.Produce));
            _action_upgrade?.Invoke();
        });
    }

    void Close() => Object.Vanish();
}
