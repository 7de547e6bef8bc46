/// <summary>The gift packs that are offered at certain moments.</summary>
public class GUserDataGiftPackPush(GUserData root) : GUserDataBase(root)
{
    public bool IsHasGiftPackPush { get; private set; }

    public override void DataClear() => IsHasGiftPackPush = false;
}
