using Mosslight.Engine;

/// <summary>Scarlett, the pirate: one skill shoots a bolt at every foe in range, the other shoots many bolts in a fan.</summary>
public sealed class RoleSkill1217 : RoleSkill<DataSkill, RoleSkill1217.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>The number of bolts in the fan, less one.</summary>
        public int BulletCount;

        /// <summary>The angle between two neighbouring bolts of the fan, in degrees.</summary>
        public float BulletAngle;
    }

    [Bound] int _bullet_id = 4011, _bullet_id_skill1 = 4012;

    protected override void Blow() => Shoot(_bullet_id);

    protected override bool Skill1()
    {
        var foes = Foes(AttackDistance);
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        foreach (var foe in foes) Shoot(_bullet_id_skill1, foe, damage, isCritical, Data1, Data1.Buff);
        return foes.Count > 0;
    }

    protected override bool Skill2()
    {
        if (!AttackTarget.Alive()) return true;
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        var shot = Shot(_bullet_id_skill1, AttackTarget, damage, isCritical, Data2) with { Buff = Data2.Buff, ExtraData = true };
        var middle = Aim.Direction(shot.Start, shot.End);
        for (int i = 0; i <= Data2.BulletCount; i++)
            BulletManager.Fire(shot with { End = shot.Start + Aim.Turn(middle, Data2.BulletAngle * (Data2.BulletCount / 2f - i)) });
        return true;
    }
}
