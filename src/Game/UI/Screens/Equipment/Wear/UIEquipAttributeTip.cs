using Mosslight.Engine;

/// <summary>What the worn equipment gives to every hero.</summary>
public class UIEquipAttributeTip : Component
{
    [Bound] CellPool<UIEquipAttributeTipItem> _items = null!;

    /// <summary>Says what equipment is good for, as long as none is worn.</summary>
    [Bound] SceneObject _node_none = null!;

    public void Show()
    {
        var sums = new SortedDictionary<DataAttributeType, int>();
        foreach (var (type, value) in GUserData.Instance.DEquip.EquipAttribute) sums[type] = value;
        _items.Show([.. sums], static (row, sum) => row.UpdateData(sum.Key, sum.Value));
        _node_none.Active = _items.Count == 0;
    }
}
