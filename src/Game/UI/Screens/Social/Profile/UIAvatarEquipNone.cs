using Mosslight.Engine;

/// <summary>A place for equipment on a player's page, empty or with the piece that is worn there.</summary>
public class UIAvatarEquipNone : Component
{
    [Bound("position")] public DataEquipPosition Type { get; private set; }
    [Bound] Image _icon = null!;
    [Bound] UIEquipItem item = null!;

    public bool IsDisplay { get; private set; }

    protected override void Started() => _icon.Sprite = GConfigData.Instance.EquipPositionIcon(Type);

    public void Init(UserData.Equip piece)
    {
        item.UpdateDataWithData(piece, false);
        Show(true);
    }

    public void Clear() => Show(false);

    void Show(bool isWorn)
    {
        IsDisplay = isWorn;
        item.EnableShow(isWorn);
    }
}
