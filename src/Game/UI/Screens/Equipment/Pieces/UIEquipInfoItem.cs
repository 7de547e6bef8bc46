using Mosslight.Engine;

/// <summary>All there is to say about a piece of the player's equipment.</summary>
public class UIEquipInfoItem : Component
{
    [Bound] UIEquipItem _item_icon = null!;
    [Bound] Text _text_name = null!;
    [Bound] Text _text_lv = null!;
    [Bound] Text _text_score = null!;

    /// <summary>Tells which level the player still needs to wear the piece.</summary>
    [Bound] Text? _text_need;
    [Bound] UIImageAdjust _img_attr = null!;
    [Bound] Text _text_attri_name = null!;
    [Bound] Text _text_attri_value = null!;
    [Bound] UIEquipAttributeItem[] _attri_items = [];

    int _equip_instance_id;

    static GConfigData Config => GConfigData.Instance;

    /// <summary>The ID of the shown piece among those that the player owns; 0 for none.</summary>
    public int EquipID => _equip_instance_id;
    public int RandomAttributeNumber { get; private set; }
    public bool IsShow => Object.Active;

    public void EnableShow(bool isShow) => Object.Active = isShow;

    /// <param name="_instance_id">The ID of the piece among those that the player owns; below 1 for an empty card.</param>
    public void UpdateData(int _instance_id)
    {
        _equip_instance_id = _instance_id;
        if (_instance_id < 1)
        {
            UpdateDataNone();
            return;
        }
        _item_icon.UpdateData(_instance_id, false);
        var piece = GUserData.Instance.DEquip.EquipInfo(_instance_id);
        var row = Config.DEquip.EquipInfo(piece.ID);
        _text_name.Content = Config.DLanguage.GetString(Config.DItem.Info(piece.ID).Name);
        _text_name.Colour = Config.QualityIcon(row.Quality).Color;
        _text_lv.Content = $"{piece.StrengthenLv}";
        ShowNeed(GUserData.Instance.DPlayer.Level < row.Lv ? Config.DLanguage.GetStringFormat("playerlv_need", row.Lv) : "");
        _text_score.Content = piece.Score.Grouped();

        var main = row.BaseAttaribute[0];
        _img_attr.UpdateSprite(GSpriteAtlas.Instance.Icon(Config.DAttribute.Info(main.attr).Icon));
        _img_attr.EnableShow(true);
        _text_attri_name.Content = Config.DAttribute.AttributeName(main.attr);
        _text_attri_value.Content = Config.DAttribute.AttributeString(main.attr, main.val + piece.AttrAdditionFromStrengthenLv);
        RandomAttributeNumber = piece.RandomAttribute.Count;
        ShowRandomAttributes(piece);
    }

    void UpdateDataNone()
    {
        _item_icon.UpdateNone();
        _text_name.Content = _text_attri_name.Content = _text_attri_value.Content = "--";
        _text_lv.Content = _text_score.Content = "0";
        ShowNeed("");
        _img_attr.EnableShow(false);
        foreach (var item in _attri_items) item.EnableShow(false);
        RandomAttributeNumber = 0;
    }

    void ShowNeed(string text)
    {
        if (_text_need != null) _text_need.Content = text;
    }

    public bool IsCanSuccinct() => IsShow && RandomAttributeNumber > 0;

    /// <summary>Rolls the random attributes anew.</summary>
    /// <param name="_locks">Places, counted from 1, that keep what they have.</param>
    public void EquipSuccinct(List<int> _locks)
    {
        GUserData.Instance.DEquip.EquipSuccinct(_equip_instance_id, _locks);
        var piece = GUserData.Instance.DEquip.EquipInfo(_equip_instance_id);
        _text_score.Content = piece.Score.Grouped();
        ShowRandomAttributes(piece);
    }

    void ShowRandomAttributes(UserData.Equip piece)
    {
        for (int i = 0; i < _attri_items.Length; i++)
        {
            bool isThere = i < piece.RandomAttribute.Count;
            _attri_items[i].EnableShow(isThere);
            if (isThere) _attri_items[i].UpdateData(piece.RandomAttribute[i]);
        }
    }
}
