/// <summary>For heroes whose second skill is their company: it makes the whole team stronger.</summary>
public abstract class RoleSkillTeamBonus<TSkill1> : RoleSkill<TSkill1, DataTeamBonus> where TSkill1 : DataSkill
{
    readonly TeamBonus bonus = new();

    public override void Skill2Update()
    {
        base.Skill2Update();
        bonus.File(Role, IsArenaRole, Data2);
    }

    public override void LeaveTeam() => bonus.Withdraw();

    protected override void Destroyed()
    {
        bonus.Forget();
        base.Destroyed();
    }
}
