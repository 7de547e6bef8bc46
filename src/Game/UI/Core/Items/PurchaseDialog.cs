using Mosslight.Engine;

/// <summary>Asks how many of an item the player wants, and shows what they cost.</summary>
public abstract class PurchaseDialog : GameBehaviour
{
    [Bound] Text _text_title = null!;
    [Bound] UIRewardItem _ui_reward = null!;
    [Bound] Button[] _btns_reduce = [], _btns_increase = [];
    [Bound] UIPriceTag _text_cost = null!;
    [Bound] Button _btn_confirm = null!;

    int item, money;

    [Bound] protected Text _text_content = null!, _text_target_num = null!;

    protected PurchaseCount Count { get; private set; }
    protected static GConfigData Config => GConfigData.Instance;

    /// <param name="money">The item that is paid with.</param>
    protected void Ask(int item, string title, int money, PurchaseCount count)
    {
        (this.item, this.money, Count) = (item, money, count);
        _text_title.Content = title;
        Object.Appear();
        Refresh();
    }

    /// <summary>Writes how many the player wants. Called whenever that changes.</summary>
    protected abstract void ShowNumber();

    /// <summary>Buys the items, once the player has confirmed and can pay.</summary>
    protected abstract void Buy();

    void ChangeValue(int step)
    {
        if (step < 0 ? Count.IsLeast : Count.IsMost)
        {
            PlayerTip.Show(step < 0 ? "divine_tip_min" : "divine_tip_max");
            return;
        }
        Count = Count.Change(step);
        Refresh();
    }

    void Refresh()
    {
        _ui_reward.UpdateData(item, Count.Number);
        foreach (var button in _btns_reduce) button.LooksOff = Count.IsLeast;
        foreach (var button in _btns_increase) button.LooksOff = Count.IsMost;
        _btn_confirm.LooksOff = !Count.CanBuy;
        _text_cost.Show(money, Count.Cost);
        ShowNumber();
    }

    void OnConfirmBtnClick()
    {
        if (!Count.CanBuy)
        {
            PlayerTip.Show("not_enough_props");
            return;
        }
        Buy();
        Close();
    }

    public void Close() => Object.Vanish();
}
