/// <summary>Barnaby, the woodcutter: his axe fells more, and his company makes the whole team stronger.</summary>
public sealed class RoleSkill1004 : RoleSkillTeamBonus<RoleSkill1004.DataSkill1>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>What a stroke takes besides the usual one.</summary>
        public int LoggingDamage;
    }

    public override void Skill1Update()
    {
        base.Skill1Update();
        TreeDamage = 1 + Data1.LoggingDamage;
    }

    protected override void Blow() => Strike();
}
