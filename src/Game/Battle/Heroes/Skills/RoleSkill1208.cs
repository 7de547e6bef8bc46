using Mosslight.Engine;

/// <summary>Ambrose, the stargazer: with each blow stars fall on his foe, and now and then a stronger one.</summary>
public sealed class RoleSkill1208 : RoleSkill<RoleSkill1208.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How many stars fall with each blow.</summary>
        public int AttackCount;
    }

    [Bound] int _bullet_id_skill1 = 12081;

    protected override void Blow()
    {
        int damage = Roll(out bool isCritical);
        for (int i = 0; i < Data1.AttackCount; i++) Fall(damage, isCritical, Data1, 0);
    }

    protected override bool Skill2()
    {
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        Fall(damage, isCritical, Data2, Data2.Buff);
        return true;
    }

    void Fall(int damage, bool isCritical, DataSkill data, int buff)
    {
        if (!AttackTarget.Alive()) return;
        BulletManager.Fire(Area(_bullet_id_skill1, AttackTarget.HitPoint, damage, isCritical, buff) with
        {
            ExtraData = new BulletRangeAttack.Skill { IsRange = false, DamageRadiu = data.EffectiveRadiu, AttackTarget = AttackTarget },
        });
    }
}
