/// <summary>Tells that a relic has gained a star or a refine level. The relic passed here still carries its old one.</summary>
public sealed record HallowPostInfo(int type, DataHallowSortItem sortItem)
{
    public const int Star = 0, Refine = 1;
}
