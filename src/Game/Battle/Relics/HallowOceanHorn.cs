/// <summary>A relic that makes all healing of the player's heroes stronger.</summary>
public sealed class HallowOceanHorn : HallowBase
{
    public override DataHallowsType Type => DataHallowsType.OceanHorn;

    /// <summary>What healing is multiplied by.</summary>
    public float Factor { get; private set; } = 1;

    protected override void Read(DataHallowsEffectItem effect)
    {
        base.Read(effect);
        Factor = 1 + effect.Param / Whole;
    }
}
