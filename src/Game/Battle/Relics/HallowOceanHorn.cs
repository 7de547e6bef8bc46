/// <summary>All healing does more.</summary>
public sealed class HallowOceanHorn : HallowBase
{
    public override DataHallowsType Type => DataHallowsType.OceanHorn;

    /// <summary>What healing is multiplied by.</summary>
    public float Factor { get; private set; } = 1;

    public override void UpdateHallowsData()
    {
        base.UpdateHallowsData();
        if (_dataHallowsItem is not { isGet: true }) return;
        ParameArry = [Effect.Param];
        Factor = 1 + Effect.Param / GConfigData.Instance.DParameter.Data.Percentage;
    }
}
