/// <summary>Tells that a relic has gained a star or a refine level, before the relic's data are updated.</summary>
public sealed record HallowPostInfo(int type, DataHallowSortItem sortItem)
{
    public const int Star = 0, Refine = 1;
}
