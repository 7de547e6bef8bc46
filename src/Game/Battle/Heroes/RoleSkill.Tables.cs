/// <summary>A hero's skills, with their values from the tables; see <see cref="RoleSkill"/>.</summary>
/// <typeparam name="TSkill1">The record of skill 1's values.</typeparam>
/// <typeparam name="TSkill2">The record of skill 2's values.</typeparam>
public abstract class RoleSkill<TSkill1, TSkill2> : RoleSkill where TSkill1 : DataSkill where TSkill2 : DataSkill
{
    DataSkill? blow;

    static GDataSkill Table => GConfigData.Instance.DSkill;

    /// <summary>The blow's values from the tables. Heroes whose first skill is their blow use those of skill 1.</summary>
    protected override DataSkill DataBlow => blow ?? Data1;
    protected TSkill1 Data1 => (TSkill1)First.Data!;

    /// <summary>Skill 2's values from the tables; null while the skill is locked.</summary>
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
