using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A portal between distant places. Building it opens the next map; after that a tap takes the team to its other end, or asks where to go.
/// </summary>
public class BuildingTransmit : BuildingCon
{
    [Bound] SceneObject _node_effect = null!;

    /// <summary>The place where the team arrives when the portal does not ask where to go.</summary>
    [Bound] Vector2 _target_position;

    /// <summary>Whether a tap opens a window that asks where to go. The first portal does so once a farther map is open.</summary>
    [Bound] bool _is_show_ui;

    /// <summary>The map that the portal opens.</summary>
    public int MapID => FirstLevel.Param is [var map, ..] ? map : 1;
    public int UpdateMapId() => MapID;

    bool IsBornPortal => ID == Buildings.BronTransmitId;

    protected override void Init()
    {
        base.Init();
        _node_effect.Active = IsUnlock;
        _is_show_ui |= GUserData.Instance.Data.Map > MapID;
    }

    public override void ClickButton()
    {
        if (!IsInit) return;
        if (!IsUnlock) ClickLock();
        else if (RoleManager.Instance.IsInArcherTower) return;
        else if (_is_show_ui) UIManager.Instance.OpenUI(UIManager.UIName.Transmit, MapID);
        else RoleManager.Instance.TransmitHeros(_target_position, IsBornPortal ? WakeVillage : null, isHealed: true);
    }

    static void WakeVillage()
    {
        Post(GEventKey.E_BUILDING_CALL_BUILD, Buildings.UnlockVillageID);
        Post(GEventKey.E_TASK_NEW_HAND_TRANSMIT_VILLAGE);
        Post(GEventKey.E_VILLAGE_UNLOCK);
    }

    protected override void DoUnlock()
    {
        if (ID != Buildings.UnlockVillageID) PVManager.Instance.Report.UnlockPortal();
        Buildings.MapUnlock(MapID);
        base.DoUnlock();
    }

    protected override void BuildEnd()
    {
        base.BuildEnd();
        _node_effect.Active = true;
        if (!IsBornPortal)
            Post(GEventKey.E_UI_TIP_SHOW, Config.DLanguage.GetStringFormat("unlock", Config.DLanguage.GetString(Config.DMap.Info(MapID).Name)));
    }
}
