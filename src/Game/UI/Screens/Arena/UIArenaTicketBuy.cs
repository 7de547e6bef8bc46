using Mosslight.Engine;

/// <summary>Asks how many tickets the player wants, of those that can be had today.</summary>
public class UIArenaTicketBuy : Component
{
    [Bound] Text _text_title = null!, _text_content = null!;
    [Bound] UIRewardItem _ui_reward = null!;
    [Bound] Button[] _btns_reduce = [], _btns_increase = [];
    [Bound] Text _text_target_num = null!;
    [Bound] UIPriceTag _text_cost = null!;
    [Bound] Button _btn_confirm = null!;

    PurchaseCount _count;

    /// <summary>Told how many.</summary>
    public Action<int>? ActionConfirm;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataArena Arena => GUserData.Instance.DArena;
    static UserData.Item Price => Config.DParameter.Data.ArenaTicketPurchaseConsume[0];

    /// <summary>How many can still be bought today.</summary>
    public static int Left => Config.DParameter.Data.ArenaTicketPurchaseMax - Arena.TicketPurchaseNum;

    public void Show()
    {
        int ticket = Arena.TicketItemId;
        _text_title.Content = Config.DLanguage.GetString(Config.DItem.Info(ticket).Name);
        _text_content.Content = $"{Config.DLanguage.GetString("normal_own")}：{GUserData.Instance.DItem.ItemValue(ticket)}";
        _count = new(Price.Value, GUserData.Instance.DItem.ItemValue(Price.ID), 1, Left);
        Object.Appear();
        Refresh();
    }

    public void Hide() => Object.Vanish();

    void ChangeValue(int step)
    {
        if (step < 0 ? _count.IsLeast : _count.IsMost)
        {
            FeatureDoor.Tip(step < 0 ? "divine_tip_min" : "divine_tip_max");
            return;
        }
        _count = _count.Change(step);
        Refresh();
    }

    void Refresh()
    {
        _ui_reward.UpdateData(Arena.TicketItemId, _count.Number);
        foreach (var button in _btns_reduce) button.LooksOff = _count.IsLeast;
        foreach (var button in _btns_increase) button.LooksOff = _count.IsMost;
        _btn_confirm.LooksOff = !_count.CanBuy;
        _text_cost.Show(Price.ID, _count.Cost);
        _text_target_num.Content = $"{_count.Number}/{Left}";
    }

    void OnConfirmBtnClick()
    {
        if (Left < _count.Number)
        {
            FeatureDoor.Tip("not_purchase_times");
            return;
        }
        if (!_count.CanBuy)
        {
            FeatureDoor.Tip("not_enough_props");
            return;
        }
        ActionConfirm?.Invoke(_count.Number);
        Hide();
    }
}
