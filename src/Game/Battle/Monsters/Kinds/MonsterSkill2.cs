using System.Numerics;
using Mosslight.Engine;

/// <summary>A hook on a chain. It flies out, takes hold of the first foe and comes back with him. One hook serves all throws.</summary>
public class MonsterSkill2 : Component
{
    public record struct BulletInfo(Vector2 Start, Vector2 End, GameActor.Type TargetType, float Speed, float AttackDistance);

    const float AtHome = 0.2f;

    /// <summary>A hook that was thrown at a place nearer than this, in units, drags nobody.</summary>
    const float ShortestDrag = 1;

    [Bound] SpriteRenderer _lian_obj = null!;

    BulletInfo _bullet_info;
    GameActor? _actor_goal;
    Vector2 direction;
    float _time, _together_time_use;
    bool _is_fan;

    /// <summary>Called when the thrown hook has come back.</summary>
    public System.Action? _is_action_stop { get; set; }

    /// <summary>Called with the actor whom the hook has caught.</summary>
    public Action<GameActor>? _action_atk { get; set; }

    public void Init(BulletInfo info)
    {
        (_bullet_info, _actor_goal, _is_fan) = (info, null, false);
        direction = Aim.Direction(info.Start, info.End);
        _time = Vector2.Distance(info.Start, info.End) / info.Speed;
        Object.WorldPosition = info.Start;
        Object.Rotation = Aim.SignedAngle(Vector2.UnitX, direction);
        Object.Active = true;
        Stretch();
    }

    protected override void ContactEnter(Collider other)
    {
        if (_actor_goal != null || !ActorManager.Instance.GetActor(other.Object.Id, out var actor)) return;
        if (actor.IsDie || actor.ActorType != _bullet_info.TargetType) return;
        _actor_goal = actor;
        _action_atk?.Invoke(actor);
        TurnBack();
    }

    protected override void LateStep()
    {
        float seconds = Runtime.Clock.Delta;
        if (_is_fan) ComeBack(seconds);
        else
        {
            Object.WorldPosition += direction * (_bullet_info.Speed * seconds);
            if (direction == Vector2.Zero || Vector2.Distance(Object.WorldPosition, _bullet_info.Start) > _bullet_info.AttackDistance) TurnBack();
        }
        Stretch();
    }

    void TurnBack() => (_is_fan, _together_time_use) = (true, 0);

    void ComeBack(float seconds)
    {
        _together_time_use += seconds;
        var start = _bullet_info.Start;
        if (Vector2.Distance(Object.WorldPosition, start) < AtHome)
        {
            Object.Active = false;
            _is_action_stop?.Invoke();
            return;
        }
        Object.WorldPosition = Vector2.Lerp(Object.WorldPosition, start, _time > 0 ? Math.Min(1, _together_time_use / _time) : 1);
        if (_actor_goal.Alive() && _actor_goal.IsActorCanMove && Vector2.Distance(start, _bullet_info.End) > ShortestDrag)
            _actor_goal.SetPosition(Object.WorldPosition);
    }

    /// <summary>Lets go of the catch, also when the throw is broken off. The chain, and the hand itself, may hang over a wall.</summary>
    protected override void Hidden()
    {
        if (_actor_goal.Alive()) _actor_goal.Land();
        _actor_goal = null;
    }

    /// <summary>Stretches the chain from the hook back to the hand.</summary>
    void Stretch()
    {
        float length = Vector2.Distance(Object.WorldPosition, _bullet_info.Start);
        _lian_obj.Size = new(length, _lian_obj.Size.Y);
        _lian_obj.Object.Position = new(-length / 2, 0);
    }
}
