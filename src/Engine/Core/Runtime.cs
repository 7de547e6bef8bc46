namespace Mosslight.Engine;

/// <summary>The point in each frame at which a service does its work.</summary>
public enum FrameStage { Input, Physics, Navigation, Skeletons, Layout }

/// <summary>An engine service that works once a frame.</summary>
public interface IFrameService
{
    FrameStage Stage { get; }
    void Step();
}

/// <summary>
/// One running world: its clock, its scenes and its services. The game knows it as <see cref="Current"/>; each test makes
/// its own. It needs no window: <see cref="StepOnce"/> is one frame, as fast as it can be called.
/// </summary>
public sealed class Runtime : IDisposable
{
    [ThreadStatic] static Runtime? current;

    readonly List<IFrameService>[] services = [[], [], [], [], []];
    readonly Dictionary<Type, object> byType = [];
    readonly List<IDisposable> ending = [];

    public Runtime()
    {
        current = this;
        Calls = new(Clock);
        Routines = new(Clock);
        DestructionQueue = new(Clock);
        Scenes = new(this);
        Templates = new(this);
        Physics = Use(new PhysicsWorld());
        Navigation = Use(new Navigation(Clock));
    }

    /// <summary>The runtime of this thread.</summary>
    public static Runtime Current => current ?? throw new InvalidOperationException("No runtime was started on this thread");
    public static bool IsRunning => current != null;

    public Clock Clock { get; } = new();
    public MainQueue MainQueue { get; } = new();
    public Scenes Scenes { get; }
    public Templates Templates { get; }
    public PhysicsWorld Physics { get; }
    public Navigation Navigation { get; }

    /// <summary>Whether the player has closed the window or the game has asked to end.</summary>
    public bool IsQuitting { get; private set; }
    public event Action? Quitting;

    internal Lifecycle Lifecycle { get; } = new();
    internal DelayedCalls Calls { get; }
    internal Routines Routines { get; }
    internal DestructionQueue DestructionQueue { get; }
    internal NameIndex? Names { get; set; }

    /// <summary>Adds a service, to be found by its type; one that is an <see cref="IFrameService"/> works once a frame.</summary>
    /// <param name="owned">Whether the service is disposed of together with the runtime.</param>
    public T Use<T>(T service, bool owned = true) where T : class
    {
        byType[typeof(T)] = service;
        if (owned && service is IDisposable disposable && !ending.Contains(disposable)) ending.Add(disposable);
        if (service is IFrameService frame) services[(int)frame.Stage].Add(frame);
        return service;
    }

    public T Service<T>() where T : class =>
        FindService<T>() ?? throw new InvalidOperationException($"This runtime has no {typeof(T).Name}");
    public T? FindService<T>() where T : class => byType.TryGetValue(typeof(T), out object? service) ? (T)service : null;

    /// <summary>Takes one simulation step: everything but drawing.</summary>
    public void StepOnce()
    {
        current = this;
        Clock.Advance();
        MainQueue.Drain();
        Scenes.Advance();
        Run(FrameStage.Input);
        Lifecycle.RunStarted();
        Lifecycle.RunPhysicsSteps();
        Run(FrameStage.Physics);
        Calls.Run();
        Lifecycle.RunSteps();
        Routines.Run(endOfFrame: false);
        Run(FrameStage.Navigation);
        Run(FrameStage.Skeletons);
        Lifecycle.RunLateSteps();
        Run(FrameStage.Layout);
        Routines.Run(endOfFrame: true);
        DestructionQueue.Run();
    }

    public void Steps(int count)
    {
        for (int i = 0; i < count; i++) StepOnce();
    }

    public void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Quitting?.Invoke();
    }

    public void Dispose()
    {
        Quit();
        Scenes.DestroyAll();
        foreach (var service in ending) service.Dispose();
        if (current == this) current = null;
    }

    void Run(FrameStage stage)
    {
        var working = services[(int)stage];
        for (int i = 0; i < working.Count; i++) // one may bring another one along
            try { working[i].Step(); }
            catch (Exception e) { Log.Error($"{working[i].GetType().Name} failed", e); }
    }
}
