/// <summary>The skills of a hero whose second skill makes the whole team stronger as long as he is with it.</summary>
public abstract class RoleSkillTeamBonus<TSkill1> : RoleSkill<TSkill1, DataTeamBonus> where TSkill1 : DataSkill
{
    readonly TeamBonus bonus = new();

    public override void Skill2Update()
    {
        base.Skill2Update();
        bonus.Apply(Role, IsArenaRole, Data2);
    }

    public override void LeaveTeam() => bonus.Remove();

    protected override void Destroyed()
    {
        bonus.RemoveSilently();
        base.Destroyed();
    }
}
