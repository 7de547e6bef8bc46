using Mosslight.Engine;

/// <summary>The page on which the player rolls a piece's random attributes anew, except those that he locks. He can lock all but one.</summary>
public class UIForgeSuccinct : Component
{
    [Bound] UIEquipInfoItem _equip_info = null!;

    /// <summary>Asks the player to choose a piece.</summary>
    [Bound] SceneObject _node_hint = null!;
    [Bound] Button _btn_succinct = null!;
    [Bound] UIConsumeTip _consume_tip = null!;
    [Bound] UIForgeSuccinctLockAttribute[] _attribute_locks = [];

    protected override void Created()
    {
        _btn_succinct.Clicked.Add(OnClickSuccinct);
        foreach (var attribute in _attribute_locks) attribute.ActionClick = ActionClickAttributeLock;
    }

    public void Clear()
    {
        _equip_info.EnableShow(false);
        _btn_succinct.Object.Active = false;
        _consume_tip.EnableShow(false);
        _node_hint.Active = true;
    }

    public void Show(int id)
    {
        _node_hint.Active = false;
        _equip_info.EnableShow(true);
        _equip_info.UpdateData(id);
        bool isPossible = _equip_info.IsCanSuccinct();
        _btn_succinct.Object.Active = isPossible;
        _consume_tip.EnableShow(isPossible);
        foreach (var attribute in _attribute_locks) attribute.Reset();
        if (isPossible) UpdateSuccinctCostTip();
    }

    void UpdateSuccinctCostTip()
    {
        var config = GConfigData.Instance;
        int kind = GUserData.Instance.DEquip.EquipInfo(_equip_info.EquipID).ID;
        _consume_tip.UpdateData(RerollPrice.Of(config.DEquip.EquipInfo(kind), Locks().Count, config.DParameter.Data), true);
        _btn_succinct.LooksOff = !_consume_tip.IsEnough();
    }

    /// <summary>The places of the locked attributes, counted from 1.</summary>
    List<int> Locks() => [.. _attribute_locks.Where(static attribute => attribute.IsLock).Select(static attribute => attribute.Index)];

    void ActionClickAttributeLock(UIForgeSuccinctLockAttribute attribute)
    {
        if (attribute.IsLock || Locks().Count < _equip_info.RandomAttributeNumber - 1) attribute.UpdateLock(!attribute.IsLock);
        else PlayerTip.Show("entry_lock_max_num");
        UpdateSuccinctCostTip();
    }

    void OnClickSuccinct()
    {
        if (!_equip_info.IsCanSuccinct() || !_consume_tip.TryConsume("lack_of_materials")) return;
        _equip_info.EquipSuccinct(Locks());
        UpdateSuccinctCostTip();
    }
}
