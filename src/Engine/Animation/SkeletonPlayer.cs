using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Plays a skeleton's clips on tracks, tells their events and keeps the pose. Higher tracks have the last word on the bones
/// they move. Listeners may play, stop and listen as they like inside a call.
/// </summary>
public sealed class SkeletonPlayer
{
    readonly record struct Queued(SkeletonClip Clip, bool Loop, float Delay);

    sealed class Track
    {
        public SkeletonClip? Clip;
        public bool Loop, Done;
        public float Time;
        public int NextEvent;

        /// <summary>Changes with every clip, so that an advance notices when a listener has replaced its own.</summary>
        public int Run;
        public readonly Queue<Queued> Next = new();

        /// <summary>Seconds until the next clip replaces this one; below 0 while this one has not reached its end.</summary>
        public float Wait = -1;
    }

    readonly SkeletonPose pose;
    readonly ListenerList<SkeletonEvent> events = new();
    readonly ListenerList<SkeletonClip> completions = new();
    readonly List<Track> tracks = [];
    bool stale = true;
    float speed = 1;

    public SkeletonPlayer(SkeletonData data)
    {
        Data = data;
        pose = new(data);
    }

    public SkeletonData Data { get; }

    /// <summary>1 plays as drawn, 0 stands still.</summary>
    public float Speed { get => speed; set => speed = MathF.Max(0, value); }

    public event Action<SkeletonEvent> Event { add => events.Add(value); remove => events.Remove(value); }

    /// <summary>A clip has reached its end; a looping one tells it every time.</summary>
    public event Action<SkeletonClip> Completed { add => completions.Add(value); remove => completions.Remove(value); }

    /// <summary>The clip on a track, also when it has ended and only holds its last pose.</summary>
    public SkeletonClip? Current(int track = 0) => Find(track)?.Clip;

    /// <summary>Seconds since the current clip, or its present loop, began.</summary>
    public float Time(int track = 0) => Find(track)?.Time ?? 0;

    /// <summary>Whether the clip does not loop and has reached its end.</summary>
    public bool IsDone(int track = 0) => Find(track) is { Done: true };

    /// <summary>
    /// Replaces what a track plays and has queued. Started inside the clip, it tells only what still lies ahead; started at its
    /// end, it shows its last pose.
    /// </summary>
    /// <returns>False, with an error in the log, when there is no such clip: then nothing changes.</returns>
    public bool Play(string name, bool loop, int track = 0, float start = 0)
    {
        if (Clip(name) is not { } clip) return false;
        var played = Ensure(track);
        played.Next.Clear();
        Start(played, clip, loop, start);
        return true;
    }

    /// <summary>Plays a clip when the current one, or the last one queued, has reached its end and the delay has passed.</summary>
    public bool Queue(string name, bool loop, float delay = 0, int track = 0)
    {
        if (Clip(name) is not { } clip) return false;
        var played = Ensure(track);
        played.Next.Enqueue(new(clip, loop, MathF.Max(0, delay)));
        if (played.Clip is null || played.Done) Await(played, 0);
        return true;
    }

    /// <summary>Ends all tracks. The pose stays as it is.</summary>
    public void Clear()
    {
        for (int i = 0; i < tracks.Count; i++) Clear(i);
    }

    public void Clear(int track)
    {
        if (Find(track) is not { } cleared) return;
        cleared.Clip = null;
        cleared.Done = false;
        cleared.Time = 0;
        cleared.Wait = -1;
        cleared.Next.Clear();
        cleared.Run++;
    }

    /// <summary>Back to how the rig stands without any clip. What plays goes on from there.</summary>
    public void ResetPose()
    {
        pose.Reset();
        pose.Settle();
        stale = tracks.Exists(track => track.Clip != null);
    }

    /// <summary>Puts another part into a slot, such as a mood into "face"; null empties it.</summary>
    public void Wear(string slot, Sprite? picture)
    {
        int number = Data.FindSlot(slot);
        if (number < 0) Log.Error($"{Data} has no slot '{slot}'");
        else pose.Wear(number, picture);
    }

