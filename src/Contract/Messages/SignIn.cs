/*
 * Handles two seven-day activities: the daily sign-in, and a set of goals with progress, score and
 * rewards. Sign-in replies bring the days with their states, so the caller can redraw them from
 * the reply. The goals reuse TaskItem and TaskBox from the task messages, which means that a
 * change to those records also changes the bytes sent here.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class ActivityGoal7DayCurrentSet
    {
        [Key(0)] public int ID;
        [Key(1)] public int Current;
    }

    [MessagePackObject]
    public class ActivityGoal7DayScoreGet
    {
        /// <summary>
        /// Several numbers may be asked for at once; the reply's successIds tells which of them
        /// went through.
        /// </summary>
        [Key(0)] public List<int> list;
    }

    [MessagePackObject]
    public class ActivityGoal7DayRewardGet
    {
        [Key(0)] public List<int> list;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class ActivitySignIn7DayDataGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<SignInData> Items;
    }

    [MessagePackObject]
    public class ActivitySignIn7DaySign
    {
        [Key(0)] public bool result;
        [Key(1)] public List<SignInData> Items;
        /// <summary>
        /// Follows the two fields shared with ActivitySignIn7DayDataGet and holds the items gained
        /// by signing.
        /// </summary>
        [Key(2)] public List<Item> list;
    }

    [MessagePackObject]
    public class ActivityGoal7DayDataGet
    {
        [Key(0)] public bool result;
        [Key(1)] public int Day;
        [Key(2)] public int RemindTime;
        [Key(3)] public int Score;
        [Key(4)] public List<TaskItem> TaskItemList;
        [Key(5)] public List<TaskBox> TaskBoxList;
    }

    [MessagePackObject]
    public class ActivityGoal7DayCurrentSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class ActivityGoal7DayScoreGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
        /// <summary>
        /// Compare with the numbers requested: for a request of [1, 2, 3] and successIds [1, 3],
        /// number 2 was not granted. The single result flag can't show this.
        /// </summary>
        [Key(2)] public List<int> successIds;
    }

    [MessagePackObject]
    public class ActivityGoal7DayRewardGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
        [Key(2)] public List<int> successIds;
    }

    [MessagePackObject]
    public class ActivityGoal7DayTimeSetReceive
    {
        [Key(0)] public long remindTime;
    }

    [MessagePackObject]
    public class SignInData
    {
        /// <summary>
        /// Each entry names its day, so match on this value rather than on the place in the list.
        /// </summary>
        [Key(0)] public int Day;

        /// <summary>1 claimed, 2 to be claimed, 3 still to come.</summary>
        [Key(1)] public int State;
    }
}
