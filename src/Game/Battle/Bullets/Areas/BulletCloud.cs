using System.Numerics;
using Mosslight.Engine;

/// <summary>A thunder cloud. It is no bullet: whoever needs clouds keeps a few and fires them again and again.</summary>
public sealed class BulletCloud : Component
{
    [Bound] Skeleton _spineAnimation = null!;
    int _damage;

    protected override void Created() => _spineAnimation.Completed += _ => Hide();

    /// <summary>Strikes whoever stands there, friend or foe.</summary>
    /// <param name="damage">A share of the victim's full health.</param>
    public void Fire(float x, float y, int damage)
    {
        _damage = damage;
        Object.WorldPosition = new Vector2(x, y);
        Object.Active = true;
        _spineAnimation.Play("attack", false);
    }

    public void Hide() => Object.Active = false;

    protected override void ContactEnter(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor) && !actor.IsDie) actor.BeAttackFullLifePecent(_damage);
    }
}
