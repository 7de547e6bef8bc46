using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Knows the scene's actors and finds them by place. Dead ones stay known, but most searches leave them out. A layer mask of 0 means all
/// layers. A search returns a new list; for use in every frame there are searches that fill the caller's own.
/// </summary>
public class ActorManager : ZRSingletonMono<ActorManager>
{
    const int MostFound = 100;

    readonly Dictionary<int, GameActor> _dic_actors = [];
    readonly Collider[] _collisions = new Collider[MostFound];
    readonly List<Reason> _reasons = [];
    readonly HashSet<GameActor> _pause_actors = [];
    readonly List<GameActor> _near = [];
    readonly List<Vector2> _frozen = [];
    readonly FrozenActions frozenActions = new();

    /// <summary>A place around which the battle is frozen, and the component that froze it.</summary>
    readonly record struct Reason(Component By, Vector2 Centre, bool IsLull);

    protected override void Created()
    {
        BattleLayers.Prepare(Runtime.Physics);
        GSceneManager.Instance.Clearing += ClearActor;
    }

    public void AddActor(GameActor actor) => _dic_actors[actor.InstanceID] = actor;
    public bool GetActor(int id, [NotNullWhen(true)] out GameActor? actor) => _dic_actors.TryGetValue(id, out actor);
    public bool DeleteActor(int id) => _dic_actors.Remove(id);
    public bool DeleteActor(GameActor actor) => DeleteActor(actor.InstanceID);

    /// <summary>Forgets all actors, as each scene begins without any.</summary>
    public void ClearActor()
    {
        _dic_actors.Clear();
        _reasons.Clear();
        _pause_actors.Clear();
        _near.Clear();
        Array.Clear(_collisions);
        frozenActions.Release();
    }

    /// <summary>The living actors in a circle, of one kind or of all.</summary>
    public List<GameActor> ActorInCircle(Vector2 position, float radius, int layer = 0, GameActor.Type type = 0)
    {
        var found = new List<GameActor>();
        ActorInCircle(found, position, radius, layer, type);
        return found;
    }

    public void ActorInCircle(List<GameActor> into, Vector2 position, float radius, int layer = 0, GameActor.Type type = 0)
    {
        into.Clear();
        int count = Circle(position, radius, layer);
        for (int i = 0; i < count; i++)
            if (Living(i, type) is { } actor) into.Add(actor);
    }

    /// <summary>All actors in a circle, dead ones too; null for each that is of another class.</summary>
    public List<T?> ActorInCircle<T>(Vector2 position, float radius, int layer) where T : GameActor
    {
        var found = new List<T?>();
        int count = Circle(position, radius, layer);
        for (int i = 0; i < count; i++)
            if (Known(i) is { } actor) found.Add(actor as T);
        return found;
    }

    /// <summary>Everybody in a circle, dead or alive.</summary>
    public List<GameActor> ActorInCircleRes(Vector2 position, float radius)
    {
        var found = new List<GameActor>();
        int count = Circle(position, radius, 0);
        for (int i = 0; i < count; i++)
            if (Known(i) is { } actor) found.Add(actor);
        return found;
    }

    public List<GameActor> ActorInBox(Vector2 position, Vector2 size) =>
        AllLiving(Runtime.Physics.OverlapBox(position, size, 0, _collisions));

    /// <summary>The living actors that touch a collider.</summary>
    public List<GameActor> ActorInCollider(Collider collider, int layer) =>
        AllLiving(Runtime.Physics.Overlap(collider, _collisions, Mask(layer)));

    public GameActor? NearestActor(Vector2 position, float radius, int layer, GameActor.Type type)
    {
        GameActor? nearest = null;
        float best = float.MaxValue;
        int count = Circle(position, radius, layer);
        for (int i = 0; i < count; i++)
        {
            if (Living(i, type) is not { } actor) continue;
            float distance = Vector2.DistanceSquared(actor.HitPoint, position);
            if (distance < best) (nearest, best) = (actor, distance);
        }
        return nearest;
    }

    /// <summary>The living actors of a kind, the nearest first.</summary>
    public List<GameActor> NearbyActor(Vector2 position, float radius, int layer, GameActor.Type type)
    {
        var found = new List<GameActor>();
        NearbyActor(found, position, radius, layer, type);
        return found;
    }

    public void NearbyActor(List<GameActor> into, Vector2 position, float radius, int layer, GameActor.Type type)
    {
        ActorInCircle(into, position, radius, layer, type);
        for (int i = 1; i < into.Count; i++)
        {
            var actor = into[i];
            float distance = Vector2.DistanceSquared(actor.HitPoint, position);
            int at = i;
            for (; at > 0 && Vector2.DistanceSquared(into[at - 1].HitPoint, position) > distance; at--) into[at] = into[at - 1];
            into[at] = actor;
        }
    }

    /// <summary>The living actor whose full health is the smallest.</summary>
    public GameActor? MinHpActor(Vector2 position, float radius, int layer, GameActor.Type type)
    {
        GameActor? weakest = null;
        int best = int.MaxValue;
        int count = Circle(position, radius, layer);
        for (int i = 0; i < count; i++)
            if (Living(i, type) is { Attribute: { } attribute } actor && attribute.Life < best) (weakest, best) = (actor, attribute.Life);
        return weakest;
    }

