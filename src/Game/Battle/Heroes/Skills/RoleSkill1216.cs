using Mosslight.Engine;

/// <summary>Bruno, the gunner: his shells burst where they land, and every few shots he fires a larger one.</summary>
public sealed class RoleSkill1216 : RoleSkill<RoleSkill1216.DataSkill1, RoleSkill1216.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill;

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>The buff that victims get, and the extra effect of the burst: see <see cref="BurstData.Buff"/>.</summary>
        public int Buff1, Buff2;
    }

    const float Largest = 1.5f;

    [Bound] int _bullet_id_skill1 = 12161, _bullet_id_skill1_bao = 11, _bullet_id_skill2 = 12162, _bullet_id_skill2_bao = 11;

    public override void Skill2Update()
    {
        base.Skill2Update();
        Second.MakeReady();
    }

    /// <summary>Makes skill 2, the largest shell, ready at once.</summary>
    public override void SetCdData() => Second.MakeReady();

    protected override void Blow()
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        if (AttackTarget.Alive()) Fire(_bullet_id_skill1, _bullet_id_skill1_bao, AttackTarget, damage, isCritical, Data1, 0, Data1.Buff, 1);
    }

    protected override bool Skill2()
    {
        if (NearestFoe(Data2!.AttackDistance) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data2.DamageScale);
        Fire(_bullet_id_skill2, _bullet_id_skill2_bao, foe, damage, isCritical, Data2, Data2.Buff1, Data2.Buff2, Largest);
        return true;
    }

    void Fire(int shell, int burst, GameActor foe, int damage, bool isCritical, DataSkill data, int buff, int rule, float size)
    {
        var shot = Shot(shell, foe, damage, isCritical, data);
        BulletManager.Fire(shot with
        {
            End = foe.HitPoint,
            Buff = buff,
            Scale = shot.Scale * size,
            ExtraData = new BulletParabolaBao.Skill_bullet { BulletId = burst, Buff = rule, DamageRadiu = data.EffectiveRadiu },
        });
    }
}
