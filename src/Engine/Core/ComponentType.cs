using System.Collections.Concurrent;
using System.Reflection;

namespace Mosslight.Engine;

[Flags]
enum Hooks { None = 0, PhysicsStep = 1, Step = 2, LateStep = 4, Moved = 8, Started = 16 }

/// <summary>Which hooks a component type really has, so that a frame only visits those who listen.</summary>
static class ComponentType
{
    static readonly ConcurrentDictionary<Type, Hooks> known = new();

    public static Hooks HooksOf(Type type) => known.GetOrAdd(type, static t =>
        Has(t, "PhysicsStep", Hooks.PhysicsStep) | Has(t, "Step", Hooks.Step) | Has(t, "LateStep", Hooks.LateStep)
        | Has(t, "Moved", Hooks.Moved) | Has(t, "Started", Hooks.Started));

    static Hooks Has(Type type, string method, Hooks hook) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, Type.EmptyTypes)!
            .DeclaringType == typeof(Component) ? Hooks.None : hook;
}
