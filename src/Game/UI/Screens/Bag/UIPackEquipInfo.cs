using Mosslight.Engine;

/// <summary>All about a piece of gear in the bag. One that nobody wears can be taken apart.</summary>
public class UIPackEquipInfo : GameBehaviour
{
    [Bound] UIPackItem _item = null!;
    [Bound] Text _text_position = null!, _text_name = null!, _text_level = null!, _text_score = null!, _text_strengthen = null!, _text_desc = null!;

    /// <summary>The language keys for the nine places of the body that gear is worn on, separated by spaces.</summary>
    [Bound] string _position_keys = "";
    [Bound] UIAttrAddition _attributes = null!;
    [Bound] SceneObject _node_equip_tip = null!;
    [Bound] Button _btn_decompose = null!;

    /// <summary>The texts about the piece. The panel is as high as they are, plus <see cref="_around"/> for what stands above and below.</summary>
    [Bound] SceneObject _column = null!;
    [Bound] float _around;

    int _equip_instance_id;

    /// <summary>Called with the materials when the piece has been taken apart.</summary>
    public Action<List<UserData.Item>>? ActionDecompose;

    static GConfigData Config => GConfigData.Instance;
    static GDataLanguage Language => Config.DLanguage;
    static UserData.Equip Piece(int id) => GUserData.Instance.DEquip.EquipInfo(id);

    protected override void Created() => _btn_decompose.Clicked.Add(OnDecomposeBtnClick);

    public void Show(int instance)
    {
        _equip_instance_id = instance;
        var piece = Piece(instance);
        var row = Config.DEquip.Info(piece.ID);
        Object.Appear();
        _item.UpdateDataAsEquip(instance);
        _text_position.Content = Language.GetString(_position_keys.Split(' ')[(int)row.Position - 1]);
        _text_name.Content = Language.GetString(Config.DItem.Info(piece.ID).Name);
        _text_name.Colour = Config.QualityIcon(row.Quality).Color;
        _text_level.Content = Language.GetStringFormat("need_playerlv", row.Lv);
        _text_score.Content = Language.GetString("score") + piece.Score.Grouped();
        _text_strengthen.Content = piece.StrengthenLv == 0 ? ""
            : $"{Language.GetString("ui_strengthened")} LV.{piece.StrengthenLv}";
        _text_desc.Content = Language.GetString(row.Desc);
        var main = row.BaseAttaribute[0];
        _attributes.SetData(
        [
            new() { attr = main.attr, val = main.val + piece.AttrAdditionFromStrengthenLv },
            .. piece.RandomAttribute.Select(static extra => new DataAttrSimple { attr = extra.Attribute.attr, val = extra.Attribute.val }),
        ]);
        _node_equip_tip.Active = piece.IsEquip;
        _btn_decompose.Object.Active = !piece.IsEquip;
        Object.Rect!.Height = _column.Rect!.Height + _around;
    }

    public void Hide() => Object.Vanish();

    void OnDecomposeBtnClick() => Dismantling.Begin(_equip_instance_id, yield => ActionDecompose?.Invoke(yield));
}
