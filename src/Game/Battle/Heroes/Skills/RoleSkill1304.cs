using System.Numerics;
using Mosslight.Engine;

/// <summary>Gemma, the twin-soul mage: a burst of fire and ice, and an orb of each that circles her.</summary>
public sealed class RoleSkill1304 : RoleSkill<DataSkill, RoleSkill1304.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How fast the orbs go round; 1 is the usual speed.</summary>
        public float RotateRoundTime;

        /// <summary>The buff that the blue orb puts on foes; that of the red one is Buff.</summary>
        public int Buff2;
    }

    [Bound] int _bullet_id = 13040, _bullet_id_skill1 = 13041;
    [Bound] RoleSkill1304Skill2 _skill_2_obj = null!;

    protected override bool IsDue(SkillSlot slot) => base.IsDue(slot) && (slot == First || !_skill_2_obj.Object.Active);

    /// <summary>How near a target must be. For the orbs it may be anywhere, since they go with the hero.</summary>
    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : float.PositiveInfinity;

    protected override void Blow() => Shoot(_bullet_id);

    /// <summary>Lets fire and ice burst on the nearest foe, or somewhere before the hero when nobody is near.</summary>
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

    /// <summary>Lets the cooldowns run, but not that of the orbs while they circle the hero.</summary>
    protected override void Step()
    {
        float left = Second.SecondsLeft;
        base.Step();
        if (_skill_2_obj.Object.Active) Second.SecondsLeft = left;
    }
}
