using Mosslight.Engine;

/// <summary>
/// The window in which the player works on his equipment: strengthens it, rolls its random attributes anew, and forges three pieces into one.
/// </summary>
public class UIForge : UIBase
{
    const int TabStrengthen = 1, TabReroll = 2, TabCompose = 3;

    [Bound] UINav _ui_nav = null!;
    [Bound] UIForgePosition _ui_position = null!;
    [Bound] UIEquipList _list = null!;

    /// <summary>Says that the list is empty.</summary>
    [Bound] SceneObject _node_kong = null!;
    [Bound] UIForgeStrengthen _node_strengthen = null!;
    [Bound] UIForgeSuccinct _node_succinct = null!;
    [Bound] UIForgeCompose _node_compose = null!;

    /// <summary>The ID of the piece to choose as soon as the list shows it; 0 for none.</summary>
    int _instance_id_when_open;

    static GUserDataEquip Equips => GUserData.Instance.DEquip;

    protected override void Created()
    {
        base.Created();
        _ui_nav.ActionClick = _ => ShowTab();
        _ui_position.ActionClick = _ => UpdateItems();
        _list.OnClick = ClickItem;
        _node_compose.OnForged = UpdateItems;
        _node_compose.OnPutBack = CoverOthers;
        foreach (var done in (EventKey[])[GEventKey.E_EQUIP_STRENGTHEN_LEVEL_CHANGE, GEventKey.E_EQUIP_SUCCINCT, GEventKey.E_EQUIP_COMPOSE])
            Listen(done, PlayForgeSound);
    }

    void PlayForgeSound()
    {
        if (IsSelf) ZRAudio.Instance.PlayEffect(GAudioKey.E_GATHER_ORE);
    }

    /// <param name="value">The ID of a piece of the player's to work on, or null.</param>
    public override void Open(object? value)
    {
        base.Open(value);
        Post(GEventKey.E_UI_OPENFORGE);
        _instance_id_when_open = value is int id ? id : 0;
        if (_instance_id_when_open != 0 && !IsComingBack)
        {
            _ui_position.Choose(GUserDataEquip.Position(Equips.EquipInfo(_instance_id_when_open)));
            _ui_nav.Clickitems(TabStrengthen);
        }
        else ShowTab();
    }

    void ShowTab()
    {
        int tab = _ui_nav.CurrentKey;
        _node_strengthen.Object.Active = tab == TabStrengthen;
        _node_succinct.Object.Active = tab == TabReroll;
        _node_compose.Object.Active = tab == TabCompose;
        _ui_position.Object.Active = tab != TabCompose;
        UpdateItems();
    }

    /// <summary>
    /// Lists the pieces that fit the tab and the place of the body. None is chosen at first, except a piece that the window was opened for.
    /// </summary>
    void UpdateItems()
    {
        int tab = _ui_nav.CurrentKey;
        var ids = tab switch
        {
            TabReroll => Equips.EquipScreening(_ui_position.CurrentPosition),
            TabCompose => [.. Equips.EquipForPosition(DataEquipPosition.Ring), .. Equips.EquipForPosition(DataEquipPosition.Talisman)],
            _ => Equips.EquipForPosition(_ui_position.CurrentPosition),
        };
        _list.UpdateItems(ids);
        _list.ScrollToTop();
        _node_kong.Active = ids.Count == 0;
        _node_strengthen.Clear();
        _node_succinct.Clear();
        _node_compose.Clear();
        if (tab == TabCompose)
        {
            CoverOthers();
            ShowForgeable();
        }

        foreach (var item in _list.Items)
            if (item.ID == _instance_id_when_open)
            {
                _instance_id_when_open = 0;
                ClickItem(item);
                break;
            }
    }

    void ClickItem(UIEquipItem item)
    {
        if (_ui_nav.CurrentKey == TabCompose)
        {
            _node_compose.Pick(item);
            CoverOthers();
            return;
        }
        _list.Select(item);
        if (_ui_nav.CurrentKey == TabStrengthen) _node_strengthen.Show(item);
        else _node_succinct.Show(item.ID);
    }

    /// <summary>Scrolls to the first piece that can be forged. Worn and perfect ones stand before it.</summary>
    void ShowForgeable()
    {
        int first = 0;
        while (first < _list.Count && !UIForgeCompose.CanForge(_list[first])) first++;
        if (first < _list.Count) _list.ScrollTo(first);
    }

    void CoverOthers() => _node_compose.CoverOthers(_list.Items);

    /// <summary>
    /// The button for strengthening, at which a guide points. It is there only while a piece is chosen: if none is, the first one is chosen.
    /// </summary>
    public SceneObject GetBtnForgeWash()
    {
        if (!_node_strengthen.Button.Active && _list.Items is [var first, ..]) ClickItem(first);
        return _node_strengthen.Button;
    }
}
