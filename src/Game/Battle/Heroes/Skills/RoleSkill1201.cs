using Mosslight.Engine;

/// <summary>Clemence, the sister: her blows heal friends in place of hurting foes, and now and then she heals all friends together.</summary>
public sealed class RoleSkill1201 : RoleSkill<RoleSkill1201.DataSkill1, RoleSkill1201.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        public float TreatmentScale;

        /// <summary>The chance, in ten-thousandths, that a blow heals several friends in place of the weakest one.</summary>
        public int TriggerProbability;
    }

    public sealed class DataSkill2 : DataSkill
    {
        public float TreatmentScale;
    }

    [Bound] int AddHpEffectID = 1001;

    /// <summary>How many friends a blow heals when it heals several.</summary>
    [Bound] int _count = 2;

    protected override void Blow()
    {
        int life = Scaled(Roll(out _), Data1.TreatmentScale);
        if (Runtime.Clock.Random.Next(10000) >= Data1.TriggerProbability)
        {
            Heal(WeakestAlly(), life, AddHpEffectID);
            return;
        }
        // The farthest come first, since they are seldom looked after. The nearest is herself.
        var friends = Allies(AttackDistance);
        friends.RemoveAll(static friend => friend.Attribute == null); // a statue cannot be healed
        for (int i = friends.Count - 1, left = _count; i > 0 && left > 0; i--, left--) Heal(friends[i], life, AddHpEffectID);
    }

    protected override bool Skill2()
    {
        int life = Scaled(Roll(out _), Data2!.TreatmentScale);
        foreach (var friend in Allies(Data2.EffectiveRadiu)) Heal(friend, life, AddHpEffectID);
        return true;
    }
}
