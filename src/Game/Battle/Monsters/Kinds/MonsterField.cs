using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A field of thorns, silk or crystals that a monster lets grow on the ground. After a warning it hits whoever stands there, and then bars
/// the way for a while.
/// </summary>
public abstract class MonsterField : Component
{
    [Bound] SceneObject _node_obstacle = null!;
    [Bound] SceneObject _node_renderer = null!;
    [Bound] Skeleton _animation = null!;

    /// <summary>The radius of the field's picture at scale 1, in units.</summary>
    [Bound] float _origin_radiu = 1.5f;

    /// <summary>The clips in which the field grows, stands and disappears.</summary>
    [Bound] string[] _clips = ["start", "loop", "end"];

    WarnTip? _warn_tip;
    float _attack_radiu;
    int _attack_layer;

    /// <summary>Whether the field has grown. Before that, only its warning can be seen.</summary>
    protected bool IsGrown => _node_renderer.Active;

    /// <param name="life">Seconds until the field disappears, the warning included.</param>
    protected void Begin(Vector2 at, float life, int layer, float radius)
    {
        (_attack_layer, _attack_radiu) = (layer, radius);
        Object.WorldPosition = at;
        Object.Scale = new(radius / _origin_radiu);
        _node_obstacle.Active = _node_renderer.Active = false;
        Later(EndLife, life);
    }

    protected void Announce(float seconds) => _warn_tip = Warning.Circle(Object.WorldPosition, _attack_radiu, seconds, () =>
    {
        if (!this.Alive()) return;
        Strike();
        Grow();
    });

    protected void Grow()
    {
        _node_obstacle.Active = _node_renderer.Active = true;
        _animation.Play(_clips[0], false);
        _animation.Queue(_clips[1], true);
    }

    protected void Strike()
    {
        foreach (var actor in ActorManager.Instance.ActorInCircle(Object.WorldPosition, _attack_radiu, _attack_layer)) Hit(actor);
    }

    protected abstract void Hit(GameActor actor);

    public virtual void EndLife()
    {
        if (_warn_tip.Alive()) _warn_tip.DestroyBullet();
        _node_obstacle.Active = false;
        if (!IsGrown) Object.Destroy();
        else
        {
            _animation.Play(_clips[2], false);
            _animation.Completed += _ => Object.Destroy();
        }
    }
}
