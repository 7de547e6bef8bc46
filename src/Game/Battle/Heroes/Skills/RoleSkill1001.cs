/// <summary>Garrick, the miner: his pick breaks more ore.</summary>
public sealed class RoleSkill1001 : RoleSkill<RoleSkill1001.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The damage that a stroke does to ore besides the usual 1.</summary>
        public int MiningDamage;
    }

    public override void Skill1Update()
    {
        base.Skill1Update();
        OreDamage = 1 + Data1.MiningDamage;
    }

    protected override void Blow() => Strike();
}
