using Mosslight.Engine;

/// <summary>Linden, the elf: his arrows may fly on through a foe, and now and then one draws the foes round its target together.</summary>
public sealed class RoleSkill1206 : RoleSkill<RoleSkill1206.DataSkill1, RoleSkill1206.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The chance that an arrow flies on after a hit, 0 to 1.</summary>
        public float PenetrateProbability;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds for which the foes are drawn together.</summary>
        public float TogetherTime;
    }

    [Bound] int _bullet_id = 2206, skill_2_bullet_id = 12062, skill_2_bullet_id_Ju = 12063;

    /// <summary>Whether a skill may be cast. None ever is: the second one is an arrow that takes the place of a blow.</summary>
    protected override bool IsDue(SkillSlot slot) => false;

    protected override void Blow()
    {
        if (!AttackTarget.Alive()) return;
        int damage = Roll(out bool isCritical);
        if (!Second.IsReady)
        {
            BulletManager.Fire(Shot(_bullet_id, AttackTarget, damage, isCritical, DataBlow) with { ExtraData = Data1.PenetrateProbability });
            return;
        }
        BulletManager.Fire(Shot(skill_2_bullet_id, AttackTarget, Scaled(damage, Data2!.DamageScale), isCritical, Data2) with
        {
            End = AttackTarget.HitPoint,
            ExtraData = new BulletParabolaBao.Skill_bullet
            {
                DamageRadiu = Data2.EffectiveRadiu, IsFlag = 1, BulletId = skill_2_bullet_id_Ju, TogetherTime = Data2.TogetherTime,
            },
        });
        if (HasToWait) Second.Restart();
    }
}
