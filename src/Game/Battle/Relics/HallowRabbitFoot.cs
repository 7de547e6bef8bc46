/// <summary>
/// A relic that brings more food while the player is away. The server adds the food; this class only holds the numbers of the relic's
/// description.
/// </summary>
public sealed class HallowRabbitFoot : HallowBase
{
    public override DataHallowsType Type => DataHallowsType.RabbitFoot;
}
