using System.Diagnostics.CodeAnalysis;

namespace Mosslight.Engine;

public static class Life
{
    /// <summary>Whether this is an object that has not been destroyed; false for null.</summary>
    public static bool Alive([NotNullWhen(true)] this SceneObject? o) => o is { IsDestroyed: false };

    /// <inheritdoc cref="Alive(SceneObject)"/>
    public static bool Alive([NotNullWhen(true)] this Component? c) => c is { IsDestroyed: false };
}
