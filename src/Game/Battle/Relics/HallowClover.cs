/// <summary>A relic that gives every skill a chance to be ready again at once.</summary>
public sealed class HallowClover : HallowBase
{
    float chance;

    public override DataHallowsType Type => DataHallowsType.Clover;

    public bool IsNeedCD() => !Roll(chance);

    protected override void Read(DataHallowsEffectItem effect)
    {
        base.Read(effect);
        chance = effect.Param;
    }
}
