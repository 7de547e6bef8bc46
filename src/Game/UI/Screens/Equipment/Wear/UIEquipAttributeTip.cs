using Mosslight.Engine;

/// <summary>What the worn equipment gives to every hero.</summary>
public class UIEquipAttributeTip : Component
{
    [Bound] CellPool<UIEquipAttributeTipItem> _items = null!;

    /// <summary>Says what equipment is good for, as long as none is worn.</summary>
    [Bound] SceneObject _node_none = null!;

    public void Show()
    {
        _items.Show(0);
        foreach (var (type, value) in GUserData.Instance.DEquip.EquipAttribute) _items.Add().UpdateData(type, value);
        _node_none.Active = _items.Count == 0;
    }
}
