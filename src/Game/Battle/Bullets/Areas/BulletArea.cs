using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A bullet that does not fly, but strikes an area: a moving drawing, whose clips mostly say when it hits. To add one, draw it as a puppet in
/// <c>fx/</c>, with a radius and with the clips and events whose names the class looks for.
/// </summary>
public abstract class BulletArea : BulletBase
{
    const float Veil = 0.65f;

    /// <summary>The track on which a drawing opens and closes, above the clip that is repeated.</summary>
    const int Above = 1;

    readonly List<GameActor> found = [];

    [Bound] protected Skeleton _animation = null!;

    /// <summary>The name of the clip that is played, for bullets with only one.</summary>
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

    protected virtual void AnimaionComplete(string clip)
    {
        if (clip == "start") _animation.Player.Clear(Above);
    }

    /// <summary>Ends the area after some seconds. While its clip is repeated, the drawing opens at first, and closes just in time.</summary>
    protected void StayFor(float seconds)
    {
        EndAfter(seconds);
        _animation.Play(str, true);
        _animation.Play("start", false, Above);
        Later(Close, seconds - _animation.Puppet!.FindClip("end")!.Length);
    }

    void Close() => _animation.Play("end", false, Above);

    /// <summary>Scales the picture to the radius in which it hits. A drawing without a radius, or a strike on one actor, keeps its size.</summary>
    protected void Fit(float radius)
    {
        var puppet = _animation.Puppet!;
        float drawn = puppet.Rig.Radius * puppet.WorldScale;
        if (radius > 0 && drawn > 0) Object.Scale = new(radius / drawn);
    }

    /// <summary>Like <see cref="Fit"/>, for a flash that covers its victims. It is transparent, so that they can be seen.</summary>
    protected void FitBurst(float radius)
    {
        Fit(radius);
        if (Get<SkeletonRenderer>() is { } picture) picture.Colour = Colour.White.WithAlpha(radius > 0 ? Veil : 1);
    }

    /// <summary>Turns the picture round when the target stands to the right of the caster.</summary>
    protected void LookTo(Vector2 target)
    {
        if (_ower.Alive() && target.X > _ower.HitPoint.X) Object.Scale *= new Vector2(-1, 1);
    }

    /// <summary>The living actors within the radius whom the bullet is for, the nearest first. The next call changes the same list.</summary>
    protected List<GameActor> Nearby(float radius)
    {
        ActorManager.Instance.NearbyActor(found, Object.WorldPosition, radius, GConfig.Instance.AttackActorLayer, _target_type);
        return found;
    }

    /// <summary>The living actors within the radius: only the kind that the bullet hurts, or all, trees and ore veins too.</summary>
    protected List<GameActor> Around(float radius, bool all = false)
    {
        var (layer, type) = all ? (0, 0) : (GConfig.Instance.AttackActorLayer, _target_type);
        ActorManager.Instance.ActorInCircle(found, Object.WorldPosition, radius, layer, type);
        return found;
    }

    /// <summary>Hits all victims, and puts a buff of the area's own on them if its number is above 0.</summary>
    protected void Strike(List<GameActor> victims, int buff)
    {
        foreach (var victim in victims)
        {
            DoDamage(victim);
            if (buff > 0) victim.DoBuff(buff, _damage);
        }
    }

    /// <summary>Heals the caster for one victim, by a multiple of the damage.</summary>
    /// <param name="scale">The multiple; its fraction is cut off.</param>
    protected void HealOwner(float scale, GameActor victim)
    {
        if (scale <= 0 || !_ower.Alive()) return;
        _ower.AddHP(_damage * (int)scale);
        _ower.AddEffect(HealEffect, victim.BodyOffset);
    }
}
