using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A hook on a chain that takes hold of the first foe it meets and drags him back to the thrower. It lasts only as long as the thrower
/// plays the clip that belongs to it.
/// </summary>
public sealed class BulletJoin : BulletBase
{
    const float Home = 0.2f, ReturnTime = 1, WorthDragging = 1;

    [Bound] Body _body = null!;

    /// <summary>The number of the clip that the thrower plays when the hook has come back.</summary>
    [Bound] int _str_end_id;

    /// <summary>The name of the clip that the thrower plays as long as the hook is out.</summary>
    [Bound] string skill_use = "";

    /// <summary>The ten-thousandths of his present health that a caught hero loses. With 0 any victim loses one point, and gets a buff.</summary>
    [Bound] int percentage;

    GameActor? _actor_goal;
    Vector2 _star_pos, _end_pos;
    float AttackDistance, _together_time_use;
    bool _is_fan;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        (_star_pos, _end_pos, _actor_goal, _is_fan) = (info.Start, info.End, null, false);
        Fly(_body, info);
        Face(_body.Velocity);
    }

    /// <param name="data">How far the hook reaches, in units.</param>
    protected override void InitExtraData(object? data) => AttackDistance = (data is float reach ? reach : 0) - Home;

    protected override void Touched(GameActor actor)
    {
        if (_actor_goal != null || actor.IsDie || actor.ActorType != _target_type) return;
        _actor_goal = actor;
        if (percentage < 1)
        {
            _damage = 1;
            DoDamage(actor);
        }
        else if (actor.ActorType == GameActor.Type.ROLE) actor.BeAttackLifePecent(percentage);
        DartRound();
    }

    protected override void Live(float seconds)
    {
        if (_is_fan) Return(seconds);
        else if (Vector2.Distance(_star_pos, Object.WorldPosition) > AttackDistance) DartRound();
        if (_ower?.ReturnName != skill_use) End();
    }

    protected override void LifeOver()
    {
        if (_ower is BattleActor owner && owner.Alive()) owner.Model?.PlaySkill(_str_end_id, false);
        End();
    }

    /// <summary>Lets go of the catch, also when the throw is broken off. The chain, and the hand itself, may hang over a wall.</summary>
    protected override void Hidden()
    {
        if (_actor_goal.Alive()) _actor_goal.Land();
        _actor_goal = null;
    }

    void DartRound()
    {
        (_is_fan, _together_time_use) = (true, 0);
        _body.Velocity = default;
    }

    void Return(float seconds)
    {
        _together_time_use += seconds;
        var at = Object.WorldPosition;
        if (Vector2.Distance(at, _star_pos) < Home)
        {
            LifeOver();
            return;
        }
        at = Vector2.Lerp(at, _star_pos, Math.Min(1, _together_time_use / ReturnTime));
        Object.WorldPosition = at;
        if (_actor_goal.Alive() && _actor_goal.IsActorCanMove && Vector2.Distance(_star_pos, _end_pos) > WorthDragging)
            _actor_goal.SetPosition(at);
    }
}
