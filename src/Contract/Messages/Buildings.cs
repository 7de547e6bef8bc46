/*
 * Lets the client report its buildings: the materials an unlock still needs, then unlocks and
 * updates as lists, each answered by a bare result. Building exists in both namespaces with the
 * same four positions. They are still two types, so one has to be copied into the other field by
 * field, and a new field belongs in both.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class BuildingUnlockConsumesDelete
    {
        [Key(0)] public int ID;
    }

    [MessagePackObject]
    public class BuildingUnlockConsumesSet
    {
        [Key(0)] public int ID;

        /// <summary>The materials that are still to be brought to the building.</summary>
        [Key(1)] public List<Item> Consumes;
    }

    [MessagePackObject]
    public class BuildingUnlock
    {
        [Key(0)] public List<Building> list;
    }

    /// <summary>
    /// Has the same layout as BuildingUnlock. Only the action tells them apart, so bytes sent under
    /// the wrong one decode without error.
    /// </summary>
    [MessagePackObject]
    public class BuildingUpdate
    {
        [Key(0)] public List<Building> list;
    }

    [MessagePackObject]
    public class Building
    {
        [Key(0)] public int ID;
        [Key(1)] public int Level;
        [Key(2)] public int Value1;
        [Key(3)] public int Value2;
    }

    /// <summary>
    /// Shares its layout, ID and then Consumes, with BuildingUnlockConsumesSet and with
    /// BuildingUnlockConsume in the Response namespace.
    /// </summary>
    [MessagePackObject]
    public class UnlockConsumesItem
    {
        [Key(0)] public int ID;
        [Key(1)] public List<Item> Consumes;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class BuildingUnlockConsumesDelete
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class BuildingUnlockConsumesSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class BuildingUnlock
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class BuildingUpdate
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class Building
    {
        [Key(0)] public int ID;
        [Key(1)] public int Level;
        [Key(2)] public int Value1;
        [Key(3)] public int Value2;
    }

    [MessagePackObject]
    public class BuildingUnlockConsume
    {
        [Key(0)] public int ID;
        [Key(1)] public List<Item> Consumes;
    }
}
