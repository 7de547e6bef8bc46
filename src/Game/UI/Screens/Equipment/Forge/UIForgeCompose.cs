using Mosslight.Engine;

/// <summary>Three places for rings or talismans of one kind, and the better one that they become.</summary>
public class UIForgeCompose : Component
{
    readonly ComposePicks picks = new();

    [Bound] Button _btn_compose = null!;
    [Bound] UIEquipItem _compose_target = null!;
    [Bound] Text _text_name = null!;
    [Bound] UIEquipItem[] _compose_items = [];
    [Bound] SceneObject _node_compose_attri = null!;
    [Bound] Text _text_attri_name = null!;
    [Bound] Text _text_old_attri = null!;
    [Bound] Text _text_new_attri = null!;

    /// <summary>Called when pieces have been forged into new ones.</summary>
    public System.Action? OnForged { get; set; }

    /// <summary>Called when a piece was taken back from its place.</summary>
    public System.Action? OnPutBack { get; set; }

    static GConfigData Config => GConfigData.Instance;
    static GUserDataEquip Equips => GUserData.Instance.DEquip;

    protected override void Created()
    {
        _btn_compose.Clicked.Add(OnClickCompose);
        foreach (var item in _compose_items) item.OnClick = PutBack;
    }

    public void Clear()
    {
        picks.Clear();
        Show();
    }

    /// <summary>Lays a piece out, or takes it back. What is worn or perfect already stays where it is.</summary>
    public void Pick(UIEquipItem item)
    {
        if (!CanForge(item)) return;
        picks.Toggle(item.ID, item.EquipID);
        Show();
    }

    public static bool CanForge(UIEquipItem item) => !item.IsEquip && Config.DEquip.EquipInfo(item.EquipID).Compose >= 1;

    void PutBack(UIEquipItem laid)
    {
        picks.Toggle(laid.ID, laid.EquipID);
        Show();
        OnPutBack?.Invoke();
    }

    /// <summary>Marks the chosen pieces in the list and covers all that cannot join them.</summary>
    public void CoverOthers(ReadOnlySpan<UIEquipItem> items)
    {
        foreach (var item in items)
        {
            item.ShowSel(picks.Has(item.ID));
            item.EnableNoClickShow(!CanForge(item) || !picks.Fits(item.EquipID));
        }
    }

    void Show()
    {
        for (int i = 0; i < _compose_items.Length; i++)
        {
            _compose_items[i].EnableShow(picks[i] != 0);
            if (picks[i] != 0) _compose_items[i].UpdateData(picks[i], false);
        }
        _btn_compose.Usable = picks.IsReady;
        _btn_compose.LooksOff = !picks.IsReady;
        bool isBegun = picks.Count > 0;
        _compose_target.EnableShow(isBegun);
        _node_compose_attri.Active = isBegun;
        _text_name.Object.Active = isBegun;
        if (isBegun) ShowTarget();
    }

    void ShowTarget()
    {
        var row = Config.DEquip.EquipInfo(picks.Kind);
        var target = Config.DEquip.EquipInfo(row.Compose);
        _compose_target.UpdateDataEquipID(target.ID, false);
        _text_name.Content = Config.DLanguage.GetString(Config.DItem.Info(target.ID).Name);
        _text_name.Colour = Config.QualityIcon(target.Quality).PackDetailColor;
        var (type, value) = (row.BaseAttaribute[0].attr, row.BaseAttaribute[0].val);
        _text_attri_name.Content = Config.DAttribute.AttributeName(type);
        _text_old_attri.Content = Config.DAttribute.AttributeString(type, value);
        _text_new_attri.Content = Config.DAttribute.AttributeString(type, target.BaseAttaribute[0].val);
    }

    void OnClickCompose()
    {
        Equips.EquipCompose(picks.ToList());
        OnForged?.Invoke();
    }

    void OnClickComposeAll()
    {
        Equips.EquipComposeAll();
        OnForged?.Invoke();
    }
}
