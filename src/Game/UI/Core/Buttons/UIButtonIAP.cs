using Mosslight.Engine;

/// <summary>
/// A button that shows the price of an offer for money, and buys it. Until the goods have come it shows that they are on their way. Set
/// <see cref="OrderID"/>, then <see cref="Enable"/> or <see cref="Disable()"/>, then call <see cref="CheckIsHandling"/>.
/// </summary>
public class UIButtonIAP : GameBehaviour
{
    [Bound] Button _btn = null!;
    [Bound] Text _text_price = null!;

    int _order_id;
    bool _is_enable = true;
    string? _price_text;
    string _tips_key = "";
    Action<bool>? _action_show_handling_view;

    /// <summary>The activity that the offer belongs to, if any.</summary>
    public GUserDataActivity.ActivityIdEnum ActivityId { get; set; }

    public int OrderID
    {
        get => _order_id;
        set
        {
            _order_id = value;
            ShowPrice();
        }
    }

    protected override void Started()
    {
        _btn.Clicked.Add(OnClick);
        Listen(GEventKey.E_ORDER_HANDLE_START, CheckIsHandling);
    }

    /// <summary>Shows a word in place of the price, such as "sold out" or "bought". Null shows the price again.</summary>
    public void SetText(string? text)
    {
        _price_text = text;
        ShowPrice();
    }

    public void Enable() => SetEnabled(true);
    public void Disable() => SetEnabled(false);

    /// <param name="tip">The key of the text that a press shows while the button is off.</param>
    public void Disable(string tip)
    {
        SetTipsKey(tip);
        Disable();
    }

    public void SetTipsKey(string key) => _tips_key = key;

    /// <summary>Sets a callback that gets whether the goods are on their way. The button then does not show it itself.</summary>
    public void SetActionShowHandlingView(Action<bool>? action) => _action_show_handling_view = action;

    public void OnClick()
    {
        if (_is_enable)
        {
            if (!PVManager.Instance.IAP.IsHandling(_order_id)) PVManager.Instance.IAP.Buy(_order_id, ActivityId);
        }
        else if (_tips_key != "") PlayerTip.Show(_tips_key);
    }

    public void CheckIsHandling()
    {
        bool isHandling = PVManager.Instance.IAP.IsHandling(_order_id);
        if (_action_show_handling_view != null)
        {
            _action_show_handling_view(isHandling);
            return;
        }
        if (isHandling) _text_price.Content = GConfigData.Instance.DLanguage.GetString("handling");
        _btn.LooksOff = isHandling || !_is_enable;
    }

    void SetEnabled(bool isOn)
    {
        _is_enable = isOn;
        _btn.LooksOff = !isOn;
    }

    void ShowPrice() => _text_price.Content = _price_text ?? (_order_id == 0 ? "" : PVManager.Instance.IAP.GetPriceString(_order_id));
}
