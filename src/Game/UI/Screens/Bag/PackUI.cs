using Mosslight.Engine;

/// <summary>The bag: all that the player carries, page by page.</summary>
public class PackUI : UIBase
{
    [Bound] UIPackArea _packArea = null!;
    [Bound] Text bag_count = null!;
    [Bound] Image _bag_fill = null!;

    /// <summary>The pictures of the bar that shows how full the bag is: while there is room, and for a full bag, which takes nothing new.</summary>
    [Bound] Sprite _roomy = null!, _full = null!;
    [Bound] Colour _colour_roomy, _colour_full;
    [Bound] Button _btn_decompose_all = null!;

    static GUserData Player => GUserData.Instance;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    protected override void Started()
    {
        Listen(GEventKey.E_EQUIP_DECOMPOSER, UpdateBagCount);
        _btn_decompose_all.Clicked.Add(OnDecomposeAllBtnClick);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _packArea.UpdatePack();
        _btn_decompose_all.Object.Active = _packArea.CurrentType == DItemLabel.Equip;
        UpdateBagCount();
    }

    void UpdateBagCount()
    {
        int count = Player.CurrentBagNum(), most = GConfigData.Instance.DParameter.Data.BagMaxCount;
        bool isFull = count >= most;
        bag_count.Content = $"{count}/{most}";
        bag_count.Colour = isFull ? _colour_full : _colour_roomy;
        _bag_fill.Sprite = isFull ? _full : _roomy;
        _bag_fill.Share = Math.Clamp((float)count / Math.Max(1, most), 0, 1);
        _btn_decompose_all.LooksOff = SpareGear().Count == 0;
    }

    void SetAllType(bool isOn) => Choose(DItemLabel.All, isOn);
    void SetPropsType(bool isOn) => Choose(DItemLabel.Prop, isOn);
    void SetReelType(bool isOn) => Choose(DItemLabel.Material, isOn);
    void SetEquipmentType(bool isOn) => Choose(DItemLabel.Equip, isOn);

    void Choose(DItemLabel page, bool isOn)
    {
        if (!isOn) return;
        _packArea.SetPackType(page);
        _btn_decompose_all.Object.Active = page == DItemLabel.Equip;
    }

    /// <summary>The gear that no hero wears, up to purple quality.</summary>
    static List<int> SpareGear() => [.. Player.DEquip.Equips.Values
        .Where(static piece => !piece.IsEquip && GConfigData.Instance.DEquip.Info(piece.ID).Quality <= DataQuality.Purple)
        .Select(static piece => piece.InstanceID)];

    void OnDecomposeAllBtnClick()
    {
        if (SpareGear().Count == 0)
        {
            PlayerTip.Show("get_equip");
            return;
        }
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Title = Language.GetString("disenchant"),
            Content = Language.GetString("disenchant_confirm_tips"),
            ActionConfirm = UIConfirm.IfYes(DecomposeAll),
        });
    }

    void DecomposeAll()
    {
        var spare = SpareGear();
        if (spare.Count > 0) Player.DEquip.EquipDecompose(spare, _packArea.Decomposed);
    }
}
