using System.Numerics;

/// <summary>A blow that sweeps over a sector of a circle and hits all foes in it.</summary>
public sealed class BulletRangeAngle : BulletArea
{
    public sealed class Skill
    {
        /// <summary>The angle of the sector, in degrees.</summary>
        public int Angle;
        public float DamageRadiu;
    }

    Skill _skill = null!;
    Vector2 atk_pos;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.Start;
        atk_pos = info.End;
        Face(Aim.Direction(info.Start, info.End));
        FitBurst(_skill.DamageRadiu);
        _animation.Play(str, true);
        EndAfter(info.Life);
    }

    protected override void InitExtraData(object? data) => _skill = data as Skill ?? new();

    protected override void AnimaionEvent(string name)
    {
        if (name == "effect") StartCyCleAttack();
        if (name == "end") End();
    }

    void StartCyCleAttack()
    {
        var from = Object.WorldPosition;
        foreach (var actor in Nearby(_skill.DamageRadiu))
        {
            float aside = MathF.Abs(Aim.SignedAngle(atk_pos - from, actor.HitPoint - from));
            if (aside >= _skill.Angle / 2) continue;
            // The hit below puts on the same buff a second time.
            if (_buff_id > 0) actor.DoBuff(_buff_id, _damage);
            DoDamage(actor);
        }
    }
}