    /// <summary>The nearest resource node of a sort outside the fog, used up ones too.</summary>
    public GameActor? NearestActorRes(Vector2 position, float radius, GameActor.Type type, DataMapResourceType resource)
    {
        GameActor? nearest = null;
        float best = radius * radius;
        foreach (var actor in _dic_actors.Values) // a radius this large holds more than a search by place can
        {
            if (!actor.IsActive || actor.IsInFog || actor.ActorType != type || actor.ResourceType != resource) continue;
            float distance = Vector2.DistanceSquared(actor.HitPoint, position);
            if (distance < best) (nearest, best) = (actor, distance);
        }
        return nearest;
    }

    /// <summary>Everybody, dead or alive, on the screen and a good way round it.</summary>
    public List<GameActor> ActorInFarScreen(Vector2 centre)
    {
        var found = new List<GameActor>();
        int count = Runtime.Physics.OverlapBox(centre, GConfig.Instance.ScreenSizeFar, 0, _collisions);
        for (int i = 0; i < count; i++)
            if (Known(i) is { } actor) found.Add(actor);
        return found;
    }

    /// <summary>Whether shots and skills are frozen too, and not only the actors.</summary>
    public bool IsHeld => _reasons.Exists(static reason => !reason.IsLull);

    /// <summary>
    /// Freezes the battle around a place and around the team: the actors, also those who come later, and all that they have begun, but not
    /// drops or time. It goes on when every component that froze it has called <see cref="ResumeActorInFarScreen"/> or is gone.
    /// </summary>
    /// <param name="by">The component that freezes it; it may do so at several places.</param>
    /// <param name="isLull">Whether the fight is over or has not begun. Then only the actors stand still, and the last shots fly on.</param>
    public void PauseActorInFarScreen(Vector2 centre, Component by, bool isLull = false)
    {
        _reasons.RemoveAll(reason => reason.By == by && (reason.Centre == centre || reason.IsLull != isLull));
        _reasons.Add(new(by, centre, isLull));
        HoldStill();
    }

    /// <summary>Takes back this component's freeze. The battle goes on only when no other component has frozen it.</summary>
    public void ResumeActorInFarScreen(Component by)
    {
        if (_reasons.RemoveAll(reason => reason.By == by) > 0) GoOn();
    }

    protected override void Step()
    {
        if (_reasons.Count == 0) return;
        if (_reasons.RemoveAll(static reason => !reason.By.Alive()) > 0) GoOn();
        HoldStill();
    }

    /// <summary>Pauses the actors in the frozen area, also those who have come, appeared or stood up again since.</summary>
    void HoldStill()
    {
        _near.Clear();
        _frozen.Clear();
        foreach (var reason in _reasons) _frozen.Add(reason.Centre);
        if (_reasons.Count > 0 && RoleManager.IsInitialized) _frozen.Add(RoleManager.Instance.MoveOrigin);
        var size = GConfig.Instance.ScreenSizeFar / 2;
        foreach (var actor in _dic_actors.Values)
            if (actor.IsActive && IsFrozen(actor.WorldPosition, size)) _near.Add(actor);
        foreach (var actor in _near)
            if (_pause_actors.Add(actor) || !actor.IsPaused) actor.Pause();
        if (IsHeld) frozenActions.Hold(_near);
        else frozenActions.Release();
    }

    void GoOn()
    {
        if (_reasons.Count > 0) return;
        GameActor[] paused = [.. _pause_actors];
        _pause_actors.Clear();
        frozenActions.Release();
        foreach (var actor in paused)
            if (actor.Alive()) actor.Resume();
    }

    /// <summary>Whether a place lies within this distance of one that is frozen.</summary>
    bool IsFrozen(Vector2 place, Vector2 size)
    {
        foreach (var centre in _frozen)
        {
            var away = Vector2.Abs(place - centre);
            if (away.X <= size.X && away.Y <= size.Y) return true;
        }
        return false;
    }

    static uint Mask(int layer) => layer == 0 ? PhysicsWorld.AllLayers : (uint)layer;

    int Circle(Vector2 position, float radius, int layer) => Runtime.Physics.OverlapCircle(position, radius, _collisions, Mask(layer));

    List<GameActor> AllLiving(int count)
    {
        var found = new List<GameActor>();
        for (int i = 0; i < count; i++)
            if (Living(i, 0) is { } actor) found.Add(actor);
        return found;
    }

    /// <summary>The actor on whose own object the found collider with this index sits; null for a collider on one of its parts.</summary>
    GameActor? Known(int i) => _dic_actors.TryGetValue(_collisions[i].Object.Id, out var actor) && actor.Alive() ? actor : null;

    GameActor? Living(int i, GameActor.Type type) =>
        Known(i) is { IsDie: false } actor && (type == 0 || actor.ActorType == type) ? actor : null;
}
