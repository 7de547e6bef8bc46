using Mosslight.Engine;

/// <summary>The page on which the player strengthens a piece of equipment, up to a limit that rises with the goddess' level.</summary>
public class UIForgeStrengthen : Component
{
    [Bound] UIEquipItem _equip_item_strengthen = null!;
    [Bound] Text _text_equip_name = null!;

    /// <summary>Asks the player to choose a piece.</summary>
    [Bound] SceneObject _node_hint = null!;
    [Bound] SceneObject _node_upgrade_info_container = null!;
    [Bound] Text _text_level_current = null!;
    [Bound] SceneObject _arrow_1 = null!;
    [Bound] Text _text_level_next = null!;
    [Bound] Text _text_attr = null!;
    [Bound] Text _text_attr_current = null!;
    [Bound] SceneObject _arrow_2 = null!;
    [Bound] Text _text_attr_next = null!;

    /// <summary>Tells that the goddess' level limits how far a piece can be strengthened.</summary>
    [Bound] Text _text_cap = null!;
    [Bound] Text _text_cap_share = null!;
    [Bound] Image _img_cap = null!;

    /// <summary>Tells the player to raise the goddess' level, so that pieces can be strengthened further. Hidden once it is the highest.</summary>
    [Bound] SceneObject _node_advice = null!;
    [Bound] UIConsumeTip _node_strengthen_consume = null!;
    [Bound] Button _btn_strengthen = null!;
    [Bound] SceneObject _node_full_level = null!;

    UIEquipItem? _item_strengthen_chosen;

    static GConfigData Config => GConfigData.Instance;
    static int GoddessLevel => GUserData.Instance.Data.GoddessLevel;
    static int Cap => Config.DGoddessUpgrade.Info(GoddessLevel).EquipMaxLv;
    UserData.Equip Piece => GUserData.Instance.DEquip.EquipInfo(_equip_item_strengthen.ID);

    public SceneObject Button => _btn_strengthen.Object;

    protected override void Created() => _btn_strengthen.Clicked.Add(OnClickStrengthen);

    public void Clear()
    {
        _text_equip_name.Content = "";
        _equip_item_strengthen.EnableShow(false);
        _node_upgrade_info_container.Active = _node_full_level.Active = _btn_strengthen.Object.Active = false;
        _node_strengthen_consume.EnableShow(false);
        _node_hint.Active = true;
    }

    public void Show(UIEquipItem chosen)
    {
        _item_strengthen_chosen = chosen;
        _node_hint.Active = false;
        UpdateStrengthen(chosen.ID);
    }

    void UpdateStrengthen(int id)
    {
        bool isSame = _equip_item_strengthen.IsShow() && _equip_item_strengthen.ID == id;
        _equip_item_strengthen.UpdateData(id, false);
        _equip_item_strengthen.EnableShow(true);
        _node_upgrade_info_container.Active = true;
        var piece = Piece;
        var row = Config.DEquip.EquipInfo(piece.ID);
        int level = piece.StrengthenLv, main = row.BaseAttaribute[0].val, growth = row.GrowAttaribute[0].val;
        _text_equip_name.Content = Config.DLanguage.GetString(Config.DItem.Info(piece.ID).Name);
        _text_equip_name.Colour = Config.QualityIcon(row.Quality).PackDetailColor;
        _text_level_current.Content = $"LV.{level}";
        _text_attr.Content = Config.DAttribute.AttributeName(row.BaseAttaribute[0].attr);
        RollingNumber.On(_text_attr_current).Show(main + growth * level, isSame);
        _text_cap.Content = Config.DLanguage.GetStringFormat("ui_cap_at_goddess_level", GoddessLevel);
        _text_cap_share.Content = $"{level}/{Cap}";
        _img_cap.Share = Math.Min(1, (float)level / Cap);
        _node_advice.Active = GoddessLevel < Config.DGoddessUpgrade.MaxLevel;

        bool isFull = level >= Config.DEquipUpgrade.MaxLevel;
        _arrow_1.Active = _arrow_2.Active = _btn_strengthen.Object.Active = !isFull;
        _node_strengthen_consume.EnableShow(!isFull);
        _node_full_level.Active = isFull;
        _text_level_next.Content = isFull ? "" : $"{level + 1}";
        _text_attr_next.Content = isFull ? "" : (main + growth * (level + 1)).Grouped();
        if (isFull) return;
        _node_strengthen_consume.UpdateData(Config.DEquipUpgrade.Info(level + 1).Cost, true);
        _btn_strengthen.LooksOff = !_node_strengthen_consume.IsEnough();
    }

    void OnClickStrengthen()
    {
        if (Piece.StrengthenLv >= Cap) PlayerTip.Show("strengthen_max_level_tip");
        else if (!_node_strengthen_consume.IsEnough()) PlayerTip.Show("lack_of_materials");
        else
        {
            var (id, chosen) = (_equip_item_strengthen.ID, _item_strengthen_chosen!);
            GUserData.Instance.DEquip.EquipStrengthenUpgrade(id, () =>
            {
                if (_equip_item_strengthen.ID == id && _equip_item_strengthen.IsShow()) UpdateStrengthen(id);
                if (chosen.ID == id) chosen.UpdateData(id, false);
            });
        }
    }
}
