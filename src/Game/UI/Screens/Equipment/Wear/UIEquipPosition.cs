using Mosslight.Engine;

/// <summary>All pieces for one place of the body, to look at, wear, strengthen or take apart.</summary>
public class UIEquipPosition : GameBehaviour
{
    /// <summary>The step at which the guide that explains the goddess is over. Before it, pieces of equal score are sorted by ID.</summary>
    const int GuideOver = 4;

    [Bound] UILanguageTMP _title = null!;
    [Bound] UIEquipInfoItem _equip_info = null!;

    /// <summary>Shows by how much the chosen piece is better than the worn one, now or once it is strengthened as far.</summary>
    [Bound] SceneObject _node_better = null!;
    [Bound] Text _text_better = null!;
    [Bound] Text _text_better_when = null!;
    [Bound] UIEquipList _list = null!;
    [Bound] Button _btn_reset = null!;
    [Bound] Button _btn_strengthen = null!;
    [Bound] SceneObject _btn_strengthen_lock = null!;
    [Bound] Button _btn_decompose = null!;
    [Bound] Button _btn_equip = null!;
    [Bound] SceneObject _btn_wear = null!;

    /// <summary>Tells that a strengthened piece gives back what it has cost, whether it is reset or taken apart.</summary>
    [Bound] SceneObject _node_refund = null!;

    UIEquipItem? _pre_sel_item;
    int _current_equip;

    static GUserDataEquip Equips => GUserData.Instance.DEquip;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;
    static bool HasForge => GUserData.Instance.DBuilding is var buildings && buildings.IsHasBuilding(buildings.ForgeBuidingId);

    public DataEquipPosition CurrentPosition { get; private set; }

    protected override void Created()
    {
        _list.OnClick = ClickItem;
        _btn_reset.Clicked.Add(OnResetBtnClick);
        _btn_strengthen.Clicked.Add(OnStrengthenBtnClick);
        _btn_decompose.Clicked.Add(OnDecomposeBtnClick);
        _btn_equip.Clicked.Add(OnEquipBtnClick);
    }

    /// <param name="_equip_id">The ID of the one piece that is worn there; 0 for none.</param>
    /// <returns>False, and nothing is shown, when the player has no piece for that place.</returns>
    public bool Show(int _equip_id, DataEquipPosition _equip_pos)
    {
        var pieces = Equips.EquipForPosition(_equip_pos);
        if (pieces.Count == 0) return false;
        if (GUserData.Instance.DPlayer.EventNumber(UserData.EventType.GuideGuddess) < GuideOver) pieces.Sort();
        (CurrentPosition, _current_equip) = (_equip_pos, _equip_id);
        Object.Appear();
        _title.SetKey(EquipPlaces.NameKey(_equip_pos));
        _title.Refresh();
        UpdateItems(pieces);
        _list.ScrollToTop();
        return true;
    }

    public void Hide() => Object.Active = false;
    public void OnClickClose() => Object.Vanish();

    void UpdateItems(List<int> ids)
    {
        _list.UpdateItems(ids);
        UpdateBetterEquip();
        _pre_sel_item = null;
        if (_list.Count > 0) ClickItem(_list[0]);
        else ShowPiece(0);
    }

    void UpdateBetterEquip()
    {
        int score = Equips.EquipScore(_current_equip);
        foreach (var item in _list.Items) item.EnableRedDot(Equips.EquipScore(item.ID) > score);
    }

    void ClickItem(UIEquipItem item)
    {
        _list.Select(_pre_sel_item = item);
        ShowPiece(item.ID);
    }

    void ShowPiece(int id)
    {
        _equip_info.UpdateData(id);
        ShowGain(id);
        RefreshButtonView(id);
    }

    /// <summary>Compares a piece with the worn one: as it is or, if that is not enough, strengthened as far.</summary>
    void ShowGain(int id)
    {
        int gain = Equips.EquipScore(id) - Equips.EquipScore(_current_equip), level = 0;
        if (gain < 0)
        {
            var piece = Equips.EquipInfo(id);
            level = Equips.EquipInfo(_current_equip).StrengthenLv;
            gain += GConfigData.Instance.DEquip.EquipInfo(piece.ID).GrowScore * Math.Max(0, level - piece.StrengthenLv);
        }
        _node_better.Active = gain > 0;
        _text_better.Content = $"+{gain.Grouped()}";
        _text_better_when.Content = level > 0 ? Language.GetStringFormat("ui_better_at", level) : Language.GetString("ui_better");
    }

    void RefreshButtonView(int id)
    {
        bool isWorn = id > 0 && Equips.EquipInfo(id).IsEquip;
        _btn_reset.Object.Active = _btn_strengthen.Object.Active = isWorn;
        _btn_decompose.Object.Active = _btn_equip.Object.Active = id > 0 && !isWorn;
        _btn_strengthen_lock.Active = !HasForge;
        _node_refund.Active = id > 0 && Equips.EquipInfo(id).StrengthenLv > 0;
    }

    void OnEquipBtnClick()
    {
        if (_pre_sel_item is { IsUnlock: true } chosen)
        {
            Equips.EquipChange(chosen.ID);
            Equips.PositionEquip(CurrentPosition, out _current_equip); // the old one, if the chosen one is being taken apart
            foreach (var item in _list.Items) item.UpdateEquip();
            chosen.Object.SiblingIndex = 0;
            UpdateBetterEquip();
            ShowPiece(chosen.ID);
        }
        else PlayerTip.Show("lack_of_lv");
        Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "BtnEquipWear");
    }

    void OnResetBtnClick()
    {
        int id = _current_equip;
        Equips.EquipStrengthenReset(id, refund =>
        {
            GUserData.Instance.DoReward(refund);
            UpdateItems(Equips.EquipForPosition(CurrentPosition));
        });
    }

    void OnStrengthenBtnClick()
    {
        if (HasForge) UIManager.Instance.OpenUI(UIManager.UIName.Forge, _pre_sel_item!.ID);
        else Post(GEventKey.E_UI_TIP_SHOW, Language.GetString("building_name_2008") + Language.GetString("lock"));
    }

    void OnDecomposeBtnClick() => Dismantling.Begin(_pre_sel_item!.ID, yield =>
    {
        GUserData.Instance.DoReward(yield);
        UpdateItems(Equips.EquipForPosition(CurrentPosition));
    });

    // Where the guides point.
    public SceneObject GuideSel() => _list[0].GuideSel();
    public SceneObject GuideWear() => _btn_wear;
}
