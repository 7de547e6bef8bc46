using System.Numerics;
using Mosslight.Engine;

/// <summary>A tentacle that breaks out of the ground and attacks by itself there for some time.</summary>
public abstract class Monster20910Tentacle : Component
{
    [Bound] protected Skeleton _animation = null!;

    protected float _attack_distance;
    protected bool _is_die;
    MonsterCon owner = null!;

    /// <summary>Whether the monster to which the tentacle belongs has fallen or is gone. Then the tentacle does nothing more.</summary>
    protected bool IsOrphan => !owner.Alive() || owner.IsDie;

    public void Init(Vector2 at, float life, float distance, MonsterCon monster)
    {
        (_attack_distance, owner) = (distance, monster);
        Object.WorldPosition = at;
        _animation.Event += e => AnimaionEvent(e.Name);
        _animation.Completed += AnimaionComplete;
        _animation.Play("pre", false);
        Later(EndLife, life);
    }

    protected virtual void AnimaionEvent(string name) { }

    protected virtual void AnimaionComplete(string clip)
    {
        if (clip == "die") Object.Destroy();
    }

    /// <summary>Lets the tentacle die when its time is up.</summary>
    protected abstract void EndLife();

    protected void Die() => _animation.Play("die", false);

    protected GameActor? Nearest() =>
        IsOrphan ? null : ActorManager.Instance.NearestActor(Object.WorldPosition, _attack_distance, owner.AttackLayer, owner.AttackType);

    protected void Face(GameActor hero) => _animation.ScaleX = hero.HitPoint.X >= Object.WorldPosition.X ? 1 : -1;
}
