using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Where a line first met a collider.</summary>
public readonly record struct PhysicsHit(Collider Collider, Vector2 Point, Vector2 Normal, float Distance);

/// <summary>
/// All active colliders. Queries include triggers, know every move made before them, and list the oldest collider first. Contacts are told
/// once a frame to all components of both objects.
/// </summary>
public sealed class PhysicsWorld : IFrameService
{
    public const uint AllLayers = uint.MaxValue;

    readonly OverlapWorld world = new();
    readonly List<Collider> moved = [];
    PhysicsShape[] found = new PhysicsShape[128];

    public PhysicsWorld() => (world.Contact, world.IsHeld) = (Tell, IsHeld);

    FrameStage IFrameService.Stage => FrameStage.Physics;

    /// <summary>Which layers can touch each other. Queries take masks of their own.</summary>
    public LayerMatrix Layers => world.Layers;

    void IFrameService.Step()
    {
        Follow();
        world.Step();
    }

    public int OverlapCircle(Vector2 centre, float radius, Span<Collider> into, uint layers = AllLayers)
    {
        Follow();
        return Give(world.OverlapCircle(centre, radius, layers, Room(into.Length)), into);
    }

    public int OverlapBox(Vector2 centre, Vector2 size, float rotation, Span<Collider> into, uint layers = AllLayers)
    {
        Follow();
        return Give(world.OverlapBox(centre, size, rotation, layers, Room(into.Length)), into);
    }

    /// <summary>Finds the colliders that touch this one, which may itself be hidden or disabled.</summary>
    public int Overlap(Collider collider, Span<Collider> into, uint layers = AllLayers)
    {
        Follow();
        collider.Follow();
        return Give(world.Overlap(collider.Shape, layers, Room(into.Length)), into);
    }

    /// <summary>The first collider on the way; one that the line starts in is met at distance 0.</summary>
    public bool LineCast(Vector2 from, Vector2 to, out PhysicsHit hit, uint layers = AllLayers)
    {
        Follow();
        bool met = world.LineCast(from, to, layers, out var first);
        hit = met ? new PhysicsHit((Collider)first.Shape.Owner!, first.Point, first.Normal, first.Distance) : default;
        return met;
    }

    internal void Show(PhysicsShape shape) => world.Show(shape);
    internal void Hide(PhysicsShape shape) => world.Hide(shape);
    internal void Remember(Collider collider) => moved.Add(collider);

    /// <summary>Moves the colliders to their objects' places, but only when these are needed: most objects move several times a frame.</summary>
    void Follow()
    {
        for (int i = 0; i < moved.Count; i++) moved[i].Follow(); // reading a place may lay out and so move others
        moved.Clear();
    }

    Span<PhysicsShape> Room(int count)
    {
        if (found.Length < count) found = new PhysicsShape[count];
        return found.AsSpan(0, count);
    }

    int Give(int count, Span<Collider> into)
    {
        for (int i = 0; i < count; i++) into[i] = (Collider)found[i].Owner!;
        Array.Clear(found, 0, count); // a destroyed object that is left in here would keep its whole scene in memory
        return count;
    }

    static bool IsHeld(PhysicsShape shape)
    {
        foreach (var component in ((Collider)shape.Owner!).Object.Components)
            if (component.Held && (component.Hooks & Hooks.Contact) != 0) return true;
        return false;
    }

    static void Tell(PhysicsShape shape, PhysicsShape other, Touch touch)
    {
        var told = ((Collider)shape.Owner!).Object;
        if ((told.Hooks & (touch == Touch.Stay ? Hooks.ContactStay : Hooks.Contact)) == 0) return;
        var touched = (Collider)other.Owner!;
        // By index: a hook may add or remove components.
        for (int i = 0; i < told.Components.Count; i++)
        {
            var component = told.Components[i];
            if ((component.Hooks & Hooks.Contact) == 0 || component.IsDestroyed) continue;
            if (touch != Touch.Exit && (shape.World == null || other.World == null)) return;
            try { component.RunContact(touched, touch); }
            catch (Exception e) { Log.Error($"{component} failed", e); }
        }
    }
}
