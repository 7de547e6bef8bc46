using Mosslight.Engine;

/// <summary>Tamsin, the tinkerer: lightning for several foes, and a storm that strikes all foes in one place.</summary>
public sealed class RoleSkill1106 : RoleSkill<RoleSkill1106.DataSkill1, RoleSkill1106.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How many foes the lightning strikes besides the first.</summary>
        public int TanCount;
    }

    public sealed class DataSkill2 : DataSkill
    {
        public int buff;
    }

    [Bound] int _effect_id = 11060, _bullet_id_skill1 = 11061, _bullet_id_skill2 = 11062;

    protected override void Blow() => Shoot(_effect_id);

    protected override bool Skill1()
    {
        var foes = Foes(AttackDistance);
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        foreach (var foe in foes.Take(Data1.TanCount + 1))
            BulletManager.Fire(Shot(_bullet_id_skill1, foe, damage, isCritical, DataBlow) with { ExtraData = foe });
        return foes.Count > 0;
    }

    protected override bool Skill2()
    {
        if (NearestFoe(AttackDistance) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        BulletManager.Fire(Area(_bullet_id_skill2, foe.HitPoint, damage, isCritical, Data2.buff) with
        {
            Life = Data2.BulletLife,
            ExtraData = Data2.EffectiveRadiu,
        });
        return true;
    }
}
