/*
 * Shows which gem sits in which slot and carries the upgrade and mosaic actions. Both actions name
 * a slot, and both replies return item changes together with slot records.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class GemUpgradeDataSend
    {
        [Key(0)] public int slotId;
    }

    /// <summary>
    /// Here gemId comes first, while GemSlotInfo puts slotId first. Both are ints, so a mix-up
    /// raises no error.
    /// </summary>
    [MessagePackObject]
    public class GemMosaicDataSend
    {
        [Key(0)] public int gemId;
        [Key(1)] public int slotId;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class GemEnterDataGet
    {
        [Key(0)] public List<GemSlotInfo> slotInfo;
    }

    [MessagePackObject]
    public class GemUpgradeDataSend
    {
        [Key(0)] public List<Item> consume;
        [Key(1)] public List<GemSlotInfo> slot_info;
    }

    [MessagePackObject]
    public class GemMosaicDataSend
    {
        [Key(0)] public List<Item> gemChange;
        [Key(1)] public List<GemSlotInfo> slotInfo;
    }

    [MessagePackObject]
    public class GemSlotInfo
    {
        [Key(0)] public int slotId;
        [Key(1)] public int gemId;
    }
}
