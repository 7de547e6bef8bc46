using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// A character or an effect that moves. It stands still while hidden or disabled. On the same object, a
/// <see cref="SkeletonRenderer"/> shows it in the world, or a <see cref="SkeletonGraphic"/> in the interface.
/// </summary>
public sealed class Skeleton : Component
{
    /// <summary>The clip in which figures stand.</summary>
    const string Idle = "idle";

    SkeletonPlayer? player;
    internal int Slot = -1;

    /// <summary>
    /// The character or effect that moves; templates name it by its recipe or rig. A change keeps the listeners, but ends the
    /// clips.
    /// </summary>
    [Bound]
    public SkeletonData? Puppet
    {
        get => player?.Data;
        set => player = value == null || value == player?.Data ? player : new(value, player);
    }

    /// <summary>The name of the clip that plays until another is played.</summary>
    [Bound] public string Clip { get; set; } = "";
    [Bound] public bool Loop { get; set; } = true;

    /// <summary>The horizontal scale; -1 mirrors the puppet, which is drawn looking to the right.</summary>
    [Bound] public float ScaleX { get; set; } = 1;

    /// <summary>How fast the clips play: 1 is as drawn, 0 stands still.</summary>
    [Bound] public float Speed { get => speed; set => speed = MathF.Max(0, value); }
    float speed = 1;

    /// <summary>Plays the clips, and knows their tracks and times.</summary>
    public SkeletonPlayer Player => player ?? throw new InvalidOperationException($"{this} has no puppet yet");

    public event Action<ClipEvent> Event { add => Player.Event += value; remove => Player.Event -= value; }

    /// <inheritdoc cref="SkeletonPlayer.Completed"/>
    public event Action<string> Completed { add => Player.Completed += value; remove => Player.Completed -= value; }

    /// <summary>The name of the clip on track 0, also when it has ended; empty when there is none.</summary>
    public string Current => player?.Current()?.Name ?? "";

    /// <inheritdoc cref="SkeletonPlayer.Play"/>
    public bool Play(string clip, bool loop, int track = 0, float start = 0) => Player.Play(clip, loop, track, start);

    /// <summary>
    /// Repeats a clip from some moment of it on, another one at each call, so that figures side by side do not breathe and blink in step.
    /// </summary>
    public bool Repeat(string clip) =>
        Play(clip, loop: true, start: Rhythm.Next(Runtime) * (Player.Data.FindClip(clip)?.Length ?? 0));

    /// <inheritdoc cref="SkeletonPlayer.Queue"/>
    public bool Queue(string clip, bool loop, float delay = 0, int track = 0) => Player.Queue(clip, loop, delay, track);

    /// <summary>A bone by its name, or nothing.</summary>
    public SkeletonBone? FindBone(string name) => player?.Data.FindBone(name) is { } bone and >= 0 ? new(this, bone) : null;

    /// <summary>
    /// Draws the skeleton where its object stands, in the world or in the interface. The list's <see cref="DrawList.View"/> has to
    /// turn the units used there into pixels.
    /// </summary>
    public void Draw(DrawList list, Colour tint, in Look look = default) => player?.Draw(list, Place * Object.WorldMatrix, tint, look);

    /// <summary>The transform from pixels of the drawings to the object's own space.</summary>
    internal Matrix3x2 Place
    {
        get
        {
            // The interface counts in pixels of the drawings, the world in units.
            float size = Object.Rect != null ? Player.Data.Scale : Player.Data.WorldScale;
            return Matrix3x2.CreateScale(ScaleX * size, size);
        }
    }

    /// <summary>
    /// Plays a walking clip so fast that the feet do not slide while the object moves <paramref name="pace"/> world units a second. Other
    /// clips keep their speed.
    /// </summary>
    /// <param name="slowest">The least speed of the clip, as for <see cref="Speed"/>.</param>
    /// <param name="fastest">Its greatest speed.</param>
    public void KeepStep(float pace, float slowest, float fastest)
    {
        if (player?.Current()?.Motion is not { Stride: > 0 } walk) return;
        float length = walk.Stride * player.Data.WorldScale * Object.Scale.X;
        Speed = Math.Clamp(pace * walk.Length / length, slowest, fastest);
    }

    internal void Advance(float seconds) => player?.Step(seconds * speed);

    protected override void Created()
    {
        if (Clip == "" || Current != "") return;
        if (Clip == Idle && Loop) Repeat(Clip);
        else Play(Clip, Loop);
    }

    protected override void Shown() => Skeletons.Of(Runtime).Add(this);
    protected override void Hidden() => Skeletons.Of(Runtime).Remove(this);
    protected override void Destroyed() => player?.Silence();
}
