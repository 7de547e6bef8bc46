using Mosslight.Engine;

/// <summary>The skills of heroes who have no class of their own: they strike or shoot, and their skills only add to their attributes.</summary>
public sealed class RoleSkillPlain : RoleSkill<DataSkill, DataSkill>
{
    [Bound] int _bullet_id = 1;

    protected override bool IsDue(SkillSlot slot) => false;

    protected override void Blow()
    {
        if (DataBlow.BulletSpeed > 0) Shoot(_bullet_id);
        else Strike();
    }
}
