/// <summary>
/// A relic that lets a harmful kind of buff take hold only now and then, on friend and foe alike. Chance decides once in a frame: a blow that
/// hits a crowd brings its buff to everybody or to nobody.
/// </summary>
public abstract class HallowBuffBlocker : HallowBase
{
    public sealed class Parame3
    {
        /// <summary>The chance that the buff takes hold, in ten-thousandths.</summary>
        public float Probability;
        public DataBuffType BuffType;
    }

    float chance;
    long drawnIn = -1;
    bool isTaking;

    public DataBuffType BuffTypes { get; protected set; }

    public bool IsTakingHold()
    {
        long frame = Runtime.Clock.Frame;
        if (frame != drawnIn) (drawnIn, isTaking) = (frame, Roll(chance));
        return isTaking;
    }

    protected override void Read(DataHallowsEffectItem effect)
    {
        var record = Record<Parame3>(effect);
        chance = record?.Probability ?? effect.Param;
        if (record != null) BuffTypes = record.BuffType;
        ParameArry = [chance];
    }
}

public sealed class HallowBandaids : HallowBuffBlocker
{
    public HallowBandaids() => BuffTypes = DataBuffType.Bleeding;
    public override DataHallowsType Type => DataHallowsType.Bandaids;
}

public sealed class HallowGarlic : HallowBuffBlocker
{
    public override DataHallowsType Type => DataHallowsType.Garlic;
}

public sealed class HallowScreamingTurkey : HallowBuffBlocker
{
    public override DataHallowsType Type => DataHallowsType.ScreamingTurkey;
}

public sealed class HallowIceCream : HallowBuffBlocker
{
    public override DataHallowsType Type => DataHallowsType.IceCream;
}
