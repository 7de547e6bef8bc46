using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The picture of an actor that fights: a puppet that turns to where it walks and whose clips are played by number.
/// <c>RoleSpineAnimation</c> and <c>MonsterSpineAnimation</c> derive from it. A clip's number is its place in the puppet's recipe, so that
/// templates need no list of names.
/// </summary>
public abstract class ActorModel : Component
{
    /// <summary>
    /// The speed, in units per second, below which the actor counts as standing, and how many units it must go sideways before its picture
    /// turns.
    /// </summary>
    const float Still = 0.1f, Drift = 0.1f;

    /// <summary>
    /// The slowest and fastest speed of the walking clip, as a multiple of its drawn speed. Beyond these, the actor's feet would seem to slide.
    /// </summary>
    const float SlowestStep = 0.6f, FastestStep = 2.2f;

    /// <summary>The height, in units, of an actor on whom effects are shown at their drawn size.</summary>
    const float UsualHeight = 1.7f;

    [Bound] Skeleton _spine_animation = null!;
    [Bound] SpineColor _spine_color = null!;

    string[] names = [];
    float attackSpeed = 1;
    float _dir_move_x;
    int _current_ani_index = -1;

    public Skeleton SpineAnimation => _spine_animation;
    public SpineColor SpineColor => _spine_color;

    /// <summary>Whether the actor is striking, casting or gathering, so that walking does not change the clip.</summary>
    public bool IsInAttack { get; set; }
    public bool IsDie { get; set; }

    /// <summary>Whether the actor has been felled and does not lie still yet.</summary>
    public bool IsFalling => IsDie && !_spine_animation.Player.IsDone();

    public bool IsInMetamorphosis { get; private set; }

    /// <summary>Whether the picture turns to where the actor walks; some always look the same way.</summary>
    [Bound] public bool IsUpdateDirection { get; set; } = true;

    /// <summary>The scale of the picture, which the actor's bullets take over.</summary>
    public float ScaleLocal { get; private set; } = 1;

    /// <summary>The number of the clip that was played last.</summary>
    public int CurrentIndex => _current_ani_index;

    /// <summary>Seconds until the present clip's last event, which sets the actor free for the next blow.</summary>
    public float BusyFor
    {
        get
        {
            var player = _spine_animation.Player;
            if (player.Current()?.Events is not [.., var last] || _spine_animation.Speed == 0) return 0;
            return MathF.Max(0, last.Time - player.Time()) / _spine_animation.Speed;
        }
    }

    /// <summary>The way the picture looks: 1 is right, -1 is left.</summary>
    public float ScaleX => _spine_animation.ScaleX;

    /// <summary>The height of the picture above the actor's feet, with hair, hat or horns, in units.</summary>
    public float Top => _spine_animation.Puppet!.Recipe.Top * _spine_animation.Puppet.WorldScale * ScaleLocal;

    public Vector2 HeadTopOffset => new(0, Top);
    public Vector2 BodyOffset => new(0, Top * 0.45f);
    public float EffectScale => Math.Clamp(Top / UsualHeight, 0.7f, 2.5f);

    protected abstract int DieIndex { get; }
    protected abstract int IdleIndex { get; }
    protected abstract int MoveIndex { get; }

    /// <summary>The point in the world from which a shot starts, during the clip of this number.</summary>
    public Vector2 Muzzle(int index)
    {
        var puppet = _spine_animation.Puppet!;
        var muzzle = puppet.Recipe.MuzzleOf(AnimationName(index)) ?? new(40, puppet.Recipe.Top * 0.45f);
        return Object.WorldPosition + muzzle * new Vector2(ScaleX, 1) * puppet.WorldScale * ScaleLocal;
    }

    /// <summary>The name of the clip with this number; empty when the puppet has no such clip.</summary>
    public string AnimationName(int index)
    {
        if (names.Length == 0) names = [.. _spine_animation.Puppet!.Recipe.IndexedClips];
        return index >= 0 && index < names.Length ? names[index] : "";
    }

    public float AnimationTime(int index) => _spine_animation.Puppet!.FindClip(AnimationName(index))?.Length ?? 0;

    /// <summary>Plays a clip; one that the puppet does not have changes nothing.</summary>
    public virtual void Play(int index, bool isLoop)
    {
        string name = AnimationName(index);
        if (name == "" || !_spine_animation.Play(name, isLoop)) return;
        _current_ani_index = index;
        _spine_animation.Speed = attackSpeed;
    }

    public void Attack() => PlaySkill(0, false);

    public void PlaySkill(int index, bool isLoop)
    {
        IsInAttack = true;
        Play(index, isLoop);
    }

    public void PlayIdle() => Play(IdleIndex, true);
    public void PlayMove() => Play(MoveIndex, true);
    public void Controlled() => PlayIdle();

    public void Die()
    {
        IsDie = true;
        Play(DieIndex, false);
    }

    public void Revive()
    {
        IsDie = false;
        PlayIdle();
    }

    /// <summary>
    /// Plays the standing or the walking clip, whichever suits the speed, and turns the picture when the actor really goes the other way.
    /// </summary>
    public virtual void UpdateMove(Vector2 velocity)
    {
        if (IsDie || IsInAttack) return;
        if (velocity.LengthSquared() < Still * Still)
        {
            if (_current_ani_index != IdleIndex) PlayIdle();
            _dir_move_x = 0;
            return;
        }
        if (_current_ani_index != MoveIndex) PlayMove();
        _spine_animation.KeepStep(velocity.Length(), SlowestStep, FastestStep);
        _dir_move_x += velocity.X * Runtime.Clock.Delta;
        if (MathF.Abs(_dir_move_x) <= Drift || MathF.Abs(velocity.X) <= Still || velocity.X * ScaleX > 0) return;
        UpdateDirection(velocity.X > 0);
        _dir_move_x = 0;
    }

    public virtual void UpdateDirection(bool isRight)
    {
        if (IsUpdateDirection) _spine_animation.ScaleX = isRight ? 1 : -1;
    }

    public void SetModelScale(float scale)
    {
        ScaleLocal = scale;
        Object.Scale = new(scale);
    }

    public void UpdateAnimationSpeed(float scale)
    {
        _spine_animation.Speed = attackSpeed = scale; // a walk finds its own speed with the next step
    }

    public void BeAttack() => _spine_color.BeAttackColor();

    /// <summary>Tints the whole picture.</summary>
    public void SetColorFill(Colour colour)
    {
        if (Get<SkeletonRenderer>() is { } picture) picture.Colour = colour;
    }

    /// <summary>Sets how solid the picture is, from 0 to 1, and leaves its tint.</summary>
    public void SetAlpha(float alpha)
    {
        if (Get<SkeletonRenderer>() is { } picture) picture.Colour = picture.Colour.WithAlpha(alpha);
    }

    /// <summary>Hides the puppet while the actor is transformed and something else is shown in its place.</summary>
    public void UpdateMetamorphosis(bool isMeta)
    {
        if (isMeta == IsInMetamorphosis) return;
        IsInMetamorphosis = isMeta;
        if (isMeta) PlayIdle();
        if (Get<SkeletonRenderer>() is { } picture) picture.Enabled = !isMeta;
    }
}
