using Mosslight.Engine;

/// <summary>Follows the camera, shows only the regions that it sees, and finds out in which village the team is.</summary>
public class MapColliderCheck : GameBehaviour
{
    readonly Dictionary<int, MapColliderItem> _dic_items = [];
    readonly List<MapVillageItem> _villages = [];

    [Bound] MapColliderMove _map_move = null!;

    protected override void Created()
    {
        var all = SceneContents.Of(Object.Scene);
        _villages.AddRange(all.Villages);
        foreach (var region in all.Regions) _dic_items[region.NodeID] = region;
        Listen(GEventKey.E_CAMERA_UPDATE, () => Object.WorldPosition = RoleManager.Instance.ScreenCenter);
        Listen(GEventKey.E_CAMERA_UPDATE_FOLLOW, () => _map_move.MoveTo(RoleManager.Instance.MoveOrigin));
        Listen(GEventKey.E_CHECK_VILLAGE, CheckVillage);
    }

    protected override void Started()
    {
        foreach (var region in _dic_items.Values)
            if (!seen.Contains(region)) region.EnableShowMap(false);
        _map_move.EnableShow(false);
    }

    readonly HashSet<MapColliderItem> seen = [];

    public bool MapColliderItem(int id, out MapColliderItem region) => _dic_items.TryGetValue(id, out region!);

    protected override void ContactEnter(Collider other) => Show(other, true);
    protected override void ContactExit(Collider other) => Show(other, false);

    void Show(Collider other, bool isShown)
    {
        if (!MapColliderItem(other.Object.Id, out var region)) return;
        if (isShown) seen.Add(region);
        else seen.Remove(region);
        region.EnableShowMap(isShown);
    }

    /// <summary>Finds out in which village the team is. A journey may have taken it there without crossing the village's bounds.</summary>
    void CheckVillage()
    {
        if (!GUserData.Instance.DBuilding.IsVillageUnLock()) return;
        MapVillageItem? found = null;
        foreach (var village in _villages)
            if (village.Object.Active && village.CheckVillage(RoleManager.Instance.MoveOrigin)) found = village;
        if (found != null) found.DoInVillage();
        else Post(GEventKey.E_VILLAGE_OUT);
    }
}
