/// <summary>
/// The pieces of equipment. Those that are worn serve the whole team, one for each place. The client makes the pieces, numbers
/// them and rolls their attributes; the server keeps them.
/// </summary>
public partial class GUserDataEquip(GUserData root) : GUserDataBase(root)
{
    List<UserData.Equip> _list_equip = [];
    readonly OrderedDictionary<int, UserData.Equip> _dic_equips = [];
    readonly AttributeSums _dic_equip_attribute = new();
    readonly List<int> _equip_equiped = [];

    /// <summary>The server is taking them apart.</summary>
    readonly HashSet<int> leaving = [];

    readonly SyncStream<UserData.Equip, Response.EquipAdd> added =
        new(root, static (pieces, success, error) => ServerEquips.Instance.AddEquips(pieces, success, error));
    readonly SyncStream<UserData.Equip, Response.EquipModify> modified =
        new(root, static (pieces, success, error) => ServerEquips.Instance.ModifyEquips(pieces, success, error));
    readonly SyncStream<int, Response.EquipDelete> removed =
        new(root, static (ids, success, error) => ServerEquips.Instance.DelEquips(ids, success, error));

    /// <summary>The highest number that a piece has had.</summary>
    public int EquipInstanceID;

    static GConfigData Config => GConfigData.Instance;

    /// <summary>All pieces by their numbers.</summary>
    public IReadOnlyDictionary<int, UserData.Equip> Equips => _dic_equips;

    /// <summary>What the worn pieces add up to.</summary>
    public AttributeSums EquipAttribute => _dic_equip_attribute;

    /// <summary>The worn pieces, in the order in which they were put on.</summary>
    public IReadOnlyList<int> EquipEquiped => _equip_equiped;

    public int Count => _dic_equips.Count;

    /// <summary>Takes the pieces out of the game data, before the snapshot is made of it.</summary>
    public void SetData(List<Response.Equip>? equips)
    {
        if (!Root.IsLoadData) _list_equip = UserData.Equip.FromNetList(equips);
    }

    public override void Init() => DataClear();

    public override void DataLoad()
    {
        Forget();
        foreach (var piece in _list_equip)
        {
            _dic_equips[piece.InstanceID] = piece;
            EquipInstanceID = Math.Max(EquipInstanceID, piece.InstanceID);
            if (piece.RandomAttribute.Count == 0) RollLate(piece);
        }
        foreach (var piece in _dic_equips.Values)
            if (piece.IsEquip) _equip_equiped.Add(piece.InstanceID);
        EquipAttributeUpdate();
    }

    public override void DataClear()
    {
        _list_equip = [];
        Forget();
        added.Clear();
        modified.Clear();
        removed.Clear();
        IsInSync = false;
    }

    /// <summary>The piece was given when nobody was there to make it.</summary>
    void RollLate(UserData.Equip piece)
    {
        piece.Roll();
        if (piece.RandomAttribute.Count > 0) modified.Add(piece);
    }

    void Forget()
    {
        _dic_equips.Clear();
        _equip_equiped.Clear();
        leaving.Clear();
        _dic_equip_attribute.Clear();
    }

    public override void SyncServer()
    {
        added.Sync();
        modified.Sync();
        removed.Sync();
        IsInSync = added.IsSending || modified.IsSending || removed.IsSending;
    }

    /// <summary>
    /// Tells the server of new pieces at once. A piece that it has given, and that is forged before it hears of it, would be given again.
    /// </summary>
    public void ReportNew() => added.SyncNow();

    public bool IsEquipHas(int id) => _dic_equips.ContainsKey(id);

    /// <summary>A piece that the player has.</summary>
    public UserData.Equip EquipInfo(int id) => _dic_equips[id];

    public int EquipScore(int id) => _dic_equips.TryGetValue(id, out var piece) ? piece.Score : 0;

    public int EquipTotalScore()
    {
        int score = 0;
        foreach (int id in _equip_equiped) score += EquipScore(id);
        return score;
    }

    /// <summary>What the worn pieces add to every hero.</summary>
    public int EquipAttributeBonusValue(DataAttributeType type) => _dic_equip_attribute[type];

    public void EquipAttributeAdd(DataAttributeType type, int value) => _dic_equip_attribute.Add(type, value);

