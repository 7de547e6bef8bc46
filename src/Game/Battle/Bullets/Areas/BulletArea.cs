using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Does not fly: stands somewhere as a moving drawing, whose clips say when it hits. To add one, draw it as a puppet in <c>fx/</c> with
/// the events and clips that the class answers, and a radius.
/// </summary>
public abstract class BulletArea : BulletBase
{
    const float Veil = 0.65f;

    readonly List<GameActor> found = [];

    [Bound] protected Skeleton _animation = null!;

    /// <summary>The clip of those that have only one.</summary>
    [Bound] protected string str = "animation";

    protected override void Created()
    {
        BattleSounds.Follow(_animation);
        _animation.Event += e =>
        {
            if (!IsOver) AnimaionEvent(e.Name);
        };
        _animation.Completed += clip =>
        {
            if (!IsOver) AnimaionComplete(clip);
        };
    }

    protected virtual void AnimaionEvent(string name) { }
    protected virtual void AnimaionComplete(string clip) { }

    /// <summary>Shows it as large as it hits. A drawing of no certain reach, or a strike on one actor, keeps its size.</summary>
    protected void Fit(float radius)
    {
        var puppet = _animation.Puppet!;
        float drawn = puppet.Rig.Radius * puppet.WorldScale;
        if (radius > 0 && drawn > 0) Object.Scale = new(radius / drawn);
    }

    /// <summary>The same for a flash over those whom it hits, which is transparent so that they can be seen.</summary>
    protected void FitBurst(float radius)
    {
        Fit(radius);
        if (Get<SkeletonRenderer>() is { } picture) picture.Colour = Colour.White.WithAlpha(radius > 0 ? Veil : 1);
    }

    /// <summary>Turns the picture round when its caster would have it look to the right.</summary>
    protected void LookTo(Vector2 target)
    {
        if (_ower.Alive() && target.X > _ower.HitPoint.X) Object.Scale *= new Vector2(-1, 1);
    }

    /// <summary>The living foes around, the nearest first. The list is good until the next call.</summary>
    protected List<GameActor> Nearby(float radius)
    {
        ActorManager.Instance.NearbyActor(found, Object.WorldPosition, radius, GConfig.Instance.AttackActorLayer, _target_type);
        return found;
    }

    /// <summary>The living actors around, of the kind that it hurts or of all.</summary>
    protected List<GameActor> Around(float radius, bool all = false)
    {
        var (layer, type) = all ? (0, 0) : (GConfig.Instance.AttackActorLayer, _target_type);
        ActorManager.Instance.ActorInCircle(found, Object.WorldPosition, radius, layer, type);
        return found;
    }

    /// <summary>The usual hit of an area, with a buff that is its own.</summary>
    protected void Strike(List<GameActor> victims, int buff)
    {
        foreach (var victim in victims)
        {
            DoDamage(victim);
            if (buff > 0) victim.DoBuff(buff, _damage);
        }
    }

    /// <summary>Heals its caster by what it does to a victim.</summary>
    /// <param name="scale">Only whole parts of the damage count.</param>
    protected void HealOwner(float scale, GameActor victim)
    {
        if (scale <= 0 || !_ower.Alive()) return;
        _ower.AddHP(_damage * (int)scale);
        _ower.AddEffect(HealEffect, victim.BodyOffset);
    }
}
