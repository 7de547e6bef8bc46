/*
 * Reports daily challenge state as a list of records tagged by Type, and takes the requests that
 * change it. Level and MaxLevel have separate set requests, so sending one does not carry the
 * other. The replies to those requests hold a bool alone, so the new numbers come from the
 * caller's own request or from DailyChallengeGet.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class DailyChallengeLevelSet
    {
        [Key(0)] public int Type;
        [Key(1)] public int Level;
    }

    /// <summary>
    /// Has the same two-int layout as DailyChallengeLevelSet, so the bytes cannot tell them apart.
    /// </summary>
    [MessagePackObject]
    public class DailyChallengeMaxLevelSet
    {
        [Key(0)] public int Type;
        [Key(1)] public int Level;
    }

    [MessagePackObject]
    public class DailyChallengeUsed
    {
        [Key(0)] public int Type;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class DailyChallengeGet
    {
        [Key(0)] public List<DailyChallenge> DailyChallengeDatas;
    }

    [MessagePackObject]
    public class DailyChallengeLevelSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class DailyChallengeMaxLevelSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class DailyChallengeUsed
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class DailyChallenge
    {
        [Key(0)] public int Type;
        [Key(1)] public int Level;
        [Key(2)] public int MaxLevel;
        [Key(3)] public int Number;
    }
}
