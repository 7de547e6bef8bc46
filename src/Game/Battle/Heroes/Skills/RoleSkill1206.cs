using Mosslight.Engine;

/// <summary>Linden, the elf: his arrows may fly on through a foe, and one of them calls all foes together.</summary>
public sealed class RoleSkill1206 : RoleSkill<RoleSkill1206.DataSkill1, RoleSkill1206.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>0 to 1.</summary>
        public float PenetrateProbability;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds in which they are drawn together.</summary>
        public float TogetherTime;
    }

    [Bound] int _bullet_id = 2206, skill_2_bullet_id = 12062, skill_2_bullet_id_Ju = 12063;

    /// <summary>The second skill is an arrow like others.</summary>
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
