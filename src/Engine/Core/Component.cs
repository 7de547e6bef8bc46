namespace Mosslight.Engine;

/// <summary>
/// A part of an object's behaviour. Hooks come in this order: values from the template are set,
/// <see cref="Created"/>, <see cref="Shown"/>, <see cref="Started"/> in the next frame (when the code that made the object
/// has set it up), then the steps, <see cref="Hidden"/>, <see cref="Destroyed"/>.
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

    /// <summary>
    /// Whether the component takes part in play. Disabling it calls <see cref="Hidden"/> and ends its steps, but routines, delayed
    /// calls and event handlers go on.
    /// </summary>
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
    /// Whether time stands still for the component: its steps, delayed calls and routines wait, a skeleton keeps its pose, and
    /// later all goes on from there. If another collider touches the object's meanwhile, <see cref="ContactEnter"/> is called
    /// later, if they still touch. Events still reach the component.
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

    /// <summary>The seconds of play for which the component has been held so far.</summary>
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

    /// <summary>Called when the object's place in the world has changed. Until that place is read, further changes do not call it again.</summary>
    protected virtual void Moved() { }

    /// <summary>Called when one of the object's colliders begins to touch another, or is shown while it does.</summary>
    protected virtual void ContactEnter(Collider other) { }
    protected virtual void ContactStay(Collider other) { }

    /// <summary>Called when another collider no longer touches the object's, also when either object is hidden or about to be destroyed.</summary>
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

    /// <summary>Calls a method again and again, every <paramref name="period"/> seconds of play; 0 or less means once a frame.</summary>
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
/// A component with much work that depends on its template's values alone, such as painting the ground. The work is done before
/// <c>Created</c>; in a scene already while it loads, a little in each frame, so that the loading picture goes on moving.
/// </summary>
public interface IPreparing
{
    void Prepare();
}
