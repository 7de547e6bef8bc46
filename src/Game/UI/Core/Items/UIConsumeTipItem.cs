using Mosslight.Engine;

/// <summary>One part of a price as a picture and a number: an item, or the level that the player must have.</summary>
public class UIConsumeTipItem : GameBehaviour
{
    [Bound] Image _icon = null!;
    [Bound] Text _text = null!;
    [Bound] Colour _color_default;
    [Bound] Colour _color_no_enough;

    /// <summary>The picture that stands for the player's level.</summary>
    [Bound] Sprite? _sprite_level;

    DataConsumeItem _item_info = new();
    bool isShowInventory;

    public bool IsEnough { get; private set; }

    /// <summary>Called when the player has more or less of the item than before.</summary>
    public System.Action? Changed { get; set; }

    public void UpdateData(DataConsumeItem info, bool is_show_inventory)
    {
        if (_item_info.type == DataConsumeType.Item) StopListening(GUserDataItem.ItemEventKey(_item_info.id), Recount);
        (_item_info, isShowInventory) = (info, is_show_inventory);
        if (info.type == DataConsumeType.Item) Listen(GUserDataItem.ItemEventKey(info.id), Recount);
        _icon.Sprite = info.type == DataConsumeType.Item ? GConfigData.Instance.DItem.IconSprite(info.id) : _sprite_level;
        Refresh();
    }

    /// <summary>Takes the item from the player. If he has too little, nothing is taken.</summary>
    public void Consume()
    {
        if (_item_info.type != DataConsumeType.Item) return;
        GUserData.Instance.DItem.ConsumeItem(_item_info.id, _item_info.num);
        Refresh();
    }

    void Recount()
    {
        Refresh();
        Changed?.Invoke();
    }

    void Refresh()
    {
        bool isItem = _item_info.type == DataConsumeType.Item;
        int own = isItem ? GUserData.Instance.DItem.ItemValue(_item_info.id) : GUserData.Instance.DPlayer.Level;
        IsEnough = own >= _item_info.num;
        _text.Content = isItem && isShowInventory ? $"{own.Short()}/{_item_info.num.Grouped()}" : isItem ? _item_info.num.Grouped() : $"Lv.{_item_info.num}";
        _text.Colour = IsEnough ? _color_default : _color_no_enough;
    }

    void OnClick()
    {
        if (_item_info.type == DataConsumeType.Item && UIManager.IsInitialized)
            Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(_item_info.id, Object));
    }
}
