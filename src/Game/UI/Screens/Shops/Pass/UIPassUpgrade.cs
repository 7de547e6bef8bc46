using Mosslight.Engine;

/// <summary>Sells levels of the pass for diamonds: how many, what they bring, and what they cost.</summary>
public class UIPassUpgrade : Component
{
    [Bound] UIRewardGrid _ui_reward = null!;
    [Bound] Text _text_level = null!;
    [Bound] TextField _input_field = null!;
    [Bound] Text _cost_count = null!;
    [Bound] Button _btn_buy = null!;

    /// <summary>Called when levels were bought.</summary>
    public System.Action? _action_buy;

    int _delta_level = 1;

    static GUserDataPass Season => GUserData.Instance.DPass;
    static int Level => GUserData.Instance.Data.PassInformation.level;
    static int LevelsLeft => Season.TopLevel - Level;

    public void Open()
    {
        Object.Appear();
        Choose(_delta_level);
    }

    public void Close()
    {
        if (Object.Active) Object.Vanish();
    }

    void Choose(int levels)
    {
        _delta_level = Math.Clamp(levels, 1, Math.Max(1, LevelsLeft));
        Refresh();
    }

    void Refresh()
    {
        if (LevelsLeft < 1)
        {
            _input_field.Value = "0";
            PlayerTip.Show("reached_max_lv");
            return;
        }
        _input_field.Value = $"{_delta_level}";
        int price = Season.LevelPrice(_delta_level);
        _cost_count.Content = price.Grouped();
        _btn_buy.LooksOff = !IsEnough(price);
        _ui_reward.ShowReward(Season.GetPassItems(_delta_level));
        _text_level.Content = GConfigData.Instance.DLanguage.GetStringFormat("purchase_lv_confirm", _delta_level, Level + _delta_level);
    }

    static bool IsEnough(int price) => GUserData.Instance.DItem.IsItemEnough(KnownItem.Diamonds, price);

    void BtnAdd()
    {
        if (_delta_level < LevelsLeft) Choose(_delta_level + 1);
        else PlayerTip.Show("reached_max_lv");
    }

    void BtnReduction()
    {
        if (_delta_level > 1) Choose(_delta_level - 1);
    }

    /// <summary>Brings price and gifts up to date while the player types; a field emptied for another number stays empty.</summary>
    void MethodEdit(string text)
    {
        if (int.TryParse(text, out int levels) && levels > 0) Choose(levels);
    }

    void MethodEndEdit(string text) => Choose(int.TryParse(text, out int levels) ? levels : 0);

    void BtnBuy()
    {
        if (!IsEnough(Season.LevelPrice(_delta_level)))
        {
            PlayerTip.Show("lack_of_resources");
            return;
        }
        Season.BuyPassExp(Level + _delta_level, () =>
        {
            _action_buy?.Invoke();
            PlayerTip.Show("purchase_success2");
            Close();
        });
    }
}
