using Mosslight.Engine;

/// <summary>Jocelin, the singer: a very high note that hurts one foe, and a song that strengthens and heals friends.</summary>
public sealed class RoleSkill1107 : RoleSkill<DataSkill, RoleSkill1107.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How many friends the song strengthens and heals.</summary>
        public int TanCount;
        public int Buff1, Buff2;
    }

    [Bound] int _effect_skill1 = 3033, _effect_skill2 = 3032;

    /// <summary>Strikes with half the damage that other heroes' blows do.</summary>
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
