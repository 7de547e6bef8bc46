using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.SelfPlay;

/// <summary>What the automatic player sees or remembers of the world: where he is, who stands around, where things are.</summary>
sealed class Eyes(GameRun run)
{
    /// <summary>How far the player sees monsters, in world units: from the middle of the screen to a little beyond its edge.</summary>
    const float Sight = 14;

    readonly Dictionary<int, BuildingCon> buildings = [];
    readonly List<GameActor> seen = [];
    readonly NavPath path = new();
    Scene? scene;

    static RoleManager Team => RoleManager.Instance;
    static ActorManager Actors => ActorManager.Instance;

    public bool IsOnMap => run.Screen.Runtime.Scenes.Active.Name == GSceneManager.SceneMain && RoleManager.IsInitialized;

    /// <summary>
    /// The middle of the team, or the hero nearest to it if nobody can stand there: no way begins over the foot of a tent, and from a hero who stands
    /// apart it would lead the others against a wall.
    /// </summary>
    public Vector2 Place => run.Screen.Runtime.Navigation.Mesh.Contains(Team.MoveOrigin) ? Team.MoveOrigin
        : Team.Roles.Where(static role => !role.IsDie).MinBy(static role => Vector2.Distance(role.WorldPosition, Team.MoveOrigin))?.WorldPosition ?? Team.MoveOrigin;

    public bool IsTeamDown => !Team.RolesPosition(out _) && !Team.IsInVillage;
    public int Fallen => Team.Roles.Count(role => role.IsDie);

    public BuildingCon? Building(int id)
    {
        Look();
        return buildings.GetValueOrDefault(id);
    }

    public IEnumerable<BuildingCon> Buildings
    {
        get
        {
            Look();
            return buildings.Values;
        }
    }

    void Look()
    {
        if (scene != run.Screen.Runtime.Scenes.Active)
        {
            scene = run.Screen.Runtime.Scenes.Active;
            buildings.Clear();
            var all = new List<BuildingCon>();
            foreach (var root in scene.Roots) root.GetAll(all, inactive: true);
            foreach (var building in all) buildings.TryAdd(building.ID, building);
        }
    }

    /// <summary>The nearest living monster in sight that fits and can be walked to.</summary>
    public MonsterCon? Monster(Predicate<MonsterCon> fits, float sight = Sight) => Nearest(GameActor.Type.MONSTER, fits, sight);

    /// <summary>The nearest tree or vein within 90 units that can be reached and is in no fog; a player remembers those that he has passed.</summary>
    public MapResourceCon? Node(DataMapResourceType sort) =>
        Nearest<MapResourceCon>(GameActor.Type.MAP_RESOURCE, node => node.ResourceType == sort, 30)
        ?? Nearest<MapResourceCon>(GameActor.Type.MAP_RESOURCE, node => node.ResourceType == sort, 90);

    T? Nearest<T>(GameActor.Type type, Predicate<T> fits, float sight) where T : GameActor
    {
        Actors.NearbyActor(seen, Place, sight, 0, type);
        foreach (var actor in seen)
            if (actor is T found && !found.IsInFog && fits(found) && CanReach(found.WorldPosition)) return found;
        return null;
    }

    /// <summary>The first visible object of this name inside another, however deep.</summary>
    public static SceneObject? Below(SceneObject o, string name)
    {
        if (!o.ActiveInTree) return null;
        if (o.Name == name) return o;
        for (int i = 0; i < o.ChildCount; i++)
            if (Below(o.Child(i), name) is { } found) return found;
        return null;
    }

    public bool CanReach(Vector2 place) => run.Screen.Runtime.Navigation.TryPathLength(Place, place, out _);

    public float Way(Vector2 from, Vector2 to) =>
        run.Screen.Runtime.Navigation.TryPathLength(from, to, out float length) ? length : float.PositiveInfinity;

    /// <summary>Where to walk on the way to a place: the direction of the point that lies so many units ahead.</summary>
    public Vector2 Direction(Vector2 target, float ahead = 2)
    {
        run.Screen.Runtime.Navigation.FindPath(Place, target, path);
        var at = Place;
        foreach (var corner in path.Corners)
        {
            float step = Vector2.Distance(at, corner);
            if (step >= ahead) return Vector2.Normalize(Vector2.Lerp(at, corner, ahead / step) - Place);
            ahead -= step;
            at = corner;
        }
        return Aim.Unit(at - Place);
    }
}
