using Mosslight.Engine;

/// <summary>Willow, the wind lady: a gust that bursts on a foe, and a whirl of leaves that stays in a place and hits again and again.</summary>
public sealed class RoleSkill1207 : RoleSkill<DataSkill, RoleSkill1207.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds between two hits of the whirl.</summary>
        public float InTerval;
    }

    [Bound] int _bullet_id = 12070, _bullet_id_skill1 = 12071, _bullet_id_skill1_bao = 12072, _bullet_id_skill2 = 12073;

    protected override void Blow() => Shoot(_bullet_id);

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.AttackDistance) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        BulletManager.Fire(Shot(_bullet_id_skill1, foe, damage, isCritical, Data1) with
        {
            Buff = Data1.Buff,
            ExtraData = new BulletDirRegion.Skill_bullet { BulletId = _bullet_id_skill1_bao, DamageRadiu = Data1.EffectiveRadiu },
        });
        return true;
    }

    protected override bool Skill2()
    {
        if (!AttackTarget.Alive()) return true;
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        BulletManager.Fire(Area(_bullet_id_skill2, AttackTarget.HitPoint, damage, isCritical, Data2.Buff) with
        {
            Life = Data2.BulletLife - Data2.InTerval / 2, // the hit at the very end would be one too many
            ExtraData = new BulletSummonTogether.ExtraData
            {
                DamageRadiu = Data2.EffectiveRadiu, IsTogether = false, IsEngle = true, InTerval = Data2.InTerval,
            },
        });
        return true;
    }
}
