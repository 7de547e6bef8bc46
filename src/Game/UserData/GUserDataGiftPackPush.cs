/// <summary>The gift packs that are offered at certain moments.</summary>
public class GUserDataGiftPackPush(GUserData root) : GUserDataBase(root)
{
    /// <summary>When the packs on offer end, in UTC seconds.</summary>
    public List<long> Deadlines { get; } = [];

    public bool IsHasGiftPackPush => Deadlines.Count > 0;

    public override void DataClear() => Deadlines.Clear();

    /// <summary>0 without an offer.</summary>
    public long GetFirstExpireTime()
    {
        long first = 0;
        foreach (long deadline in Deadlines)
            if (first == 0 || deadline < first) first = deadline;
        return first;
    }
}
