namespace Mosslight.Engine;

/// <summary>A clip of a fixed length, with events at set times.</summary>
public abstract class TimedClip(string name, float length, ClipMoment[] events)
{
    /// <summary>The name by which the game plays the clip.</summary>
    public string Name { get; } = name;

    /// <summary>The clip's length in seconds.</summary>
    public float Length { get; } = length;

    /// <summary>The clip's events, in order of time.</summary>
    public IReadOnlyList<ClipMoment> Events => Moments;
    internal ClipMoment[] Moments { get; } = events;

    public override string ToString() => Name;
}

/// <summary>An event in a clip: the second at which it comes, its name and its text.</summary>
public readonly record struct ClipMoment(float Time, string Name, string Text);

/// <summary>An event that a clip has reached, as listeners get it: such as "AttackEffect" with the kind of blow, "slash", as its text.</summary>
/// <param name="Clip">The name of the clip that has reached the event.</param>
public readonly record struct ClipEvent(string Clip, string Name, string Text);

/// <summary>
/// Plays one clip after the other, and tells listeners when a clip reaches an event or its end. Listeners may replace the clip
/// inside a call; then the old one tells nothing more.
/// </summary>
sealed class ClipTrack<T>(Signal<ClipEvent> events, Signal<string> completions) where T : TimedClip
{
    readonly record struct Queued(T Clip, bool Loop, float Delay);

    readonly Queue<Queued> next = new();
    bool loop;
    int nextEvent;

    /// <summary>A number that changes with every clip, by which <see cref="Advance"/> notices that a listener has replaced the clip.</summary>
    int run;

    /// <summary>Seconds left of the delay before the next queued clip; below 0 while no delay runs.</summary>
    float wait = -1;

    /// <summary>The time of the clip's next event or of its end. Until then only <see cref="Time"/> has to grow.</summary>
    float quietUntil;

    /// <summary>The clip that plays, or that has ended and holds its last moment.</summary>
    public T? Clip { get; private set; }
    public float Time { get; private set; }
    public bool Done { get; private set; }

    public void Play(T clip, bool loop, float start = 0)
    {
        next.Clear();
        Start(clip, loop, start);
    }

    /// <summary>Plays a clip <paramref name="delay"/> seconds after the last one has reached its end.</summary>
    public void Queue(T clip, bool loop, float delay)
    {
        next.Enqueue(new(clip, loop, delay));
        if (Clip is null || Done) AwaitNext(0);
    }

    public void Clear()
    {
        next.Clear();
        Clip = null;
        Done = false;
        quietUntil = 0;
        Time = 0;
        wait = -1;
        run++;
    }

    /// <returns>Whether a clip has played on, so that its values have to be applied anew.</returns>
    public bool Advance(float seconds)
    {
        if (Time + seconds < quietUntil)
        {
            Time += seconds;
            return true;
        }
        bool moves = PlayOn(seconds);
        quietUntil = Clip is null || Done || wait >= 0 ? 0
            : nextEvent < Clip.Moments.Length ? MathF.Min(Clip.Length, Clip.Moments[nextEvent].Time) : Clip.Length;
        return moves;
    }

    bool PlayOn(float seconds)
    {
        if (wait >= 0)
        {
            wait -= seconds;
            if (wait <= 0)
            {
                seconds = -wait;
                StartNext();
            }
        }
        if (Clip is null || Done) return false;

        Time += seconds;
        int own = run;
        while (TellEvents(own) && Time >= Clip.Length)
        {
            var ended = Clip;
            float over = Time - ended.Length;
            Done = !loop;
            Time = loop ? over : ended.Length;
            if (loop) nextEvent = 0;
            completions.Invoke(ended.Name);
            if (run != own) break;
            if (AwaitNext(over))
            {
                Time = over;
                own = run;
            }
            if (Done) break;
        }
        return true;
    }

    /// <summary>Tells listeners of the events that the clip has reached. False when a listener has replaced the clip.</summary>
    bool TellEvents(int own)
    {
        var clip = Clip!;
        while (nextEvent < clip.Moments.Length && clip.Moments[nextEvent].Time <= Time)
        {
            var moment = clip.Moments[nextEvent++];
            events.Invoke(new(clip.Name, moment.Name, moment.Text));
            if (run != own) return false;
        }
        return true;
    }

    /// <summary>Starts the delay before the next queued clip. True when the delay is over already and that clip plays.</summary>
    bool AwaitNext(float passed)
    {
        if (wait >= 0 || next.Count == 0) return false;
        wait = MathF.Max(0, next.Peek().Delay - passed);
        if (wait > 0) return false;
        StartNext();
        return true;
    }

    void StartNext()
    {
        var queued = next.Dequeue();
        Start(queued.Clip, queued.Loop, 0);
    }

    void Start(T clip, bool loops, float time)
    {
        Clip = clip;
        quietUntil = 0;
        loop = loops;
        Done = false;
        Time = Math.Clamp(time, 0, clip.Length);
        nextEvent = 0;
        while (nextEvent < clip.Moments.Length && clip.Moments[nextEvent].Time < Time) nextEvent++;
        wait = -1;
        run++;
    }
}
