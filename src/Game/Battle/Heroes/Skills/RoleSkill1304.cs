using System.Numerics;
using Mosslight.Engine;

/// <summary>Gemma, the twin-soul mage: a burst of fire and ice, and an orb of each that circles her.</summary>
public sealed class RoleSkill1304 : RoleSkill<DataSkill, RoleSkill1304.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How fast the orbs go round; 1 is the usual speed.</summary>
        public float RotateRoundTime;

        /// <summary>What the blue orb brings; the red one brings Buff.</summary>
        public int Buff2;
    }

    [Bound] int _bullet_id = 13040, _bullet_id_skill1 = 13041;
    [Bound] RoleSkill1304Skill2 _skill_2_obj = null!;

    protected override bool IsDue(SkillSlot slot) => base.IsDue(slot) && (slot == First || !_skill_2_obj.Object.Active);

    /// <summary>The orbs go with her, so it does not matter where anybody is.</summary>
    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : float.PositiveInfinity;

    protected override void Blow() => Shoot(_bullet_id);

    /// <summary>With nobody near, it bursts somewhere before her.</summary>
    protected override bool Skill1()
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        var ahead = new Vector2(Picture.ScaleX * (0.5f + Runtime.Clock.Random.NextSingle()) * Data1.AttackDistance, 0);
        var at = NearestFoe(Data1.AttackDistance)?.HitPoint ?? At + ahead;
        Burst(_bullet_id_skill1, at, Data1.EffectiveRadiu, damage, isCritical);
        return true;
    }

    protected override bool Skill2()
    {
        _skill_2_obj.InitData(Data2!, Role);
        return true;
    }

    /// <summary>She waits for the next orbs only when these are gone.</summary>
    protected override void Step()
    {
        float left = Second.SecondsLeft;
        base.Step();
        if (_skill_2_obj.Object.Active) Second.SecondsLeft = left;
    }
}
