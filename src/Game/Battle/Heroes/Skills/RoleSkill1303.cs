using Mosslight.Engine;

/// <summary>Alaric, the dragon knight: his lance runs through all in line, and a whirl of scales draws foes in.</summary>
public sealed class RoleSkill1303 : RoleSkill<RoleSkill1303.DataSkill1, RoleSkill1303.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>With 1 the lance pushes its victims aside.</summary>
        public int flag;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds for which the whirl draws foes in after each hit, and seconds between two hits.</summary>
        public float TogetherTime, InTerval;
    }

    [Bound] int _effect_skill_1_id = 13031, _effect_skill_2_id = 13032;

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (NearestFoe() is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        BulletManager.Fire(Shot(_effect_skill_1_id, foe, damage, isCritical, Data1) with
        {
            Buff = Data1.Buff,
            ExtraData = new BulletDirectPenetration.SKillBullet { Is_In_Together = Data1.flag, FlagDirect = true },
        });
        return true;
    }

    protected override bool Skill2()
    {
        if (NearestFoe() is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        BulletManager.Fire(Area(_effect_skill_2_id, foe.HitPoint, damage, isCritical, Data2.Buff) with
        {
            Life = Data2.BulletLife - Data2.InTerval / 2, // the hit at the very end would be one too many
            ExtraData = new BulletSummonTogether.ExtraData
            {
                DamageRadiu = Data2.EffectiveRadiu, TogetherTime = Data2.TogetherTime, InTerval = Data2.InTerval,
            },
        });
        return true;
    }
}
