using System.Numerics;
using Mosslight.Engine;

/// <summary>The whole map in small, with marks for all places worth a visit. A press on a portal or a door takes the team there.</summary>
public class UIMap : UIBase
{
    /// <summary>The map itself, behind the marks.</summary>
    [Bound] WorldView _plan = null!;

    /// <summary>The part that is scrolled: the marks, with the middle of the world in its middle.</summary>
    [Bound] SceneObject _content = null!;
    [Bound] Vector2 _middle;
    [Bound] ScrollView _scroll = null!;
    [Bound] SceneObject _rect_player = null!;
    [Bound] UIImageAdjust _image_player = null!;

    [Bound] CellPool<UIMapTransmit> _map_transmits = null!;
    [Bound] CellPool<UIMapMark> _map_dungeon = null!, _map_fishpoints = null!, _map_herbs = null!, _map_ores = null!;
    [Bound] UIMapTransmitDoor _map_door_1 = null!, _map_door_2 = null!;

    static RoleManager Heroes => RoleManager.Instance;

    /// <summary>Turns a place in the world into the place of its mark on this map.</summary>
    Vector2 WorldToUI(Vector2 world) => (world - _middle) * _plan.Zoom;

    public override void Open(object? value)
    {
        base.Open(value);
        if (MapNodeForUI.IsInitialized) ShowMarks(MapNodeForUI.Instance);
        _image_player.UpdateSprite(GConfigData.Instance.DItem.IconSprite(GUserData.Instance.Data.TeamLeader));
        if (!RoleManager.IsInitialized) return;
        Put(_rect_player, Heroes.TeamPosition);
        ShowDoors();
        LatencyLocate();
    }

    void ShowMarks(MapNodeForUI map)
    {
        _map_transmits.Show(map.Transmits, (mark, portal) =>
        {
            mark.Init(portal, TransmitAction);
            Put(mark.Object, portal.Position);
        });
        Show(_map_dungeon, map.Dungeons.Where(static dungeon => !dungeon.IsPass() && dungeon.IsAreaUnlock));
        Show(_map_fishpoints, map.Fishpoints.Where(static point => point.IsAreaUnlock));
        Show(_map_herbs, map.Herbs.Where(static herb => herb.IsShow && herb.IsAreaUnlock));
        Show(_map_ores, map.Ores.Where(static ore => ore.IsShow && ore.IsAreaUnlock));
    }

    void Show(CellPool<UIMapMark> marks, IEnumerable<BuildingCon> places) =>
        marks.Show([.. places], (mark, place) => Put(mark.Object, place.Position));

    void ShowDoors()
    {
        _map_door_1.Init(BuildManager.Instance.DoorOrigin, Close);
        _map_door_2.Init(BuildManager.Instance.DoorTarget, Close);
        foreach (var door in (ReadOnlySpan<UIMapTransmitDoor>)[_map_door_1, _map_door_2])
            if (door.Object.Active) Put(door.Object, door.TragetPosition);
    }

    void Put(SceneObject mark, Vector2 place) => mark.Rect!.Offset = WorldToUI(place);

    /// <summary>Scrolls the map so that the team stands in the middle, as far as the map reaches.</summary>
    void LatencyLocate()
    {
        var most = Vector2.Max(Vector2.Zero, (_content.Rect!.Size - _scroll.Object.Rect!.Size) / 2);
        _content.Rect.Offset = Vector2.Clamp(-_rect_player.Rect!.Offset, -most, most);
        _scroll.Velocity = Vector2.Zero;
    }

    protected override void LateStep()
    {
        if (IsSelf) _plan.Centre = _middle - _content.Rect!.Offset / _plan.Zoom;
    }

    void TransmitAction(Vector2 place)
    {
        Close();
        Heroes.TransmitHeros(place, null, isHealed: true);
    }
}
