/// <summary>A piece of equipment (<c>Equip</c>, key <c>ID</c> = its item id).</summary>
public sealed class DataEquipItem
{
    public int ID;
    public string Desc = "";
    public DataQuality Quality;
    public int Lv; // player level needed to wear it
    public DataEquipPosition Position;
    public int Score;
    public int GrowScore; // for each strengthening level
    public List<DataEquipBaseAttribute> BaseAttaribute = []; // the first one counts
    public List<DataEquipBaseAttribute> GrowAttaribute = []; // for each strengthening level; the first one counts
    public List<int> Rndpro = []; // EquipAttribute ids that random attributes are drawn from
    public List<DataEquipDecompose> Decompose = [];
    public List<DataEquipResetCost> ResetCost = [];
    public int Star;
    public int Compose; // id of the piece that this one composes into; 0 = none
}

public enum DataEquipPosition
{
    Whole = 0,
    Weapon = 1,
    SecondHand = 2,
    Clothing = 3,
    Helmets = 4,
    Wristband = 5,
    Shoes = 6,
    Ring = 7,
    Talisman = 8,
    Emblem = 9,
}

public sealed class DataEquipBaseAttribute
{
    public DataAttributeType attr;
    public int val;
}

public sealed class DataEquipDecompose
{
    public int type; // item id
    public int num;
}

public sealed class DataEquipResetCost
{
    public int type; // item id
    public int num;
}

/// <summary>
/// A pool of four attributes, of which equipment gets one by chance (<c>EquipAttribute</c>, key <c>ID</c>): from a white one, the first entry of
/// <c>Prop1</c>, to an orange one, that of <c>Prop4</c>.
/// </summary>
public sealed class DataEquipAttributeItem
{
    public int ID;
    public List<DataEquipBaseAttribute> Prop1 = [];
    public int Prop1_Score;
    public int Prop1_Weight;
    public List<DataEquipBaseAttribute> Prop2 = [];
    public int Prop2_Score;
    public int Prop2_Weight;
    public List<DataEquipBaseAttribute> Prop3 = [];
    public int Prop3_Score;
    public int Prop3_Weight;
    public List<DataEquipBaseAttribute> Prop4 = [];
    public int Prop4_Score;
    public int Prop4_Weight;
}

/// <summary>A strengthening level of equipment (<c>EquipUpgrade</c>, key <c>Level</c>).</summary>
public sealed class DataEquipUpgradeItem
{
    public int Level;
    public List<PlayerRecords.Item> Cost = [];
    public List<PlayerRecords.Item> ResetReward = [];
}
