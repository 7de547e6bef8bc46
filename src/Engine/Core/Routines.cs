namespace Mosslight.Engine;

/// <summary>Something that a routine can wait for: a load, a request, another routine.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>Work that knows how far it is, from 0 to 1.</summary>
public interface IProgress : IWaitable
{
    float Progress { get; }
}

/// <summary>What a routine waits for before it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind { Frame, EndOfFrame, Seconds, RealSeconds, Until, For }

    internal readonly Kind What;
    internal readonly float Time;
    internal readonly object? Target;

    Wait(Kind what, float time = 0, object? target = null) => (What, Time, Target) = (what, time, target);

    public static Wait Frame => default;
    public static Wait EndOfFrame => new(Kind.EndOfFrame);
    /// <summary>Waits for some seconds of play, which pass faster or slower with the time scale.</summary>
    public static Wait Seconds(float time) => new(Kind.Seconds, time);
    public static Wait RealSeconds(float time) => new(Kind.RealSeconds, time);
    /// <summary>Waits until the condition holds, which is tested once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);
    public static Wait For(IWaitable work) => new(Kind.For, 0, work);
}

/// <summary>A running routine: a handle to wait for or to stop.</summary>
public sealed class Routine : IWaitable
{
    readonly IEnumerator<Wait> steps;
    double until;
    long resumed;

    internal Routine(Component owner, IEnumerator<Wait> steps) => (Owner, this.steps) = (owner, steps);

    internal Component Owner { get; }
    internal bool IsRunning { get; private set; }
    public bool IsDone { get; private set; }

    /// <summary>Ends the routine here; its finally blocks run. One that stops itself ends at its next wait.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        if (!IsRunning) Close();
    }

    /// <summary>
    /// Whether the routine runs the iterator method of this name. The compiler names an iterator's class after its method:
    /// &lt;Fade&gt;d__3.
    /// </summary>
    internal bool IsNamed(string name)
    {
        string type = steps.GetType().Name;
        return type.Length > name.Length + 1 && type[name.Length + 1] == '>' && type.AsSpan(1).StartsWith(name);
    }

    internal void Resume(Clock clock)
    {
        IsRunning = true;
        resumed = clock.Frame;
        try
        {
            if (!steps.MoveNext()) IsDone = true;
            else until = steps.Current.What switch
            {
                Wait.Kind.Seconds => clock.Time - Owner.Missed + steps.Current.Time,
                Wait.Kind.RealSeconds => clock.RealTime + steps.Current.Time,
                _ => 0,
            };
        }
        catch (Exception e)
        {
            IsDone = true;
            Log.Error($"A routine of {Owner} failed", e);
        }
        IsRunning = false;
        if (IsDone) Close();
    }

    internal bool IsDue(Clock clock, bool endOfFrame)
    {
        if (Owner.Held) return false;
        var wait = steps.Current;
        if (wait.What == Wait.Kind.EndOfFrame) return endOfFrame;
        if (endOfFrame) return false;
        switch (wait.What)
        {
            case Wait.Kind.Seconds: return clock.Time >= until + Owner.Missed;
            case Wait.Kind.RealSeconds: return clock.RealTime >= until;
            case Wait.Kind.For: return ((IWaitable)wait.Target!).IsDone;
            case Wait.Kind.Until:
                try { return ((Func<bool>)wait.Target!)(); }
                catch (Exception e)
                {
                    Log.Error($"The condition of a routine of {Owner} failed", e);
                    Stop();
                    return false;
                }
            default: return clock.Frame > resumed;
        }
    }

    void Close()
    {
        try { steps.Dispose(); }
        catch (Exception e) { Log.Error($"The end of a routine of {Owner} failed", e); }
    }
}

/// <summary>All running routines, in the order they were started.</summary>
sealed class Routines(Clock clock)
{
    readonly List<Routine> running = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Object.ActiveInTree || owner.IsDestroyed)
        {
            Log.Warning($"{owner} is hidden and cannot start a routine");
            routine.Stop();
            return routine;
        }
        routine.Resume(clock);
        if (!routine.IsDone)
        {
            running.Add(routine);
            owner.Object.RoutineCount++;
        }
        return routine;
    }

    public void Run(bool endOfFrame)
    {
        for (int i = 0, n = running.Count; i < n; i++) // those started in this walk have had their turn
            if (!running[i].IsDone && running[i].IsDue(clock, endOfFrame)) running[i].Resume(clock);
        int kept = 0;
        for (int i = 0; i < running.Count; i++)
            if (running[i].IsDone) running[i].Owner.Object.RoutineCount--;
            else running[kept++] = running[i];
        running.RemoveRange(kept, running.Count - kept);
    }

    public void Stop(Component owner, string? name)
    {
        if (owner.Object.RoutineCount == 0) return;
        for (int i = 0; i < running.Count; i++)
            if (running[i].Owner == owner && (name == null || running[i].IsNamed(name))) running[i].Stop();
    }

    /// <summary>Ends all routines of an object's components, because the object is hidden.</summary>
    public void StopAll(SceneObject o)
    {
        if (o.RoutineCount == 0) return;
        for (int i = 0; i < running.Count; i++)
            if (running[i].Owner.Object == o) running[i].Stop();
    }
}
