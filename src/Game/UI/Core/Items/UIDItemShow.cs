using Mosslight.Engine;

/// <summary>How much of an item the player has. It follows the bag by itself, also while it is hidden.</summary>
public class UIDItemShow : GameBehaviour
{
    [Bound] int _item_id;
    [Bound] Text _item_value = null!;
    [Bound] Image? _img_item;
    [Bound] UIProgressImage? _progress;
    [Bound] Image _img_plus = null!;
    [Bound] Button? _btn_click;

    /// <summary>Whether the first count has been shown. That waits for the player's data.</summary>
    public bool IsInit { get; private set; }

    protected override void Shown()
    {
        if (!IsInit) Run(InitData()); // hiding this object ends the routine
    }

    protected override void Started()
    {
        Follow();
        Listen(GEventKey.E_LANGUAGE_SET, () =>
        {
            if (IsInit) UpdateText();
        });
        _btn_click?.Clicked.Add(OnClickShop);
    }

    IEnumerator<Wait> InitData()
    {
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData);
        UpdateText();
        IsInit = true;
    }

    /// <summary>Shows another item from now on.</summary>
    public void ChangeItem(int id)
    {
        StopListening(GUserDataItem.ItemEventKey(_item_id), OnItemEvent);
        StopListening(GUserDataItem.ItemTextEventKey(_item_id), OnItemTextEvent);
        _item_id = id;
        Follow();
        UpdateText();
    }

    public void EnableClick() => SetClick(true);
    public void DisableClick() => SetClick(false);

    void SetClick(bool isOn)
    {
        _img_plus.Object.Active = isOn;
        if (_btn_click != null) _btn_click.Object.Active = isOn;
    }

    /// <summary>Explains the item. On a counter with a plus, the button that leads to the shop lies over this one.</summary>
    void OnClick() => Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(_item_id, Object));

    void OnClickShop()
    {
        if (!FeatureAccess.IsUnlock(DataUnlockInfoID.Shop)) PlayerTip.Show("shop_unlock");
        else UIManager.Instance.OpenUI(UIManager.UIName.Shop);
    }

    void Follow()
    {
        Listen(GUserDataItem.ItemEventKey(_item_id), OnItemEvent);
        Listen<int>(GUserDataItem.ItemTextEventKey(_item_id), OnItemTextEvent);
        if (_img_item != null) _img_item.Sprite = GConfigData.Instance.DItem.IconSprite(_item_id);
    }

    void OnItemEvent() => UpdateText(isRolling: IsInit);

    RollingNumber Number
    {
        get
        {
            var number = RollingNumber.On(_item_value);
            number.IsAmount = true;
            return number;
        }
    }

    /// <summary>Shows the count reached so far, while pictures of gained items still fly to it.</summary>
    void OnItemTextEvent(int value) => Number.Show(value);

    void UpdateText(bool isRolling = false)
    {
        var items = GUserData.Instance.DItem;
        int value = items.ItemValue(_item_id);
        Number.Show(value, isRolling);
        if (_progress != null && items.ItemMaxLimit(_item_id, out int max)) _progress.UpdateProgress(value, max);
    }
}
