using Mosslight.Engine;

/// <summary>Vesper, the reaper: his scythe curses the foes in an area, and his shadow strikes every foe near him and heals him.</summary>
public sealed class RoleSkill1306 : RoleSkill<DataSkill, RoleSkill1306.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How much more damage cursed foes take, as a share of the usual damage.</summary>
        public float ExtraDamage;

        /// <summary>How much the hero is healed for each victim, as a multiple of the damage. A fraction is cut off.</summary>
        public float DamageToHp;
    }

    [Bound] int _effect_id_skill1 = 13061, _effect_id_skill2 = 13062;
    [Bound] Template _skill_2_ani_death = null!;

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.AttackDistance) is not { } foe) return true;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Burst(_effect_id_skill1, foe.HitPoint, Data1.EffectiveRadiu, damage, isCritical, Data1.Buff);
        return true;
    }

    protected override bool Skill2()
    {
        var shade = _skill_2_ani_death.Copy<CalledFighter>(Object);
        shade.Begin(AttackTarget.Alive() ? AttackTarget.HitPoint : At, Reap);
        return true;
    }

    void Reap()
    {
        foreach (var foe in Foes(Data2!.AttackDistance))
        {
            float scale = Data2.DamageScale * (foe.IsHasBuff(DataBuffType.Damnation) ? 1 + Data2.ExtraDamage : 1);
            int damage = Scaled(Roll(out bool isCritical), scale);
            BulletManager.Fire(Area(_effect_id_skill2, foe.HitPoint, damage, isCritical) with
            {
                ExtraData = new BulletRangeAttack.Skill { DamageRadiu = Data2.EffectiveRadiu, AddScaleHp = Data2.DamageToHp },
            });
        }
    }
}
