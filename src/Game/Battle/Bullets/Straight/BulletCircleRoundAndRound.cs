using System.Numerics;
using Mosslight.Engine;

/// <summary>A ring that comes back to its thrower, and hits on both ways.</summary>
public sealed class BulletCircleRoundAndRound : BulletBase
{
    public sealed class Skill
    {
        /// <summary>The thrower, to whom the ring comes back.</summary>
        public GameActor? GetActor;
        public bool IsPenetrate;

        /// <summary>How many units the ring flies before it turns back.</summary>
        public float AttackDistance;

        /// <summary>Whether the ring spins as it flies.</summary>
        public bool IsRoud;
    }

    const float Spin = 720, Caught = 0.2f;

    [Bound] Body _body = null!;
    Skill _skill = null!;
    Vector2 _pos_star;
    bool _flag;
    float _speed, _time, _together_time_use;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        if (_skill.IsRoud) _body.Spin = Spin;
        (_pos_star, _speed, _flag) = (info.Start, info.Speed, false);
    }

    protected override void InitExtraData(object? data) => _skill = data as Skill ?? new();

    protected override void Touched(GameActor actor)
    {
        if (DoDamage(actor) && !_skill.IsPenetrate) End();
    }

    protected override void Live(float seconds)
    {
        if (_flag) Return(seconds);
        else if (Vector2.Distance(_pos_star, Object.WorldPosition) > _skill.AttackDistance) DartRound();
    }

    void DartRound()
    {
        _flag = true;
        _together_time_use = 0;
        if (_skill.GetActor is { IsDie: false } thrower && thrower.Alive())
            _time = Vector2.Distance(Object.WorldPosition, thrower.HitPoint) / _speed;
        else End();
    }

    /// <summary>Moves the ring back towards its thrower. It speeds up on the way, so that it also catches up with a thrower who walks.</summary>
    void Return(float seconds)
    {
        if (_skill.GetActor is not { IsDie: false } thrower || !thrower.Alive())
        {
            End();
            return;
        }
        _together_time_use += seconds;
        var at = Object.WorldPosition;
        if (Vector2.Distance(at, thrower.HitPoint) < Caught) End();
        else Object.WorldPosition = Vector2.Lerp(at, thrower.HitPoint, Math.Clamp(_together_time_use / _time, 0, 1));
    }
}
