/// <summary>A relic has grown. It still carries its old level.</summary>
public sealed record HallowPostInfo(int type, DataHallowSortItem sortItem)
{
    public const int Star = 0, Refine = 1;
}
