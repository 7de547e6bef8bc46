/*
 * Carries the bodies of the handshake, heartbeat, code redemption, cheat-test, tracking and notice
 * messages, which MessagePack writes as arrays ordered by the integer keys. Requests and responses
 * sit in two namespaces so that a pair can share one class name; code that imports both must
 * qualify it. Field names do not travel: renaming a field keeps the format, while renumbering it
 * makes the other end read a different element. An array that ends early leaves the later fields
 * at null, 0 or false.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    /// <summary>
    /// Build the text in two passes: turn the header object into JSON text first, then store that
    /// text as a string value, which escapes its quotes.
    /// </summary>
    [MessagePackObject]
    public class Hello
    {
        /// <summary>JSON text. Its member "header" is a string that holds JSON text once more.</summary>
        [Key(0)] public string data;
    }

    [MessagePackObject]
    public class Heartbeat
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class RedeemCodeExchange
    {
        [Key(0)] public string code;
    }

    [MessagePackObject]
    public class TestTimeCheat
    {
        [Key(0)] public int timestamp;
        [Key(1)] public bool isFixed;
    }

    [MessagePackObject]
    public class TestTaskMainCheat
    {
        [Key(0)] public int taskID;
        [Key(1)] public int progress;
    }

    [MessagePackObject]
    public class TestBuildingCheat
    {
        [Key(0)] public int buildingID;
    }

    [MessagePackObject]
    public class TrackUser
    {
        [Key(0)] public TrackType type;

        /// <summary>JSON text, or empty.</summary>
        [Key(1)] public string properties;
    }

    [MessagePackObject]
    public class StatisticPointSet
    {
        [Key(0)] public List<StatisticPoint> list;
    }

    [MessagePackObject]
    public class StatisticPoint
    {
        /// <summary>
        /// Four ints in a row: swapping two keys on one end still reads without an error and only
        /// puts the numbers in the wrong fields.
        /// </summary>
        [Key(0)] public int op;
        [Key(1)] public int point;
        [Key(2)] public int target;
        [Key(3)] public int value;
    }

    /// <summary>What a <see cref="TrackUser"/> message tells of. Each kind has properties of its own.</summary>
    public enum TrackType
    {
        /// <summary>
        /// MessagePack writes an enum as its number by default, so TrackTypeChargeOrder travels as
        /// 5. Give a new kind the next free value, 7, because shifting the others would change what
        /// existing senders mean.
        /// </summary>
        TrackTypeNewPlayerGuide = 0,
        TrackTypeMapState = 1,
        TrackTypeBattleFuben = 2,
        TrackTypeBattleDungeon = 3,
        TrackTypeTeamLose = 4,
        TrackTypeChargeOrder = 5,
        TrackTypeAdWatch = 6,
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class Hello
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class Heartbeat
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class RedeemCodeExchange
    {
        [Key(0)] public List<DetailItem> rewards;
    }

    [MessagePackObject]
    public class TestTimeCheat
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TestTimeCheatGet
    {
        [Key(0)] public int timestamp;
        [Key(1)] public bool isFixed;
    }

    [MessagePackObject]
    public class TestTaskMainCheat
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TestBuildingCheat
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TrackUser
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class StatisticPointSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class UserKickOutReceive
    {
        [Key(0)] public int reason;
    }

    [MessagePackObject]
    public class DialogTipMessageReceive
    {
        [Key(0)] public List<DialogTipMessageData> messages;
    }

    [MessagePackObject]
    public class DialogTipMessageData
    {
        [Key(0)] public string language;
        [Key(1)] public string content;
    }
}
