/// <summary>Barnaby, the woodcutter: his axe fells more, and his company makes the whole team stronger.</summary>
public sealed class RoleSkill1004 : RoleSkill<RoleSkill1004.DataSkill1, DataTeamBonus>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>What a stroke takes besides the usual one.</summary>
        public int LoggingDamage;
    }

    readonly TeamBonus bonus = new();

    public override void Skill1Update()
    {
        base.Skill1Update();
        TreeDamage = 1 + Data1.LoggingDamage;
    }

    public override void Skill2Update()
    {
        base.Skill2Update();
        bonus.File(Role, IsArenaRole, Data2);
    }

    public override void LeaveTeam() => bonus.Withdraw();

    protected override void Blow() => Strike();

    protected override void Destroyed()
    {
        bonus.Forget();
        base.Destroyed();
    }
}
