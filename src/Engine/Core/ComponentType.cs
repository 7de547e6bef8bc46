/*
 * Finds by reflection which hooks a component class overrides, and keeps the answer for each type
 * as flags. Component's constructor fetches them, and Lifecycle uses them to choose the step lists
 * that a component joins.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Mosslight.Engine;

[Flags]
enum Hooks { None = 0, PhysicsStep = 1, Step = 2, LateStep = 4, Moved = 8, Started = 16, Contact = 32, ContactStay = 64 }

/// <summary>Finds out which hooks a component type really overrides, so that a frame only visits components that have something to do.</summary>
static class ComponentType
{
    static readonly ConcurrentDictionary<Type, Hooks> known = new();

    /// <summary>
    /// Overriding ContactStay alone also sets Contact, so that one flag covers all three contact
    /// hooks.
    /// </summary>
    public static Hooks HooksOf(Type type) => known.GetOrAdd(type, static t =>
        Has(t, "PhysicsStep", Hooks.PhysicsStep) | Has(t, "Step", Hooks.Step) | Has(t, "LateStep", Hooks.LateStep)
        | Has(t, "Moved", Hooks.Moved) | Has(t, "Started", Hooks.Started)
        | Has(t, "ContactEnter", Hooks.Contact, typeof(Collider)) | Has(t, "ContactStay", Hooks.Contact | Hooks.ContactStay, typeof(Collider))
        | Has(t, "ContactExit", Hooks.Contact, typeof(Collider)));

    /// <summary>
    /// GetMethod finds the most derived version, so an override inherited from a class in between
    /// counts too.
    /// </summary>
    static Hooks Has(Type type, string method, Hooks hook, params Type[] parameters) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, parameters)!
            .DeclaringType == typeof(Component) ? Hooks.None : hook;
}
