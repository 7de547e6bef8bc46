/*
 * Asks for an alchemy synthesis by id and reports its outcome, including the level and proficiency
 * that AlchemyDataGet also delivers on their own.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class AlchemySynthesis
    {
        [Key(0)] public int id;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class AlchemySynthesis
    {
        /// <summary>
        /// Two flags side by side: swapping their numbers would decode without error.
        /// </summary>
        [Key(0)] public bool isUpgrade;
        [Key(1)] public bool isSuccess;
        [Key(2)] public int lv;
        [Key(3)] public int proficiency;
        [Key(4)] public List<Item> itemChange;
    }

    [MessagePackObject]
    public class AlchemyDataGet
    {
        [Key(0)] public int lv;
        [Key(1)] public int proficiency;
    }
}
