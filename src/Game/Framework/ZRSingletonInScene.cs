using Mosslight.Engine;

/// <summary>
/// A component of which a scene has only one, such as the manager of its windows. It can be found from anywhere while its
/// scene is loaded; a second one removes its whole object.
/// </summary>
public abstract class ZRSingletonInScene<T> : GameBehaviour where T : ZRSingletonInScene<T>
{
    static T? instance;

    /// <summary>
    /// The component, for code that only runs in scenes that have one. In any other scene this is null, although the type does not say so.
    /// </summary>
    public static T Instance => Current!;

    /// <summary>The component; null in a scene that has none.</summary>
    public static T? Current => instance.Alive() ? instance : null;
    public static bool IsInitialized => instance.Alive();

    protected override void Created()
    {
        if (instance.Alive() && instance.Runtime == Runtime) Object.Destroy();
        else instance = (T)this;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (instance == this) instance = null;
    }
}
