using System.Numerics;
using Mosslight.Engine;

/// <summary>A bullet that falls out of the sky onto a place and bursts there.</summary>
public sealed class BulletFalldown : BulletBursting
{
    public sealed class BulletSkill
    {
        public int BulletID;
        public float DamageRaDiu;
    }

    /// <summary>How far above the place the bullet begins to fall, in units.</summary>
    [Bound] float Height = 8;
    Vector2 _start, _end;
    float _time, _together_time_use;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        _end = info.End;
        _start = info.End + new Vector2(0, Height);
        (_time, _together_time_use) = (Height / info.Speed, 0);
        Object.WorldPosition = _start;
    }

    protected override void InitExtraData(object? data) => base.InitExtraData(
        data is BulletSkill skill ? new BurstData { BulletId = skill.BulletID, DamageRadiu = skill.DamageRaDiu } : data);

    protected override void Live(float seconds)
    {
        _together_time_use += seconds;
        Object.WorldPosition = Vector2.Lerp(_start, _end, Math.Min(1, _together_time_use / _time));
        if (_together_time_use >= _time) DoAttack();
    }
}
