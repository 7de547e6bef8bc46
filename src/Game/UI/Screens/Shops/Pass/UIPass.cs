using Mosslight.Engine;

/// <summary>
/// The season pass: levels that the player reaches with experience, each with a gift for everybody and one for those who have bought the
/// pass.
/// </summary>
public class UIPass : UIBase
{
    [Bound] Text _text_time = null!;
    [Bound] Text _text_current_progress = null!;
    [Bound] Image _current_progress = null!;
    [Bound] Text _current_level = null!;
    [Bound] UIHeroFigure _node_hero_art_parent = null!;
    [Bound] SceneObject Btn_Buy = null!;
    [Bound] SceneObject _upgrade_quick_btn = null!;
    [Bound] UIPassNode _ui_pass_node = null!;
    [Bound] UIPassUpgrade _ui_pass_upgrade = null!;
    [Bound] UIPassBuy _ui_pass_buy = null!;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataPass Season => GUserData.Instance.DPass;
    static Response.WarOrderData Record => GUserData.Instance.Data.PassInformation;

    protected override void Started()
    {
        _ui_pass_upgrade._action_buy = PullingData;
        Listen(GEventKey.E_PASS_DATA_CHANGE, () =>
        {
            if (IsSelf) RefreshView();
        });
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _ui_pass_buy.Close();
        _ui_pass_upgrade.Close();
        PullingData();
        CancelLater(RefreshTime);
        Every(RefreshTime, 1, 1);
    }

    protected override void DoClose()
    {
        _ui_pass_buy.Close();
        _ui_pass_upgrade.Close();
        CancelLater(RefreshTime);
    }

    static void PullingData() => Season.UpdateData(null);

    void RefreshView()
    {
        RefreshTime();
        if (!Record.isInActivity) return;
        RefreshLevel();
        _ui_pass_node.Refresh();
        _node_hero_art_parent.Object.Active = Season.Hero != 0;
        if (Season.Hero != 0) _node_hero_art_parent.UpdateHero(Season.Hero);
    }

    void RefreshTime()
    {
        Post(GEventKey.E_PASS_UPDATE, Record.isInActivity);
        if (!Record.isInActivity)
        {
            CancelLater(RefreshTime);
            return;
        }
        LevelChange();
        Btn_Buy.Active = Record.purchase == 0;
        int left = Math.Max(0, Record.end_time - ZRTool.UTCTimeSecondInt());
        string time = left >= ZRTool.Day ? $"{left / ZRTool.Day}{Config.DLanguage.GetString("normal_day_1")}" : ZRTool.TimeTextFullHour(left);
        _text_time.Content = $"{Config.DLanguage.GetString("pass_ui_pass_left_time")} {time}";
    }

    void RefreshLevel()
    {
        int level = Record.level, from = Season.GetPassLevelExp(level), to = Season.GetPassLevelExp(level + 1);
        bool isTop = level >= Season.TopLevel;
        _current_level.Content = $"{level}";
        _text_current_progress.Content = isTop ? "Max" : $"{(Record.exp - from).Grouped()}/{(to - from).Grouped()}";
        _current_progress.Share = isTop ? 1 : (Record.exp - from) / (float)Math.Max(1, to - from);
        _upgrade_quick_btn.Active = !isTop;
        LevelChange();
    }

    static void LevelChange() => Post(GEventKey.E_PASS_RED, Season.GetPassReward(Record.level));

    void BtnBuyPass()
    {
        _ui_pass_buy.ActionBuy = isBought =>
        {
            if (isBought) PullingData();
            PlayerTip.Show(isBought ? "purchase_success2" : "purchase_failed");
        };
        _ui_pass_buy.Open();
    }

    void BtnBuyExp()
    {
        if (Record.level < Season.TopLevel) _ui_pass_upgrade.Open();
        else PlayerTip.Show("cannot_upgrade");
    }
}
