using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// An invisible circle that follows the team. It notices which region the team enters, and when the team passes the bounds of a village.
/// </summary>
public class MapColliderMove : GameBehaviour
{
    const string Door = "VillageDoor";
    const float Jump = 10;

    [Bound] MapColliderCheck _map_check = null!;
    [Bound] CircleCollider _circle = null!;

    Vector2 _target;

    /// <summary>How far the circle moves in a physics step at most, in world units.</summary>
    float _move_speed;

    /// <summary>Whether the circle has just jumped to a distant team. If it stood on the bounds of a village, it has not crossed them.</summary>
    bool hasJumped;

    /// <summary>The ID of the map that the team entered last; 0 at first.</summary>
    public int CurrentMap { get; private set; }

    protected override void Created()
    {
        _move_speed = _circle.Radius;
        Listen<Vector2>(GEventKey.E_HERO_INITS, place =>
        {
            UpdatePosition(place);
            EnableShow(true);
        });
    }

    public void EnableShow(bool isShown) => Object.Active = isShown;

    public void MoveTo(Vector2 place)
    {
        _target = place;
        if (Vector2.Distance(Object.WorldPosition, place) < Jump * _move_speed) return;
        Object.WorldPosition = place;
        hasJumped = true;
    }

    public void UpdatePosition(Vector2 place) => Object.WorldPosition = _target = place;

    protected override void PhysicsStep()
    {
        var way = _target - Object.WorldPosition;
        Object.WorldPosition = way.Length() <= _move_speed ? _target : Object.WorldPosition + Aim.Unit(way) * _move_speed;
    }

    protected override void Step() => hasJumped = false;

    protected override void ContactEnter(Collider other)
    {
        if (!_map_check.MapColliderItem(other.Object.Id, out var region)) return;
        GUserData.Instance.CurrentMapID = region.MapID;
        if (region.MapID == CurrentMap) return;
        CurrentMap = region.MapID;
        if (!region.IsShowMapName) return;
        MapVillageItem.ShowName(CurrentMap);
        Post(GEventKey.E_CHECK_VILLAGE);
    }

    protected override void ContactExit(Collider other)
    {
        if (!hasJumped && other.Object.Tag == Door) other.Object.Get<MapVillageDoor>()?.Pass(Object.WorldPosition);
    }
}
