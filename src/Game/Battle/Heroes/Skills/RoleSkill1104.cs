/// <summary>Florian, the fencer: every few blows a strong thrust, and more critical hits for the whole team as long as he is in it.</summary>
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
