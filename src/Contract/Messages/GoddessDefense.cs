/*
 * Reads and stores progress in the goddess defense, its ranking and its reward.
 * GoddessDefenseLevelSet sends Level and MaxLevel together, so a caller changing one must fill in
 * the other too, or it goes out as 0. MaxWave and UpdateTime appear in the state record but in
 * neither set request.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class GoddessDefenseLevelSet
    {
        [Key(0)] public int Level;
        [Key(1)] public int MaxLevel;
    }

    [MessagePackObject]
    public class GoddessDefenseRankSet
    {
        [Key(0)] public int time;
        [Key(1)] public int score;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class GoddessDefenseGet
    {
        /// <summary>
        /// The state is wrapped in a record of its own, so test it for null before reading a level.
        /// </summary>
        [Key(0)] public GoddessDefense data;
    }

    [MessagePackObject]
    public class GoddessDefenseLevelSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GoddessDefenseRankGet
    {
        [Key(0)] public RankData data;
    }

    [MessagePackObject]
    public class GoddessDefenseRankSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GoddessDefenseRewardGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
    }

    [MessagePackObject]
    public class GoddessDefense
    {
        [Key(0)] public int Level;
        [Key(1)] public int MaxLevel;
        [Key(2)] public int MaxWave;
        [Key(3)] public long UpdateTime;
    }
}
