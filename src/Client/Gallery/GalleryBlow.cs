using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>The plainest of skills: a blow or a shot, now and then with a buff, and from bosses a slam that is announced.</summary>
public sealed class GalleryBlow : ActorSkill
{
    const float Near = 0.6f, SlamTime = 1.1f, SlamRadius = 1.6f;
    const int BlowsBeforeSlam = 3, SlamScale = 2, BuffEvery = 4, Stun = 5;

    [Bound] GalleryModel _model = null!;
    [Bound] Template _warning = null!;

    GalleryBattler owner = null!;
    WarnTipCircle? warning;
    int blows;
    Vector2 slamAt;

    /// <summary>How near the fighter must come to its target, in world units.</summary>
    public float AttackDistance => owner.Kind.Shot > 0 ? 4.2f : 0.9f + (owner.Kind.IsBoss ? 0.6f : 0);

    public void Init(GalleryBattler battler)
    {
        owner = battler;
        _model.SpineAnimation.Event += Told;
    }

    public void Attack(GameActor target)
    {
        _model.UpdateDirection(target.HitPoint.X >= owner.WorldPosition.X);
        if (owner.Kind.IsBoss && blows >= BlowsBeforeSlam) Announce(target.HitPoint);
        else _model.Attack();
    }

    public override void Interrupt() => _model.IsInAttack = false;

    public override void Die()
    {
        if (warning.Alive()) warning.DestroyBullet();
    }

    void Told(ClipEvent e)
    {
        if (e.Name == "AttackEnd") _model.IsInAttack = false;
        if (e.Name != "AttackEffect" || owner.Target is not { } target || !target.Alive()) return;
        blows++;
        int damage = owner.Attribute.Critical(owner.Attribute.Atk, out bool isCritical);
        int buff = blows % BuffEvery == 0 ? owner.Kind.Buff : 0;
        if (owner.Kind.Shot > 0)
            BulletManager.Fire(new()
            {
                ID = owner.Kind.Shot, Owner = owner, Damage = damage, IsCritical = isCritical, Buff = buff, TargetType = AttackType,
                Start = _model.Muzzle(0), End = target.HitPoint + target.BodyOffset, Speed = 9, Life = 1,
            });
        else CloseAttack(CloseAttackPosition(owner.WorldPosition, target.HitPoint, AttackDistance), Near, damage, isCritical, buff);
    }

    void Announce(Vector2 at)
    {
        blows = 0;
        slamAt = at;
        _model.IsInAttack = true;
        _model.PlayIdle();
        warning = _warning.Copy<WarnTipCircle>();
        warning.SetPosition(at);
        warning.UpdateSize(SlamRadius);
        warning.ActionEnd = Slam;
        warning.ShowWarning(SlamTime);
    }

    void Slam()
    {
        warning!.DestroyBullet();
        _model.Attack();
        CloseAttack(slamAt, SlamRadius, owner.Attribute.Atk * SlamScale, false, Stun);
    }
}
