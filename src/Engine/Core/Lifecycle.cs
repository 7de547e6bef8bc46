/*
 * Moves components through their life, from creation to destruction, using the flags that each one
 * carries. Show creates and then refreshes a whole tree; Refresh puts a newly shown component on
 * the starting list, and RunStarted later moves it to the step lists that its hooks call for.
 * Hiding or destroying takes it off those lists again. Flags are set before the hook they belong
 * to runs, so a hook that leads back here does not run twice. An exception in a hook is logged and
 * the remaining components still get their turn.
 */
namespace Mosslight.Engine;

/// <summary>Calls the hooks of components in their order, and every frame the steps of those that have any.</summary>
sealed class Lifecycle
{
    /// <summary>
    /// Each list keeps a component's index in a slot of its own, so one component can be in all
    /// three.
    /// </summary>
    readonly StepList physics = new(c => c.PhysicsSlot, (c, i) => c.PhysicsSlot = i);
    readonly StepList steps = new(c => c.StepSlot, (c, i) => c.StepSlot = i);
    readonly StepList lates = new(c => c.LateSlot, (c, i) => c.LateSlot = i);
    List<Component> starting = [], started = [];
    /// <summary>
    /// Hooks may call Show or Hide again while an outer call still walks its list, so each call
    /// takes its own list from here.
    /// </summary>
    readonly Stack<List<Component>> spare = new();

    /// <summary>Calls the hooks of the components on these objects and all below them: every Created first, then every Shown.</summary>
    public void Show(params ReadOnlySpan<SceneObject> roots)
    {
        var parts = spare.Count > 0 ? spare.Pop() : [];
        // The tree is collected before any hook runs, because hooks may add or remove children and
        // components.
        foreach (var root in roots) Collect(root, parts);
        foreach (var c in parts) Create(c);
        foreach (var c in parts) Refresh(c);
        Return(parts);
    }

    /// <summary>
    /// The root must already be inactive when this is called: Refresh reads IsActive afresh and
    /// does nothing for a component that is still active.
    /// </summary>
    public void Hide(SceneObject root)
    {
        var parts = spare.Count > 0 ? spare.Pop() : [];
        CollectShown(root, parts);
        StopRoutines(root);
        foreach (var c in parts) Refresh(c);
        Return(parts);
    }

    static void StopRoutines(SceneObject o)
    {
        o.Runtime.Routines.StopAll(o);
        for (int i = 0; i < o.ChildCount; i++) StopRoutines(o.Child(i));
    }

    void Return(List<Component> parts)
    {
        parts.Clear();
        spare.Push(parts);
    }

    static void Collect(SceneObject o, List<Component> into)
    {
        if (!o.ActiveInTree) return;
        foreach (var c in o.Components) into.Add(c);
        for (int i = 0; i < o.ChildCount; i++) Collect(o.Child(i), into);
    }

    static void CollectShown(SceneObject o, List<Component> into)
    {
        // Goes by IsShown, not ActiveInTree, since the objects are inactive by now but their
        // components have yet to hear of it.
        foreach (var c in o.Components) if (c.IsShown) into.Add(c);
        for (int i = 0; i < o.ChildCount; i++) CollectShown(o.Child(i), into);
    }

    public void Prepare(Component c)
    {
        if (c.WasPrepared || c is not IPreparing preparing) return;
        // Set before the work, so a failed preparation is not tried again.
        c.WasPrepared = true;
        try { preparing.Prepare(); }
        catch (Exception e) { Failed(c, e); }
    }

    public void Create(Component c)
    {
        if (c.WasCreated || c.IsDestroyed || !c.Object.ActiveInTree) return;
        Prepare(c);
        c.WasCreated = true;
        try { c.RunCreated(); }
        catch (Exception e) { Failed(c, e); }
    }

    /// <summary>Calls Shown or Hidden if the component has become active or inactive.</summary>
    public void Refresh(Component c)
    {
        bool visible = c.IsActive;
        // A component not yet created is left alone; Show refreshes it after Create.
        if (c.IsShown == visible || !c.WasCreated) return;
        c.IsShown = visible;
        if (visible)
        {
            // Started runs only once in a component's life, so one shown again goes straight back
            // to its steps.
            if (c.WasStarted) Join(c);
            else starting.Add(c);
            try { c.RunShown(); }
            catch (Exception e) { Failed(c, e); }
        }
        else
        {
            Leave(c);
            try { c.RunHidden(); }
            catch (Exception e) { Failed(c, e); }
        }
    }

    /// <summary>
    /// Does not call Hidden itself, and calls Destroyed only if Created was reached.
    /// </summary>
    public void Destroy(Component c)
    {
        if (c.IsDestroyed) return;
        c.IsDestroyed = true;
        Leave(c);
        if (!c.WasCreated) return;
        try { c.RunDestroyed(); }
        catch (Exception e) { Failed(c, e); }
    }

    void Join(Component c)
    {
        if ((c.Hooks & Hooks.PhysicsStep) != 0) physics.Add(c);
        if ((c.Hooks & Hooks.Step) != 0) steps.Add(c);
        if ((c.Hooks & Hooks.LateStep) != 0) lates.Add(c);
    }

    void Leave(Component c)
    {
        physics.Remove(c);
        steps.Remove(c);
        lates.Remove(c);
    }

    public void RunStarted()
    {
        (starting, started) = (started, starting);
        // Components shown by a Started hook land in the other list, so this walk is not disturbed
        // and they wait for the next round.
        foreach (var c in started)
        {
            if (c.WasStarted || !c.IsShown || c.IsDestroyed) continue; // a hidden one is listed again when it is shown
            c.WasStarted = true;
            if ((c.Hooks & Hooks.Started) != 0)
                try { c.RunStarted(); }
                catch (Exception e) { Failed(c, e); }
            // The hook may have hidden or destroyed its own component, which must then get no
            // steps.
            if (c.IsShown && !c.IsDestroyed) Join(c);
        }
        started.Clear();
    }

    public void RunPhysicsSteps()
    {
        physics.Compact();
        // The length is read once, so the walk stays within it even if a step adds components.
        // Held ones are passed over but keep their place.
        for (int i = 0, n = physics.Length; i < n; i++)
            if (physics[i] is { Held: false } c)
                try { c.RunPhysicsStep(); }
                catch (Exception e) { Failed(c, e); }
    }

    public void RunSteps()
    {
        steps.Compact();
        for (int i = 0, n = steps.Length; i < n; i++)
            if (steps[i] is { Held: false } c)
                try { c.RunStep(); }
                catch (Exception e) { Failed(c, e); }
    }

    public void RunLateSteps()
    {
        lates.Compact();
        for (int i = 0, n = lates.Length; i < n; i++)
            if (lates[i] is { Held: false } c)
                try { c.RunLateStep(); }
                catch (Exception e) { Failed(c, e); }
    }

    static void Failed(Component c, Exception e) => Log.Error($"{c} failed", e);
}
