using Mosslight.Engine;

/// <summary>Clemence, the sister: heals where others strike, and all together now and then.</summary>
public sealed class RoleSkill1201 : RoleSkill<RoleSkill1201.DataSkill1, RoleSkill1201.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        public float TreatmentScale;

        /// <summary>Ten-thousandths: how often she heals others than the weakest.</summary>
        public int TriggerProbability;
    }

    public sealed class DataSkill2 : DataSkill
    {
        public float TreatmentScale;
    }

    [Bound] int AddHpEffectID = 1001;

    /// <summary>How many others.</summary>
    [Bound] int _count = 2;

    protected override void Blow()
    {
        int life = Scaled(Roll(out _), Data1.TreatmentScale);
        if (Runtime.Clock.Random.Next(10000) >= Data1.TriggerProbability)
        {
            Heal(WeakestAlly(), life, AddHpEffectID);
            return;
        }
        // The nearest is herself; those far away are seldom looked after.
        var friends = Allies(AttackDistance);
        friends.RemoveAll(static friend => friend.Attribute == null);       // a statue cannot be healed
        for (int i = friends.Count - 1, left = _count; i > 0 && left > 0; i--, left--) Heal(friends[i], life, AddHpEffectID);
    }

    protected override bool Skill2()
    {
        int life = Scaled(Roll(out _), Data2!.TreatmentScale);
        foreach (var friend in Allies(Data2.EffectiveRadiu)) Heal(friend, life, AddHpEffectID);
        return true;
    }
}
