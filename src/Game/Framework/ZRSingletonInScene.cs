using Mosslight.Engine;

/// <summary>A part that a scene has once. It registers itself and goes with its scene; a second one removes itself.</summary>
public abstract class ZRSingletonInScene<T> : GameBehaviour where T : ZRSingletonInScene<T>
{
    static T? instance;

    /// <summary>For whoever only exists where it does. In a scene without one this is null all the same.</summary>
    public static T Instance => Current!;

    /// <summary>For whoever may be in a scene without one.</summary>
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
