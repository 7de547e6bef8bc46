using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A chain that stretches out of its owner's hand, until it meets a foe or is at its full length, and shrinks again. It hurts nobody, and
/// lasts only as long as the owner plays the clip that belongs to it.
/// </summary>
public sealed class BulletJoinLian : BulletBase
{
    const float StretchTime = 0.5f, ShrinkTime = 1, Gone = 0.5f;

    /// <summary>The picture of the chain, drawn from left to right. It is stretched from the hand to the tip.</summary>
    [Bound] SpriteRenderer _lian_obj = null!;

    /// <summary>The collider at the chain's tip.</summary>
    [Bound] CircleCollider col = null!;
    [Bound] string skill_use = "";

    GameActor? _actor_goal;
    Vector2 _star_pos, direction;
    float AttackDistance, length, _time, _together_time_use;
    bool _is_fan;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        (_star_pos, direction) = (info.Start, Aim.Direction(info.Start, info.End));
        (_actor_goal, length) = (null, 0);
        Object.WorldPosition = _star_pos;
        Face(direction);
        EndAfter(info.Life);
        DartRoundAttack();
        Draw();
    }

    /// <param name="data">How far the chain reaches, in units.</param>
    protected override void InitExtraData(object? data) => AttackDistance = data is float reach ? reach : 0;

    /// <summary>Lets the chain shrink.</summary>
    public void DartRound() => (_is_fan, _time, _together_time_use) = (true, ShrinkTime, 0);

    /// <summary>Lets the chain stretch.</summary>
    public void DartRoundAttack() => (_is_fan, _time, _together_time_use) = (false, StretchTime, 0);

    protected override void Touched(GameActor actor)
    {
        if (_actor_goal != null || actor.IsDie || actor.ActorType != _target_type) return;
        _actor_goal = actor;
        DartRound();
    }

    protected override void Live(float seconds)
    {
        _together_time_use += seconds;
        float share = Math.Min(1, _together_time_use / _time);
        if (!_is_fan)
        {
            length = AttackDistance * share;
            if (share >= 1) DartRound();
        }
        else if (length * 2 <= Gone) End();
        else length *= 1 - share;
        Draw();
        if (_ower is BattleActor && _ower.ReturnName != skill_use) End();
    }

    void Draw()
    {
        _lian_obj.Size = new(length, _lian_obj.Size.Y);
        col.Offset = new(0, length);
    }
}
