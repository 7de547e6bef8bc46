using Mosslight.Engine;

/// <summary>What the worn equipment gives to every hero.</summary>
public class UIEquipAttributeTip : Component
{
    [Bound] CellPool<UIEquipAttributeTipItem> _items = null!;

    public void Show()
    {
        _items.Show(0);
        foreach (var (type, value) in GUserData.Instance.DEquip.EquipAttribute) _items.Add().UpdateData(type, value);
    }
}
