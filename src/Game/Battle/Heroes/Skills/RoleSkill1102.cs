using Mosslight.Engine;

/// <summary>Eira, the frost girl: shards that may fly on, a burst of frost, and a lance of ice.</summary>
public sealed class RoleSkill1102 : RoleSkill<DataSkill, DataSkill>
{
    const float FliesOn = 0.2f;

    [Bound] int _bullet_id = 11020, _bullet_id_skill1 = 11021, _bullet_id_skill2 = 11022;

    protected override void Blow()
    {
        int damage = Roll(out bool isCritical);
        if (AttackTarget.Alive())
            BulletManager.Fire(Shot(_bullet_id, AttackTarget, damage, isCritical, DataBlow) with { ExtraData = FliesOn });
    }

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.AttackDistance) is not { } foe) return true;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Burst(_bullet_id_skill1, foe.HitPoint, Data1.EffectiveRadiu, damage, isCritical, Data1.Buff);
        return true;
    }

    protected override bool Skill2()
    {
        if (NearestFoe(Data2!.AttackDistance) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data2.DamageScale);
        BulletManager.Fire(Shot(_bullet_id_skill2, foe, damage, isCritical, Data2) with
        {
            Buff = Data2.Buff,
            ExtraData = new BulletDirectPenetration.SKillBullet { FlagDirect = true },
        });
        return true;
    }
}
