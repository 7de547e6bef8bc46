using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// One bullet: whatever flies, and every area that hurts for a while. It is told all about itself in <see cref="InitData"/>, ends itself
/// with <see cref="End"/>, and is then used again for the next shot of its kind, so nothing of an earlier flight may be left in it.
/// <para>To add a kind (see <see cref="BulletDirection"/>): override <see cref="InitData"/>, call it here first and then place and start
/// the bullet; override <see cref="Live"/> for what it does in every frame and <see cref="Touched"/> for what its collider meets, or
/// strike an area as <see cref="BulletArea"/> does. Make a template in content/templates/bullets with the class on its root, on layer 11
/// and with a trigger collider if it is to touch anything, and give it a row in GAAConfig's Bullets.</para>
/// </summary>
public abstract class BulletBase : Component
{
    protected const int HealEffect = 1001;

    protected GameActor? _ower;
    protected bool _is_critical;
    protected int _damage, _buff_id;
    protected GameActor.Type _target_type;

    float lifeLeft;

    /// <summary>Where the bullet waits for its next shot when it has ended. If this is null, the bullet is destroyed instead.</summary>
    internal Stack<BulletBase>? Idle { get; set; }

    /// <summary>Whether the bullet has ended and does nothing more.</summary>
    protected bool IsOver { get; private set; }

    public virtual void InitData(BulletManager.BulletInfo info)
    {
        (_ower, _is_critical, _damage) = (info.Owner, info.IsCritical, info.Damage);
        (_target_type, _buff_id) = (info.TargetType, info.Buff);
        (IsOver, lifeLeft) = (false, float.PositiveInfinity);
        Object.Rotation = 0;
        Object.Scale = new(info.Scale);
        InitExtraData(info.ExtraData);
    }

    /// <summary>Reads the data that only this kind of bullet has. Several bullets may share the record.</summary>
    protected virtual void InitExtraData(object? data) { }

    /// <summary>
    /// Hits an actor: damages him, tells the shooter how much health he has lost, and puts on the buff. False for actors whom the bullet cannot hurt.
    /// </summary>
    public virtual bool DoDamage(GameActor actor)
    {
        if (actor.IsDie || actor.ActorType != _target_type) return false;
        int dealt = actor.BeAttack(_damage, _is_critical, Object.Get<Skeleton>()?.Puppet?.Rig.Name ?? "");
        if (_ower.Alive()) _ower.DamageEffect(dealt);
        if (_buff_id > 0) actor.DoBuff(_buff_id, _damage);
        return true;
    }

    /// <summary>Called when the bullet's collider meets an actor of any kind, dead or alive.</summary>
    protected virtual void Touched(GameActor actor) { }

    /// <summary>Called in every frame of the bullet's life.</summary>
    protected virtual void Live(float seconds) { }

    /// <summary>Ends the bullet when the seconds of <see cref="EndAfter"/> have passed.</summary>
    protected virtual void LifeOver() => End();

    /// <summary>Takes the bullet out of the battle at once. Call this and not <c>Destroy</c>, so that the bullet can be used again.</summary>
    protected void End()
    {
        if (IsOver) return;
        IsOver = true;
        if (Idle == null)
        {
            Object.Destroy();
            return;
        }
        Object.Active = false;
        Idle.Push(this);
    }

    /// <summary>Ends the bullet after some seconds. Without this call it lasts until something else ends it.</summary>
    protected void EndAfter(float seconds) => lifeLeft = seconds;

    /// <summary>Sends the bullet off in a straight line, and ends it after its life.</summary>
    protected void Fly(Body body, in BulletManager.BulletInfo info)
    {
        Object.WorldPosition = info.Start;
        body.Velocity = Aim.Direction(info.Start, info.End) * info.Speed;
        body.Spin = 0;
        EndAfter(info.Life);
    }

    /// <summary>Turns the picture, which is drawn flying up, to a direction.</summary>
    protected void Face(Vector2 direction) => Object.Rotation = Aim.FromUp(direction);

    protected static void Heal(GameActor actor, int hp)
    {
        actor.AddEffect(HealEffect, actor.BodyOffset);
        actor.AddHP(hp);
    }

    protected sealed override void Step()
    {
        if (IsOver) return;
        float seconds = Runtime.Clock.Delta;
        lifeLeft -= seconds;
        if (lifeLeft > 0) Live(seconds);
        else
        {
            lifeLeft = float.PositiveInfinity;
            LifeOver();
        }
    }

    protected override void ContactEnter(Collider other)
    {
        if (!IsOver && ActorManager.Instance.GetActor(other.Object.Id, out var actor)) Touched(actor);
    }
}
