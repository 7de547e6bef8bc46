/// <summary>Equipment, and the pools from which it draws random attributes.</summary>
public class GDataEquip(GConfigData config) : ConfigTable<int, DataEquipItem>
{
    readonly Dictionary<int, DataEquipAttributeQualityItem> _dic_data_attribute = [];

    protected override int Key(DataEquipItem row) => row.ID;

    public void Load(string equipment, string attributes)
    {
        LoadEquipAttribute(attributes);
        Load(equipment);
    }

    public DataEquipItem EquipInfo(int id) => Info(id);

    /// <summary>Draws a random attribute for a piece of equipment from a pool.</summary>
    public DataEquipAttributeQuality EquipRandomAttribute(int id) =>
        config.Random.Pick(_dic_data_attribute[id].Items, static choice => choice.Weight)!;

    void LoadEquipAttribute(string text)
    {
        foreach (var row in RecordReader.Read<TableRows<DataEquipAttributeItem>>(text).Items)
            _dic_data_attribute[row.ID] = new DataEquipAttributeQualityItem(row.ID,
            [
                new(DataQuality.White, row.Prop1[0], row.Prop1_Score, row.Prop1_Weight),
                new(DataQuality.Blue, row.Prop2[0], row.Prop2_Score, row.Prop2_Weight),
                new(DataQuality.Purple, row.Prop3[0], row.Prop3_Score, row.Prop3_Weight),
                new(DataQuality.Orange, row.Prop4[0], row.Prop4_Score, row.Prop4_Weight),
            ]);
    }
}

/// <summary>One of the attributes that equipment may draw from a pool.</summary>
public sealed record DataEquipAttributeQuality(DataQuality Quality, DataEquipBaseAttribute Attribute, int Score, int Weight);

/// <summary>A pool from which equipment draws random attributes, with one attribute for each quality.</summary>
public sealed record DataEquipAttributeQualityItem(int ID, List<DataEquipAttributeQuality> Items);

public class GDataEquipUpgrade : LevelTable<DataEquipUpgradeItem>
{
    protected override int Key(DataEquipUpgradeItem row) => row.Level;
    protected override bool RefusesRepeats => true;
    public Dictionary<int, DataEquipUpgradeItem> Dict_Equip_Upgrade => _dic_data;
}
