/// <summary>Honora, the standard bearer: one skill hurts and weakens a foe, the other strengthens all friends near her banner.</summary>
public sealed class RoleSkill1103 : RoleSkill<RoleSkill1103.DataTwoBuffs, RoleSkill1103.DataTwoBuffs>
{
    public sealed class DataTwoBuffs : DataSkill
    {
        public int Buff1, Buff2;
    }

    protected override bool IsSkill2First => Runtime.Clock.Random.Next(2) == 0;

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.EffectiveRadiu) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Hit(foe, damage, isCritical, Data1.Buff1);
        foe.DoBuff(Data1.Buff2, damage);
        return true;
    }

    protected override bool Skill2()
    {
        foreach (var friend in Allies(Data2!.EffectiveRadiu))
        {
            friend.DoBuff(Data2.Buff1, Atk);
            friend.DoBuff(Data2.Buff2, Atk);
        }
        return true;
    }
}
