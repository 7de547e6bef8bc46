using Mosslight.Engine;

/// <summary>A place of the body, bare or with the piece that is worn there.</summary>
public class UIEquipItemNone : GameBehaviour
{
    [Bound] public DataEquipPosition Position { get; private set; }

    [Bound] SceneObject _node_bg = null!;
    [Bound] Image _icon = null!;

    /// <summary>The sign on a bare place that the bag holds a piece for it.</summary>
    [Bound] SceneObject _node_add = null!;

    /// <summary>The dot that tells that the bag holds a better piece than the one worn here.</summary>
    [Bound] SceneObject _node_red_dot_better = null!;
    [Bound] UIEquipItem _equip_item = null!;

    public Action<UIEquipItemNone>? ActionClick { get; set; }

    protected override void Started() => UpdateIcon();

    public void UpdatePosition(DataEquipPosition _position)
    {
        Position = _position;
        UpdateIcon();
    }

    public void UpdateIcon() => _icon.Sprite = GConfigData.Instance.EquipPositionIcon(Position);
    public void UpdateEquip(int _instance_id) => _equip_item.UpdateData(_instance_id, false);
    public int EquipID() => _equip_item.ID;
    public void ShowAdd(bool isShow) => _node_add.Active = isShow;

    public void ShowEquip(bool isShow)
    {
        _equip_item.EnableShow(isShow);
        _node_bg.Active = !isShow;
    }

    /// <summary>Shows whether the bag holds a piece for this place, or a better one than is worn.</summary>
    public void CheckAdd()
    {
        var (isWorn, isBetter) = (_equip_item.IsShow(), GUserData.Instance.DEquip.IsBetterPositionEquip(Position));
        _node_red_dot_better.Active = isWorn && isBetter;
        ShowAdd(!isWorn && isBetter);
    }

    public void OnClick()
    {
        if (Position == DataEquipPosition.Weapon && GUserData.Instance.DPlayer.EventNumber(UserData.EventType.GuideGuddess) == 3)
            Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "BtnEquipItem");
        ActionClick?.Invoke(this);
    }
}
