/*
 * Tracks the main, daily and weekly tasks: reporting progress, claiming rewards and claiming score
 * boxes. The main task is a single TaskItem, while the daily and weekly sets are each a TaskData
 * with a score, tasks and boxes. The daily and weekly messages have matching layouts, so a change
 * to one normally calls for the same change to the other. Reward replies return the task state
 * together with the items, which saves a second request.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class TaskMainCurrentSet
    {
        /// <summary>
        /// No task number goes with it, because there is just one main task at a time, unlike the
        /// daily and weekly sets, which send ID first.
        /// </summary>
        [Key(0)] public int Current;
    }

    [MessagePackObject]
    public class TaskMainRewardGet
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class TaskDailyCurrentSet
    {
        [Key(0)] public int ID;
        [Key(1)] public int Current;
    }

    [MessagePackObject]
    public class TaskDailyRewardGet
    {
        [Key(0)] public List<int> list;
    }

    [MessagePackObject]
    public class TaskDailyScoreGet
    {
        [Key(0)] public List<int> list;
    }

    [MessagePackObject]
    public class TaskWeeklyCurrentSet
    {
        [Key(0)] public int ID;
        [Key(1)] public int Current;
    }

    [MessagePackObject]
    public class TaskWeeklyRewardGet
    {
        [Key(0)] public List<int> list;
    }

    [MessagePackObject]
    public class TaskWeeklyScoreGet
    {
        [Key(0)] public List<int> list;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class TaskMainGet
    {
        [Key(0)] public TaskItem TaskMain;
    }

    [MessagePackObject]
    public class TaskMainCurrentSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TaskMainRewardGet
    {
        [Key(0)] public bool result;
        /// <summary>
        /// The main task after the claim, to replace the one held by the caller. It can be null, so
        /// test it before reading its ID.
        /// </summary>
        [Key(1)] public TaskItem TaskMain;
        /// <summary>
        /// Uses DetailItem, so the new totals are in Final; the daily and weekly replies use Item
        /// and give changes alone.
        /// </summary>
        [Key(2)] public List<DetailItem> list;
    }

    [MessagePackObject]
    public class TaskDailyGet
    {
        [Key(0)] public TaskData Data;
    }

    [MessagePackObject]
    public class TaskDailyCurrentSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TaskDailyRewardGet
    {
        [Key(0)] public bool result;
        [Key(1)] public TaskData TaskDaily;
        [Key(2)] public List<Item> list;
        [Key(3)] public List<int> successIds;
        /// <summary>
        /// Last in the array, so a shorter message without it still decodes and leaves false.
        /// </summary>
        [Key(4)] public bool warOrderUpgrade;
    }

    [MessagePackObject]
    public class TaskDailyScoreGet
    {
        [Key(0)] public bool result;
        /// <summary>
        /// At position 1, whereas the reward replies have it at 3, behind the task data and items.
        /// This reply lists no items.
        /// </summary>
        [Key(1)] public List<int> successIds;
        [Key(2)] public int Score;
    }

    [MessagePackObject]
    public class TaskWeeklyGet
    {
        [Key(0)] public TaskData Data;
    }

    [MessagePackObject]
    public class TaskWeeklyCurrentSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TaskWeeklyRewardGet
    {
        [Key(0)] public bool result;
        [Key(1)] public TaskData TaskWeekly;
        [Key(2)] public List<Item> list;
        [Key(3)] public List<int> successIds;
        [Key(4)] public bool warOrderUpgrade;
    }

    [MessagePackObject]
    public class TaskWeeklyScoreGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<int> successIds;
        [Key(2)] public int Score;
    }

    [MessagePackObject]
    public class TaskMainModifyReceive
    {
        [Key(0)] public int ID;
        [Key(1)] public int Current;
        /// <summary>
        /// TargetPoint and Target are sent with the progress here, because a TaskItem holds Current
        /// without any goal to measure it against.
        /// </summary>
        [Key(2)] public int TargetPoint;
        [Key(3)] public int Target;
    }

    [MessagePackObject]
    public class TaskBox
    {
        [Key(0)] public int ID;
        /// <summary>
        /// Taken or not, and nothing about being within reach; that depends on the Score in the
        /// TaskData around it.
        /// </summary>
        [Key(1)] public bool IsGet;
    }

    [MessagePackObject]
    public class TaskData
    {
        [Key(0)] public int Score;
        [Key(1)] public List<TaskItem> TaskItems;
        [Key(2)] public List<TaskBox> TaskBox;
    }

    [MessagePackObject]
    public class TaskItem
    {
        [Key(0)] public int ID;
        [Key(1)] public int Current;
        /// <summary>
        /// Separate from Current, since finishing a task and claiming its reward are different
        /// steps: a task can be complete with this still false.
        /// </summary>
        [Key(2)] public bool IsGet;
    }
}
