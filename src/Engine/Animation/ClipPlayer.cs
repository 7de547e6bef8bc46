using System.Reflection;

namespace Mosslight.Engine;

/// <summary>
/// Plays animation clips on its object and the objects below. An event in a clip calls the method it names on the nearest
/// component that has one, from this object upwards, with the event's text if the method takes any.
/// </summary>
public sealed class ClipPlayer : Component
{
    readonly Signal<ClipEvent> events = new();
    readonly Signal<string> completions = new();
    readonly ClipTrack<ObjectClip> track;
    readonly Dictionary<string, ClipTarget?> targets = [];
    readonly Dictionary<string, Action<string>?> methods = [];
    ObjectClip? begun;

    public ClipPlayer()
    {
        track = new(events, completions);
        events.Add(CallMethod);
        completions.Add(_ => Apply());
    }

    [Bound] public ClipSet Clips { get; set; } = null!;

    /// <summary>The name of the clip that plays whenever the object is shown; empty for none.</summary>
    [Bound] public string Clip { get; set; } = "";

    /// <summary>Whether <see cref="Clip"/> begins at any of its moments, so that things side by side do not move in step.</summary>
    [Bound] public bool OutOfStep { get; set; }

    /// <summary>Whether <see cref="Clip"/> also runs while the object is hidden or its scene is left, and is not begun anew.</summary>
    [Bound] public bool RunsOn { get; set; }

    /// <summary>Whether the clips keep their own speed while the game is slowed or sped up.</summary>
    [Bound] public bool RealTime { get; set; }

    /// <summary>Called with a clip's name when the clip reaches its end; for a looping one, after every round.</summary>
    public event Action<string> Completed { add => completions.Add(value); remove => completions.Remove(value); }

    /// <summary>The name of the clip that plays or has ended; empty when there was none, and after <see cref="Stop"/>.</summary>
    public string Current => track.Clip?.Name ?? "";
    public bool IsPlaying => track is { Clip: not null, Done: false };

    /// <summary>Plays the first or only clip of the set.</summary>
    public bool Play() => Play(Clips.Clips[0].Name);

    /// <summary>Plays a clip in place of the current one and of those queued.</summary>
    /// <returns>False, with an error in the log, when there is no such clip: then nothing changes.</returns>
    public bool Play(string name) => Play(name, 0);

    /// <param name="share">The share of the clip at which it starts.</param>
    bool Play(string name, float share)
    {
        if (Find(name) is not { } clip) return false;
        track.Play(clip, clip.Loops, share * clip.Length);
        Apply(fresh: true);
        return true;
    }

    /// <summary>Plays a clip <paramref name="delay"/> seconds after the current one, or the last one queued, has reached its end.</summary>
    /// <returns>As for <see cref="Play(string)"/>.</returns>
    public bool Queue(string name, float delay = 0)
    {
        if (Find(name) is not { } clip) return false;
        track.Queue(clip, clip.Loops, delay);
        Apply();
        return true;
    }

    /// <summary>Stops the clip where it is, and forgets those queued.</summary>
    public void Stop() => track.Clear();

    protected override void Shown()
    {
        if (Clip == "" || Find(Clip) is not { } clip) return;
        Play(Clip, RunsOn ? (float)(Runtime.Clock.Time / clip.Length % 1) : OutOfStep ? Rhythm.Next(Runtime) : 0);
    }

    protected override void Step()
    {
        float seconds = RealTime ? Runtime.Clock.RealDelta : Runtime.Clock.Delta;
        if (seconds <= 0) return;
        track.Advance(seconds);
        if (IsPlaying) Apply(); // an ended clip was applied before its listeners were called: it must not undo what they did
    }

    protected override void Destroyed()
    {
        events.Clear();
        completions.Clear();
        track.Clear();
    }

    void Apply(bool fresh = false)
    {
        if (track.Clip is not { } clip) return;
        fresh |= clip != begun;
        begun = clip;
        foreach (var (path, keys) in clip.File.Objects)
        {
            if (Target(path) is not { } target) continue;
            if (fresh) target.Rest();
            target.Apply(keys, track.Time);
        }
    }

    ObjectClip? Find(string name)
    {
        var clip = Clips.Find(name);
        if (clip is null) Log.Error($"{this} has no clip '{name}'");
        return clip;
    }

    ClipTarget? Target(string path)
    {
        if (targets.TryGetValue(path, out var known) && known is not { IsGone: true }) return known;
        var found = path == "." ? Object : Object.Find(path);
        if (found is null) Log.Error($"{this} moves '{path}', which is not there");
        return targets[path] = found is null ? null : new(found);
    }

    void CallMethod(ClipEvent e)
    {
        Apply();
        if (!methods.TryGetValue(e.Name, out var method)) methods[e.Name] = method = FindMethod(e.Name);
        if (method is null) Log.Error($"{this}: clip '{e.Clip}' calls '{e.Name}', which no component from here upwards has");
        else method(e.Text);
    }

    Action<string>? FindMethod(string name)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        for (var place = Object; place != null; place = place.Parent)
            foreach (var component in place.AllComponents)
            {
                if (component.GetType().GetMethod(name, any, [typeof(string)]) is { } withText)
                    return withText.CreateDelegate<Action<string>>(component);
                if (component.GetType().GetMethod(name, any, Type.EmptyTypes) is { } plain)
                {
                    var call = plain.CreateDelegate<Action>(component);
                    return _ => call();
                }
            }
        return null;
    }
}