    /// <summary>Adds up what is worn, anew.</summary>
    public void EquipAttributeUpdate()
    {
        _dic_equip_attribute.Clear();
        foreach (int id in _equip_equiped) EquipInfo(id).AddAttributes(_dic_equip_attribute, Data.GoddessLevel);
    }

    /// <summary>Makes a new piece with attributes of its own.</summary>
    public void EquipGet(int id)
    {
        var piece = new UserData.Equip { ID = id, InstanceID = EquipInstanceID + 1 };
        piece.Roll();
        EquipInstanceID = piece.InstanceID;
        _dic_equips[piece.InstanceID] = piece;
        added.Add(piece);
        Post(GEventKey.E_EQUIP_GET);
    }

    public void EquipRemove(int id)
    {
        if (Take(id)) removed.Add(id);
    }

    /// <summary>Rolls a piece's random attributes.</summary>
    /// <param name="locks">Places, counted from 1, that keep what they have.</param>
    public void EquipAttributeReset(int id, List<int>? locks)
    {
        var piece = EquipInfo(id);
        piece.Roll(locks);
        if (piece.IsEquip) WornChanged();
    }

    /// <summary>Puts a piece on, in place of the one that is worn there.</summary>
    public void EquipChange(int id)
    {
        if (!_dic_equips.TryGetValue(id, out var piece) || !IsFree(id)) return;
        if (PositionEquip(Position(piece), out int worn))
        {
            EquipInfo(worn).IsEquip = false;
            modified.Add(EquipInfo(worn));
            _equip_equiped.Remove(worn);
        }
        piece.IsEquip = true;
        modified.Add(piece);
        _equip_equiped.Add(id);
        EquipAttributeUpdate();
        Post(GEventKey.E_EQUIP_CHANGE);
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
        Root.DHero.TeamPowerUpdate();
        SyncServer();
    }

    /// <summary>The piece worn at a place; false, and 0, when there is none.</summary>
    public bool PositionEquip(DataEquipPosition position, out int id)
    {
        foreach (int worn in _equip_equiped)
            if (Position(EquipInfo(worn)) == position)
            {
                id = worn;
                return true;
            }
        id = 0;
        return false;
    }

    /// <summary>The pieces for a place, worn or not. <see cref="DataEquipPosition.Whole"/> means all.</summary>
    public List<int> EquipForPosition(DataEquipPosition position)
    {
        var found = new List<int>();
        foreach (var piece in _dic_equips.Values)
            if (position == DataEquipPosition.Whole || Position(piece) == position) found.Add(piece.InstanceID);
        return found;
    }

    /// <summary>Likewise without white pieces; all means all that is not jewellery.</summary>
    public List<int> EquipScreening(DataEquipPosition position)
    {
        var found = new List<int>();
        foreach (var piece in _dic_equips.Values)
        {
            var row = Config.DEquip.EquipInfo(piece.ID);
            bool isFitting = position == DataEquipPosition.Whole
                ? row.Position is >= DataEquipPosition.Weapon and <= DataEquipPosition.Shoes
                : row.Position == position;
            if (isFitting && row.Quality != DataQuality.White) found.Add(piece.InstanceID);
        }
        return found;
    }

    /// <summary>Whether there is something better to wear. For a bare place, anything is.</summary>
    public bool IsBetterPositionEquip(DataEquipPosition position)
    {
        bool isWorn = PositionEquip(position, out int worn);
        int score = EquipScore(worn);
        foreach (var piece in _dic_equips.Values)
        {
            var row = Config.DEquip.EquipInfo(piece.ID);
            if (row.Position != position && position != DataEquipPosition.Whole) continue;
            if (!isWorn || row.Lv <= Root.DPlayer.Level && piece.Score > score) return true;
        }
        return false;
    }

    public static DataEquipPosition Position(UserData.Equip piece) => Config.DEquip.EquipInfo(piece.ID).Position;

    void WornChanged()
    {
        EquipAttributeUpdate();
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
        Root.DHero.TeamPowerUpdate();
    }

    /// <summary>Lets a piece go. The server must not hear of it as a new or changed one any more.</summary>
    bool Take(int id)
    {
        if (!_dic_equips.Remove(id, out var piece)) return false;
        added.Remove(piece);
        modified.Remove(piece);
        return true;
    }
}
