/// <summary>The pieces of equipment. The client makes them, the server keeps them.</summary>
public class GUserDataEquip(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, UserData.Equip> _dic_equips = [];
    int EquipInstanceID;

    public int Count => _dic_equips.Count;

    /// <summary>Takes the pieces out of the game data, before the snapshot is made of it.</summary>
    public void SetData(List<Response.Equip>? equips)
    {
        DataClear();
        foreach (var piece in UserData.Equip.FromNetList(equips)) Keep(piece);
    }

    public override void DataClear()
    {
        _dic_equips.Clear();
        EquipInstanceID = 0;
    }

    /// <summary>Makes a new piece with attributes of its own.</summary>
    public void EquipGet(int id)
    {
        var config = GConfigData.Instance;
        var row = config.DEquip.EquipInfo(id);
        var piece = new UserData.Equip { ID = id, InstanceID = EquipInstanceID + 1 };
        var groups = new List<int>(row.Rndpro);
        for (int left = config.DParameter.EquipAttributeNumber(row.Quality); left > 0 && groups.Count > 0; left--)
        {
            int group = config.Random.Next(groups.Count);
            var rolled = config.DEquip.EquipRandomAttribute(groups[group]);
            groups.RemoveAt(group);
            piece.RandomAttribute.Add(new() { Quality = rolled.Quality, Attribute = rolled.Attribute, Score = rolled.Score });
        }
        Keep(piece);
        ServerEquips.Instance.AddEquips([piece], null, null);
        Post(GEventKey.E_EQUIP_GET);
    }

    void Keep(UserData.Equip piece)
    {
        _dic_equips[piece.InstanceID] = piece;
        EquipInstanceID = Math.Max(EquipInstanceID, piece.InstanceID);
    }
}
