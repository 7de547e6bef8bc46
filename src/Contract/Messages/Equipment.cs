/*
 * Moves pieces of equipment between client and server and reports what strengthening, resetting
 * and decomposing them costs or returns. A piece has both an id and an InstanceID, and the
 * strengthen requests address it by InstanceID. Whole pieces travel nested: Equip holds a list of
 * EquipAttribute, and each of those holds one EquipExtAttribute.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class EquipStrengthenUpgrade
    {
        [Key(0)] public int InstanceID;
    }

    [MessagePackObject]
    public class EquipStrengthenReset
    {
        [Key(0)] public int InstanceID;
    }

    [MessagePackObject]
    public class EquipDecompose
    {
        [Key(0)] public List<int> list;
    }

    [MessagePackObject]
    public class EquipAdd
    {
        [Key(0)] public List<Equip> list;
    }

    [MessagePackObject]
    public class EquipModify
    {
        [Key(0)] public List<Equip> list;
    }

    [MessagePackObject]
    public class EquipDelete
    {
        [Key(0)] public List<int> list;
    }

    /// <summary>
    /// Repeats the layout of Response.Equip, yet the two are unrelated types to the compiler, so
    /// passing a received piece back means copying it field by field, nested attributes included.
    /// Change the keys of both together.
    /// </summary>
    [MessagePackObject]
    public class Equip
    {
        [Key(0)] public int id;
        [Key(1)] public int InstanceID;
        [Key(2)] public bool IsEquip;
        [Key(3)] public List<EquipAttribute> RandomAttributes;
        [Key(4)] public int Score;
        [Key(5)] public int StrengthenLv;
    }

    /// <summary>
    /// Travels as a nested array: Quality 3, attr 12, val 50 and Score 80 become [3, [12, 50], 80].
    /// Attribute can be null, so test it before reading attr or val.
    /// </summary>
    [MessagePackObject]
    public class EquipAttribute
    {
        [Key(0)] public int Quality;
        [Key(1)] public EquipExtAttribute Attribute;
        [Key(2)] public int Score;
    }

    [MessagePackObject]
    public class EquipExtAttribute
    {
        [Key(0)] public int attr;
        [Key(1)] public int val;
    }
}

namespace VDKNetWork.Response
{
    /// <summary>
    /// Returns the InstanceID and the resulting level, so this reply can be applied without looking
    /// back at the request.
    /// </summary>
    [MessagePackObject]
    public class EquipStrengthenUpgrade
    {
        [Key(0)] public int InstanceID;
        [Key(1)] public int StrengthenLv;
        [Key(2)] public List<DetailItem> Consume;
    }

    /// <summary>
    /// Holds the returned items but neither InstanceID nor level, so the caller has to remember
    /// which piece it asked to reset.
    /// </summary>
    [MessagePackObject]
    public class EquipStrengthenReset
    {
        [Key(0)] public List<DetailItem> Reward;
    }

    [MessagePackObject]
    public class EquipDecompose
    {
        [Key(0)] public List<DetailItem> Reward;
    }

    [MessagePackObject]
    public class EquipDataGet
    {
        [Key(0)] public int InstanceID;
        [Key(1)] public List<Equip> Equips;
    }

    [MessagePackObject]
    public class EquipAdd
    {
        [Key(0)] public bool result;
        [Key(1)] public int InstanceID;
    }

    [MessagePackObject]
    public class EquipMaxIdGet
    {
        [Key(0)] public int InstanceID;
    }

    [MessagePackObject]
    public class EquipModify
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class EquipDelete
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class Equip
    {
        [Key(0)] public int id;
        [Key(1)] public int InstanceID;
        [Key(2)] public bool IsEquip;
        [Key(3)] public List<EquipAttribute> RandomAttributes;
        [Key(4)] public int Score;
        [Key(5)] public int StrengthenLv;
    }

    [MessagePackObject]
    public class EquipAttribute
    {
        [Key(0)] public int Quality;
        [Key(1)] public EquipExtAttribute Attribute;
        [Key(2)] public int Score;
    }

    [MessagePackObject]
    public class EquipExtAttribute
    {
        [Key(0)] public int attr;
        [Key(1)] public int val;
    }
}
