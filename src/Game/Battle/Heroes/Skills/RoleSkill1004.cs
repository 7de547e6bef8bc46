/// <summary>Barnaby, the woodcutter: his axe fells more, and the whole team is stronger as long as he is in it.</summary>
public sealed class RoleSkill1004 : RoleSkillTeamBonus<RoleSkill1004.DataSkill1>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The damage that a stroke does to trees besides the usual 1.</summary>
        public int LoggingDamage;
    }

    public override void Skill1Update()
    {
        base.Skill1Update();
        TreeDamage = 1 + Data1.LoggingDamage;
    }

    protected override void Blow() => Strike();
}
