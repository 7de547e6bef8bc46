/// <summary>Piers, the guard: every few blows a heavy thrust.</summary>
public sealed class RoleSkill1003 : RoleSkill<RoleSkill1003.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        public int DamageBuff;
    }

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        int damage = Role.Attribute.Critical(Scaled(Atk, Data1.DamageScale), out bool isCritical);
        Strike(DataBlow.EffectiveRadiu, damage, isCritical, Data1.DamageBuff);
        return true;
    }
}
