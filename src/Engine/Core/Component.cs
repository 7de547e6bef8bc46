namespace Mosslight.Engine;

/// <summary>
/// A part of an object's behaviour. Hooks come in this order: values from the template are set,
/// <see cref="Created"/>, <see cref="Shown"/>, <see cref="Started"/> with the next frame (so after whatever the
/// creator sets up), then the steps, <see cref="Hidden"/>, <see cref="Destroyed"/>.
/// </summary>
public abstract class Component
{
    bool enabled = true, held;
    double missed, heldSince;
    internal bool WasPrepared, WasCreated, IsShown, WasStarted;
    internal readonly Hooks Hooks;
    internal int PhysicsSlot = -1, StepSlot = -1, LateSlot = -1;
    internal DelayedCall? WaitingCalls;

    protected Component() => Hooks = ComponentType.HooksOf(GetType());

    public SceneObject Object { get; internal set; } = null!;
    public Runtime Runtime => Object.Runtime;
    public bool IsDestroyed { get; internal set; }

    /// <summary>Disabling ends the steps only: routines, delayed calls and event handlers go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (WasCreated && !IsDestroyed) Runtime.Lifecycle.Refresh(this);
        }
    }

    /// <summary>
    /// Time stands still for a held component: its steps, delayed calls and routines wait, a skeleton keeps its pose, and later all goes on
    /// from there. What begins to touch its object is told then, too. Events still reach it.
    /// </summary>
    public bool Held
    {
        get => held;
        set
        {
            if (held == value) return;
            if (value) heldSince = Runtime.Clock.Time;
            else missed = Missed;
            held = value;
        }
    }

    /// <summary>The seconds of play that have passed without this component.</summary>
    internal double Missed => held ? missed + Runtime.Clock.Time - heldSince : missed;

    public bool IsActive => enabled && Object.ActiveInTree && !IsDestroyed;

    protected virtual void Created() { }
    protected virtual void Shown() { }
    protected virtual void Started() { }
    protected virtual void PhysicsStep() { }
    protected virtual void Step() { }
    protected virtual void LateStep() { }
    protected virtual void Hidden() { }
    protected virtual void Destroyed() { }

    /// <summary>The object's place in the world is no longer what was last read. Told again only after it was read again.</summary>
    protected virtual void Moved() { }

    /// <summary>One of the object's colliders began to touch another, or was shown while it did.</summary>
    protected virtual void ContactEnter(Collider other) { }
    protected virtual void ContactStay(Collider other) { }

    /// <summary>The touch is over, also when either side is hidden or about to be destroyed.</summary>
    protected virtual void ContactExit(Collider other) { }

    internal void RunContact(Collider other, Touch touch)
    {
        switch (touch)
        {
            case Touch.Enter: ContactEnter(other); break;
            case Touch.Stay: ContactStay(other); break;
            default: ContactExit(other); break;
        }
    }

    internal void RunCreated() => Created();
    internal void RunShown() => Shown();
    internal void RunStarted() => Started();
    internal void RunPhysicsStep() => PhysicsStep();
    internal void RunStep() => Step();
    internal void RunLateStep() => LateStep();
    internal void RunHidden() => Hidden();
    internal void RunDestroyed() => Destroyed();
    internal void RunMoved() => Moved();

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Calls a method once after some seconds of play. With 0 it runs the next time calls are due, never at once.</summary>
    public void Later(Action method, float seconds) => Runtime.Calls.Add(this, method, seconds, null);

    /// <summary>Calls a method again and again. A period shorter than a frame catches up; 0 or less means once a frame.</summary>
    public void Every(Action method, float first, float period) => Runtime.Calls.Add(this, method, first, period);

    /// <summary>Takes back all waiting calls of this method.</summary>
    public void CancelLater(Action method) => Runtime.Calls.Cancel(this, method);
    public void CancelAllLater() => Runtime.Calls.Cancel(this, null);
    public bool IsWaiting(Action method) => DelayedCalls.IsWaiting(this, method);

    /// <summary>Starts a routine: its first part runs inside this call. It ends for good when the object is hidden.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Runtime.Routines.Start(this, steps);

    /// <summary>Ends the routines that were started from the named iterator method.</summary>
    public void StopRoutine(string name) => Runtime.Routines.Stop(this, name);
    public void StopRoutines() => Runtime.Routines.Stop(this, null);

    public override string ToString() => $"{GetType().Name} of {(Object == null ? "nothing" : Object.Path)}";
}

/// <summary>
/// A component with much work that depends on its template's values alone, such as painting the ground. It is done before
/// <c>Created</c>; for a scene that is loading long before, while the loading picture moves.
/// </summary>
public interface IPreparing
{
    void Prepare();
}
