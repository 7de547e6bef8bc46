/*
 * Carries dungeon runs from start to completion, the sweep that takes only an id, and the score
 * rewards. A run is reported in two requests that both name the dungeon by id, and the second adds
 * whether it succeeded. Scores come back from completion and sweep, while the boxes tied to a
 * score sit in DungeonScoreTask, which reaches the client wrapped in Dungeon.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class DungeonChallengeStart
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class DungeonChallengeCompleted
    {
        [Key(0)] public int id;
        [Key(1)] public bool success;
    }

    [MessagePackObject]
    public class DungeonSweep
    {
        [Key(0)] public int id;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class DungeonDataGet
    {
        [Key(0)] public List<DungeonItem> items;
    }

    [MessagePackObject]
    public class DungeonChallengeStart
    {
        [Key(0)] public bool result;
        [Key(1)] public int lastId;
        [Key(2)] public List<DetailItem> consume;
    }

    [MessagePackObject]
    public class DungeonChallengeCompleted
    {
        [Key(0)] public int score;
    }

    [MessagePackObject]
    public class DungeonScoreRewardGet
    {
        [Key(0)] public List<DetailItem> items;
        /// <summary>
        /// The items are one flat list beside these ids, so the reply does not show which id gave
        /// which item.
        /// </summary>
        [Key(1)] public List<int> successIds;
    }

    [MessagePackObject]
    public class DungeonSweep
    {
        [Key(0)] public int score;
        [Key(1)] public List<DetailItem> items;
    }

    [MessagePackObject]
    public class DungeonItem
    {
        [Key(0)] public int id;
        [Key(1)] public bool unlock;
        [Key(2)] public bool isGet;
    }

    [MessagePackObject]
    public class Dungeon
    {
        [Key(0)] public DungeonScoreTask scoreTask;
    }

    [MessagePackObject]
    public class DungeonScoreTask
    {
        [Key(0)] public int score;
        [Key(1)] public List<TaskBox> taskBox;
    }
}
