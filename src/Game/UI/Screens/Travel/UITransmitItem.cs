using System.Numerics;
using Mosslight.Engine;

/// <summary>A part of the world that can be reached through its portal.</summary>
public class UITransmitItem : Component
{
    [Bound] public int MapID { get; private set; }
    [Bound] Text _text_name = null!, _text_power = null!;
    [Bound] SceneObject _node_lock = null!, _node_fog = null!, _node_sel = null!;

    Vector2? _transmit_target;
    System.Action _leave = null!;

    public bool IsUnlock { get; private set; }

    /// <param name="leave">Called before the team sets out.</param>
    public void Init(System.Action leave)
    {
        _leave = leave;
        _text_power.Content = GConfigData.Instance.DMap.Info(MapID).Power.Grouped();
        if (!MapNodeForUI.IsInitialized) return;
        foreach (var portal in MapNodeForUI.Instance.Transmits)
            if (portal.MapID == MapID) _transmit_target = portal.Position;
    }

    public void CheckLock()
    {
        var config = GConfigData.Instance;
        _text_name.Content = config.DLanguage.GetString(config.DMap.Info(MapID).Name);
        IsUnlock = GUserData.Instance.Data.Map >= MapID;
        _node_lock.Active = _node_fog.Active = !IsUnlock;
    }

    public void CheckSelect(int map) => _node_sel.Active = MapID == map;

    void OnClickTransmit()
    {
        if (!IsUnlock) PlayerTip.Show("map_unlock");
        else if (_node_sel.Active) PlayerTip.Show("current_region");
        else if (_transmit_target is not { } target) Log.Info("没有配置目标传送点");
        else if (RoleManager.Instance.IsInArcherTower) PlayerTip.Show("busy_with_archers");
        else
        {
            _leave();
            RoleManager.Instance.TransmitHeros(target, null, isHealed: true);
        }
    }
}
