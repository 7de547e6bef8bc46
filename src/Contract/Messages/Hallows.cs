/*
 * Carries the two kinds of divination and the two ways to raise a hallow, by star and by refining.
 * Divination requests send a count and get rewards back with one updated counter. The upgrade
 * replies hold a bool alone, so the new refiningLevel or starLevel has to be read through
 * HallowsDataGet.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class HallowsOrdinaryDivination
    {
        [Key(0)] public int num;
    }

    [MessagePackObject]
    public class HallowsSeniorDivination
    {
        [Key(0)] public int num;
    }

    [MessagePackObject]
    public class HallowsRisingStarUpgrade
    {
        [Key(0)] public int hallowsId;
    }

    [MessagePackObject]
    public class HallowsRefiningUpgrade
    {
        [Key(0)] public int hallowsId;
    }
}

namespace VDKNetWork.Response
{
    /// <summary>
    /// Gives both counters at once; afterwards each divination reply renews just one of them, so a
    /// client keeps the other as it was.
    /// </summary>
    [MessagePackObject]
    public class HallowsDivinationEnterGet
    {
        [Key(0)] public int seniorDivination;
        [Key(1)] public int divinationPoints;
    }

    [MessagePackObject]
    public class HallowsOrdinaryDivination
    {
        [Key(0)] public List<Item> reward;
        [Key(1)] public int divinationPoints;
    }

    /// <summary>
    /// Key 1 is seniorDivination here but divinationPoints in the ordinary reply. Reading one as
    /// the other raises no error.
    /// </summary>
    [MessagePackObject]
    public class HallowsSeniorDivination
    {
        [Key(0)] public List<Item> reward;
        [Key(1)] public int seniorDivination;
    }

    [MessagePackObject]
    public class HallowsRisingStarUpgrade
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class HallowsRefiningUpgrade
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class HallowsDataGet
    {
        [Key(0)] public List<HallowsData> hallows;
    }

    [MessagePackObject]
    public class HallowsData
    {
        [Key(0)] public int id;
        [Key(1)] public int refiningLevel;
        [Key(2)] public int starLevel;
    }
}
