using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Finds the building that the player taps on the map, and shows what stands there only for a while: the archer tower, the doors home, a chest.
/// </summary>
public class BuildManager : ZRSingletonInScene<BuildManager>
{
    /// <summary>From the team to the place right behind it, where the archer tower appears.</summary>
    static readonly Vector2 behind = new(0, 1.3f);

    /// <summary>From the team to the places around it where a door home may appear, the best one first.</summary>
    static readonly Vector2[] aroundTeam = [behind, new(1.9f, 0.2f), new(-1.9f, 0.2f), new(0, -1.9f)];

    /// <summary>From a door's foot to its corners and middle, in units.</summary>
    static readonly float[] acrossDoor = [-0.4f, 0, 0.4f];

    /// <summary>The height of a tree, in units. What stands nearer behind it is hidden.</summary>
    const float Tree = 2.5f;

    readonly List<BuildingUI> labels = [];

    /// <summary>The template of a chunk of material that flies from a hero into a building.</summary>
    [Bound] Template _prefab_fly = null!;
    [Bound] BuildingArcherTower? _archer_tower;
    [Bound] BuildingTransmitDoor? _door_origin, _door_target;
    [Bound] BuildingTreasure? _treasure_boss;

    public Template FlyPrefab => _prefab_fly;
    public BuildingTransmitDoor? DoorOrigin => _door_origin;
    public BuildingTransmitDoor? DoorTarget => _door_target;

    static Vector2 Team => RoleManager.Instance.MoveOrigin;

    protected override void Created()
    {
        base.Created();
        if (_archer_tower != null)
        {
            Listen(GEventKey.E_ARCHER_TOWER_START, () =>
            {
                _archer_tower.Object.WorldPosition = Team + behind;
                _archer_tower.Object.Active = true;
            });
            Listen(GEventKey.E_ARCHER_TOWER_END, () => _archer_tower.Object.Active = false);
        }
        if (_door_origin != null && _door_target != null) Listen(GEventKey.E_TRANSMIT_DOOR_SHOW, ShowDoors);
        if (_treasure_boss == null) return;
        Listen<Vector2>(GEventKey.E_DROP_TREASURE, _treasure_boss.Drop);
        _treasure_boss.EnableShow(false);
    }

    protected override void Started()
    {
        _door_origin?.CheckInitShow();
        _door_target?.CheckInitShow();
    }

    protected override void Shown() => Runtime.Service<Pointers>().WorldTapped.Add(Tap);
    protected override void Hidden() => Runtime.Service<Pointers>().WorldTapped.Remove(Tap);

    void ShowDoors()
    {
        var free = Array.FindAll(aroundTeam, static side => Runtime.Current.Navigation.Mesh.Contains(Team + side)); // the rest lies under fog
        if (free.Length == 0) free = aroundTeam;
        var apart = Array.FindAll(free, side => !labels.Exists(label => label.IsNear(Team + side)));
        _door_target!.SetPosition(Team + (apart.Length > 0 ? apart : free).MaxBy(static side => GroundBefore(Team + side)));
        _door_target.EnableShow(true);
        _door_origin!.EnableShow(true);
    }

    /// <summary>How far the ground before a door is free of trees and the like, which would hide it.</summary>
    static float GroundBefore(Vector2 door) => acrossDoor.Min(x =>
    {
        var foot = door + new Vector2(x, 0);
        return Runtime.Current.Navigation.Mesh.RayCast(foot, foot - new Vector2(0, Tree), out var hit) ? hit.Distance : Tree;
    });

    // A building can be tapped itself, not only its label.

    public void AddLabel(BuildingUI label) => labels.Add(label);
    public void RemoveLabel(BuildingUI label) => labels.Remove(label);

    void Tap(Pointer pointer)
    {
        if (Runtime.Service<Cameras>().Main is not { } camera) return;
        var place = camera.View.ToWorld(pointer.Position);
        BuildingUI? front = null;
        foreach (var label in labels)
            if (label.IsOnBuilding(place) && (front == null || label.Object.WorldPosition.Y < front.Object.WorldPosition.Y)) front = label;
        front?.Tap();
    }
}
