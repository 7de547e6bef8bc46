/// <summary>Florian, the fencer: a fine thrust, and manners that make the whole team better.</summary>
public sealed class RoleSkill1104 : RoleSkillTeamBonus<DataSkill>
{
    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.EffectiveRadiu) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Hit(foe, damage, isCritical, Data1.Buff);
        return true;
    }
}
