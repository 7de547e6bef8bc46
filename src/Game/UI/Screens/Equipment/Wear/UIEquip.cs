using Mosslight.Engine;

/// <summary>
/// What the whole team wears, one piece for each place, with the goddess whose level strengthens it all. The second tab holds the relics.
/// </summary>
public class UIEquip : UIBase
{
    const int TabEquipment = 1;
    public const int TabRelics = 2;

    [Bound] Text _text_title = null!;
    [Bound] Button _btn_goddess_upgrade = null!;
    [Bound] SceneObject _dot_goddess = null!;
    [Bound] UIEquipItemNone[] _position_items = [];
    [Bound] Text _score = null!;
    [Bound] UIEquipPosition _ui_euqip_position = null!;
    [Bound] UIEquipAttributeTip _attribute_tip = null!;

    /// <summary>The place at which a guide points when the player is to put on his first piece.</summary>
    [Bound] SceneObject _guide_rect = null!;
    [Bound] UINav _ui_nav = null!;

    /// <summary>Lies over the relics' tab until the relics are unlocked.</summary>
    [Bound] Button _btn_tab_lock = null!;
    [Bound] SceneObject _dot_relics = null!;
    [Bound] SceneObject[] _node_equiptment = [];
    [Bound] SceneObject[] _node_hallows = [];
    [Bound] UIHallows _ui_hallows = null!;
    [Bound] UIEquipGoddessUpgrade _ui_goddess_upgrade = null!;

    static GUserDataEquip Equips => GUserData.Instance.DEquip;

    protected override void Created()
    {
        base.Created();
        _ui_nav.ActionClick = ClickNavItem;
        foreach (var slot in _position_items) slot.ActionClick = ClickItem;
        _btn_tab_lock.Clicked.Add(static () => FeatureAccess.Refuse(DataUnlockInfoID.Hallow));
        Listen<DataUnlockInfoID>(GEventKey.E_UNLOCK_UNLOCK_ID, id =>
        {
            if (id == DataUnlockInfoID.Hallow) _btn_tab_lock.Object.Active = false;
        });
        Listen(GEventKey.E_EQUIP_CHANGE, UpdateEquips);
        Listen(GEventKey.E_EQUIP_DECOMPOSER, UpdateEquips);
        Listen(GEventKey.E_EQUIP_STRENGTHEN_LEVEL_CHANGE, UpdateEquips);
        Listen(GEventKey.E_HALLOWS_DATA_UPDATE, RefreshRelicDot);
        _ui_goddess_upgrade.OnGoddessUpgradeFinish = RefreshGoddessLevel;
        _btn_goddess_upgrade.Clicked.Add(_ui_goddess_upgrade.Open);
    }

    /// <param name="value">The tab; none for the equipment.</param>
    public override void Open(object? value)
    {
        _ui_nav.Clickitems(IsComingBack ? _ui_nav.CurrentKey : value is int tab ? tab : TabEquipment);
        base.Open(value);
        _btn_tab_lock.Object.Active = !FeatureAccess.IsUnlock(DataUnlockInfoID.Hallow);
        UpdateEquips();
        Post(GEventKey.E_UI_OPENEQUIP);
        _ui_euqip_position.Hide();
        _ui_goddess_upgrade.Hide();
        RefreshGoddessLevel();
        RefreshRelicDot();
    }

    protected override void DoClose()
    {
        _ui_euqip_position.Hide();
        _ui_hallows.CloseHallowsUi();
    }

    void ClickNavItem(int key)
    {
        foreach (var node in _node_equiptment) node.Active = key == TabEquipment;
        foreach (var node in _node_hallows) node.Active = key == TabRelics;
        if (key == TabRelics) _ui_hallows.OpenHallowsUi();
        else _ui_hallows.CloseHallowsUi();
    }

    /// <summary>Shows what is worn, and where the bag has something better.</summary>
    void UpdateEquips()
    {
        foreach (var slot in _position_items)
        {
            bool isWorn = Equips.PositionEquip(slot.Position, out int worn);
            if (isWorn) slot.UpdateEquip(worn);
            slot.ShowEquip(isWorn);
            slot.CheckAdd();
        }
        _score.Content = GConfigData.Instance.DLanguage.GetString("score") + Equips.EquipTotalScore().Grouped();
        _attribute_tip.Show();
    }

    void RefreshGoddessLevel()
    {
        _text_title.Content = UIEquipGoddessUpgrade.Title;
        _attribute_tip.Show();
        _btn_goddess_upgrade.Object.Active = GUserData.Instance.Data.GoddessLevel < GConfigData.Instance.DGoddessUpgrade.MaxLevel;
        _dot_goddess.Active = UIEquipGoddessUpgrade.IsReady;
    }

    void RefreshRelicDot() => _dot_relics.Active =
        FeatureAccess.IsUnlock(DataUnlockInfoID.Hallow) && GConfigData.Instance.DHallows.ListDatSortItem.Exists(UIHallowsItem.CanGainStar);

    void ClickItem(UIEquipItemNone slot)
    {
        if (!_ui_euqip_position.Show(slot.EquipID(), slot.Position)) PlayerTip.Show("no_equip");
    }

    // Where the guides point.
    public SceneObject GuideSel() => _ui_euqip_position.GuideSel();
    public SceneObject GuideWear() => _ui_euqip_position.GuideWear();
    public SceneObject GuideRect() => _guide_rect;
}
