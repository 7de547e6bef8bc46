using Mosslight.Engine;

/// <summary>A hero's blow may drop an anchor on his target.</summary>
public sealed class HallowHeavyShipAnchor : HallowBase
{
    const int Dizzy = 53;

    /// <summary>The chance that the target steps aside.</summary>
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
