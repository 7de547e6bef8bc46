/// <summary>
/// The player's equipment. The worn pieces, one for each place, strengthen every hero. The client makes the pieces, numbers
/// them and rolls their attributes; the server keeps them.
/// </summary>
public partial class GUserDataEquip(GUserData root) : GUserDataBase(root)
{
    List<UserData.Equip> _list_equip = [];
    readonly OrderedDictionary<int, UserData.Equip> _dic_equips = [];
    readonly AttributeSums _dic_equip_attribute = new();
    readonly List<int> _equip_equiped = [];

    /// <summary>The pieces of equipment that the server is taking apart.</summary>
    readonly HashSet<int> leaving = [];

    readonly SyncStream<UserData.Equip, Response.EquipAdd> added =
        new(root, static (pieces, success, error) => ServerEquips.Instance.AddEquips(pieces, success, error));
    readonly SyncStream<UserData.Equip, Response.EquipModify> modified =
        new(root, static (pieces, success, error) => ServerEquips.Instance.ModifyEquips(pieces, success, error));
    readonly SyncStream<int, Response.EquipDelete> removed =
        new(root, static (ids, success, error) => ServerEquips.Instance.DelEquips(ids, success, error));

    /// <summary>The highest instance number that a piece of equipment has had. The next new piece gets the one after it.</summary>
    public int EquipInstanceID;

    static GConfigData Config => GConfigData.Instance;

    /// <summary>All pieces of equipment that the player has, by their instance numbers.</summary>
    public IReadOnlyDictionary<int, UserData.Equip> Equips => _dic_equips;

    /// <summary>The attributes of all worn pieces, added up.</summary>
    public AttributeSums EquipAttribute => _dic_equip_attribute;

    /// <summary>The instance numbers of the worn pieces.</summary>
    public IReadOnlyList<int> EquipEquiped => _equip_equiped;

    public int Count => _dic_equips.Count;

    /// <summary>Keeps the pieces that have come with the game data until <see cref="DataLoad"/> takes them in.</summary>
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
            EquipInstanceID = Math.Max(EquipInstanceID, piece.InstanceID);
            if (!Config.DEquip.DicData.ContainsKey(piece.ID)) continue; // only newer tables know it; it is there at the next start
            _dic_equips[piece.InstanceID] = piece;
            if (piece.RandomAttribute.Count == 0) RollLate(piece);
        }
        foreach (var piece in _dic_equips.Values)
        {
            if (!piece.IsEquip) continue;
            if (PositionEquip(Position(piece), out _)) // put on while the game did not know what was worn there
            {
                piece.IsEquip = false;
                modified.Add(piece);
            }
            else _equip_equiped.Add(piece.InstanceID);
        }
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

    /// <summary>Rolls the attributes of a piece that has none, because the server has made it in the client's place.</summary>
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

    /// <summary>Tells the server of new pieces at once, because it may give unreported ones again at the next log-in.</summary>
    public void ReportNew() => added.SyncNow();

    public bool IsEquipHas(int id) => _dic_equips.ContainsKey(id);

    /// <summary>Looks up a piece of equipment by its instance number. The player must have it.</summary>
    public UserData.Equip EquipInfo(int id) => _dic_equips[id];

    public int EquipScore(int id) => _dic_equips.TryGetValue(id, out var piece) ? piece.Score : 0;

    public int EquipTotalScore()
    {
        int score = 0;
        foreach (int id in _equip_equiped) score += EquipScore(id);
        return score;
    }

    /// <summary>How much the worn pieces together add to an attribute of every hero.</summary>
    public int EquipAttributeBonusValue(DataAttributeType type) => _dic_equip_attribute[type];

    public void EquipAttributeAdd(DataAttributeType type, int value) => _dic_equip_attribute.Add(type, value);

    /// <summary>Adds up the attributes of the worn pieces anew.</summary>
    public void EquipAttributeUpdate()
    {
        _dic_equip_attribute.Clear();
        foreach (int id in _equip_equiped) EquipInfo(id).AddAttributes(_dic_equip_attribute, Data.GoddessLevel);
    }

    /// <summary>Gives the player a new piece of equipment of this kind, with random attributes.</summary>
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
    /// <param name="locks">The attributes to keep, by their positions, counted from 1.</param>
    public void EquipAttributeReset(int id, List<int>? locks)
    {
        var piece = EquipInfo(id);
        piece.Roll(locks);
        if (piece.IsEquip) WornChanged();
    }

    /// <summary>Puts a piece on, in place of the one worn at the same place of the body.</summary>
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

    /// <summary>The instance number of the piece worn at a place; false, and 0, when there is none.</summary>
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

    /// <summary>
    /// The instance numbers of the pieces for a place, worn or not, except those that are being taken apart.
    /// <see cref="DataEquipPosition.Whole"/> means all.
    /// </summary>
    public List<int> EquipForPosition(DataEquipPosition position)
    {
        var found = new List<int>();
        foreach (var piece in _dic_equips.Values)
            if ((position == DataEquipPosition.Whole || Position(piece) == position) && IsFree(piece.InstanceID)) found.Add(piece.InstanceID);
        return found;
    }

    /// <summary>
    /// Like <see cref="EquipForPosition"/>, but without pieces of white quality. <see cref="DataEquipPosition.Whole"/> means all that are not
    /// jewellery.
    /// </summary>
    public List<int> EquipScreening(DataEquipPosition position)
    {
        var found = new List<int>();
        foreach (var piece in _dic_equips.Values)
        {
            var row = Config.DEquip.EquipInfo(piece.ID);
            bool isFitting = position == DataEquipPosition.Whole
                ? row.Position is >= DataEquipPosition.Weapon and <= DataEquipPosition.Shoes
                : row.Position == position;
            if (isFitting && row.Quality != DataQuality.White && IsFree(piece.InstanceID)) found.Add(piece.InstanceID);
        }
        return found;
    }

    /// <summary>
    /// Whether the player has a better piece for a place than the one worn there, and the level to wear it. Where none is worn, any piece is better.
    /// </summary>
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

    /// <summary>
    /// Removes a piece of equipment, and with it every report about it that is still to be sent. False if the player has no such piece.
    /// </summary>
    bool Take(int id)
    {
        if (!_dic_equips.Remove(id, out var piece)) return false;
        added.Remove(piece);
        modified.Remove(piece);
        return true;
    }
}
