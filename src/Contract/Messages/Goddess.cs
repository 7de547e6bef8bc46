/*
 * Carries upgrades of the goddess and of her blessings. A blessing is chosen by id, whereas
 * GoddessUpgrade has no request body here and returns the new level with the items consumed.
 * GoddessBlessItem is the stored form, an ID with its Level, listed in GameDataGet.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class GoddessBlessUpgrade
    {
        [Key(0)] public int id;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class GoddessBlessUpgrade
    {
        [Key(0)] public bool result;
        [Key(1)] public int AddTeamMax;
        [Key(2)] public int PubCountdown;
        [Key(3)] public int TreasureDailyNumber;
        [Key(4)] public List<Item> list;
    }

    [MessagePackObject]
    public class GoddessUpgrade
    {
        [Key(0)] public int level;
        [Key(1)] public List<DetailItem> consume;
    }

    [MessagePackObject]
    public class GoddessBlessItem
    {
        [Key(0)] public int ID;
        [Key(1)] public int Level;
    }
}
