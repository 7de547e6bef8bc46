using Mosslight.Engine;

/// <summary>Up to three small shops that take other currencies than money: the grocer, the guild's and the abyss'.</summary>
public class UIEasyShop : UIBase
{
    /// <summary>One of the shops: its tab, its currency and its room.</summary>
    public sealed class Stall
    {
        [Bound] public DataShopType Type;
        [Bound] public DataUnlockInfoID Feature;
        [Bound] public string NameKey = "";
        [Bound] public string IconKey = "";

        /// <summary>The ID of the item that the player pays with.</summary>
        [Bound] public int Currency;
        [Bound] public SceneObject Room = null!;
    }

    [Bound] Stall[] _stalls = [];
    [Bound] CellPool<NodeTabItem> _node_tab_template = null!;
    [Bound] SceneObject _node_tab_chosen = null!;
    [Bound] Text _text_shop_name = null!;
    [Bound] Text _text_countdown = null!;
    [Bound] UIDItemShow _currency = null!;
    [Bound] ScrollView _goods = null!;
    [Bound] CellPool<UIEasyShopItem> _node_item_template = null!;
    [Bound] UIEasyShopConfirm _node_ui_confirm = null!;

    List<Stall> _open_stalls = [];
    Stall? _current;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataShop Shop => GUserData.Instance.DShop;

    protected override void Started()
    {
        Listen(GEventKey.E_EASY_SHOP_ABYSS_DATA_CHANGE, RefreshPurchaseView);
        Listen(GEventKey.E_EASY_SHOP_GROCERY_DATA_CHANGE, RefreshPurchaseView);
    }

    protected override void Shown() => Every(RefreshTime, 0, 1);
    protected override void Hidden() => CancelLater(RefreshTime);

    /// <param name="value">The <see cref="DataShopType"/> to begin with; the grocer without it.</param>
    public override void Open(object? value)
    {
        base.Open(value);
        _open_stalls = [.. _stalls.Where(static stall => stall.Feature == DataUnlockInfoID.None || FeatureAccess.IsUnlock(stall.Feature))];
        _node_tab_template.Show(_open_stalls.Count);
        for (int i = 0; i < _open_stalls.Count; i++)
            _node_tab_template[i].SetData(i, new(_open_stalls[i].NameKey, _open_stalls[i].IconKey, _open_stalls[i].Feature), OnTabClick);
        _node_ui_confirm.Object.Active = false;
        var wanted = value is DataShopType type ? type : DataShopType.GroceryStore;
        OnTabClick(Math.Max(0, _open_stalls.FindIndex(stall => stall.Type == wanted)));
    }

    void OnTabClick(int index)
    {
        _current = _open_stalls[index];
        for (int i = 0; i < _node_tab_template.Count; i++) _node_tab_template[i].IsChosen = i == index;
        _node_tab_chosen.SetParent(_node_tab_template[index].ChosenBgParent, keepWorld: false);
        foreach (var stall in _stalls) stall.Room.Active = stall == _current;
        _text_shop_name.Content = Config.DLanguage.GetString(_current.NameKey);
        _currency.ChangeItem(_current.Currency);
        RefreshTime();
        RefreshPurchaseView();
        _goods.HorizontalPosition = 0;
    }

    void RefreshTime()
    {
        if (_current == null) return;
        string time = TimeLeft(Shop.GetShopCountdown(_current.Type), static (key, number) => Config.DLanguage.GetStringFormat(key, number));
        _text_countdown.Content = Config.DLanguage.GetStringFormat("ui_new_goods_in", time);
    }

    void RefreshPurchaseView()
    {
        if (_current != null) _node_item_template.Show(Shop.GetShopData(_current.Type), (cell, good) => cell.SetData(good, _node_ui_confirm.Show));
    }

    /// <summary>Writes days, hours, minutes and seconds, beginning with the first that isn't 0.</summary>
    public static string TimeLeft(int seconds, Func<string, int, string> text)
    {
        int days = seconds / ZRTool.Day, hours = seconds % ZRTool.Day / 3600, minutes = seconds % 3600 / 60;
        bool isLong = seconds > ZRTool.Day;
        return (days > 0 ? text("time_1", days) : "") + (hours > 0 || isLong ? text("time_2", hours) : "")
            + (minutes > 0 || hours > 0 || isLong ? text("time_3", minutes) : "") + text("time_4", seconds % 60);
    }
}
