using Mosslight.Engine;

/// <summary>A thunder cloud. It is not fired as a bullet: a skill that needs clouds keeps a few and uses them again and again.</summary>
public sealed class BulletCloud : Component
{
    [Bound] Skeleton _spineAnimation = null!;
    GameActor? target;
    int _damage;

    protected override void Created() => _spineAnimation.Completed += _ => Hide();

    /// <summary>Strikes one actor, friend or foe, where he stands, and none of his neighbours.</summary>
    /// <param name="damage">A share of the victim's full health, in ten-thousandths.</param>
    public void Fire(GameActor victim, int damage)
    {
        (target, _damage) = (victim, damage);
        Object.WorldPosition = victim.WorldPosition;
        Object.Active = true;
        _spineAnimation.Play("attack", false);
    }

    public void Hide() => Object.Active = false;

    protected override void ContactEnter(Collider other)
    {
        if (target.Alive() && target.InstanceID == other.Object.Id && !target.IsDie) target.BeAttackFullLifePecent(_damage);
    }
}
