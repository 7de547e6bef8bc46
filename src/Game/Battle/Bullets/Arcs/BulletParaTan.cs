using System.Numerics;
using Mosslight.Engine;

/// <summary>Is lobbed at an actor and bounces on to the next one near, all hops taking the same time.</summary>
public sealed class BulletParaTan : BulletBase
{
    public sealed class BulletTan
    {
        /// <summary>How far it hits and how far it looks for the next.</summary>
        public float DamageRadiu;

        /// <summary>How often it bounces on.</summary>
        public int TanCount;

        /// <summary>Above 0 it heals.</summary>
        public float AddHpScale;
    }

    const float Rise = 2;

    [Bound] Skeleton _animation = null!;
    [Bound] ActionJump _action_jump = null!;
    BulletTan _bullet_tan = null!;
    System.Action? landed;
    int count;
    float time;

    protected override void Created() => _animation.Completed += name =>
    {
        if (name == "hit") End();
    };

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        count = 1;
        _animation.Play("animation", true);
        time = Arc.Start(_action_jump, info.Start, info.End, info.Speed, Rise, landed ??= DoAttack);
    }

    protected override void InitExtraData(object? data) =>
        _bullet_tan = data as BulletTan ?? throw new ArgumentException($"{this} was not told how to bounce");

    protected override void Live(float seconds)
    {
        if (_action_jump.IsAction) Face(Arc.Way(_action_jump));
    }

    void DoAttack()
    {
        if (Nearest() is { } target)
        {
            if (_bullet_tan.AddHpScale > 0) Heal(target, _damage);
            else DoDamage(target);
            // Who has just been hit is the nearest still, unless it fell. With nobody else around, it does not jump on the spot.
            if (count++ <= _bullet_tan.TanCount && IsCrowded() && Nearest() is { } next)
            {
                Vector2 from = Object.WorldPosition;
                _action_jump.StartJump(from, next.HitPoint, time, landed, Rise * time, isWorld: true);
                return;
            }
        }
        _animation.Play("hit", false);
    }

    GameActor? Nearest() =>
        ActorManager.Instance.NearestActor(Object.WorldPosition, _bullet_tan.DamageRadiu, GConfig.Instance.ActorLayer, _target_type);

    bool IsCrowded() => ActorManager.Instance
        .ActorInCircle(Object.WorldPosition, _bullet_tan.DamageRadiu, GConfig.Instance.ActorLayer, _target_type).Count > 1;
}
