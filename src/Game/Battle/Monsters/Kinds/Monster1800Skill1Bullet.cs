using System.Numerics;
using Mosslight.Engine;

/// <summary>Crystals that break out of the ground, push everybody there to one side, and then stand in the way, also in that of a beam.</summary>
public class Monster1800Skill1Bullet : Component
{
    [Bound] SceneObject _node_obstacle = null!;
    [Bound] SceneObject _node_renderer = null!;
    [Bound] Skeleton _animation = null!;

    /// <summary>How far its drawing reaches.</summary>
    [Bound] float _origin_radiu = 1.3f;

    WarnTip? _warn_tip;
    Vector2 RepelDir;
    float _time_warn, _time_life, _attack_radiu;
    int _attack_layer;

    public Action<GameActor>? ActionAttack { get; set; }

    /// <param name="delay">Seconds until it is announced.</param>
    /// <param name="life">Seconds from the announcement on.</param>
    public void InitData(Vector2 at, float delay, float warnTime, float life, int layer, float radius, Vector2 push)
    {
        (_time_warn, _time_life, _attack_layer, _attack_radiu, RepelDir) = (warnTime, life, layer, radius, push);
        Object.WorldPosition = at;
        Object.Scale = new(radius / _origin_radiu);
        _node_obstacle.Active = _node_renderer.Active = false;
        Later(StartAction, delay);
    }

    void StartAction()
    {
        _warn_tip = Warning.Circle(Object.WorldPosition, _attack_radiu, _time_warn, () =>
        {
            if (this.Alive()) BreakOut();
        });
        Later(EndLife, _time_life);
    }

    void BreakOut()
    {
        DoAttack();
        _node_obstacle.Active = _node_renderer.Active = true;
        _animation.Play("Start", false);
        _animation.Queue("Loop", true);
    }

    /// <summary>Whoever stands there ends up on the edge.</summary>
    void DoAttack()
    {
        foreach (var hero in ActorManager.Instance.ActorInCircle(Object.WorldPosition, _attack_radiu, _attack_layer))
        {
            float along = Vector2.Dot(hero.WorldPosition - Object.WorldPosition, RepelDir);
            if (hero.IsActorCanMove) hero.Push(hero.WorldPosition + RepelDir * (_attack_radiu - along));
            ActionAttack?.Invoke(hero);
        }
    }

    public void EndLife()
    {
        CancelLater(StartAction);
        CancelLater(EndLife);
        if (_warn_tip.Alive()) _warn_tip.DestroyBullet();
        if (!_node_renderer.Active)
        {
            Object.Destroy();
            return;
        }
        _node_obstacle.Active = false;
        _animation.Completed += _ => Object.Destroy();
        _animation.Play("End", false);
    }
}