    public void Step(float seconds)
    {
        seconds *= speed;
        if (seconds <= 0) return;
        for (int i = 0; i < tracks.Count; i++) Advance(tracks[i], seconds);
    }

    /// <summary>For good: whoever still listens hears nothing more, not even the rest of the present event.</summary>
    public void Silence()
    {
        events.Clear();
        completions.Clear();
        Clear();
    }

    /// <summary>From a bone's own space to the skeleton's: pixels of the drawings, y up.</summary>
    public Matrix3x2 BonePlace(int bone) => Pose.Place(bone);

    /// <param name="place">From pixels of the drawings to the units of the list's view.</param>
    public void Draw(DrawList list, in Matrix3x2 place, Colour tint, in Look look = default) => Pose.Draw(list, place, tint, look);

    SkeletonPose Pose
    {
        get
        {
            if (!stale) return pose;
            stale = false;
            bool playing = false;
            foreach (var track in tracks)
            {
                if (track.Clip is not { } clip) continue;
                if (!playing) pose.Reset();
                playing = true;
                pose.Apply(clip.Motion, track.Time);
            }
            pose.Settle();
            return pose;
        }
    }

    void Advance(Track track, float seconds)
    {
        if (track.Wait >= 0)
        {
            track.Wait -= seconds;
            if (track.Wait <= 0)
            {
                seconds = -track.Wait;
                StartNext(track);
            }
        }
        if (track.Clip is null || track.Done) return;

        stale = true;
        track.Time += seconds;
        int run = track.Run;
        while (TellEvents(track, run) && !track.Done && track.Time >= track.Clip.Length)
        {
            var ended = track.Clip;
            float over = track.Time - ended.Length;
            track.Done = !track.Loop;
            track.Time = track.Loop ? over : ended.Length;
            if (track.Loop) track.NextEvent = 0;
            completions.Call(ended);
            if (track.Run != run) return;
            if (Await(track, over))
            {
                track.Time = over;
                run = track.Run;
            }
        }
    }

    /// <returns>False when a listener has replaced the clip.</returns>
    bool TellEvents(Track track, int run)
    {
        var clip = track.Clip!;
        var told = clip.Motion.Events;
        while (track.NextEvent < told.Length && told[track.NextEvent].Time <= track.Time)
        {
            var e = told[track.NextEvent++];
            events.Call(new(clip, e.Name, e.Text));
            if (track.Run != run) return false;
        }
        return true;
    }

    /// <summary>Lets the next clip's delay begin. True when it is over already, and the clip plays.</summary>
    bool Await(Track track, float passed)
    {
        if (track.Wait >= 0 || track.Next.Count == 0) return false;
        track.Wait = MathF.Max(0, track.Next.Peek().Delay - passed);
        if (track.Wait > 0) return false;
        StartNext(track);
        return true;
    }

    void StartNext(Track track)
    {
        var next = track.Next.Dequeue();
        Start(track, next.Clip, next.Loop, 0);
    }

    void Start(Track track, SkeletonClip clip, bool loop, float time)
    {
        track.Clip = clip;
        track.Loop = loop;
        track.Done = false;
        track.Time = Math.Clamp(time, 0, clip.Length);
        track.NextEvent = 0;
        while (track.NextEvent < clip.Events.Length && clip.Events[track.NextEvent].Time < track.Time) track.NextEvent++;
        track.Wait = -1;
        track.Run++;
        stale = true;
    }

    SkeletonClip? Clip(string name)
    {
        var clip = Data.FindClip(name);
        if (clip is null) Log.Error($"{Data} has no clip '{name}'");
        return clip;
    }

    Track? Find(int track) => track < tracks.Count ? tracks[track] : null;

    Track Ensure(int track)
    {
        while (tracks.Count <= track) tracks.Add(new());
        return tracks[track];
    }
}
