/// <summary>A service of which there is only one. It is made when it is first asked for.</summary>
public abstract class ZRSingleton<T> where T : ZRSingleton<T>, new()
{
    static readonly Lock lockObj = new();
    static volatile T? instance;

    public static T Instance
    {
        get
        {
            if (instance is { } made) return made;
            lock (lockObj)
            {
                if (instance == null)
                {
                    instance = new T();
                    Singletons.OnReset(() => instance = null);
                }
                return instance;
            }
        }
    }

    /// <summary>Does nothing by itself: calling it brings the service into existence early.</summary>
    public virtual void Initial() { }
}
