using Mosslight.Engine;

/// <summary>A piece of equipment as a picture: its quality, stars and strengthening, and marks for worn, chosen and better.</summary>
public class UIEquipItem : GameBehaviour
{
    /// <summary>Added to the sort priority of worn pieces, so that they come first in every list.</summary>
    const int WornFirst = 1_000_000;

    [Bound] Image _quality = null!;
    [Bound] Image _badge = null!;
    [Bound] Image _icon = null!;
    [Bound] SceneObject _node_sel = null!;
    [Bound] SceneObject _node_equip = null!;
    [Bound] SceneObject _node_star = null!;
    [Bound] SceneObject[] _node_stars = [];
    [Bound] Text _text_strengthen = null!;

    /// <summary>Tells which level the player still needs to wear the piece.</summary>
    [Bound] Text _text_lock = null!;

    /// <summary>Covers a piece that can't be chosen. While the cover is shown, taps do nothing.</summary>
    [Bound] SceneObject _node_no_click = null!;

    /// <summary>Says that the piece is better than the one worn.</summary>
    [Bound] SceneObject _node_up_red_dot = null!;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataEquip Equips => GUserData.Instance.DEquip;

    /// <summary>The ID of the piece among those that its owner has; 0 for an empty place.</summary>
    public int ID { get; private set; }

    /// <summary>The ID of the kind of piece, as in the tables.</summary>
    public int EquipID { get; private set; }
    public DataQuality Quality { get; private set; }
    public DataEquipPosition Position { get; private set; }

    /// <summary>Whether the player's level is high enough to wear the piece. Updated only when the level needed is shown.</summary>
    public bool IsUnlock { get; private set; }
    public bool IsEquip { get; private set; }
    public Action<UIEquipItem>? OnClick { get; set; }

    public bool IsSelect => _node_sel.Active;

    public void UpdateData(int _instance_id, bool _is_show_text_lock) =>
        UpdateDataWithData(Equips.EquipInfo(_instance_id), _is_show_text_lock);

    /// <summary>Shows a piece that may belong to another player.</summary>
    public void UpdateDataWithData(UserData.Equip _equip_data, bool _is_show_text_lock)
    {
        ID = _equip_data.InstanceID;
        UpdateDataEquipID(_equip_data.ID, _is_show_text_lock);
        _text_strengthen.Content = _equip_data.StrengthenLv > 0 ? $"+{_equip_data.StrengthenLv}" : "";
    }

    /// <summary>Shows a kind of equipment, whether or not anybody owns a piece of it.</summary>
    public void UpdateDataEquipID(int _id, bool _is_show_text_lock)
    {
        EquipID = _id;
        var row = Config.DEquip.EquipInfo(_id);
        Position = row.Position;
        if (_is_show_text_lock) IsUnlock = GUserData.Instance.DPlayer.Level >= row.Lv;
        _text_lock.Content = _is_show_text_lock && !IsUnlock ? $"Lv.{row.Lv}" : "";
        _text_strengthen.Content = "";
        for (int i = 0; i < _node_stars.Length; i++) _node_stars[i].Active = i < row.Star;
        _node_star.Active = row.Star > 0;
        UpdateInfo(_id);
    }

    public void UpdateInfo(int _item_id)
    {
        Quality = Config.DItem.Quality(_item_id);
        ShowFrame(Quality);
        _icon.Sprite = Config.DItem.IconSprite(_item_id);
        _icon.Object.Active = true;
    }

    public void UpdateNone()
    {
        ID = 0;
        ShowFrame(DataQuality.White);
        _icon.Object.Active = _node_star.Active = false;
        _text_strengthen.Content = _text_lock.Content = "";
    }

    public void UpdateEquip()
    {
        IsEquip = Equips.IsEquipHas(ID) && Equips.EquipInfo(ID).IsEquip;
        ShowEquip(IsEquip);
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
    public bool IsShow() => Object.Active;
    public void ShowSel(bool isShow) => _node_sel.Active = isShow;
    public void ShowEquip(bool isShow) => _node_equip.Active = isShow;
    public void EnableRedDot(bool isShow) => _node_up_red_dot.Active = isShow && IsUnlock;

    public void EnableNoClickShow(bool isShow)
    {
        _node_no_click.Active = isShow;
        _quality.Grey = _badge.Grey = _icon.Grey = isShow ? 1 : 0;
    }

    public void ResetHide()
    {
        EnableShow(false);
        ShowSel(false);
        ShowEquip(false);
        EnableNoClickShow(false);
        EnableRedDot(false);
    }

    /// <summary>The number by which pieces are sorted, highest first: worn ones come before all others, then the higher score.</summary>
    public int SortPriority() => SortPriority(ID);

    /// <inheritdoc cref="SortPriority()"/>
    public static int SortPriority(int id)
    {
        var piece = Equips.EquipInfo(id);
        return piece.Score + (piece.IsEquip ? WornFirst : 0);
    }

    /// <summary>The mark of a chosen piece, at which guides point.</summary>
    public SceneObject GuideSel() => _node_sel;

    public void OnClickHandle()
    {
        if (_node_no_click.Active) return;
        Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "BtnEquipSel");
        OnClick?.Invoke(this);
    }

    void ShowFrame(DataQuality quality)
    {
        var look = Config.QualityIcon(quality);
        _quality.Sprite = GSpriteAtlas.Instance.Icon(look.Pack);
        _badge.Sprite = GSpriteAtlas.Instance.Icon(look.HeroCardTop);
        _badge.Object.Active = _badge.Sprite != null;
    }
}
