using System.Numerics;
using Mosslight.Engine;

/// <summary>A blade of darkness that runs over the ground away from its owner and cuts everybody once.</summary>
public class Monster1126Skill1Bullet : Component
{
    [Bound] Skeleton _animation = null!;
    [Bound] CircleCollider _collider = null!;

    /// <summary>Where the collider is at first and at last, from the blade's own place.</summary>
    [Bound] Vector2 _offset_start = new(0.6f, 0);
    [Bound] Vector2 _offset_end = new(4, 0);

    /// <summary>Seconds that the collider takes from its first to its last place.</summary>
    [Bound] float _time = 0.8f;

    float _current_time;
    bool _is_paly;

    public System.Action? ActionEnd { get; set; }
    public Action<GameActor>? ActionDamage { get; set; }

    /// <summary>The length of the ground that the blade sweeps.</summary>
    public float Reach => _offset_end.X + _collider.Radius;
    public float Breadth => 2 * _collider.Radius;

    /// <param name="angle">Degrees, from the right counter-clockwise.</param>
    public void StartPlay(float angle)
    {
        // Aimed to the left the drawing would stand on its head.
        Object.Scale = new(1, angle is > 90 or <= -90 ? -1 : 1);
        Object.Rotation = angle;
        (_current_time, _is_paly) = (0, true);
        _collider.Offset = _offset_start;
        Object.Active = true;
        _animation.Play("animation", false);
    }

    public void EndPlay()
    {
        _is_paly = false;
        Object.Active = false;
    }

    protected override void Created() => _animation.Completed += _ =>
    {
        if (!_is_paly) return;
        EndPlay();
        ActionEnd?.Invoke();
    };

    protected override void PhysicsStep()
    {
        if (!_is_paly) return;
        _current_time += Clock.Step;
        _collider.Offset = Vector2.Lerp(_offset_start, _offset_end, Math.Min(1, _current_time / _time));
    }

    protected override void ContactEnter(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor)) ActionDamage?.Invoke(actor);
    }
}
