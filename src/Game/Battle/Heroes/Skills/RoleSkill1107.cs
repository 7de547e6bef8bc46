using Mosslight.Engine;

/// <summary>Jocelin, the singer: one very high note, and a song that gives friends courage.</summary>
public sealed class RoleSkill1107 : RoleSkill<DataSkill, RoleSkill1107.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How many friends hear it.</summary>
        public int TanCount;
        public int Buff1, Buff2;
    }

    [Bound] int _effect_skill1 = 3033, _effect_skill2 = 3032;

    /// <summary>His blow does half the damage of others'.</summary>
    protected override void Blow()
    {
        int damage = Roll(out bool isCritical) / 2;
        Strike(DataBlow.EffectiveRadiu, damage, isCritical);
    }

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.EffectiveRadiu) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        foe.AddEffect(_effect_skill1, foe.BodyOffset);
        Hit(foe, damage, isCritical);
        return true;
    }

    protected override bool Skill2()
    {
        foreach (var friend in Allies(Data2!.EffectiveRadiu).Take(Data2.TanCount))
        {
            friend.DoBuff(Data2.Buff1, Atk);
            friend.DoBuff(Data2.Buff2, Atk);
            friend.AddEffect(_effect_skill2, friend.BodyOffset);
        }
        return true;
    }
}
