using Mosslight.Engine;

/// <summary>Posy, the herb girl: every few shots she heals the weakest friend.</summary>
public sealed class RoleSkill1005 : RoleSkill<RoleSkill1005.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        public float TreatmentScale;
    }

    [Bound] int _bullet_id;
    [Bound] int AddHpEffectID = 1001;

    protected override void Blow() => Shoot(_bullet_id);

    protected override bool Skill1()
    {
        Heal(WeakestAlly(), Scaled(Roll(out _), Data1.TreatmentScale), AddHpEffectID);
        return true;
    }
}
