using Mosslight.Engine;

/// <summary>A relic that may drop an anchor on the target of a hero's blow, and so stun it.</summary>
public sealed class HallowHeavyShipAnchor : HallowBase
{
    const int Dizzy = 53;

    /// <summary>The chance that the anchor misses, in ten-thousandths.</summary>
    float miss;

    public override DataHallowsType Type => DataHallowsType.HeavyShipAnchor;

    public void IsVertigo(RoleCon hero)
    {
        if (!Roll(miss) && hero.SkillCon.AttackTarget is { } target && target.Alive()) target.DoBuff(Dizzy, 0);
    }

    protected override void Read(DataHallowsEffectItem effect)
    {
        base.Read(effect);
        miss = effect.Param;
    }
}
