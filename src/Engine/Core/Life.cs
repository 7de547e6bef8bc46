using System.Diagnostics.CodeAnalysis;

namespace Mosslight.Engine;

public static class Life
{
    /// <summary>False for nothing and for what has been destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this SceneObject? o) => o is { IsDestroyed: false };

    /// <inheritdoc cref="Alive(SceneObject)"/>
    public static bool Alive([NotNullWhen(true)] this Component? c) => c is { IsDestroyed: false };
}
