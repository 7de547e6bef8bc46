using Mosslight.Engine;

/// <summary>Mortimer, the brewer: flasks that bounce from foe to foe, and a puddle that hurts and slows all foes in it.</summary>
public sealed class RoleSkill1202 : RoleSkill<RoleSkill1202.DataSkillAtk, RoleSkill1202.DataSkill2>
{
    public sealed class DataSkillAtk : DataSkill
    {
        public int TanCount;
    }

    public sealed class DataSkill2 : DataSkill
    {
        public int Buff1, Buff2;
        public float DamageRadiu;
    }

    [Bound] int _bullet_id = 12020, _bullet_id_skill1 = 12022;

    protected override void Blow()
    {
        if (!AttackTarget.Alive()) return;
        int damage = Roll(out bool isCritical);
        BulletManager.Fire(Shot(_bullet_id, AttackTarget, damage, isCritical, Data1) with
        {
            End = AttackTarget.HitPoint,
            Buff = Data1.Buff,
            ExtraData = new BulletParaTan.BulletTan { DamageRadiu = Data1.EffectiveRadiu, TanCount = Data1.TanCount },
        });
    }

    protected override bool Skill2()
    {
        if (NearestFoe(Data2!.AttackDistance) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data2.DamageScale);
        BulletManager.Fire(Area(_bullet_id_skill1, foe.HitPoint, damage, isCritical, Data2.Buff1) with
        {
            Life = Data2.BulletLife,
            ExtraData = new BulletRegion.SKill { buff2 = Data2.Buff2, DamageRadiu = Data2.DamageRadiu },
        });
        return true;
    }
}
