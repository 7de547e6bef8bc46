using System.Numerics;
using Mosslight.Engine;

/// <summary>A bullet that is lobbed at an actor and bounces on to whoever is nearest, often the same one. All hops take the same time.</summary>
public sealed class BulletParaTan : BulletBase
{
    public sealed class BulletTan
    {
        /// <summary>The radius round its landing place in which the bullet hits an actor, and then looks for the next one.</summary>
        public float DamageRadiu;

        /// <summary>How many times the bullet can bounce. It does so only where at least two actors are near.</summary>
        public int TanCount;

        /// <summary>Whether the bullet heals, which it does above 0, or hurts. The amount is the bullet's damage either way.</summary>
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
            // It may bounce on the same actor, who is still the nearest unless he fell. With nobody else around, it stops.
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
