using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// The panel in which the player raises the goddess' level, which lifts the limit of strengthening and adds to what all worn pieces give.
/// </summary>
public class UIEquipGoddessUpgrade : GameBehaviour
{
    [Bound] Text _text_title = null!;

    /// <summary>The parts that are hidden at the highest level.</summary>
    [Bound] SceneObject[] _node_progress = [];
    [Bound] Image _ui_progress_image = null!;
    [Bound] Text _text_progress = null!;
    [Bound] Text _text_current_level = null!;
    [Bound] Text _text_next_level = null!;
    [Bound] Text _text_current_attr = null!;
    [Bound] Text _text_next_attr = null!;
    [Bound] UIConsumeTip _ui_consume_tip = null!;
    [Bound] Button _btn_upgrade = null!;
    [Bound] SceneObject _text_full_level = null!;

    static GUserData Player => GUserData.Instance;
    static GDataGoddessUpgrade Levels => GConfigData.Instance.DGoddessUpgrade;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;
    static int Level => Player.Data.GoddessLevel;

    /// <summary>The goddess' title with her level, as it is shown.</summary>
    public static string Title => Language.GetString("goddess_title") + (Level > 0 ? $"Lv.{Level}" : "");

    /// <summary>Whether the team is strong enough for the next level, and the player has all that it costs.</summary>
    public static bool IsReady => Level < Levels.MaxLevel && Levels.Info(Level + 1) is var next
        && Player.DHero.TeamPower >= next.TeamPowerNeed && next.Cost.TrueForAll(static cost => Player.DItem.IsItemEnough(cost.ID, cost.Value));

    public System.Action? OnGoddessUpgradeFinish { get; set; }

    protected override void Created() => _btn_upgrade.Clicked.Add(OnUpgradeBtnClick);

    public void Open()
    {
        Object.Appear();
        RefreshView();
    }

    public void Hide() => Object.Active = false;
    public void OnClickClose() => Object.Vanish();

    void RefreshView()
    {
        var current = Levels.Info(Level);
        _text_title.Content = Title;
        _text_current_level.Content = $"{current.EquipMaxLv}";
        _text_current_attr.Content = Bonus(current);

        bool isFull = Level >= Levels.MaxLevel;
        foreach (var node in _node_progress) node.Active = !isFull;
        _text_full_level.Active = isFull;
        _text_next_level.Content = _text_next_attr.Content = "";
        if (isFull) return;

        var next = Levels.Info(Level + 1);
        _text_next_level.Content = $"{next.EquipMaxLv}";
        _text_next_attr.Content = Bonus(next);
        _ui_progress_image.Share = Math.Min(1, (float)Player.DHero.TeamPower / next.TeamPowerNeed);
        _text_progress.Content = $"{Player.DHero.TeamPower.Grouped()}/{next.TeamPowerNeed.Grouped()}";
        _ui_consume_tip.UpdateData(next.Cost, true);
        _btn_upgrade.LooksOff = !_ui_consume_tip.IsEnough();
    }

    static string Bonus(DataGoddessUpgradeItem level) => "+" + (level.EquipAttr * 0.01f).ToString("0", CultureInfo.InvariantCulture) + "%";

    void OnUpgradeBtnClick()
    {
        int power = Levels.Info(Level + 1).TeamPowerNeed;
        if (Player.DHero.TeamPower < power) Post(GEventKey.E_UI_TIP_SHOW, Language.GetString("_equip_goddess_upgrade_tip") + power.Grouped());
        else if (!_ui_consume_tip.IsEnough()) PlayerTip.Show("lack_of_materials");
        else
            Player.DEquip.GoddessUpgrade(() =>
            {
                ZRAudio.Instance.PlayEffect(GAudioKey.E_HERO_LEVEL_UP);
                RefreshView();
                OnGoddessUpgradeFinish?.Invoke();
            });
    }
}
