using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// One bullet. It is told all about itself in <see cref="InitData"/>, right after it was made, and ends itself.
/// <para>To add a kind (see <see cref="BulletDirection"/>): override <see cref="InitData"/>, call it here first and then place and start
/// the bullet with <see cref="Fly"/> or by own code in the step; override <see cref="Touched"/> for what its collider meets, or search
/// <see cref="ActorManager"/> for an area. Make a template with the class on its root, on layer 11 and with a trigger collider if it is to touch
/// anything, and give it a row in GAAConfig's Bullets.</para>
/// </summary>
public abstract class BulletBase : Component
{
    protected GameActor? _ower;
    protected bool _is_critical;
    protected int _damage, _buff_id;
    protected GameActor.Type _target_type;

    public virtual void InitData(BulletManager.BulletInfo info)
    {
        (_ower, _is_critical, _damage) = (info.Owner, info.IsCritical, info.Damage);
        (_target_type, _buff_id) = (info.TargetType, info.Buff);
        Object.Scale = new(info.Scale);
        InitExtraData(info.ExtraData);
    }

    /// <summary>Takes what only this kind knows. The record may belong to several bullets.</summary>
    protected virtual void InitExtraData(object? data) { }

    /// <summary>The usual hit: damage, what it gives back to the shooter, and the buff. False for those it cannot hurt.</summary>
    public virtual bool DoDamage(GameActor actor)
    {
        if (actor.IsDie || actor.ActorType != _target_type) return false;
        int dealt = actor.BeAttack(_damage, _is_critical);
        if (_ower.Alive()) _ower.DamageEffect(dealt);
        if (_buff_id > 0) actor.DoBuff(_buff_id, _damage);
        return true;
    }

    /// <summary>Its collider has met an actor, of any kind, dead or alive.</summary>
    protected virtual void Touched(GameActor actor) { }

    protected override void ContactEnter(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor)) Touched(actor);
    }

    /// <summary>Sends it off in a straight line, to be gone after its life.</summary>
    protected void Fly(Body body, in BulletManager.BulletInfo info)
    {
        Object.WorldPosition = info.Start;
        body.Velocity = Aim.Direction(info.Start, info.End) * info.Speed;
        Object.Destroy(info.Life);
    }

    /// <summary>Turns the picture, which is drawn flying up.</summary>
    protected void Face(Vector2 direction) => Object.Rotation = Aim.FromUp(direction);
}
