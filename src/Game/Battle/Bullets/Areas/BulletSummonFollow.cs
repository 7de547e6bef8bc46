using System.Numerics;
using Mosslight.Engine;

/// <summary>A storm that glides after one actor, and after the next when he has fallen.</summary>
public sealed class BulletSummonFollow : BulletArea
{
    public sealed class ExtraData
    {
        public float DamageRadiu;

        /// <summary>Seconds between two hits.</summary>
        public float InTerval;
        public bool IsTogether = true;

        /// <summary>Whether the picture looks to where the storm was sent.</summary>
        public bool IsEngle;

        /// <summary>The actor whom the storm follows. All storms that share this record follow the same actor.</summary>
        public GameActor? Actor;
        public int Buff;
    }

    const float LookEvery = 0.5f;

    /// <summary>How far, in units, the storm looks for another actor when the one it follows has fallen.</summary>
    [Bound] float _baofengxue_effect = 6;
    ExtraData _extra_data = null!;
    RepeatTimer hit, look;
    Vector2 from, to;
    float speed, _together_time_use, _together_time;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.Start;
        speed = info.Speed;
        Fit(_extra_data.DamageRadiu);
        if (_extra_data.IsEngle) LookTo(info.End);
        StayFor(info.Life);
        (hit, look) = (new(_extra_data.InTerval), new(LookEvery));
        Refresh(info.End);
    }

    protected override void InitExtraData(object? data) => _extra_data = data as ExtraData ?? new();

    protected override void Live(float seconds)
    {
        hit.Pass(seconds);
        look.Pass(seconds);
        while (hit.TryNext()) Strike(Nearby(_extra_data.DamageRadiu), _extra_data.Buff);
        while (look.TryNext()) Follow();

        _together_time_use += seconds;
        if (_together_time_use < _together_time) Object.WorldPosition = Vector2.Lerp(from, to, _together_time_use / _together_time);
    }

    void Follow()
    {
        if ((!_extra_data.Actor.Alive() || _extra_data.Actor.IsDie) && ChaActor() is { } next) _extra_data.Actor = next;
        if (_extra_data.Actor.Alive()) Refresh(_extra_data.Actor.HitPoint);
    }

    GameActor? ChaActor() => ActorManager.Instance.NearestActor(Object.WorldPosition, _baofengxue_effect,
        GConfig.Instance.AttackActorLayer, _target_type);

    void Refresh(Vector2 target)
    {
        (from, to, _together_time_use) = (Object.WorldPosition, target, 0);
        _together_time = speed > 0 ? Vector2.Distance(from, to) / speed : 0;
    }
}
