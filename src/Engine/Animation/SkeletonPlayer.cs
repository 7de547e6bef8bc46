using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Plays a skeleton's clips on tracks, tells their events and keeps the pose. Where several tracks move the same bone, the
/// highest one counts. Listeners may play, stop and listen as they like inside a call.
/// </summary>
public sealed class SkeletonPlayer
{
    readonly SkeletonPose pose;
    readonly Signal<ClipEvent> events;
    readonly Signal<string> completions;
    readonly List<ClipTrack<SkeletonClip>> tracks = [];
    bool stale = true;

    /// <param name="before">The player whose listeners this one takes over.</param>
    public SkeletonPlayer(SkeletonData data, SkeletonPlayer? before = null)
    {
        Data = data;
        pose = new(data);
        events = before?.events ?? new();
        completions = before?.completions ?? new();
        before?.Clear();
    }

    public SkeletonData Data { get; }

    public event Action<ClipEvent> Event { add => events.Add(value); remove => events.Remove(value); }

    /// <summary>Called with a clip's name when the clip reaches its end; for a looping one, after every round.</summary>
    public event Action<string> Completed { add => completions.Add(value); remove => completions.Remove(value); }

    /// <summary>The clip on a track, also when it has ended and only holds its last pose.</summary>
    public SkeletonClip? Current(int track = 0) => Find(track)?.Clip;

    /// <summary>Seconds since the current clip, or its present loop, began.</summary>
    public float Time(int track = 0) => Find(track)?.Time ?? 0;

    /// <summary>Whether the clip does not loop and has reached its end.</summary>
    public bool IsDone(int track = 0) => Find(track) is { Done: true };

    /// <summary>Plays a clip in place of what the track plays and has queued.</summary>
    /// <param name="start">Seconds into the clip at which it starts. Earlier events are left out; a start at its end shows the last pose.</param>
    /// <returns>False, with an error in the log, when there is no such clip: then nothing changes.</returns>
    public bool Play(string name, bool loop, int track = 0, float start = 0)
    {
        if (Clip(name) is not { } clip) return false;
        Ensure(track).Play(clip, loop, start);
        return stale = true;
    }

    /// <summary>Plays a clip <paramref name="delay"/> seconds after the current one, or the last one queued, has reached its end.</summary>
    /// <returns>As for <see cref="Play"/>.</returns>
    public bool Queue(string name, bool loop, float delay = 0, int track = 0)
    {
        if (Clip(name) is not { } clip) return false;
        Ensure(track).Queue(clip, loop, delay);
        return stale = true;
    }

    /// <summary>Ends all tracks. The pose stays as it is.</summary>
    public void Clear()
    {
        foreach (var track in tracks) track.Clear();
    }

    public void Clear(int track) => Find(track)?.Clear();

    /// <summary>Replaces a slot's own picture, such as "face" by a mood, or with null removes it.</summary>
    public void Wear(string slot, Sprite? picture)
    {
        int number = Data.FindSlot(slot);
        if (number < 0) Log.Error($"{Data} has no slot '{slot}'");
        else pose.Wear(number, picture);
    }

    public void Step(float seconds)
    {
        if (seconds <= 0) return;
        for (int i = 0; i < tracks.Count; i++) stale |= tracks[i].Advance(seconds);
    }

    /// <summary>Ends all clips and drops all listeners for good. They hear nothing more, not even the rest of the present event.</summary>
    public void Silence()
    {
        events.Clear();
        completions.Clear();
        Clear();
    }

    /// <summary>The transform from a bone's own space to the skeleton's, in pixels of the drawings with y up.</summary>
    public Matrix3x2 BonePlace(int bone)
    {
        Settle();
        return pose.Place(bone);
    }

    /// <param name="place">The transform from pixels of the drawings to the units of the list's <see cref="DrawList.View"/>.</param>
    public void Draw(DrawList list, in Matrix3x2 place, Colour tint, in Look look = default)
    {
        Settle();
        pose.Draw(list, place, tint, look);
    }

    /// <summary>Works out the pose, if it is out of date. Skeletons out of view tell their events without ever being posed.</summary>
    void Settle()
    {
        if (!stale) return;
        stale = false;
        bool first = true;
        foreach (var track in tracks)
        {
            if (track.Clip is not { } clip) continue;
            if (first) pose.Reset();
            first = false;
            pose.Apply(clip.Motion, track.Time);
        }
        pose.Settle();
    }

    SkeletonClip? Clip(string name)
    {
        var clip = Data.FindClip(name);
        if (clip is null) Log.Error($"{Data} has no clip '{name}'");
        return clip;
    }

    ClipTrack<SkeletonClip>? Find(int track) => track < tracks.Count ? tracks[track] : null;

    ClipTrack<SkeletonClip> Ensure(int track)
    {
        while (tracks.Count <= track) tracks.Add(new(events, completions));
        return tracks[track];
    }
}
