using Mosslight.Engine;

/// <summary>Linnet, the archer: every few shots a volley at several enemies.</summary>
public sealed class RoleSkill1002 : RoleSkill<RoleSkill1002.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        public int TargetCount;
        public int DamageBuff;
    }

    [Bound] int _bullet_id;

    protected override void Blow() => Shoot(_bullet_id);

    /// <summary>Shoots at several foes. All arrows do the same damage, and all or none of them are critical.</summary>
    protected override bool Skill1()
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        foreach (var foe in Foes(AttackDistance).Take(Data1.TargetCount))
            Shoot(_bullet_id, foe, damage, isCritical, DataBlow, Data1.DamageBuff);
        return true;
    }
}
