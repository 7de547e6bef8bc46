using System.Numerics;
using Mosslight.Engine;

/// <summary>Roderic, the swordsman: wide blows, and every few of them a sweep before him.</summary>
public sealed class RoleSkill1101 : RoleSkill<DataSkill, DataSkill>
{
    /// <summary>Where the middle of the sweep lies, from the hero's feet, when he looks to the right.</summary>
    [Bound] Vector2 _skill_2_offest = new(0.8f, 0);

    protected override void Blow()
    {
        int damage = Roll(out bool isCritical);
        Strike((Data2 ?? DataBlow).EffectiveRadiu, damage, isCritical);
    }

    /// <summary>Sweeps over all foes before the hero. Once skill 2 has widened his blows, the sweep is as wide as these.</summary>
    protected override bool Skill1()
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        var middle = At + _skill_2_offest * new Vector2(Picture.ScaleX, 1);
        CloseAttack(middle, (Data2 ?? Data1).EffectiveRadiu, damage, isCritical, Data1.Buff);
        return true;
    }
}
