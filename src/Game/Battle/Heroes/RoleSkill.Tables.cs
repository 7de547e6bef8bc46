/// <summary>A hero's skills with the records that the tables fill; see <see cref="RoleSkill"/>.</summary>
/// <typeparam name="TSkill1">What the tables say about skill 1.</typeparam>
/// <typeparam name="TSkill2">And about skill 2.</typeparam>
public abstract class RoleSkill<TSkill1, TSkill2> : RoleSkill where TSkill1 : DataSkill where TSkill2 : DataSkill
{
    DataSkill? blow;

    static GDataSkill Table => GConfigData.Instance.DSkill;

    /// <summary>What the tables say about the blow. Some heroes have none of their own: their first skill is a blow.</summary>
    protected override DataSkill DataBlow => blow ?? Data1;
    protected TSkill1 Data1 => (TSkill1)First.Data!;

    /// <summary>Null while the skill is locked.</summary>
    protected TSkill2? Data2 => (TSkill2?)Second.Data;

    protected override void InitSkill(int id)
    {
        if (First.Has(id)) return;
        blow = Table.GetSkillData<DataSkill>(id);
        AttackDistance = blow.AttackDistance;
    }

    public override void Skill1Update()
    {
        First.Use(Table.GetSkillData<TSkill1>(First.ID));
        if (blow == null) AttackDistance = Data1.AttackDistance;
    }

    public override void Skill2Update() => Second.Use(IsUnlockSkill2 ? Table.GetSkillData<TSkill2>(Second.ID) : null);
}
