using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A beam that a monster's head sends out, and that sweeps over the ground as the head turns. It grows to its full length or to the first
/// obstacle, and hurts all heroes in it at intervals.
/// </summary>
public class Monster1800Skill2Bullet : Component
{
    [Bound] BoxCollider _box_collider = null!;
    [Bound] SpriteRenderer _line = null!;
    [Bound] SceneObject _line_end = null!;

    /// <summary>How far from the bone of the head the beam begins.</summary>
    [Bound] float _start = 0.9f;
    [Bound] float _line_max_length = 9;
    [Bound] float _line_speed = 18;

    /// <summary>Seconds between two hits of the beam.</summary>
    [Bound] float _attck_time = 0.4f;

    SkeletonBone? HeadBone;
    Action<GameActor> ActionAttack = null!;
    float _current_length, _current_attack, aim;

    public void Init(Skeleton head, string bone, Action<GameActor> hit)
    {
        (HeadBone, ActionAttack) = (head.FindBone(bone), hit);
        EndLine();
    }

    /// <param name="target">The point in the middle of the ground that the beam sweeps.</param>
    public void StartLine(Vector2 target)
    {
        _current_length = 0;
        if (HeadBone is { } bone) aim = Aim.SignedAngle(Vector2.UnitX, target - bone.WorldPosition);
        Follow();
        Object.Active = true;
    }

    public void EndLine() => Object.Active = false;

    protected override void LateStep()
    {
        Follow();
        float seconds = Runtime.Clock.Delta;
        _current_length = Math.Min(FreeLength(), _current_length + _line_speed * seconds);
        UpdateLength();
        if ((_current_attack += seconds) < _attck_time) return;
        _current_attack = 0;
        foreach (var actor in ActorManager.Instance.ActorInCollider(_box_collider, GConfig.Instance.AttackActorLayer)) ActionAttack(actor);
    }

    void Follow()
    {
        if (HeadBone is not { } bone) return;
        Object.Position = bone.Position;
        Object.Rotation = aim + bone.Rotation;
    }

    float FreeLength()
    {
        var from = Object.ToWorld(new(_start, 0));
        var to = Object.ToWorld(new(_start + _line_max_length, 0));
        return Runtime.Physics.LineCast(from, to, out var hit, (uint)BattleLayers.Mask(BattleLayers.Cover)) ? hit.Distance : _line_max_length;
    }

    void UpdateLength()
    {
        _box_collider.Size = new(Math.Max(0.01f, _current_length), _box_collider.Size.Y);
        _box_collider.Offset = new(_start + _current_length / 2, 0);
        _line.Size = new(_current_length, _line.Size.Y);
        _line.Object.Position = new(_start, 0);
        _line_end.Position = new(_start + _current_length, 0);
    }
}
