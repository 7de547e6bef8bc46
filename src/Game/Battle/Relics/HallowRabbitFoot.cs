/// <summary>More food while the player is away. The server counts it in; here are the numbers for its window.</summary>
public sealed class HallowRabbitFoot : HallowBase
{
    public override DataHallowsType Type => DataHallowsType.RabbitFoot;
}
